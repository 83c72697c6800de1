#include "module/BossListData.h"

BossListData& BossListData::gi() {
    static BossListData data;
    return data;
}
