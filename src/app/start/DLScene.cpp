/*
 * Compares the cache with the downloadable groups and fetches the missing ones one by one before
 * the start-up scene begins. Proc_Async runs the stages in order: the check fills m_dl_index_list,
 * the prompt adds up its sizes, and the download works through it. m_load_success then decides
 * whether the failure message follows. If nothing is missing, the canvas stays hidden and the
 * scene goes straight on.
 */
#include "app/start/DLScene.h"

#include <cstdio>

#include "app/base/Util.h"
#include "app/base/Util_Extension.h"
#include "app/locale/LocaleTextNames.h"
#include "app/start/AA_SizeList.h"
#include "platform/asset/AssetGroups.h"
#include "platform/device/Device.h"
#include "platform/interface/Canvas.h"
#include "platform/interface/Text.h"
#include "platform/interface/UIRect.h"
#include "platform/object/TimedChange.h"
#include "platform/object/Utf.h"
#include "platform/scene/Scenes.h"
#include "ui/cursor/BtnConnector.h"

COMPONENT(DLScene)

namespace fs = std::filesystem;

namespace {

constexpr float WAIT_TIME = 1, FADE_TIME = 0.1f;
constexpr std::string_view HASH_MARK = "_all_", EXTENSION = ".bundle";

/// Deletes earlier versions of a group, ignoring files that cannot be removed.
void DeleteOldVersions(const fs::path& cache, const std::string& prefix) {
    // With an error code, a cache folder that doesn't exist gives an empty loop instead of an
    // exception.
    std::error_code error;
    // The paths are collected first and removed afterwards, because the standard leaves open
    // whether a running iteration notices entries deleted from its folder.
    std::vector<fs::path> old;
    for (const fs::directory_entry& entry : fs::directory_iterator(cache, error)) {
        // is_directory follows links, so the second test is what leaves linked folders alone.
        if (entry.is_directory(error) && !entry.is_symlink(error) &&
            entry.path().filename().string().starts_with(prefix)) {
            old.push_back(entry.path());
        }
    }
    for (const fs::path& folder : old) fs::remove_all(folder, error);
}

}  // namespace

void DLScene::OnCreate() {
    BaseScene::OnCreate();
    m_canvas->Owner().SetActive(false);
}

Task DLScene::Proc_Async() {
    while (IsNowSceneChange()) co_yield -1;
    co_await CheckNeedDownLoad_Async();
    if (!m_dl_index_list.empty()) {
        co_await AskForDownLoad_Async();
        co_await DownLoad_Async();
        // Failed_Async doesn't return, so the scene change below is reached only when every
        // missing group has arrived.
        if (!m_load_success) co_await Failed_Async();
    }
    m_canvas->Owner().SetActive(false);
    StartJob([] { return ChangeScene_Async(eUserSceneKind::Init, SceneMode::Single); }, 1, false, true);
}

Task DLScene::CheckNeedDownLoad_Async() {
    while (!AssetGroups::IsInitialised() || !AssetGroups::IsCacheReady()) co_yield -1;
    // Clearing comes before the check, so that the groups it removes are found missing and
    // downloaded again.
    if (static_cast<int64_t>(AssetGroups::CacheBytes()) >= AA_SizeList::TOTAL_LIMIT_SIZE) AssetGroups::ClearCache();
    m_dl_index_list.clear();
    for (int group = 0; group < AA_SizeList::DATA_LENGTH; ++group) {
        if (!IsCached(group)) m_dl_index_list.push_back(group);
    }
}

/// Returns true if the cache holds the version of the group that the game was built with.
bool DLScene::IsCached(int _group) {
    // An id ending in texture_assets_all_1a2b.bundle gives the bundle texture_assets_all_1a2b and
    // the hash 1a2b, which must be among the cached hashes of that bundle. One match is enough. A
    // group with no ids, or with no known prefix in them, counts as missing.
    for (const std::string& id : AssetGroups::StorageIds(AA_SizeList::LABEL_LIST[static_cast<size_t>(_group)])) {
        for (const char* prefix : AA_SizeList::CACHE_LIST) {
            const size_t start = id.find(prefix);
            if (start == id.npos) continue;
            std::string bundle = id.substr(start);
            if (bundle.ends_with(EXTENSION)) bundle.resize(bundle.size() - EXTENSION.size());
            const std::string hash = bundle.substr(bundle.find(HASH_MARK) + HASH_MARK.size());
            const std::vector<std::string> cached = AssetGroups::CachedHashes(bundle);
            if (std::ranges::find(cached, hash) != cached.end()) return true;
        }
    }
    return false;
}

