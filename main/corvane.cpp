/*
 * Hands the host the functions that launch the game, report its state and serve the developer
 * tools, and returns the result of the run as the exit code.
 */
#include "start/developer/commands.h"
#include "start/developer/console.h"
#include "start/parts.h"
#include "host/window/program.h"

int main(int argc, char** argv) {
    Host::Program program{
        .name = "corvane",
        .title = "Corvane",
        .start = Corvane::Launch,
        .state = Corvane::GameState,
        .startTools = Corvane::ShowDeveloperTools,
        .command = Corvane::RunDeveloperCommand,
    };
    return Host::Run(program, argc, argv);
}
