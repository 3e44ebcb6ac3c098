#include "host/text/utf8.h"

namespace Host {

std::u32string CodePoints(std::string_view text) {
    std::u32string result;
    result.reserve(text.size());
    for (std::size_t i = 0; i < text.size();) {
        auto first = static_cast<unsigned char>(text[i++]);
        int more = first < 0x80 ? 0 : first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
        bool isValid = first < 0x80 || (first >= 0xC2 && first <= 0xF4);
        char32_t point = more == 0 ? first : first & (0x3F >> more);
        for (; isValid && more > 0; --more) {
            isValid = i < text.size() && (text[i] & 0xC0) == 0x80;
            if (isValid) point = point << 6 | (text[i++] & 0x3F);
        }
        result.push_back(isValid ? point : 0xFFFD);
    }
    return result;
}

int Utf16Length(std::string_view text) {
    int length = 0;
    for (char32_t point : CodePoints(text)) length += point > 0xFFFF ? 2 : 1;
    return length;
}

}  // namespace Host
