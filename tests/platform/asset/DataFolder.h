#pragma once

#include "TestFolder.h"
#include "platform/asset/Assets.h"
#include "platform/asset/Project.h"
#include "platform/device/Log.h"

/// A folder of authored files for one test, mounted while this exists.
class DataFolder : public TestFolder {
public:
    DataFolder(std::initializer_list<File> files) : TestFolder(files) {
        Assets::Mount(Root());
        Project::Read();
        Log::Clear();
    }
    ~DataFolder() {
        Assets::Close();
        Project::Clear();
    }
};
