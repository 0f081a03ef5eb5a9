#include "app/base/SingletonBehaviour.h"

#include <gtest/gtest.h>

namespace {

class Manager : public SingletonBehaviour<Manager> {
public:
    static inline int s_set_up = 0;

protected:
    void OnCreate() override {
        if (CheckInstance()) ++s_set_up;
    }
};

TEST(SingletonBehaviour, FirstOneWins) {
    EXPECT_EQ(Manager::Instance(), nullptr);
    Object& home = Object::Create("home");
    Manager& first = home.Add<Manager>();
    Manager& second = Object::Create("other").Add<Manager>();
    EXPECT_EQ(Manager::Instance(), &first);
    EXPECT_EQ(Manager::s_set_up, 1);
    const Ref<Manager> doomed = second;
    World::RunDestruction();
    EXPECT_FALSE(doomed);

    // After a loss the next one takes the role.
    home.RemoveNow(first);
    EXPECT_EQ(Manager::Instance(), nullptr);
    Manager& third = home.Add<Manager>();
    EXPECT_EQ(Manager::Instance(), &third);
    World::End();
}

}  // namespace
