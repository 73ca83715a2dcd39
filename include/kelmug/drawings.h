// Drawing sheets, and what stands on them besides annotations and dimensions: curves, pictures, title blocks and tables.
//
//   for (UG_ENTITY* object : *sheets) {  // of type UG_TYPE_DRAWING
//     UG_DRAWING* sheet = UG_DRAWING::cast(object);
//     for (int i = 0; i < sheet->GetNumViews(); ++i) use(sheet->GetView(i));
//     use(UG_DRAFTING_VIEW::cast(sheet->GetSheetView()));
//   }
//
// The views show the model. Notes and dimensions, also those of a view, are members of the sheet's own view. Hidden
// ones are among them: see `UG_ENTITY::GetDisplayStatus`. Section lines mostly lack their arrowheads.
#pragma once

#include <kelmug/annotations.h>
#include <kelmug/entity.h>
#include <kelmug/views.h>

struct UG_MATRIX;     // geometry.h
struct UG_MATRIX4X4;  // geometry.h

// --- Sheets ---

/// A drawing sheet. Its size is in its own unit, see `GetSheetFlag2`.
struct UG_DRAWING {
  virtual const char* GetName() = 0;                          ///< null when it has none
  virtual std::int32_t GetNumViews() = 0;                     ///< for `GetView`; without `GetSheetView`
  virtual UG_DRAFTING_VIEW* GetView(std::int32_t index) = 0;  ///< null for an index out of range
  /// The same as an entity. `KELMUG_INVALID_PARAMETER` for an index out of range.
  virtual KELMUG_ERROR GetViewEntity(std::int32_t index, UG_ENTITY*& view) = 0;
  virtual UG_ENTITY* GetSheetView() = 0;      ///< what is drawn on the sheet itself; cast to `UG_DRAFTING_VIEW`
  virtual std::uint8_t IsCurrent() = 0;       ///< 1 for the sheet that was worked on
  virtual std::uint32_t GetSheetFlag1() = 0;  ///< a switch, as stored
  virtual std::uint32_t GetSheetFlag2() = 0;  ///< 1 for a sheet in inches
  virtual double GetSheetSize2() = 0;         ///< its width
  virtual double GetSheetSize1() = 0;         ///< its height
  /// Writes the preview image to a file, whose folder must exist: `KELMUG_INVALID_OUTPUT_PATH`.
  virtual KELMUG_ERROR SavePreviewImage(const ug_wchar* path) = 0;
  /// The bytes of an image file; release them. `KELMUG_PREVIEW_NOT_FOUND` for none.
  virtual KELMUG_ERROR GetPreviewImage(std::uint32_t& size, char*& bytes) = 0;
  virtual KELMUG_ERROR SaveQafData(const ug_wchar* path) = 0;  ///< writes the bytes of `GetQafData` to a file
  /// The sheet's "Drawing QAF" data; release them. `KELMUG_SHEET_DATA_NOT_FOUND` for none.
  virtual KELMUG_ERROR GetQafData(std::uint32_t& size, char*& bytes) = 0;

  static UG_DRAWING* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAWING*>(kelmug_cast(entity, UG_INTERFACE_DRAWING));
  }

 protected:
  ~UG_DRAWING() = default;
};

/// A piece that is left out of a view.
struct UG_DRAFTING_VIEW_BREAK {
  virtual KELMUG_ERROR GetBreakType(std::uint32_t& type) = 0;  ///< as stored
  /// 0 to 3. `KELMUG_TYPE_NOT_APPLICABLE` unless the type is 1.
  virtual KELMUG_ERROR GetBreakLineOrientation(std::uint32_t& orientation) = 0;
  virtual KELMUG_ERROR GetBreakLines(
      UG_ITERATOR*& lines) = 0;        ///< cast to `UG_DRAFTING_VIEW_BREAK_LINE`; null for none
  virtual std::uint8_t GetFlag() = 0;  ///< as stored

  static UG_DRAFTING_VIEW_BREAK* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_VIEW_BREAK*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_VIEW_BREAK));
  }

 protected:
  ~UG_DRAFTING_VIEW_BREAK() = default;
};

