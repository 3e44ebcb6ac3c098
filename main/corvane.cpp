#include "app/start/parts.h"
#include "host/window/program.h"

int main(int argc, char** argv) {
    return Host::Run({.name = "corvane", .title = "Corvane", .start = Corvane::Launch, .state = Corvane::GameState},
                     argc, argv);
}
