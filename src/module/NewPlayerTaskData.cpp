#include "module/NewPlayerTaskData.h"

NewPlayerTaskData& NewPlayerTaskData::gi() {
    static NewPlayerTaskData data;
    return data;
}

void NewPlayerTaskData::setAllComplete(bool done) {
    allComplete_ = done;
    tell(ALLCOMPLETE);
}
