// Settings of a part: unit, colours, layers, fonts, grid and background.
#pragma once

#include <kelmug/types.h>

struct UG_ENTITY;

/// Unit of all lengths of a part: what `UG_PART_DISPLAYPROPERTIES::GetUnits` gives.
enum UG_UNITS : std::uint32_t { UG_MILLIMETRES = 0, UG_INCHES = 1 };

/// Unit of the density that new bodies get: see `UG_PART::GetSolidParameterA`. Some files of NX 5 have 3.
enum UG_DENSITY_UNIT : std::uint32_t { UG_LBM_PER_CUBIC_INCH = 1, UG_KG_PER_CUBIC_METRE = 4 };

/// What `UG_PART::GetLayerStatus` gives.
enum UG_LAYER_STATUS : std::uint32_t {
  UG_LAYER_WORK = 0,        ///< new objects go there
  UG_LAYER_SELECTABLE = 1,  ///< visible, and users can select what is on it
  UG_LAYER_VISIBLE = 2,     ///< only visible
  UG_LAYER_HIDDEN = 3,
  UG_LAYER_UNKNOWN = 4  ///< no layer has that number
};

/// An entry of a part's colour table.
struct UG_COLOR {
  virtual double GetRed() = 0;           ///< 0 to 255
  virtual double GetGreen() = 0;         ///< 0 to 255
  virtual double GetBlue() = 0;          ///< 0 to 255
  virtual std::uint32_t GetIndex() = 0;  ///< its place in the table
  virtual const char* GetName() = 0;     ///< null when it has none

 protected:
  ~UG_COLOR() = default;
};

/// Types that only `UG_PART::GetDefaultSettings` knows.
enum UG_DEFAULTS_TYPE : std::int32_t { UG_DEFAULTS_OF_ALL = -1, UG_DEFAULTS_OF_SHEET_BODIES = 1002 };

/// How objects of a type are drawn unless they say otherwise.
struct UG_DEFAULT_SETTINGS {
  virtual std::uint32_t GetColor() = 0;     ///< index for `UG_PART::GetColor`
  virtual std::uint32_t GetLineFont() = 0;  ///< 4 for `UG_LINE_SOLID`, 8 for `UG_LINE_DASHED`, and so on
  /// 0 for `UG_LINE_NORMAL`, 1 for `UG_LINE_THICK`, 2 for `UG_LINE_THIN`. Files since NX 10 have 10, 12 and 8 instead.
  virtual std::uint32_t GetLineWidth() = 0;

 protected:
  ~UG_DEFAULT_SETTINGS() = default;
};

/// A named set of layers.
struct UG_LAYER_CATEGORY {
  virtual std::int32_t GetNumLayers() = 0;       ///< how many `GetLayers` gives
  virtual const std::uint32_t* GetLayers() = 0;  ///< their numbers, not in ascending order; null when it has none
  virtual const char* GetName() = 0;             ///< null when it has none
  virtual const char* GetDescription() = 0;      ///< null when it has none

 protected:
  ~UG_LAYER_CATEGORY() = default;
};

/// Kind of a font: see `UG_PART::GetFont`.
enum UG_FONT_KIND : std::uint32_t {
  UG_FONT_OF_NX = 0,      ///< drawn with lines, as "blockfont"
  UG_FONT_OF_SYSTEM = 1,  ///< as "Arial"
  UG_FONT_UNUSED = 2      ///< a free place in the table
};

/// Kind of a background in `UG_BACKGROUND`. Any other runs from a colour at the top to one at the bottom.
enum UG_BACKGROUND_KIND : std::uint32_t { UG_BACKGROUND_PLAIN = 0, UG_BACKGROUND_NONE = 0xFFFFFFFF };

/// The two backgrounds of the display, for shaded and for wireframe views.
struct UG_BACKGROUND {
  std::uint32_t kind1;  ///< `UG_BACKGROUND_KIND` of the first
  double values1[6];    ///< red, green, blue (0 to 255) at the top, then at the bottom; -1 there for a plain one
  std::uint32_t kind2;  ///< `UG_BACKGROUND_KIND` of the second
  double values2[6];    ///< its colours
};
static_assert(sizeof(void*) != 8 || sizeof(UG_BACKGROUND) == 112, "layout shared with hosts");

/// Unit, work view, work layer, grid and backgrounds of a part.
struct UG_PART_DISPLAYPROPERTIES {
  virtual std::uint32_t GetUnits() = 0;                ///< `UG_UNITS`
  virtual const char* GetWorkViewMode() = 0;           ///< "Model" or "View Dependent"
  virtual const char* GetViewDependentViewName() = 0;  ///< "Not Available" unless the mode is "View Dependent"
  virtual const char* GetCurrentLayoutName() = 0;      ///< null when there is none
  /// The view that was worked in, cast to `UG_MODELING_VIEW`, or its sheet, cast to `UG_DRAWING`.
  /// `KELMUG_VERSION_NOT_SUPPORTED` for none.
  virtual KELMUG_ERROR GetWorkView(UG_ENTITY*& view) = 0;
  virtual const char* GetWorkViewName() = 0;                  ///< null when there is none
  virtual std::uint32_t GetWorkLayer() = 0;                   ///< where new objects go
  virtual double GetScale() = 0;                              ///< always 1
  virtual std::uint32_t GetGridMode() = 0;                    ///< 0 for the usual grid of the work plane, 1 for another
  virtual std::uint8_t IsGridFlagA() = 0;                     ///< a switch of the grid, as stored
  virtual std::uint8_t IsGridFlagB() = 0;                     ///< another one
  virtual std::uint32_t GetWorkViewCode() = 0;                ///< a code of the work view, as stored; 0 for none
  virtual void GetBackground(UG_BACKGROUND& background) = 0;  ///< `UG_BACKGROUND_NONE` when none are stored

 protected:
  ~UG_PART_DISPLAYPROPERTIES() = default;
};

/// Layers that a view shows in place of the part's own.
struct UG_VISIBLE_LAYERS_IN_VIEW {
  virtual std::int32_t GetNumLayers() = 0;       ///< how many `GetLayers` gives
  virtual const std::uint32_t* GetLayers() = 0;  ///< their numbers; null when there are none

 protected:
  ~UG_VISIBLE_LAYERS_IN_VIEW() = default;
};

/// Colours and line widths that the display of a part prefers.
struct UG_PART_PREFERENCES {
  virtual std::uint8_t HasColorPair() = 0;  ///< 1 when there are the next two colours
  /// One of two colours that belong together. `KELMUG_TYPE_NOT_APPLICABLE` for none.
  virtual KELMUG_ERROR GetPairColorA(UG_COLOR*& color) = 0;
  virtual KELMUG_ERROR GetPairColorB(UG_COLOR*& color) = 0;  ///< the other one
  /// Writes three `UG_LINE_WIDTH`: of thin, normal and thick lines. The usual ones when it gives
  /// `KELMUG_VERSION_NOT_APPLICABLE`: files before NX 10 don't have them.
  virtual KELMUG_ERROR GetLineWidths(std::uint32_t* widths) = 0;
  virtual KELMUG_ERROR GetColor(UG_COLOR*& color) = 0;  ///< of new objects; `KELMUG_DATA_NOT_AVAILABLE` for none

 protected:
  ~UG_PART_PREFERENCES() = default;
};
