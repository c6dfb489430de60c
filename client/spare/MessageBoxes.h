#pragma once

#include <functional>
#include <string>

#include "client/components/UIPanel.h"

// Boxes that need no screen and no controller. They lie on the scene itself, above all that it
// shows, and nothing beneath them can be touched. Each call shows one more.
namespace client {

class MessageBox : public UIPanel {
 public:
  explicit MessageBox(const std::string& uiName);

  void Show();  // on the running scene
  void Hide();
  void Release();

 protected:
  using Answer = std::function<void(int)>;
  // Goes first: what follows may show the next box.
  void answer(int value, const Answer& callBackFun);
};

struct DialogOptions {
  int buttonCount = 1;                   // from 2 on closing is an answer too: 2
  std::function<void(int)> callBackFun;  // without it there is no ok button
  std::string iconPathPositive;          // on the ok button
  std::string titleImgPath = "UIDialog/normal_title.png";
};

// A message with an ok button, which answers 1, and a close button.
class DialogPanel : public MessageBox {
 public:
  DialogPanel(std::string_view msg, const DialogOptions& options);
  static std::shared_ptr<DialogPanel> ShowMsg(std::string_view msg,
                                              const DialogOptions& options = {});
};

// Asks whether to leave the game: 1 stays, 2 leaves. What leaving means is the caller's.
class EndGameDialogUIPanel : public MessageBox {
 public:
  explicit EndGameDialogUIPanel(Answer callBackFun);
  static void ShowMsg(const Answer& callBackFun = nullptr);
};

// Something went wrong for good: its button ends the game.
class ErrorDialogPanel : public MessageBox {
 public:
  explicit ErrorDialogPanel(std::string_view msg);
  static void ShowMsg(std::string_view msg = "服务器返回错误消息");
};

}  // namespace client
