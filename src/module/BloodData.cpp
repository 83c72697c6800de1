#include "module/BloodData.h"

BloodData& BloodData::gi() {
    static auto& data = *new BloodData;
    return data;
}
