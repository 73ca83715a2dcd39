/*
 * Checks the conversion between seconds since 1970 and UG_DATE, in UTC and in local time. Dates
 * are built by date_of and compared through fields(). The UTC cases go both ways, so that
 * seconds_of_utc_date must undo utc_date. The local cases change the zone of the whole process
 * through TZ, and a time_zone object puts the former one back at the end of its scope, even if a
 * check fails.
 */
#include "platform/local_time.h"

#include <gtest/gtest.h>
#include <kelmug/kelmug.h>
#include <time.h>

#include <cstdlib>
#include <limits>
#include <string>
#include <tuple>

namespace kelmug {
namespace {

auto fields(const UG_DATE& date) {
  return std::tuple(date.year, date.month, date.day, date.hour, date.minute, date.second);
}

/// Year first, as people write it.
UG_DATE date_of(int year, int month, int day, int hour = 0, int minute = 0, int second = 0) {
  const auto u16 = [](int value) { return static_cast<std::uint16_t>(value); };
  // UG_DATE begins with the seconds, hence the reversed order. Its fields have no sign: an hour of
  // -1 is stored as 65535, and seconds_of_utc_date has to take it as -1 again.
  return {u16(second), u16(minute), u16(hour), u16(day), u16(month), u16(year)};
}

TEST(LocalTime, BreaksDownUtc) {
  // The last two rows are the first and the last second that have a date. The year 2000 has a
  // February 29, whereas 2100 goes from February 28 to March 1.
  const struct {
    std::int64_t seconds;
    UG_DATE date;
  } cases[] = {
      {0, date_of(1970, 1, 1)},
      {-1, date_of(1969, 12, 31, 23, 59, 59)},
      {951'825'600, date_of(2000, 2, 29, 12)},
      {4'107'542'400, date_of(2100, 3, 1)},  // no leap year
      {-11'644'473'600, date_of(1601, 1, 1)},
      {253'402'300'799, date_of(9999, 12, 31, 23, 59, 59)},
  };
  for (const auto& row : cases) {
    UG_DATE date;
    EXPECT_TRUE(utc_date(row.seconds, date));
    EXPECT_EQ(fields(date), fields(row.date)) << row.seconds;
    EXPECT_EQ(seconds_of_utc_date(row.date), row.seconds);
  }
}

TEST(LocalTime, RefusesTimesWithoutDate) {
  using limits = std::numeric_limits<std::int64_t>;
  // Besides the extremes, these are the seconds just before 1601 and just after 9999.
  for (const std::int64_t seconds : {limits::min(), -11'644'473'601, 253'402'300'800, limits::max()}) {
    for (const auto breakdown : {utc_date, local_date}) {
      // Filled beforehand, so that the check shows that a refused time clears the date.
      UG_DATE date = date_of(1, 2, 3);
      EXPECT_FALSE(breakdown(seconds, date)) << seconds;
      EXPECT_EQ(fields(date), fields(UG_DATE{}));
    }
  }
}

TEST(LocalTime, CarriesFieldsBeyondTheirRange) {
  const struct {
    UG_DATE given, meant;
  } cases[] = {
      {date_of(2023, 14, 1), date_of(2024, 2, 1)},
      {date_of(2024, 0, 31), date_of(2023, 12, 31)},
      {date_of(2024, 3, 0), date_of(2024, 2, 29)},
      {date_of(2023, 12, 31, 24, 0, 60), date_of(2024, 1, 1, 0, 1)},
      {date_of(2024, 1, 1, -1), date_of(2023, 12, 31, 23)},
  };
  for (const auto& row : cases) {
    UG_DATE date;
    // The detour over seconds brings the fields into range: month 14 of 2023 becomes February
    // 2024, and day 0 of March 2024 becomes February 29.
    EXPECT_TRUE(utc_date(seconds_of_utc_date(row.given), date));
    EXPECT_EQ(fields(date), fields(row.meant));
  }
}

/// Restores the time zone at its end. Rules are spelled out: a machine may have no zone files.
class time_zone {
 public:
  time_zone() {
    // Copied, because the text from getenv may not outlive a change of the variable. Without TZ
    // the copy stays empty, and set() then removes the variable.
    if (const char* before = std::getenv("TZ")) before_ = before;
  }
  ~time_zone() { set(before_.c_str()); }

  /// Without rules it is the system's own.
  void set(const char* rules) {
#if defined(_WIN32)
    _putenv_s("TZ", rules);
    _tzset();
#else
    *rules ? setenv("TZ", rules, 1) : unsetenv("TZ");
    // Makes the C library take over the changed variable.
    tzset();
#endif
  }

 private:
  std::string before_;
};

TEST(LocalTime, FollowsTheZoneOfTheSystem) {
  constexpr std::int64_t before_1970 = -86'400;
  constexpr std::int64_t january = 1'704'067'200, july = 1'719'792'000;  // midnights of 2024
  // Rules count hours westward, so "CET-1" lies one hour east of UTC. The offset has the same
  // sign: it is what must be added to local standard time to get UTC, here -3600 seconds.
  const struct {
    const char* rules;
    std::int64_t offset;
    UG_DATE before_1970, january, july;
  } zones[] = {
      {"UTC0", 0, date_of(1969, 12, 31), date_of(2024, 1, 1), date_of(2024, 7, 1)},
      {"CET-1CEST", -3600, date_of(1969, 12, 31, 1), date_of(2024, 1, 1, 1), date_of(2024, 7, 1, 2)},
      {"EST5EDT", 18000, date_of(1969, 12, 30, 19), date_of(2023, 12, 31, 19), date_of(2024, 6, 30, 20)},
      {"IST-5:30", -19800, date_of(1969, 12, 31, 5, 30), date_of(2024, 1, 1, 5, 30), date_of(2024, 7, 1, 5, 30)},
  };
  time_zone here;
  for (const auto& zone : zones) {
    here.set(zone.rules);
    UG_DATE date;
    EXPECT_TRUE(local_date(before_1970, date));
    EXPECT_EQ(fields(date), fields(zone.before_1970)) << zone.rules;
    EXPECT_TRUE(local_date(january, date));
    EXPECT_EQ(fields(date), fields(zone.january)) << zone.rules;
    EXPECT_TRUE(local_date(july, date));
    EXPECT_EQ(fields(date), fields(zone.july)) << zone.rules;
    EXPECT_EQ(standard_time_offset(), zone.offset) << zone.rules;  // in summer, too
    UG_OBJECT_ATTRIBUTE attribute = {};
    attribute.kind = UG_ATTRIBUTE_CALENDAR_DATE;
    // The attribute holds UTC, the same moment as january, so the same local date is expected.
    attribute.value.calendar_date = date_of(2024, 1, 1);
    EXPECT_EQ(KELMUG::GetLocalTime(attribute, date), KELMUG_OK);
    EXPECT_EQ(fields(date), fields(zone.january)) << zone.rules;
  }
}

}  // namespace
}  // namespace kelmug
