/*
 * Converts seconds since 1970 to calendar dates and back, using the chrono calendar for UTC and
 * the C runtime's time zone for local dates. Both functions that fill a date clear it first and
 * refuse seconds outside the same range.
 */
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
  using namespace std::chrono;
  const sys_seconds time{std::chrono::seconds(seconds)};
  // Rounds down even before 1970, so the clock part isn't negative: -1 gives 1969-12-31 and
  // 23:59:59.
  const sys_days midnight = floor<days>(time);
  const year_month_day day(midnight);
  const hh_mm_ss clock(time - midnight);
  date.second = u16(clock.seconds().count());
  date.minute = u16(clock.minutes().count());
  date.hour = u16(clock.hours().count());
  date.day = u16(static_cast<unsigned>(day.day()));
  date.month = u16(static_cast<unsigned>(day.month()));
  date.year = u16(static_cast<int>(day.year()));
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
  // tm counts months from 0 and years from 1900.
  date = {u16(local.tm_sec),  u16(local.tm_min),     u16(local.tm_hour),
          u16(local.tm_mday), u16(local.tm_mon + 1), u16(local.tm_year + 1900)};
  return true;
}

std::int64_t seconds_of_utc_date(const UG_DATE& date) {
  using namespace std::chrono;
  // A field of 65535 counts as -1.
  const auto number = [](std::uint16_t field) { return static_cast<std::int16_t>(field); };
  // Months carry before days, because the length of the month decides where a day lands: month 13
  // of 2023 is January 2024, and day 0 of March is the last of February.
  const year_month month = year(number(date.year)) / January + months(number(date.month) - 1);
  const sys_days day = sys_days(month / 1) + days(number(date.day) - 1);
  const sys_seconds time = day + hours(number(date.hour)) + minutes(number(date.minute)) + seconds(number(date.second));
  return time.time_since_epoch().count();
}

std::int64_t standard_time_offset() {
#if defined(_WIN32)
  _tzset();
  return _timezone;
#else
  // timezone is set by this call; for Central European Time it gives -3600.
  tzset();
  return timezone;
#endif
}

}  // namespace kelmug
