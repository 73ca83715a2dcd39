// What a part file tells of itself: the release that wrote it, when it was made, and every save. Times are in the local
// time of this machine, unless a line says otherwise.
#pragma once

#include <kelmug/types.h>

/// Series of releases that wrote a file: what `KELMUG::GetFileVersion` gives. A later one has a greater number.
// clang-format off
enum UG_FILE_VERSION : int {
  UG_FILE_UNKNOWN = -1,
  UG_FILE_V13 = 33, UG_FILE_V14, UG_FILE_V15, UG_FILE_V16, UG_FILE_V17, UG_FILE_V18,
  UG_FILE_NX1 = 39, UG_FILE_NX2, UG_FILE_NX3,
  UG_FILE_NX4 = 44, UG_FILE_NX5, UG_FILE_NX6, UG_FILE_NX7, UG_FILE_NX75, UG_FILE_NX8, UG_FILE_NX85, UG_FILE_NX9,
  UG_FILE_NX10 = 52, UG_FILE_NX11, UG_FILE_NX12,
  UG_FILE_NX1847 = 55, UG_FILE_NX1872, UG_FILE_NX1899, UG_FILE_NX1926, UG_FILE_NX1953, UG_FILE_NX1980,
  UG_FILE_NX2007 = 61, UG_FILE_NX2206, UG_FILE_NX2212, UG_FILE_NX2306, UG_FILE_NX2312, UG_FILE_NX2406, UG_FILE_NX2412,
  UG_FILE_NX2506 = 68, UG_FILE_NX2512
};
// clang-format on

/// Character set in which somebody worked; there are others. Texts of old files are in it.
enum UG_CHARACTER_SET : std::uint32_t {
  UG_TRADITIONAL_CHINESE = 7,
  UG_SIMPLIFIED_CHINESE = 13,
  UG_CENTRAL_EUROPEAN = 16,
  UG_WESTERN_EUROPEAN = 17,
  UG_UNKNOWN_CHARACTER_SET = 0xFFFFFFFF
};

/// Facts about the file itself. Texts are null where the file has none.
struct UG_FILE_PROPERTIES {
  virtual std::uint32_t GetHeaderValue() = 0;           ///< a number of the file's header, as stored
  virtual const ug_wchar* GetHeaderTextA() = 0;         ///< description that users gave the part
  virtual const ug_wchar* GetSegmentText() = 0;         ///< system that saved it, as "x64/Windows NT"
  virtual const ug_wchar* GetReleaseName() = 0;         ///< release that saved it, as "NX 12.0.0.27"
  virtual const ug_wchar* GetLastSaveText() = 0;        ///< user who saved it last
  virtual const ug_wchar* GetMachineName() = 0;         ///< always "Unknown"; `UG_SAVE_RECORD` tells the machine
  virtual std::uint8_t IsPackedFormat() = 0;            ///< 1 when numbers are stored in their short form
  virtual const ug_wchar* GetCreationDate() = 0;        ///< MM/DD/YY of the first save, often that of a template
  virtual const ug_wchar* GetCreationTime() = 0;        ///< HH:MM:SS of it
  virtual void GetCreationDateTime(UG_DATE& date) = 0;  ///< both
  virtual void GetHeaderDate(UG_DATE& date) = 0;        ///< when the part got its name, by the clock of that machine
  virtual const ug_wchar* GetModificationDate() = 0;    ///< MM/DD/YY of the last save; empty when there was only one
  virtual const ug_wchar* GetModificationTime() = 0;    ///< HH:MM:SS of it
  virtual void GetLastSaveDateTime(UG_DATE& date) = 0;  ///< both
  virtual const ug_wchar* GetStoredName() = 0;          ///< id that NX made up when the part was begun
  virtual const ug_wchar* GetHeaderTextB() = 0;         ///< further description

 protected:
  ~UG_FILE_PROPERTIES() = default;
};

/// A save of a part, or a note on one. Release each text that isn't null.
struct UG_SAVE_RECORD {
  std::uint32_t number;  ///< of the save; a note on a save repeats it
  char* save_text;       ///< HH:MM:SS - MM/DD/YY, or "<Same as prevoius>"
  char* machine_name;    ///< kind of machine, as "NT x64"
  char* user;            ///< who saved
  char* release;         ///< release that saved, or a note such as "Part renamed from ..."
  UG_DATE date;          ///< when
};
static_assert(sizeof(void*) != 8 || sizeof(UG_SAVE_RECORD) == 56, "layout shared with hosts");

/// The saves of a part, oldest first. Old ones can be missing.
struct UG_SAVE_HISTORY {
  virtual std::uint32_t GetLastCode() = 0;                            ///< number of the last save
  virtual void GetSaveTexts(char**& texts, std::int32_t& count) = 0;  ///< of all records; release each, then the array
  virtual bool IsSavedAfter(const UG_DATE* date) = 0;                 ///< whether the last save came later
  virtual bool IsSavedAfterDate(std::uint32_t yyyymmdd) = 0;          ///< the same for a day, such as 20241224
  virtual std::int32_t GetNumRecords() = 0;                           ///< saves and notes
  virtual void GetRecord(std::int32_t index, UG_SAVE_RECORD& record) = 0;  ///< empty for an index out of range

 protected:
  ~UG_SAVE_HISTORY() = default;
};
