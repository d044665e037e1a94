#pragma once

/// Where the maker of the program can be reached. The hosts are names that never resolve until real
/// ones are put here.
namespace maker {
inline constexpr char kWebHost[] = "www.tavoren.example";
inline constexpr char kName[] = "Tavoren ekibi";
inline constexpr char kWebSite[] = "http://www.tavoren.example";
inline constexpr char kMail[] = "iletisim@tavoren.example";
inline constexpr char kGroup[] = "http://topluluk.tavoren.example/tavoren";
}  // namespace maker
