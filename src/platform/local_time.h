// Calendar dates of points in time, given as seconds since 1970-01-01 00:00:00 UTC.
#pragma once

#include <kelmug/types.h>

#include <cstdint>

namespace kelmug {

/// False, and a date of zeros, for a time outside the years 1601 to 9999.
bool utc_date(std::int64_t seconds, UG_DATE& date);
bool local_date(std::int64_t seconds, UG_DATE& date);

/// Seconds since 1970 of a UTC date. Fields beyond their range carry over; they count as signed numbers, as in files.
std::int64_t seconds_of_utc_date(const UG_DATE& date);

/// Seconds that the local standard time is behind UTC; positive west of Greenwich, daylight saving left out.
std::int64_t standard_time_offset();

}  // namespace kelmug
