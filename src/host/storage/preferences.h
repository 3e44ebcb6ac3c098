#pragma once

#include <string>

namespace Host {

// Small values that outlast the program, each with its type: reading one as another type gives the default.
struct Preferences {
    static int GetInt(const std::string& key, int otherwise = 0);
    static float GetFloat(const std::string& key, float otherwise = 0);
    static std::string GetString(const std::string& key, const std::string& otherwise = "");
    static void SetInt(const std::string& key, int value);
    static void SetFloat(const std::string& key, float value);
    static void SetString(const std::string& key, const std::string& value);
    static bool HasKey(const std::string& key);
    static void DeleteKey(const std::string& key);

    // What was set since the last Save. The host saves at the end of the program, too.
    static void Save();
    // Reads the file in the store's folder. One that can't be read is put aside, and all starts empty.
    static void Open();
};

}  // namespace Host
