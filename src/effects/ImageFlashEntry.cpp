/*
 * Enters the graphic of its own object in FlashManager on start and takes it out on destruction;
 * without a manager or graphic it does nothing.
 */
#include "effects/ImageFlashEntry.h"

#include "effects/FlashManager.h"
#include "platform/interface/Graphic.h"

COMPONENT(ImageFlashEntry)

void ImageFlashEntry::OnStart() {
    FlashManager* manager = FlashManager::Instance();
    Graphic* img = Get<Graphic>();
    if (manager && img) manager->AddImg(*img, static_cast<eFlashType>(EntryFlashKind));
}

void ImageFlashEntry::OnDestroy() {
    FlashManager* manager = FlashManager::Instance();
    const Graphic* img = Get<Graphic>();
    if (manager && img) manager->RemoveImg(*img);
}
