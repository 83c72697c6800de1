#pragma once

#include "commonUI/ad/AdShow.h"
#include "commonUI/bar/ShouyeMM.h"

class AssistantWindow;

/// The adviser's page: what the lord could do now, and the limited events.
class NotifyScene : public Scene {
public:
    NotifyScene();

protected:
    void shown() override;

private:
    void openAssistant();
    void openAds();
    void turn(bool ads, std::string_view words);
    void fill(ScrollContainer& rows, const Action& build);

    std::shared_ptr<ShouyeMM> adviser_ = std::make_shared<ShouyeMM>(true);
    std::shared_ptr<AssistantWindow> reminders_;
    std::optional<AdShow> ads_;
    /// How far down the panel may reach.
    double end_ = 0;
};
