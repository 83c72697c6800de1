#pragma once

/// Where ingots are bought. Until the account's first recharge, a smaller tier also offers the largest one.
void openRechargeWindow();
/// What each VIP level grants.
void openVipInfoWindow();
