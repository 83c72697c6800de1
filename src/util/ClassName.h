#pragma once

#include <typeinfo>

/// The bare name of a class, without its namespace: "PeiYang".
std::string className(const std::type_info& type);

template <class T>
std::string className() {
    return className(typeid(T));
}