std::u16string DLScene::CheckText() const {
    // SMALLEST keeps a small download from reading 0.0: 20,000 bytes are about 0.02 MB and are
    // shown as 0.1, while 5,767,168 bytes are shown as 5.5.
    constexpr double MB = 1024 * 1024, SMALLEST = 0.1;
    uint64_t bytes = 0;
    for (const int group : m_dl_index_list) {
        bytes += AssetGroups::PackBytes(AA_SizeList::LABEL_LIST[static_cast<size_t>(group)]);
    }
    char number[16];
    std::snprintf(number, sizeof number, "%.1f", std::max(SMALLEST, static_cast<double>(bytes) / MB));
    return Util::ReplaceText(LocaleTextNames::GetLocaleText(LocaleTextNames::LOAD_DL_CHECK_TEXT_ID), u"【サイズ】",
                             *Utf16(number)) +
           u"\n" + LocaleTextNames::GetLocaleText(LocaleTextNames::LOAD_DL_WIFI_RECOMMEND_ID);
}

/// Asks whether to download and ends on a yes. A no asks whether to quit.
Task DLScene::AskForDownLoad_Async() {
    // The panels are switched off before the canvas comes on, so none of them shows during the
    // wait.
    m_failed.SetActive(false);
    m_load_space->Owner().SetActive(false);
    m_check.SetActive(false);
    m_exit.SetActive(false);
    m_canvas->Owner().SetActive(true);
    co_await WaitSeconds(WAIT_TIME);

    m_check_text->Set(CheckText());
    m_check.Prepare();
    co_await Util::FadeGroup(m_check.m_space, 0, 1, FADE_TIME);
    m_check.SetInteractable(true);
    // is_exit selects the panel that reads the input. A No flips it in both directions, so
    // declining to quit leads back to the download question.
    for (bool is_exit = false;; co_yield -1) {
        const eButtonUniqueType pushed = (is_exit ? m_exit : m_check).InputProc();
        if (pushed == eButtonUniqueType::Menu_Common_No) {
            is_exit = !is_exit;
            m_check.SetActive(!is_exit);
            m_exit.SetActive(is_exit);
            (is_exit ? m_exit : m_check).m_hk->Initialize();
        } else if (pushed == eButtonUniqueType::Menu_Common_Yes) {
            if (!is_exit) break;
            // There is no break here, so the task keeps yielding instead of going on to the
            // download.
            Device::Quit();
        }
    }
    m_check.SetInteractable(false);
    co_await Util::FadeGroup(m_check.m_space, 1, 0, FADE_TIME);
    m_check.SetActive(false);
}

Task DLScene::DownLoad_Async() {
    SetProgress(0);
    m_load_space->Owner().SetActive(true);
    co_await Util::FadeGroup(m_load_space, 0, 1, FADE_TIME);
    // Each group gets an equal share of the bar, whatever its size. With four groups a share is
    // 0.25, and half of the third one gives 0.5 + 0.5 * 0.25 = 0.625. The list can't be empty
    // here, as Proc_Async tests it first.
    const auto one = 1 / static_cast<float>(m_dl_index_list.size());
    float done = 0, shown = 0;
    m_load_success = true;
    for (const int group : m_dl_index_list) {
        // The deletion has to come before the download, since the new version's name begins with
        // the same prefix.
        DeleteOldVersions(AssetGroups::CacheFolder(), AA_SizeList::CACHE_LIST[static_cast<size_t>(group)]);
        const GroupLoad load = AssetGroups::Download(AA_SizeList::LABEL_LIST[static_cast<size_t>(group)]);
        for (; !load.Done(); co_yield -1) {
            // Taking the maximum keeps the bar from moving back if the reported fraction drops.
            shown = std::max(shown, done + load.Fraction() * one);
            SetProgress(shown);
        }
        m_load_success = load.Succeeded();
        // Stopping at the first failure also keeps a later success from overwriting the flag.
        if (!m_load_success) break;
        SetProgress(done += one);
    }
    co_await Util::FadeGroup(m_load_space, 1, 0, FADE_TIME);
    m_load_space->Owner().SetActive(false);
}

/// Shows the failure message, whose one button quits.
Task DLScene::Failed_Async() {
    m_failed.Prepare();
    co_await Util::FadeGroup(m_failed.m_space, 0, 1, FADE_TIME);
    m_failed.SetInteractable(true);
    while (m_failed.InputProc() != eButtonUniqueType::Menu_Common_Yes) co_yield -1;
    m_failed.SetInteractable(false);
    co_await Util::FadeGroup(m_failed.m_space, 1, 0, FADE_TIME);
    Device::Quit();
    // Waits without end, so that Proc_Async can't change the scene after the request to quit.
    for (;;) co_yield -1;
}

void DLScene::SetProgress(float _rate) const {
    // On a parent 400 wide, a rate of 0.625 makes the bar 250 wide. The text reads 62%, because
    // the conversion to int cuts off the fraction.
    const float full = m_load_gauge->ParentRect()->Size().x;
    Util_Extension::SetSizeDeltaW(*m_load_gauge, std::clamp(full * _rate, 0.0f, full));
    m_load_text->Set(Util::ToText(std::clamp(static_cast<int>(_rate * 100), 0, 100)) + u"%");
}
