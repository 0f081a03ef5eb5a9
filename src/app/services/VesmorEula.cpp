/*
 * Forwards agreement and consent requests to the operating system's side through Bridge. The
 * version and privacy calls are static, while the update check and its confirmation work on the
 * object from Create, which therefore comes first.
 */
#include "app/services/VesmorEula.h"

COMPONENT(VesmorEula)

namespace {
constexpr char CONSENT[] = "game.vesmor.eula2.ConsentActivity";
}

void VesmorEula::Create() {
    // A repeated call keeps the existing object.
    if (!m_vesmor_eula) m_vesmor_eula = Bridge::New("game.vesmor.eula.vesmorEulaClass", {Bridge::Activity()});
}

std::u16string VesmorEula::GetVersion() {
    return Bridge::AsText(Bridge::CallStatic("game.vesmor.eula.EulaActivity", "getEulaVer", {Bridge::Activity()}));
}

bool VesmorEula::HasPrivacy() { return Bridge::AsBool(Bridge::CallStatic(CONSENT, "hasChoice")); }

void VesmorEula::ShowPrivacy() { Bridge::CallStatic(CONSENT, "showchoiceDialogView", {Bridge::Activity()}); }

void VesmorEula::UpCheckOK() {
    if (m_vesmor_eula) Bridge::Call(m_vesmor_eula, "EulaUpCheckOK");
}

bool VesmorEula::CheckUpCheck() const { return Bridge::AsBool(Bridge::Call(m_vesmor_eula, "EulaUpCheck")); }
