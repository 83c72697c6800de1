#pragma once

#include "commonUI/secret/OperatePanel.h"
#include "uiComponent/View.h"

/// The lord's strategies, the one that comes next, and the panel that feeds one of them.
class SecretScene : public Scene {
public:
    SecretScene();
    void kill() override;

    /// Draws the row of this strategy anew; nothing when it has none.
    void updateItem(const BuffPtr& strategy);

protected:
    void shown() override;
    void hidden() override;

private:
    void build();
    void feed(const BuffPtr& strategy);
    void showList();

    std::shared_ptr<OperatePanel> panel_;
    /// How much taller than drawn a row is on this screen.
    double rowGrowth_ = 0;
};
