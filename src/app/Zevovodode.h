#pragma once

#include "app/brimvale.h"

/// The document of an edition that greets with a picture and only then loads what the game needs.
class Zevovodode : public Document {
public:
    /// Loads, then calls back.
    using Load = std::function<void(const std::function<void()>& loaded)>;

    explicit Zevovodode(Load load) : load_(std::move(load)) { name = "Zevovodode"; }

protected:
    void arrived() override;

private:
    Load load_;
    /// Never on the stage: it only tells the edition's constants.
    std::shared_ptr<brimvale> main_;
};
