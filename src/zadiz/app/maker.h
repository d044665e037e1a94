#pragma once

/// Where the maker of the program can be reached. The addresses are names that never resolve until
/// real ones are put here.
namespace maker {
/// The web host, unless "zadiz.ini" names one. Without any the program stays off the network.
inline constexpr char kWebHost[] = "";
inline constexpr char kName[] = "Tavoren ekibi";
inline constexpr char kWebSite[] = "http://www.tavoren.example";
inline constexpr char kMail[] = "iletisim@tavoren.example";
inline constexpr char kGroup[] = "http://topluluk.tavoren.example/tavoren";
}  // namespace maker