/// A line at which a view is broken.
struct UG_DRAFTING_VIEW_BREAK_LINE {
  virtual KELMUG_ERROR GetCurve(UG_ENTITY*& curve) = 0;            ///< cast to `UG_BCURVE`; null for none
  virtual KELMUG_ERROR GetCurves(UG_ITERATOR*& curves) = 0;        ///< cast to `UG_BCURVE`; null for none
  virtual KELMUG_ERROR GetAnnotation(UG_ENTITY*& annotation) = 0;  ///< its crosshatch; null for none

  static UG_DRAFTING_VIEW_BREAK_LINE* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_VIEW_BREAK_LINE*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_VIEW_BREAK_LINE));
  }

 protected:
  ~UG_DRAFTING_VIEW_BREAK_LINE() = default;
};

// --- What views on sheets show of bodies ---

/// What `UG_DRAFTING_BODY::GetBodyType` gives.
enum UG_DRAFTING_BODY_KIND : std::uint32_t {
  UG_DRAFTING_BODY_OF_MODEL = 0,
  UG_DRAFTING_BODY_OF_CURVES = 1,  ///< curves and points of the part or of a component
  UG_DRAFTING_BODY_OF_INTERFERENCES = 2
};

/// What a view shows of one body.
struct UG_DRAFTING_BODY {
  virtual UG_ITERATOR* GetCurves() = 0;     ///< cast to `UG_DRAFTING_CURVE`
  virtual std::uint32_t GetBodyType() = 0;  ///< `UG_DRAFTING_BODY_KIND`
  /// Cast to `UG_BODY`; null for a body of a component, and for one that is gone. `KELMUG_TYPE_NOT_APPLICABLE` unless
  /// it is a `UG_DRAFTING_BODY_OF_MODEL`.
  virtual KELMUG_ERROR GetModelBody(UG_ENTITY*& body) = 0;
  virtual KELMUG_ERROR GetFacetedModel(UG_ENTITY*& model) = 0;  ///< the same for `UG_FACETED_MODEL`; mostly null
  /// From the part that has the body to this one, with their units: see `UG_MATRIX4X4`. `GetCurves` need it too. Where
  /// a section runs along several planes, it lays their pieces side by side.
  virtual KELMUG_ERROR GetTransform(UG_MATRIX4X4*& transform) = 0;
  /// Cast to `UG_COMPONENT`; the top or null for the part's own curves, and null for most components of sub-assemblies.
  /// `KELMUG_TYPE_NOT_APPLICABLE` unless it is a `UG_DRAFTING_BODY_OF_CURVES`.
  virtual KELMUG_ERROR GetComponent(UG_ENTITY*& component) = 0;

  static UG_DRAFTING_BODY* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_BODY*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_BODY));
  }

 protected:
  ~UG_DRAFTING_BODY() = default;
};

/// What a curve in a view stands for: `UG_DRAFTING_CURVE::GetCurveKind` and `UG_DRAFTING_VIEW::GetCurveKind`.
enum UG_DRAFTING_CURVE_KIND : std::uint32_t {
  UG_DRAFTING_EDGE = 0,
  UG_DRAFTING_WIREFRAME = 1,  ///< a curve of the model
  UG_DRAFTING_SILHOUETTE = 2,
  UG_DRAFTING_THREAD_SILHOUETTE = 3,
  UG_DRAFTING_SECTION_EDGE = 4,
  UG_DRAFTING_THREAD_SECTION_EDGE = 5,
  UG_DRAFTING_VIRTUAL_INTERSECTION = 6,
  UG_DRAFTING_UV_HATCH = 7,
  UG_DRAFTING_TRACELINE = 8,
  UG_DRAFTING_INTERFERENCE = 10,
  UG_DRAFTING_POINT = 11,
  UG_DRAFTING_CURVE_OTHER = 0xFFFFFFFF
};

/// A curve that was drawn for one view.
struct UG_DRAFTING_CURVE {
  virtual std::uint32_t GetCurveKind() = 0;  ///< `UG_DRAFTING_CURVE_KIND`
  /// Its pieces and how they are drawn, none when it is drawn whole; release the array.
  virtual KELMUG_ERROR GetEdits(std::uint32_t& count, UG_VIEW_EDIT*& edits) = 0;
  virtual UG_ENTITY* GetModelObject() = 0;  ///< the curve or point that tells its shape; null for none

  static UG_DRAFTING_CURVE* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_CURVE*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_CURVE));
  }

 protected:
  ~UG_DRAFTING_CURVE() = default;
};

