#!/usr/bin/env python3
"""Presses every button of a played game as real fingers do, which slip and linger, and names those that feel nothing:
in the world, on the main screen and in each window.

    tools/taps.py --data DIR [--only UIEquipment] [--all] [--game build/release/corvane] [-- OPTIONS OF THE GAME]

DIR holds the played game, which is left as it is. With `-- --now 2026-01-31T12:00:00` its season still runs.
"""
import concurrent.futures
import math
import pathlib
import re
import shutil
import sys
import tempfile

from fitting import MORE, arguments, greet, open_window, start, windows

PRESSES = [(0.05, 5), (0.35, 2), (0.6, 5)]  # seconds, and pixels that it slips
FILM = 7
PLACES = 6  # of the world, one below the other
PANELS = ("/UI/Normal/main/", "/UI/Normal/ES_ProducerUpgradeInfo/", "/UI/Under/")  # these belong to the main screen


def kind(path):
    """Rows and vehicles are alike."""
    return re.sub(r"\d+", "#", path)


class Sweep:
    """Of one window, or of the world with the main screen over it."""

    def __init__(self, given, window, opener):
        self.given, self.window, self.opener = given, window, opener
        self.why_closed = None
        self.tried, self.lost = set(), []
        self.routes = [()]  # commands that lead to further buttons
        if not opener:
            self.routes += [("drag 310 300 310 1000",) * place for place in range(1, PLACES)]

    def show(self, route):
        """The place as a player finds it, whatever the last press has opened."""
        for window in windows():
            self.game(f"do CloseWindow {window}")
        for way in (50, -50):  # the panels of the main screen close
            self.game(f"drag 310 660 310 {660 + way}")
        self.why_closed = self.opener and open_window(self.game, self.window, self.opener)
        if self.why_closed:
            return False
        self.game("wait 1")
        for command in route:
            self.game(command)
            self.game("wait 1")
        return True

    def buttons(self):
        """Where those are that belong here."""
        return {path: at for path, at in self.game("buttons")["buttons"].items() if self.is_here(path)}

    def is_here(self, path):
        if self.opener:
            return path.startswith(self.home)
        return path.startswith(PANELS) or not path.startswith("/UI/")

    def press_all(self, route):
        while self.show(route):
            new = [path for path in self.buttons() if kind(path) not in self.tried]
            if not new:
                return
            self.tried.add(kind(new[0]))
            self.press(new[0], route)

    def press(self, path, route):
        for number, (seconds, way) in enumerate(PRESSES):
            before = self.buttons()
            if path not in before:  # the last press has used it up
                return
            x, y = before[path]
            angle = number * 2 + len(self.tried)
            end = x + way * math.cos(angle), y + way * math.sin(angle)
            clicked = self.game("hold {} {:.1f} {:.1f} {:.1f} {:.1f}".format(seconds, x, y, *end))["clicked"]
            if path not in clicked:
                self.lost.append(f"{path} felt no press of {seconds} s that slipped by {way} pixels"
                                 + "".join(f"; {other} did" for other in clicked))
            self.game("wait 1")
            if number == 0 and any(kind(new) not in self.tried for new in self.buttons().keys() - before.keys()):
                self.routes.append((*route, "tap " + path))
            self.game(f"wait {FILM}")
            self.show(route)

    def run(self):
        with tempfile.TemporaryDirectory() as folder:
            data = pathlib.Path(folder) / "data"
            shutil.copytree(self.given.data, data)
            greet(self.given, data)
            self.game = start(self.given, data)
            if self.show(()):
                shown = [path.split("/") for path in self.game("buttons")["buttons"] if not path.startswith(PANELS)]
                self.home = tuple({"/".join(path[:4]) + "/" for path in shown if path[1] == "UI"})
                for route in self.routes:
                    self.press_all(route)
            else:
                self.lost.append("opens nothing: " + self.why_closed)
            self.game.end()
        return self


def main():
    parser = arguments(__doc__)
    parser.add_argument("--only", help="this window; main for the game itself")
    parser.add_argument("--all", action="store_true", help="names every button that was pressed")
    given = parser.parse_args()
    openers = [(window, opener) for window, opener in [("main", ""), *windows().items(), *MORE]
               if given.only in (None, window)]
    if not openers:
        parser.error(f"there is no window {given.only}, but: main {' '.join(sorted(windows()))}")
    with concurrent.futures.ThreadPoolExecutor(3) as crew:
        sweeps = list(crew.map(lambda opener: Sweep(given, *opener).run(), openers))
    for sweep in sweeps:
        print(f"{sweep.opener or 'the game'}: {len(sweep.tried)} kinds of buttons")
        for name in sorted(sweep.tried) if given.all else []:
            print("    " + name)
        for text in sweep.lost:
            print("    " + text)
    return any(sweep.lost for sweep in sweeps)


if __name__ == "__main__":
    sys.exit(main())
