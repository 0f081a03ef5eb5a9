/*
 * Gives interface tests a running set of managers and a way to make buttons in code that behave
 * like those from templates. SetUp puts the managers on one persistent object and runs a frame, so
 * they are ready before a test adds buttons to the canvas.
 */
#pragma once

#include "platform/interface/Button.h"
#include "platform/interface/InterfaceFixture.h"
#include "ui/UIManager.h"
#include "ui/button/Btn_Default.h"
#include "ui/input/GamePadManager.h"
#include "ui/input/TouchManager.h"

/// The interface's managers, and buttons as templates make them.
class UIFixture : public InterfaceFixture {
protected:
    void SetUp() override {
        InterfaceFixture::SetUp();
        Object& managers = Object::Create("managers");
        managers.Persist();
        managers.Add<UIManager>();
        managers.Add<GamePadManager>();
        managers.Add<TouchManager>();
        Frame();
    }

    /// `setup` runs before the button wakes, as its authored fields would be set.
    template <class B>
    static B& AddButton(Object& parent, std::string_view name, const Rect& place,
                        const std::function<void(B&)>& setup = {}) {
        Object& object = Add(parent, name, place);
        object.Add<Image>();
        Button& button = object.Add<Button>();
        // Switched off before B is added, so B wakes with the values from setup at SetActive(true)
        // and not with its defaults.
        object.SetActive(false);
        B& made = object.Add<B>();
        if (setup) setup(made);
        object.SetActive(true);
        // The call is found by its name, so B must list a ButtonProc among its fields.
        button.OnClick.AddAuthored(made, *made.KnownClass().Fields().FindCall("ButtonProc"));
        return made;
    }
    template <class B>
    static B& AddSelect(Object& parent, std::string_view name, const Rect& place, int index) {
        return AddButton<B>(parent, name, place, [index](B& button) {
            button.ActionType = eButtonActionType::Select;
            button.SelectIndex = index;
        });
    }

    // A connected pad with nothing pressed; tests also use it as the frame that lets go of a
    // button.
    static InputFrame Pad() {
        InputFrame input;
        input.Controllers.push_back("Pad");
        return input;
    }
};