/// Lines that a view shows of a body with facets.
struct UG_FACETED_REP_POLYLINE {
  std::uint8_t style;          ///< font and width in one byte, as stored
  std::int32_t subtype;        ///< as stored; -1 for none
  std::int32_t segment_count;  ///< each has two points
  double* points;              ///< x, y, z of each, in the part
};
static_assert(sizeof(void*) != 8 || sizeof(UG_FACETED_REP_POLYLINE) == 24, "layout shared with hosts");

/// What a view shows of a body with facets.
struct UG_DRAFTING_FACETED_REP {
  /// The array is the object's own.
  virtual KELMUG_ERROR GetPolylines(std::uint32_t& count, UG_FACETED_REP_POLYLINE*& lines) = 0;
  virtual KELMUG_ERROR GetBody(UG_ENTITY*& body) = 0;           ///< null for none
  virtual KELMUG_ERROR GetFacetedModel(UG_ENTITY*& model) = 0;  ///< null for none

  static UG_DRAFTING_FACETED_REP* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_FACETED_REP*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_FACETED_REP));
  }

 protected:
  ~UG_DRAFTING_FACETED_REP() = default;
};

// --- Pictures ---

/// What `UG_RASTER_IMAGE::GetImageFormat` gives.
enum UG_IMAGE_FORMAT : std::uint32_t { UG_IMAGE_PNG = 0, UG_IMAGE_JPEG = 1, UG_IMAGE_TIFF = 2 };

/// A picture that was placed on a sheet.
struct UG_DRAFTING_IMAGE {
  virtual KELMUG_ERROR GetImage(UG_ENTITY*& image) = 0;  ///< cast to `UG_RASTER_IMAGE`; `KELMUG_DATA_NOT_AVAILABLE`

  static UG_DRAFTING_IMAGE* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_IMAGE*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_IMAGE));
  }

 protected:
  ~UG_DRAFTING_IMAGE() = default;
};

/// A picture and its place. In the cell of a table it stands in place of the text, and its origin is zeros. From
/// `GetPositionCode` on, only pictures in the model have an answer: those of sheets give `KELMUG_DATA_NOT_AVAILABLE`.
/// Colours are red, green and blue from 0 to 255.
struct UG_RASTER_IMAGE {
  virtual std::uint32_t GetImageFormat() = 0;  ///< `UG_IMAGE_FORMAT`
  /// Writes it to a file; the name gets an extension for its format. `KELMUG_INVALID_OUTPUT_PATH` when it can't.
  virtual KELMUG_ERROR SaveImage(const ug_wchar* path) = 0;
  /// The bytes of an image file; release them. `KELMUG_PREVIEW_NOT_FOUND` for none.
  virtual KELMUG_ERROR GetImageBytes(std::uint32_t& size, char*& bytes) = 0;
  virtual KELMUG_ERROR GetSize(double& height, double& width) = 0;  ///< in the part's unit
  virtual KELMUG_ERROR GetOrigin(double* point) = 0;                ///< its middle on a sheet; else `GetPositionCode`
  virtual KELMUG_ERROR GetPositionCode(std::uint32_t& code) = 0;    ///< 0 to 9: which point of it lies at its origin
  virtual KELMUG_ERROR GetPositionPoint(double* point) = 0;  ///< `KELMUG_TYPE_NOT_APPLICABLE` unless the code is 9
  virtual KELMUG_ERROR GetFlag(std::uint32_t& flag) = 0;     ///< as stored
  virtual KELMUG_ERROR GetValue(double& value) = 0;          ///< as stored
  virtual KELMUG_ERROR GetColorSource(std::uint32_t& source) = 0;  ///< 0 none, 1 its own, 2 those of the part
  virtual KELMUG_ERROR GetColorB(double* color) = 0;               ///< `KELMUG_TYPE_NOT_APPLICABLE` for none
  virtual KELMUG_ERROR GetColorA(double* color) = 0;               ///< the same
  virtual KELMUG_ERROR GetColorMode(std::uint32_t& mode) = 0;      ///< 0, 1 or 2
  virtual KELMUG_ERROR GetModeColor(double* color) = 0;         ///< `KELMUG_TYPE_NOT_APPLICABLE` unless the mode is 2
  virtual KELMUG_ERROR GetModeValue(std::uint32_t& value) = 0;  ///< the same
  virtual KELMUG_ERROR GetCode(std::uint32_t& code) = 0;        ///< as stored

