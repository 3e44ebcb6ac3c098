#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Brasklo {

// Events that must arrive. They stay in a preference until every service that has to know has taken them.
class PendingEvents {
public:
    struct Service {
        int bit;
        const char* sentFlag;                                                       // as the preference calls it
        std::function<bool(const std::string& name, double total)> send = nullptr;  // false: not now
    };
    struct Form {
        const char *tag, *name;  // for the log
        const char* preference;
        int schemaVersion;
        const char* totalName;
        std::vector<Service> services;
    };

    explicit PendingEvents(Form form);

    bool Has(const std::string& name) const;
    void Add(const std::string& name, double total, int requiredPlatforms);
    // Tells of each that has arrived everywhere. May be called again while it runs.
    void Flush(const std::function<void(const std::string& name)>& arrived = {});

private:
    struct Event {
        std::string name;
        double total;
        int required, sent = 0;  // bits
    };
    void Read();
    void Write() const;
    void FlushOnce(const std::function<void(const std::string&)>& arrived);

    Form form_;
    std::vector<Event> events_;
    bool isFlushing_ = false, isFlushRequested_ = false;
};

}  // namespace Brasklo
