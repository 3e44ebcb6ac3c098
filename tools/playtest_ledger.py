"""What tools/playtest.py notes while it plays, and what it tells of that in the end."""
import collections
import math

HUBS = "sales"


class Ledger:
    """Where money and growth come from, what the income that is shown is worth, and how long the player waits."""

    def __init__(self):
        self.money = collections.Counter()  # by source, in seconds of the income at that moment
        self.growth = collections.Counter()  # by source, in doublings of the income
        self.films = collections.Counter()
        self.before = None
        self.session, self.news, self.empty_sessions = 0, 0, []
        self.workshop_at, self.workshop_waits = 0, []  # in sessions
        self.brought = self.promised = 0  # of the worlds' income
        self.days = []

    def begin_session(self):
        self.session += 1
        self.news = 0

    def end_session(self):
        if not self.news:
            self.empty_sessions.append(self.session)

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
        grown = math.log2(state["lastingIncomePerSecond"] / income)
        if grown > 0:
            self.growth[source] += grown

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
