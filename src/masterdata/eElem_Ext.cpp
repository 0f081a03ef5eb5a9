/*
 * Looks up an element's name in the locale texts.
 */
#include "masterdata/eElem_Ext.h"

#include "app/locale/LocaleTextNames.h"

const std::u16string& eElem_Ext::GetName(Util_Game::eElem _e) {
    using namespace LocaleTextNames;
    static constexpr int NAMES[] = {ELEMENT_NORMAL_NAME_ID, ELEMENT_GROUND_NAME_ID, ELEMENT_WATER_NAME_ID,
                                    ELEMENT_FIRE_NAME_ID, ELEMENT_WIND_NAME_ID};
    // A negative value wraps to a huge size_t, so the one test below rejects it too.
    const auto number = static_cast<size_t>(_e);
    return GetLocaleText(number < std::size(NAMES) ? NAMES[number] : ELEMENT_NONE_NAME_ID);
}
