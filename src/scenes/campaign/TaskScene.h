#pragma once

#include "commonUI/task/ChapterStrip.h"

class TaskItem;

/// The campaign's channel: a chapter as a map, and its tasks along the road.
class TaskScene : public View {
public:
    /// `longer` is how much the screen exceeds the drawing.
    TaskScene(ChapterStrip& strip, double longer);

protected:
    void shown() override;
    void hidden() override;

private:
    void showTaskChannel();
    void continueBattle(std::optional<int> chapter = {});
    void bringUp(bool back);
    void scrollTo(double y);
    void changeTaskChain();
    void showSubTask();
    double showPrize(double y);
    void showFog(double y, size_t known, size_t all);
    void showOther(double y);
    void setEatState(bool ready);
    void tutorialTask();
    void showArrow(const rt::Node& target);
    void showNewUnlock();
    TaskItem* rowOf(int task) const;
    template <class T>
    T& put(std::shared_ptr<T> part, double x, double y);

    ChapterStrip& channelContainer_;
    std::vector<std::shared_ptr<TaskItem>> rows_;
    std::weak_ptr<rt::Node> arrow_;
    std::shared_ptr<View> reward_, continue_;
    /// The chapter last shown.
    int chapter_ = 0;
};
