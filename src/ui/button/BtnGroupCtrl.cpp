/*
 * Links the buttons of a group by giving each one two callbacks, which run the pull animation or
 * the alignment of all the others.
 */
#include "ui/button/BtnGroupCtrl.h"

#include "ui/button/IBtnGroup.h"

COMPONENT(BtnGroupCtrl)
COMPONENT(IBtnGroup)

void BtnGroupCtrl::ReRegister() {
    std::vector<Ref<IBtnGroup>> members;
    if (m_use_tgt) {
        for (const Ref<Object>& tgt : m_tgts) {
            // Null targets and those without an IBtnGroup are left out.
            if (IBtnGroup* member = tgt ? tgt->Get<IBtnGroup>() : nullptr) members.emplace_back(member);
        }
    } else {
        for (IBtnGroup* member : Owner().AllBelow<IBtnGroup>(false)) members.emplace_back(member);
    }
    for (const Ref<IBtnGroup>& self : members) {
        // The callbacks hold their own copy of the member list, so a later change to the group
        // reaches them only through another ReRegister.
        const auto call_others = [self, members](void (IBtnGroup::*operation)()) {
            return [self, members, operation] {
                for (const Ref<IBtnGroup>& other : members) {
                    if (other && other != self) (other.Get()->*operation)();
                }
            };
        };
        self->SetPullAnim(call_others(&IBtnGroup::RunPullAnim));
        self->SetFuncAlign(call_others(&IBtnGroup::RunFuncAlign));
    }
}
