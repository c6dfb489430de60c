#include "client/spare/MessageBoxes.h"

#include "client/core/PicturesAndTexts.h"
#include "client/core/Run.h"
#include "engine/base/Log.h"
#include "engine/input/Touch.h"

namespace client {
namespace {
constexpr int boxZ = 9999;
}

MessageBox::MessageBox(const std::string& uiName) : UIPanel(uiName) {
  swallowTouches(*this);
  addChild(createTranslucentLayer(), -1);
}

void MessageBox::Show() {
  setVisible(true);
  const auto scene = Engine::current().scenes.running();
  if (scene && !parent()) scene->addChild(shared_from_this(), boxZ);
}

void MessageBox::Hide() { setVisible(false); }

void MessageBox::Release() {
  if (parent()) remove();
}

void MessageBox::answer(int value, const Answer& callBackFun) {
  const auto then = callBackFun;
  Release();
  if (then) then(value);
}

DialogPanel::DialogPanel(std::string_view msg, const DialogOptions& options)
    : MessageBox("core.DialogUI") {
  if (!msg.empty()) text("dialog_msg_txt", msg);
  sprite("title").setPicture(options.titleImgPath);
  if (!options.iconPathPositive.empty())
    sprite("dialog_ok_btn").setPicture(options.iconPathPositive);
  const bool asks = options.callBackFun != nullptr;
  sprite("dialog_ok_btn").setVisible(asks);
  holder("dialog_ok_btn_btn").setVisible(asks);
  button("dialog_ok_btn_btn").onTap([this, then = options.callBackFun] { answer(1, then); });
  button("dialog_top_close_btn_btn")
      .onTap([this, then = options.buttonCount > 1 ? options.callBackFun : nullptr] {
        answer(2, then);
      });
}

std::shared_ptr<DialogPanel> DialogPanel::ShowMsg(std::string_view msg,
                                                  const DialogOptions& options) {
  auto box = std::make_shared<DialogPanel>(msg, options);
  box->Show();
  return box;
}

EndGameDialogUIPanel::EndGameDialogUIPanel(Answer callBackFun)
    : MessageBox("core.EndGameDialogUI") {
  button("dialog_ok_btn_btn").onTap([this, callBackFun] { answer(2, callBackFun); });
  button("dialog_close_btn_btn").onTap([this, callBackFun] { answer(1, callBackFun); });
}

void EndGameDialogUIPanel::ShowMsg(const Answer& callBackFun) {
  std::make_shared<EndGameDialogUIPanel>(callBackFun)->Show();
}

ErrorDialogPanel::ErrorDialogPanel(std::string_view msg) : MessageBox("core.ErrorDialogUI") {
  text("dialog_msg_txt", msg);
  sprite("dialog_ok_btn_bg").setTouch({.handle = [this](const Touch& touch) {
    if (!touch.isTap()) return true;
    log::info("退出游戏");
    GameExit();
    Release();
    return true;
  }});
}

void ErrorDialogPanel::ShowMsg(std::string_view msg) {
  std::make_shared<ErrorDialogPanel>(msg)->Show();
}

}  // namespace client
