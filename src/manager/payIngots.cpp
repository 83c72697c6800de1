/*
 * Checks the cash before anything is sent or logged; an amount equal to the price is enough.
 */
#include "manager/payIngots.h"

#include "Tool/ZavarerLog.h"
#include "module/UserData.h"
#include "util/DataUtil.h"

void payIngots(int price, std::string_view what, const std::function<void()>& send) {
    if (UserData::gi().cash < price) return DataUtil::buyAlert();
    send();
    ZavarerLog::logPay(what, price);
}