  static UG_RASTER_IMAGE* cast(UG_ENTITY* entity) {
    return static_cast<UG_RASTER_IMAGE*>(kelmug_cast(entity, UG_INTERFACE_RASTER_IMAGE));
  }

 protected:
  ~UG_RASTER_IMAGE() = default;
};

// --- Tables ---

/// The tables that make up a sheet's title block.
struct UG_DRAFTING_TITLE_BLOCK {
  virtual KELMUG_ERROR GetTables(UG_ITERATOR*& tables) = 0;  ///< cast to `UG_TABNOT`

  static UG_DRAFTING_TITLE_BLOCK* cast(UG_ENTITY* entity) {
    return static_cast<UG_DRAFTING_TITLE_BLOCK*>(kelmug_cast(entity, UG_INTERFACE_DRAFTING_TITLE_BLOCK));
  }

 protected:
  ~UG_DRAFTING_TITLE_BLOCK() = default;
};

/// Settings of a section, as stored. Long tables are cut into sections that stand side by side.
struct UG_TABNOT_SECTION_DATA {
  std::int32_t value;
  double number1;
  std::uint32_t byte1;
  double number2;
  std::uint32_t byte2;  ///< which corner lies at its origin: 1 top left, 2 top right, 4 bottom right
  std::uint32_t code;   ///< 2 or 3
  double number3;
};
static_assert(sizeof(UG_TABNOT_SECTION_DATA) == 48, "layout shared with hosts");

/// Where a merged cell is, from 0.
struct UG_CELL_POSITION {
  std::uint32_t row;
  std::uint32_t column;
};
static_assert(sizeof(UG_CELL_POSITION) == 8, "layout shared with hosts");

/// A cell. What it points to belongs to the table. Numbers and codes are as stored. Nothing tells which lines run above
/// a table and at its left: some have none.
struct UG_TABNOT_CELL_DATA {
  const char* text;  ///< with marks such as "<W@$SH_PART_NAME>" for what NX fills in: `text5`; null or "" for none
  std::int32_t content_code;
  std::int32_t content_kind;
  std::int32_t sub_code1;
  std::int32_t sub_code2;
  std::int32_t byte_d;
  std::uint8_t flag4;
  std::int32_t integer3;
  std::int32_t integer1;
  double number1;      ///< height of its letters
  double number2;      ///< stretches them along the line
  std::int32_t byte1;  ///< the text stands 1 left, 2 in the middle
  std::int32_t byte2;  ///< 1 at the top, 2 in the middle, 3 at the bottom
  double number3;
  double number4;
  std::uint8_t flag1;
  std::uint8_t flag2;
  double number5;
  double number6;
  std::uint8_t flag3;
  std::int32_t integer2;
  std::int32_t mapped0;
  std::int32_t integer4;  ///< colour of the line below it, for `UG_PART::GetColor`
  std::int32_t integer5;  ///< 0 when no line is drawn below it
  std::int32_t mapped1;
  std::int32_t integer6;  ///< colour of the line at its right
  std::int32_t integer7;  ///< 0 when no line is drawn at its right
  std::int32_t mapped2;
  std::int32_t byte_count;  ///< of `bytes` that are used
  std::int32_t bytes[8];
  const char* text1;
  const char* text2;
  const char* text3;
  const char* text4;
  std::uint8_t flag5;
  std::int32_t image_count;
  UG_ENTITY** images;  ///< in its text; cast to `UG_DRAFTING_IMAGE`
  const char* text5;   ///< the text as NX showed it
  /// x and y of its point that `byte1` and `byte2` name, from the table's top left corner. Zeros in header rows, and in
  /// rows that NX hasn't placed yet.
  double numbers[3];
  std::int32_t merged_count;
  UG_CELL_POSITION* merged;  ///< cells that it covers besides its own
};
static_assert(sizeof(void*) != 8 || sizeof(UG_TABNOT_CELL_DATA) == 272, "layout shared with hosts");

