"""What tools/playtest.py notes while it plays, and what it tells of that in the end."""
import collections
import math

HUBS = "sales"
BOOSTS = "film: boosts"
EXTRA = {"film: offline_revenue": 0.5}  # what such a film adds; the rest would have come without it
PAID = ("upgrade", "start building", "unlock something")  # growth that money buys, wherever that came from


class Ledger:
    """Where money and growth come from, what the income that is shown is worth, and how long the player waits."""

    def __init__(self):
        self.money = collections.Counter()  # by source, in seconds of the income at that moment
        self.growth = collections.Counter()  # by source, in doublings of the income
        self.films = collections.Counter()
        self.earned, self.grown = collections.Counter(), collections.Counter()  # in this session
        self.much_by_film = []  # more than a third of a session's growth: share, session, kind
        self.before = None
        self.session, self.news, self.empty_sessions = 0, 0, []
        self.workshop_at, self.workshop_waits = 0, []  # in sessions
        self.brought = self.promised = 0  # of the worlds' income
        self.days = []

    def __setstate__(self, kept):
        """Notes of an earlier day may know less than this."""
        self.__init__()
        self.__dict__.update(kept)

    def begin_session(self):
        self.session += 1
        self.news = 0
        self.earned.clear()
        self.grown.clear()

    def end_session(self):
        if not self.news:
            self.empty_sessions.append(self.session)
        paid = sum(self.grown[source] for source in PAID)
        earned, grown = max(sum(self.earned.values()), 1), max(sum(self.grown.values()), 1e-9)
        for kind in {source for source in self.earned | self.grown if source.startswith("film")}:
            share = (self.grown[kind] + paid * self.earned[kind] / earned) / grown
            if share > 1 / 3:
                self.much_by_film.append((round(share, 2), self.session, kind))

    def note(self, thing):
        self.news += 1
        if thing.startswith("workshop") and "star" not in thing:
            self.workshop_waits.append((self.session - self.workshop_at, self.session, thing))
            self.workshop_at = self.session

    def observe(self, state, source):
        before, self.before = self.before, state
        if not before or not before["lastingIncomePerSecond"] or not state["lastingIncomePerSecond"]:
            return
        income = before["lastingIncomePerSecond"]
        gain = (state["money"] - before["money"]) / income
        if gain > 0:
            self.money[source] += gain
            self.share_out(gain * income, source, before)
        grown = math.log2(state["lastingIncomePerSecond"] / income)
        if grown > 0:
            self.growth[source] += grown
            self.grown[source] += grown

    def share_out(self, money, source, state):
        """Between films and what would have come without them."""
        film, extra = source, EXTRA.get(source, 1)
        if source == HUBS:
            film, extra = BOOSTS, 1 - state["lastingIncomePerSecond"] / state["incomePerSecond"]
        self.earned[film] += money * extra
        self.earned["without films"] += money * (1 - extra)

    def count_income(self, brought, promised):
        self.brought += brought / max(promised, 1e-9) if promised else 0
        self.promised += 1 if promised else 0

    def end_day(self, day, state, quests):
        self.days.append((day, state["world"], state["lastingIncomePerSecond"], state["gem"], state["coin"], quests,
                          dict(state["left"])))

    def tell(self):
        self.tell_shares()
        self.tell_waits()
        if self.days:
            self.tell_days()
        print("left to do: " + ", ".join(f"{count} {what}" for what, count in self.before["left"].items()))

    def tell_shares(self):
        print(f"\nshare of the promised income: {100 * self.brought / max(self.promised, 1):.0f}%")
        print("share of money and of the income's growth by source (and films watched):")
        sources = sorted(self.money | self.growth, key=lambda s: -self.money[s] - self.growth[s])
        money, growth = max(sum(self.money.values()), 1e-9), max(sum(self.growth.values()), 1e-9)
        for source in sources:
            shares = 100 * self.money[source] / money, 100 * self.growth[source] / growth
            if max(shares) >= 0.5 or self.films[source]:
                print(f"  {shares[0]:4.0f}% {shares[1]:4.0f}%  {source}" +
                      (f" ({self.films[source]})" if self.films[source] else ""))

    def tell_waits(self):
        if self.session < 2:
            return
        print(f"sessions with more than a third of the growth by one kind of film: {len(self.much_by_film)} "
              f"{sorted(self.much_by_film, reverse=True)[:5]}")
        print(f"sessions without anything new: {len(self.empty_sessions)} of {self.session} {self.empty_sessions[:20]}")
        print("longest waits for a workshop, in sessions: " + ", ".join(
            f"{waited} until {thing} in session {session}"
            for waited, session, thing in sorted(self.workshop_waits, reverse=True)[:5]))

    def tell_days(self):
        what = list(self.days[0][-1])
        print("day | world | income/s | gems | coins | quests done | left: " + " | ".join(what))
        for day, *numbers, left in self.days:
            if day in (1, 2, 4, 7, 14, 21, 30, 45, 60) or day == self.days[-1][0]:
                world, income, gems, coins, quests = numbers
                print(" | ".join(map(str, (day, world, f"{income:.3g}", gems, coins, quests, *left.values()))))
