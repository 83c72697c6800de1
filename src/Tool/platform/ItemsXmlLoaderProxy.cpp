/*
 * Loads the store's tiers from an XML document, keeps them and tells them to an adapter as an
 * event. Calls that come while a request is under way are only counted, and the adapter of the
 * latest call is the one that is told. A failed load leaves nothing behind, so a later call asks
 * again.
 */
#include "Tool/platform/ItemsXmlLoaderProxy.h"

#include <pugixml.hpp>

#include "Tool/platform/IPlatform.h"
#include "runtime/Device.h"
#include "runtime/Http.h"
#include "runtime/Numbers.h"

// Works on the digits as text, which avoids rounding errors: "6.5" gives "6" and "50", so 650; "6"
// gives 600. Further decimals are cut, so "6.999" gives 699. What is no number, or is negative,
// becomes 0.
int StoreItem::fenOf(std::string_view yuan) {
    const size_t point = std::min(yuan.find('.'), yuan.size());
    std::string fen(yuan.substr(0, point));
    std::string cents(yuan.substr(std::min(point + 1, yuan.size())));
    cents.resize(2, '0');
    fen += cents;
    return std::max(rt::onlyNumber(fen).value_or(0), 0);
}

// A readable document without items gives an empty list, not none, and so counts as loaded.
std::optional<StoreItems> ItemsXmlLoaderProxy::decodeItemsXml(std::string_view text) {
    // Entities of a document's own are not expanded, and nothing is fetched.
    pugi::xml_document document;
    if (!document.load_buffer(text.data(), text.size())) return {};
    const pugi::xml_node root = document.document_element();
    StoreItems items;
    for (const pugi::xml_node node : root.children("item")) {
        const auto say = [&](const char* name) { return std::string(node.attribute(name).value()); };
        items.push_back({.itemId = say("itemId"),
                         .productName = say("productName"),
                         .salePrice = say("salePrice"),
                         .line1 = say("line1"),
                         .line2 = say("line2"),
                         .line3 = say("line3"),
                         .discount = node.attribute("discount").as_int() == 1,
                         .flag = node.attribute("flag").as_int(),
                         .platName = root.attribute("platName").value()});
    }
    return items;
}

void ItemsXmlLoaderProxy::startLoad(IPlatform& plat, const std::string& url) {
    plat_ = &plat;
    if (items_) return plat.tell(PlatformEvent::GetItemDetailComplete, *items_);
    // The first call goes on to send; later ones only raise the count.
    if (asked_++ > 0) return;
    const auto arrived = [this, url](const rt::Http::Reply& reply) {
        // The count goes back to 0 first, or the startLoad below would return without sending.
        // After a failure, several waiting calls share one new request, to the address of the
        // first.
        const bool askedAgain = std::exchange(asked_, 0) > 1;
        if (reply.ok()) items_ = decodeItemsXml(reply.body);
        if (items_) xml_ = reply.body;
        // Tells the tiers, or gives whoever asked meanwhile a try of his own.
        if (items_ || askedAgain) startLoad(*plat_, url);
    };
    // No cache on the way answers an address that is always new.
    rt::Http::gi().send(
        *this,
        {.url = url, .variables = {{"rand", std::to_string(rt::Device::gi().time())}}, .onEnd = arrived});
}
