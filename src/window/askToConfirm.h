#pragma once

#include "manager/WindowManager.h"
#include "util/Locales.h"

/// Puts a question in the shared alert; `agreed` runs on "确定". The other button says "关闭", if nothing
/// else.
inline void askToConfirm(std::string text, std::function<void()> agreed, std::string no = {}) {
    WindowManager::gi().openAlertWindow({.text = std::move(text),
                                         .onRight = std::move(agreed),
                                         .right = Locales::Get("确定"),
                                         .left = std::move(no)});
}
