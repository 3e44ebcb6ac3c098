/*
 * Carries one run of the program from its arguments to its exit code. Run parses the options,
 * settles the data folder and passes on to RunWith, which opens content and preferences, plays
 * with or without a window, and saves the preferences afterwards. The folder has to be set before
 * RunWith.
 */
#include "host/window/program.h"

#include <SDL.h>

#include <cstdio>
#include <cstdlib>

#include "host/assets/assets.h"
#include "host/base/device.h"
#include "host/base/failure.h"
#include "host/base/log.h"
#include "host/scene/application.h"
#include "host/storage/file_store.h"
#include "host/storage/preferences.h"
#include "host/window/headless.h"
#include "host/window/window.h"

namespace Host {

namespace {

// The build puts the content beside the program.
std::filesystem::path ContentFolder() {
    char* base = SDL_GetBasePath();
    std::filesystem::path folder = std::filesystem::path(base ? base : ".") / "content";
    // The path above holds its own copy of the text, so SDL's string can go; SDL_free accepts
    // null.
    SDL_free(base);
    return folder;
}

// Where a run without a window keeps its data when nobody said: a game of its own, gone afterwards.
class PassingFolder {
public:
    PassingFolder() {
        std::string name = (std::filesystem::temp_directory_path() / "headless-XXXXXX").string();
        // mkdtemp writes the name it found over the six X in place, so name is the real folder
        // only after this call.
        if (!mkdtemp(name.data())) throw InputOutputFailure("can't make a folder like " + name);
        path_ = name;
    }
    ~PassingFolder() {
        std::error_code ignored;
        // With an error code remove_all reports a failure there rather than throwing out of a
        // destructor.
        std::filesystem::remove_all(path_, ignored);
    }
    const std::filesystem::path& Path() const { return path_; }

private:
    std::filesystem::path path_;
};

// Takes its own copy of the program, since it changes the functions in it.
int RunWith(Program program, const Options& options) {
    if (!options.isDeveloper) {
        program.command = nullptr;
    } else if (program.startTools) {
        // Captures copies of both functions: through a reference to program, start would by now be
        // this lambda and call itself forever.
        program.start = [start = program.start, startTools = program.startTools] {
            start();
            startTools();
        };
    }
    PretendPlatform(options.platform);
    Assets::Open(ContentFolder());
    Preferences::Open();
    int code = options.isHeadless ? RunHeadless(program, options) : RunWindow(program);
    Application::Quit();
    Guarded("preferences", Preferences::Save);
    return code;
}

}  // namespace

int Run(const Program& program, int argc, char** argv) {
    // Stays 1 if anything below throws, so a failure gives a failing exit code.
    int code = 1;
    try {
        Options options = Options::Parse(argc, argv);
        if (options.showsHelp) {
            std::printf("%s\n%s", program.title.c_str(), Options::Help());
            return 0;
        }
        // Lives until the try block is left, by return or by exception, so the folder outlasts the
        // whole game and Application::Reset.
        std::optional<PassingFolder> passing;
        if (options.isHeadless && options.data.empty()) options.data = passing.emplace().Path();
        if (options.data.empty()) options.data = FileStore::UsualFolder(program.name);
        FileStore::SetFolder(std::filesystem::absolute(options.data));
        code = RunWith(program, options);
        Application::Reset();
    } catch (const std::exception& failure) {
        std::fprintf(stderr, "%s\n", failure.what());
    }
    SDL_Quit();
    return code;
}

}  // namespace Host