/// A table. Indexes run from 0; one that is out of range gives `KELMUG_INVALID_PARAMETER`, 0 or null. Rows of a section
/// are counted within it, without the header rows.
struct UG_TABNOT {
  virtual std::int32_t GetNumSections() = 0;
  virtual std::int32_t GetNumHeaderRows() = 0;
  virtual std::int32_t GetNumRows() = 0;
  virtual KELMUG_ERROR GetNumSectionRows(std::int32_t section, std::uint32_t& count) = 0;
  virtual std::int32_t GetNumColumns() = 0;
  /// Release the record.
  virtual KELMUG_ERROR GetSectionData(std::int32_t section, UG_TABNOT_SECTION_DATA*& data) = 0;
  /// Of a row, or with `header` 1 of a header row. Release the cell; null when there is none.
  virtual KELMUG_ERROR GetCell(std::int32_t row, std::int32_t column, std::uint8_t header,
                               UG_TABNOT_CELL_DATA*& cell) = 0;
  /// The same for a row of a section.
  virtual KELMUG_ERROR GetSectionCell(std::int32_t section, std::int32_t row, std::int32_t column,
                                      UG_TABNOT_CELL_DATA*& cell) = 0;
  virtual KELMUG_ERROR GetHeaderCell(std::int32_t row, std::int32_t column, UG_TABNOT_CELL_DATA*& cell) = 0;
  virtual double GetRowHeight(std::int32_t row, std::uint8_t header) = 0;
  virtual KELMUG_ERROR GetSectionRowHeight(std::int32_t section, std::int32_t row, double& height) = 0;
  virtual KELMUG_ERROR GetHeaderRowHeight(std::int32_t row, double& height) = 0;
  virtual double GetColumnWidth(std::int32_t column) = 0;
  virtual void GetOrigin(double* point) = 0;  ///< of its first section
  /// Release the array.
  virtual KELMUG_ERROR GetSectionLeaders(std::int32_t section, std::int32_t& count, UG_SYMBOL_PLACEMENT*& leaders) = 0;
  virtual KELMUG_ERROR GetSectionOrigin(std::int32_t section, double* point) = 0;
  virtual UG_MATRIX* GetMatrix() = 0;  ///< whose X and Y it lies along; null for none
  /// 1 when it is left out of the drawing. `KELMUG_VERSION_NOT_APPLICABLE` before NX 12.
  virtual KELMUG_ERROR GetSuppressionStatus(std::uint8_t& is_suppressed) = 0;
  virtual const char* GetProductDefinitionName() = 0;     ///< null when it belongs to none
  virtual std::uint32_t GetProductDefinitionValue() = 0;  ///< 0xFFFFFFFF when it belongs to none

  static UG_TABNOT* cast(UG_ENTITY* entity) {
    return static_cast<UG_TABNOT*>(kelmug_cast(entity, UG_INTERFACE_TABNOT));
  }

 protected:
  ~UG_TABNOT() = default;
};

/// Settings of a parts list, as stored. Its texts belong to it.
struct UG_PLIST_SETTINGS {
  std::int32_t integer1;
  double number1;
  std::int32_t byte2;
  double number2;
  std::int32_t byte3;
  std::int32_t code;  ///< 2 or 3
  double number3;
  std::int32_t byte4;
  std::int32_t byte5;
  std::uint8_t flag1;
  const char* text1;
  std::int32_t integer6;
  std::int32_t byte7;
  const char* text2;
  const char* text3;
  const char* text4;
  std::uint8_t flags[5];
};
static_assert(sizeof(void*) != 8 || sizeof(UG_PLIST_SETTINGS) == 112, "layout shared with hosts");

/// Further settings, as stored.
struct UG_PLIST_OPTIONS {
  std::uint8_t option1;
  std::uint8_t option2;
  std::uint8_t option3;
};
static_assert(sizeof(UG_PLIST_OPTIONS) == 3, "layout shared with hosts");

/// A table that lists the parts of an assembly.
struct UG_PLIST {
  virtual void GetSettings(UG_PLIST_SETTINGS*& settings) = 0;   ///< release the record
  virtual UG_TABNOT* GetTable() = 0;                            ///< itself as a table
  virtual void GetOptionFlags(UG_PLIST_OPTIONS*& options) = 0;  ///< release the record

  static UG_PLIST* cast(UG_ENTITY* entity) { return static_cast<UG_PLIST*>(kelmug_cast(entity, UG_INTERFACE_PLIST)); }

 protected:
  ~UG_PLIST() = default;
};
