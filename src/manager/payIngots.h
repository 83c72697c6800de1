#pragma once

/// Sends a request that costs ingots and logs what they went for; offers to recharge when they are short.
void payIngots(int price, std::string_view what, const std::function<void()>& send);
