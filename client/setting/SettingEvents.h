#pragma once

#include "client/core/Event.h"

namespace client::Events {
inline constexpr Event<> Setting_Controller_SettingView_Show{"Setting_Controller_SettingView_Show"};
}
