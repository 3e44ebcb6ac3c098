/*
 * Payloads with one wallet figure each: money as a double, the others as int.
 */
#pragma once

namespace Corvane {

struct AdTicketRefreshEvent {
    int newData = 0;
};
struct CoinRefreshEvent {
    int newData = 0;
};
struct GemRefreshEvent {
    int newData = 0;
};
struct MoneyRefreshEvent {
    double newData = 0;
};

}  // namespace Corvane
