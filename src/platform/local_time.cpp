#include "platform/local_time.h"

#include <time.h>

#include <chrono>

namespace kelmug {
namespace {

constexpr std::int64_t first_second = -11'644'473'600;  // 1601-01-01 00:00:00
constexpr std::int64_t last_second = 253'402'300'799;   // 9999-12-31 23:59:59

template <class Number>
std::uint16_t u16(Number number) {
  return static_cast<std::uint16_t>(number);
}

}  // namespace

bool utc_date(std::int64_t seconds, UG_DATE& date) {
  date = {};
  if (seconds < first_second || seconds > last_second) return false;
  const std::chrono::sys_seconds time{std::chrono::seconds(seconds)};
  const auto midnight = std::chrono::floor<std::chrono::days>(time);
  const std::chrono::year_month_day day(midnight);
  const std::chrono::hh_mm_ss clock(time - midnight);
  date = {u16(clock.seconds().count()),
          u16(clock.minutes().count()),
          u16(clock.hours().count()),
          u16(static_cast<unsigned>(day.day())),
          u16(static_cast<unsigned>(day.month())),
          u16(static_cast<int>(day.year()))};
  return true;
}

bool local_date(std::int64_t seconds, UG_DATE& date) {
  date = {};
  if (seconds < first_second || seconds > last_second) return false;
  tm local = {};
#if defined(_WIN32)
  // The C runtime there knows the years 1970 to 3000; other dates get standard time.
  if (_localtime64_s(&local, &seconds) != 0) return utc_date(seconds - standard_time_offset(), date);
#else
  const time_t time = seconds;
  if (!localtime_r(&time, &local)) return false;
#endif
  date = {u16(local.tm_sec),  u16(local.tm_min),     u16(local.tm_hour),
          u16(local.tm_mday), u16(local.tm_mon + 1), u16(local.tm_year + 1900)};
  return true;
}

std::int64_t seconds_of_utc_date(const UG_DATE& date) {
  const auto number = [](std::uint16_t field) { return static_cast<std::int16_t>(field); };
  const auto month =
      std::chrono::year(number(date.year)) / std::chrono::January + std::chrono::months(number(date.month) - 1);
  const std::chrono::sys_days first_day = month / 1;
  const auto day = first_day + std::chrono::days(number(date.day) - 1);
  return std::chrono::sys_seconds(day + std::chrono::hours(number(date.hour)) +
                                  std::chrono::minutes(number(date.minute)) + std::chrono::seconds(number(date.second)))
      .time_since_epoch()
      .count();
}

std::int64_t standard_time_offset() {
#if defined(_WIN32)
  _tzset();
  return _timezone;
#else
  tzset();
  return timezone;
#endif
}

}  // namespace kelmug
