#pragma once

#include "app/Document.h"
#include "app/Edition.h"

/// The document of an edition that has all it needs from the start.
class brimvale : public Document, public EditionDocument {
public:
    brimvale();
    ~brimvale() override;

protected:
    void arrived() override;

private:
    IDocumentClass* before_;
};
