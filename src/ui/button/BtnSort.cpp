/*
 * Sets a sort button's label and indices together; m_name must be assigned.
 */
#include "ui/button/BtnSort.h"

#include "platform/interface/Text.h"

COMPONENT(BtnSort)

void BtnSort::Setup(const std::u16string& _name, int _group, int _select) {
    m_name->Set(_name);
    GroupIndex = _group;
    SelectIndex = _select;
}
