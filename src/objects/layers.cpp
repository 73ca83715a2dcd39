/*
 * Walks the layers of a class through one record. Named fields go straight to places that a caller
 * gives, or into a flat list of values; the rest is passed over, but still has to be read to find
 * where the next field begins. In the flat list a value is followed by those that belong to it,
 * and its inside counts them, so the lookups of stored_fields can step over them. Where a class
 * has no known layer, a second cursor first tries whether the record fits without it.
 */
#include "objects/layers.h"

#include <algorithm>
#include <string>
#include <unordered_map>
#include <utility>

#include "objects/entity.h"
#include "objects/layer_plan.h"
#include "objects/part_file.h"
#include "objects/record_cursor.h"
#include "objects/segment.h"
#include "platform/lock_check.h"

namespace kelmug {

/// Reads objects by their layers. What has a name is added to `values`, if there are any; all else is passed over.
class layer_reader {
 public:
  using fields = std::span<const layer_field>;

  explicit layer_reader(record_cursor& in, std::vector<field_value>* values = nullptr) : in_(in), values_(values) {
    constexpr std::size_t usual_number = 16;  // growing step by step costs more than reading
    if (values && values->capacity() == 0) values->reserve(usual_number);
  }

  /// Passes over all other fields.
  void keep_only(std::span<const field_name> wanted) { wanted_ = wanted; }
  /// The same, and keeps no values.
  void put_into(std::span<const wanted_field> places) { places_ = places, next_place_ = places_.begin(); }

  // Reading starts at layer number from, for callers that have already read the head of the
  // record. Layers above an unknown class are read first; those below it follow only if the whole
  // record fits when the unknown ones add nothing.
  void read_layers(const layer_plan& plan, std::size_t from = 0) {
    const std::span<const fields> layers(plan.layers);
    // The larger number keeps the length of the first part from going below zero: with from 3 and
    // plan.known 2 that part is empty, and the second one starts at layer 3.
    const std::size_t known = plan.unknown.empty() ? layers.size() : std::max(from, plan.known);
    for (const fields layer : layers.subspan(from, known - from)) read(layer);
    if (plan.unknown.empty()) return;
    if (!in_.ends_without_unknown_layers()) {
      in_.fail(KELMUG_UNKNOWN_OBJECT, "no layer for " + std::string(plan.unknown));
    }
    for (const fields layer : layers.subspan(known)) read(layer);
  }

  void read(fields all) {
    const layer_field* const end = all.data() + all.size();
    // Fields of a group stand behind it in the same span. A group with two fields inside is
    // therefore stepped over by three, since put, keep or pass has dealt with them.
    for (const layer_field* field = all.data(); field < end; field += 1 + field->inside) {
      if (put(*field)) continue;
      const fields inside(field + 1, field->inside);
      is_wanted(*field) ? keep(*field, inside) : pass(*field, inside);
    }
  }

  /// An object behind the index of its class, if there is one.
  void read_object(std::uint32_t name = 0) {
    // An index of -1 stands for no object; then no value is added at all, which read_inner_object
    // relies on.
    const std::int16_t index = in_.i16();
    if (index != -1) read_object(in_.segment().class_at(index), name);
  }

  /// Objects behind a list of all their classes.
  void read_listed_objects() {
    in_.each_class_of_list([&](const ug_class_descriptor* stored) { read_object(stored, 0); });
  }

 private:
  static constexpr std::size_t most_values = std::size_t{1} << 28;  // what `field_value::inside` can count

  /// A value in front of those that are read while this exists. It knows them even when reading fails.
  class enclosing_value {
   public:
    // The place is noted before the value is added, so it is the index of that value. An index
    // stays right when the vector grows and moves its values; a pointer wouldn't.
    enclosing_value(layer_reader& reader, const field_value& value)
        : values_(reader.values_), at_(values_ ? values_->size() : 0) {
      reader.add(value);
    }
    enclosing_value(const enclosing_value&) = delete;
    enclosing_value& operator=(const enclosing_value&) = delete;
    ~enclosing_value() {
      // The remainder changes nothing: add refuses to go beyond most_values, so the difference is
      // at most one less than that.
      if (values_) (*values_)[at_].inside = (values_->size() - at_ - 1) % most_values;
    }

   private:
    std::vector<field_value>* values_;
    std::size_t at_;
  };

  bool is_wanted(const layer_field& field) const {
    if (field.name == 0 || !values_) return false;
    // A named inner object is kept even when nobody asked for it, so that wanted fields within it
    // are found. A group that isn't wanted is passed over with all that it holds.
    return wanted_.empty() || field.letter == '@' ||
           std::ranges::find(wanted_, field.name, &field_name::hash) != wanted_.end();
  }

  /// False for a field that has no place, or another form than that.
  bool put(const layer_field& field) {
    // Nothing may be taken from the record before false is returned, because read then goes
    // through the same field again with keep or pass.
    if (field.name == 0 || field.is_list) return false;
    // Most stand in the order in which they are wanted.
    auto place = next_place_;
    if (place == places_.end() || place->name != field.name) {
      place = std::ranges::find(places_, field.name, &wanted_field::name);
      if (place == places_.end()) return false;
    }
    // The next search begins behind this place. When the guess is wrong, all places are searched,
    // so another order costs time but loses nothing.
    next_place_ = place + 1;
    // The number of values must match exactly: a field of three numbers goes into a place for
    // three. With any other size it is left to be passed over.
    if (field.letter == 'd' && field.count == place->numbers.size()) {
      in_.each<double>(field.count, [to = place->numbers.begin()](double number) mutable { *to++ = number; });
      return true;
    }
    if (field.count != 1) return false;
    if (field.letter == 't' && place->text) return *place->text = in_.typed_text(), true;
    if (!place->whole) return false;
    switch (field.letter) {
      case 'b': return *place->whole = in_.u8(), true;
      case 'h': return *place->whole = in_.i16(), true;
      case 'i': return *place->whole = in_.i32(), true;
      case 'l': return *place->whole = in_.link(), true;
      default: return false;
    }
  }

  void add(const field_value& value) {
    if (!values_) return;
    if (values_->size() >= most_values) in_.fail(KELMUG_READ_FAILED, "more values than anybody can want");
    values_->push_back(value);
  }

  void pass(const layer_field& field, fields inside) {
    if (!field.is_list) return pass(field.letter, inside, field.count);
    // A list field with a count of 2 stands for two lists, each behind its own count, and not for
    // one list of two.
    for (int i = 0; i < field.count; ++i) pass(field.letter, inside, in_.list_count(1));
  }
  void pass(char letter, fields inside, std::int32_t times) {
    switch (letter) {
      case 'b': in_.bytes(static_cast<std::size_t>(times)); return;
      case 'h': return expect(2, times), in_.skip_u16s(times);
      case 'i': return expect(4, times), in_.skip_i32s(times);
      case 'd': return expect(8, times), in_.skip_f64s(times);
      case 'l': return expect(4, times), in_.skip_tags(times);
    }
    // The other letters go through a reader without values and places, so what is inside them is
    // read but reaches nobody through it.
    for (layer_reader nobody(in_); times > 0; --times) nobody.read(letter, inside, 0);
  }
  /// A skip alone could pass the end of the record unnoticed.
  void expect(std::size_t size, std::int32_t times) {
    // Five links take 20 bytes in a record that isn't packed. With 12 left, all 20 are asked for
    // at once, before the skip.
    const std::size_t bytes = size * static_cast<std::size_t>(times);
    if (!in_.packed() && bytes > in_.left()) in_.bytes(bytes);
  }

  void keep(const layer_field& field, fields inside) {
    if (!field.is_list && field.count == 1) return read(field.letter, inside, field.name);
    // The list takes the name and its elements get 0. Where the field stands for several lists,
    // their elements follow each other in this one: lists of two and three become one of five.
    const enclosing_value list(*this, {field.name, field_value::list, nullptr});
    for (int i = 0; i < field.count; ++i) {
      for (std::int32_t left = field.is_list ? in_.list_count(1) : 1; left > 0; --left) read(field.letter, inside, 0);
    }
  }

  void read(char letter, fields inside, std::uint32_t name) {
    switch (letter) {
      case 'b': return add({name, field_value::integer, in_.u8()});
      case 'h': return add({name, field_value::integer, in_.i16()});
      case 'i': return add({name, field_value::integer, in_.i32()});
      case 'd': return add({name, in_.f64()});
      case 'f': return add({name, double{in_.f32()}});
      case 'l': return add({name, field_value::link, in_.link()});
      case 't': return values_ ? add({name, in_.typed_text()}) : in_.skip_typed_value();
      case '@': return read_object(name);
      case 'o': return read_optional_values(name);
      case '(': {
        // A group becomes an object without a class. Its inside is filled in when this variable
        // goes away, so the fields must be read before that.
        const enclosing_value group(*this, {name, field_value::object, nullptr});
        return read(inside);
      }
      // This value and the next three kinds are read past without adding anything, whatever the
      // name is.
      case 'q': in_.i64(); return;
      case 'c': in_.u16(); return;
      case 'k': in_.i32(), in_.i32(), in_.u16(); return;
      // The length stands in front as a 16-bit number and must be read first.
      case 'z': in_.bytes(in_.u16()); return;
      case 'a': {
        const enclosing_value list(*this, {name, field_value::list, nullptr});
        return read_listed_objects();
      }
    }
  }

  void read_object(const ug_class_descriptor* stored, std::uint32_t name) {
    const record_cursor::nesting level(in_);
    if (!stored) in_.fail(KELMUG_UNKNOWN_OBJECT, "object of no class");
    // Added before the layers are read, so that their values count as its inside. If reading fails
    // halfway, the count still covers what was added.
    const enclosing_value object(*this, {name, field_value::object, stored});
    read_layers(plan_of(*stored));
  }

  /// Takes optional values in place of the owner of the record.
  class value_taker final : public ug_entity {
   public:
    // Takes the place of the owner and remembers it. The destructor puts the owner back, also when
    // reading throws; otherwise the cursor would keep pointing to an object that is gone.
    explicit value_taker(layer_reader& reader) : reader_(reader), owner_(std::exchange(reader.in_.owner_, this)) {
      attach(reader.in_.stored_class(), owner_->get_object_index(), 0);
    }
    ~value_taker() override { reader_.in_.owner_ = owner_; }
    void take_member(record_cursor&, const member_value& value) override {
      // Values that come with an object are left out here.
      if (!value.object) reader_.add(value.member.name.hash, value.fields);
    }

   private:
    layer_reader& reader_;
    ug_entity* owner_;
  };

  void read_optional_values(std::uint32_t name) {
    // Those of the record itself are for its owner, unless somebody asks for them by name.
    if (in_.depth_ == 0 && name == 0) return in_.optional_values();
    const value_taker owner(*this);
    in_.optional_values();
  }

  /// A value that stands alone gets the name; several ones become a list.
  void add(std::uint32_t name, const record_fields& from) {
    // One number alone is added under the name itself. Three links become a list of that name with
    // three unnamed links, and no values at all become an empty list.
    const std::size_t count = from.numbers.size() + from.integers.size() + from.links.size() + from.texts.size();
    if (count != 1) {
      const enclosing_value list(*this, {name, field_value::list, nullptr});
      return add_each(0, from);
    }
    add_each(name, from);
  }
  void add_each(std::uint32_t name, const record_fields& from) {
    for (const double value : from.numbers) add({name, value});
    for (const std::int32_t value : from.integers) add({name, field_value::integer, value});
    for (const std::int32_t value : from.links) add({name, field_value::link, value});
    for (const char* value : from.texts) add({name, value});
  }

  record_cursor& in_;
  std::vector<field_value>* values_;
  std::span<const field_name> wanted_;  // empty: all
  std::span<const wanted_field> places_;
  // Has to be declared behind places_, because members are initialised in the order of their
  // declaration.
  std::span<const wanted_field>::iterator next_place_ = places_.begin();
};

/// Reads the whole record once more, on behalf of nobody: its owner must not get what stands in it twice.
bool record_cursor::ends_without_unknown_layers() {
  // The answer is kept in the cursor, so the trial runs once for a record, however many objects in
  // it have unknown layers.
  if (unknown_layers_ == layers_without_row::untried) {
    ug_entity nobody;
    nobody.attach(class_, owner_->get_object_index(), 0);
    record_cursor trial(class_);
    // Set before the trial, so that an error or bytes left over leave this answer standing.
    unknown_layers_ = layers_without_row::add_something;
    try {
      trial.open(nobody);
      // The trial takes the answer for granted. Otherwise its own read_layers would ask here again
      // and start another trial, without end.
      trial.unknown_layers_ = layers_without_row::add_nothing;
      layer_reader(trial).read_layers(plan_of(class_));
      // Only an exact fit counts: with a single byte left the unknown layers are taken to add
      // something.
      if (trial.left() == 0) unknown_layers_ = layers_without_row::add_nothing;
    } catch (const read_error&) {
      // They add something.
    }
  }
  return unknown_layers_ == layers_without_row::add_nothing;
}

void skip_layers(record_cursor& in, const ug_class_descriptor& stored) {
  layer_reader(in).read_layers(plan_of(stored));
}
void record_cursor::skip_object() { layer_reader(*this).read_object(); }
void record_cursor::skip_listed_objects() { layer_reader(*this).read_listed_objects(); }

stored_fields read_inner_object(record_cursor& in, std::vector<field_value>& values) {
  const std::size_t begin = values.size();
  layer_reader(in, &values).read_object();
  if (values.size() == begin) return {};
  // The object itself stands at begin, so its fields start one behind it. The result only views
  // the vector: adding more values can move them and leave the view pointing to nothing.
  return stored_fields(std::span(values).subspan(begin + 1), values[begin].stored);
}

void read_layers(record_cursor& in, std::vector<field_value>& values) {
  layer_reader(in, &values).read_layers(plan_of(in.stored_class()));
}

// The cursor must already stand behind the common layers. True when at most unknown bytes are
// left: with 4 allowed, 4 left will do and 5 won't. After a read error the result is false, but
// the values read so far stay.
bool read_own_layers(record_cursor& in, std::vector<field_value>& values, std::size_t unknown) try {
  const layer_plan& plan = plan_of(in.stored_class());
  layer_reader(in, &values).read_layers(plan, plan.common);
  return in.left() <= unknown;
} catch (const read_error&) {
  return false;
}

void read_own_fields(record_cursor& in, std::initializer_list<field_name> wanted,
                     std::vector<field_value>& values) try {
  const layer_plan& plan = plan_of(in.stored_class());
  layer_reader reader(in, &values);
  reader.keep_only(wanted);
  reader.read_layers(plan, plan.common);
} catch (const read_error&) {
  // What was read before stays.
}

// Fields go straight to their places and no list is made. A place whose field isn't met, or has
// another form, keeps what the caller put there, so it should hold a default.
void read_own_fields(record_cursor& in, std::initializer_list<wanted_field> wanted) try {
  const layer_plan& plan = plan_of(in.stored_class());
  layer_reader reader(in);
  reader.put_into(wanted);
  reader.read_layers(plan, plan.common);
} catch (const read_error&) {
  // What was read before stays.
}

namespace {

/// Where a field stands among the layers of a class; behind the last one when none has it. Below a class that the table
/// of layers doesn't have, none is looked for.
struct field_place {
  std::size_t layer;
  std::size_t index = 0;
};

field_place find_field(const layer_plan& plan, field_name field) {
  // Below an unknown class the position of a field isn't certain, so the search ends there.
  const std::size_t known = plan.unknown.empty() ? plan.layers.size() : plan.known;
  for (std::size_t layer = 0; layer < known; ++layer) {
    const auto found = std::ranges::find(plan.layers[layer], field.hash, &layer_field::name);
    if (found != plan.layers[layer].end()) {
      return {layer, static_cast<std::size_t>(found - plan.layers[layer].begin())};
    }
  }
  return {plan.layers.size()};
}

}  // namespace

// Stops right in front of the field, so that the caller can read it by hand and go on with
// read_rest_of_layer or read_layers_behind. When no layer has the field, all from the common ones
// on are read.
void read_layers_before(record_cursor& in, field_name field, std::vector<field_value>& values) {
  const layer_plan& plan = plan_of(in.stored_class());
  const field_place place = find_field(plan, field);
  layer_reader reader(in, &values);
  for (std::size_t layer = plan.common; layer < place.layer; ++layer) reader.read(plan.layers[layer]);
  if (place.layer < plan.layers.size()) reader.read(plan.layers[place.layer].first(place.index));
}

void read_rest_of_layer(record_cursor& in, field_name field, std::vector<field_value>& values) {
  const layer_plan& plan = plan_of(in.stored_class());
  const field_place place = find_field(plan, field);
  if (place.layer == plan.layers.size()) return;
  const std::span<const layer_field> layer = plan.layers[place.layer];
  // The caller must have read the field itself, with all that is inside it. For a group at index 2
  // with three fields inside, reading goes on at index 6.
  layer_reader(in, &values).read(layer.subspan(place.index + 1 + layer[place.index].inside));
}

void read_layers_behind(record_cursor& in, field_name field, std::vector<field_value>& values) {
  const layer_plan& plan = plan_of(in.stored_class());
  const field_place place = find_field(plan, field);
  if (place.layer == plan.layers.size()) return;
  read_rest_of_layer(in, field, values);
  // Continues with the next layer, which is right only after the rest of this one has been read.
  layer_reader(in, &values).read_layers(plan, place.layer + 1);
}

/// Lists of a damaged file can name one long record a million times. What is read again and again is kept.
struct long_records {
  struct record {
    int times_read = 0;
    // Empty until the tenth reading, which moves its values here.
    std::vector<field_value> values;
  };
  std::unordered_map<std::int32_t, record> by_link;
};

// Reads the record behind a link. Without a class the object stays empty; after damage it has the
// fields that were read before it.
stored_object::stored_object(ug_om_segment& segment, std::int32_t link) {
  expect_held(segment.file().loading_lock());
  constexpr std::size_t long_record = 1000;
  constexpr int often = 10;
  const ug_class_descriptor* stored = segment.class_of(link);
  if (!stored) return;
  ug_entity nobody;
  nobody.attach(*stored, link, 0);
  long_records::record* known = nullptr;
  try {
    record_cursor in(*stored);
    in.open(nobody);
    if (in.size() > long_record) {
      std::shared_ptr<long_records>& records = segment.records_read_in_place();
      if (!records) records = std::make_shared<long_records>();
      // The pointer stays good when more records are added, since an unordered map doesn't move
      // its elements.
      known = &records->by_link[link];
    }
    if (!known || known->times_read < often) read_layers(in, values_);
  } catch (const read_error& error) {
    segment.file().note_damage(error);  // what was read before stays
  }
  // The tenth reading raises the count from 9 to 10 and hands over its values. Later objects find
  // 10, read nothing and use the kept ones. This has to come before the view is made below, which
  // must point to where the values ended up.
  if (known && known->times_read < often && ++known->times_read == often) known->values = std::move(values_);
  const bool is_kept = known && known->times_read == often;
  static_cast<stored_fields&>(*this) = stored_fields(is_kept ? known->values : values_, stored);
}

const stored_fields no_object;

const field_value* stored_fields::find(field_name name) const {
  // Steps over what belongs to each value, so fields of inner objects aren't found here. An object
  // with four values inside at 0 is followed by the one at 5. Of several with the same name the
  // first counts.
  for (std::size_t i = 0; i < values_.size(); i += std::size_t{1} + values_[i].inside) {
    if (values_[i].name == name.hash) return &values_[i];
  }
  return nullptr;
}

const field_value* stored_fields::find(field_name name, field_value::value_kind kind) const {
  const field_value* found = find(name);
  // Only the first value of that name is looked at. If it is of another kind, such as a list where
  // a single integer is asked for, it counts as missing.
  return found && found->kind == kind ? found : nullptr;
}

bool stored_fields::is(std::string_view class_name) const { return class_ && class_->is(class_name); }

std::string_view stored_fields::class_name() const { return class_ ? class_->name().text : std::string_view(); }

std::int32_t stored_fields::integer(field_name name) const {
  const field_value* found = find(name, field_value::integer);
  // A missing field and a stored 0 look the same here.
  return found ? found->whole : 0;
}

double stored_fields::number(field_name name) const {
  const field_value* found = find(name, field_value::number);
  return found ? found->real : 0;
}

const char* stored_fields::text(field_name name) const {
  const field_value* found = find(name, field_value::text);
  return found ? found->characters : nullptr;
}

std::int32_t stored_fields::link(field_name name) const {
  const field_value* found = find(name, field_value::link);
  // A missing link gives -1, unlike the 0 of a missing integer.
  return found ? found->whole : -1;
}

stored_fields stored_fields::object(field_name name) const {
  const field_value* found = find(name, field_value::object);
  // A missing object gives an empty one, so lookups can be chained without a check. A group is
  // found here too, but has no class.
  return found ? stored_fields({found + 1, found->inside}, found->stored) : stored_fields();
}

// Calls use for each element of a list, or once for a value that stands alone. A list of three
// numbers runs from found + 1 up to found + 4, a single number from found to found + 1. An object
// among them counts once, with all that is inside it.
template <class Use>
void stored_fields::each(field_name name, Use use) const {
  const field_value* found = find(name);
  if (!found) return;
  const bool is_list = found->kind == field_value::list;
  const field_value* const end = found + 1 + found->inside;
  for (const field_value* value = found + is_list; value < end; value += 1 + value->inside) use(*value);
}

std::size_t stored_fields::count(field_name name) const {
  std::size_t count = 0;
  each(name, [&](const field_value&) { ++count; });
  return count;
}

std::int32_t stored_fields::integer_at(field_name name, std::size_t place) const {
  std::int32_t found = 0;
  each(name, [&](const field_value& value) {
    // Elements of other kinds count as places too, and one of them at the wanted place gives 0, as
    // does a place behind the end. After the match the number wraps around to its largest value,
    // so no second element matches.
    if (place-- == 0 && value.kind == field_value::integer) found = value.whole;
  });
  return found;
}

double stored_fields::number_at(field_name name, std::size_t place) const {
  double found = 0;
  each(name, [&](const field_value& value) {
    if (place-- == 0 && value.kind == field_value::number) found = value.real;
  });
  return found;
}

template <class Get>
auto stored_fields::all(field_name name, field_value::value_kind kind, Get get) const {
  // The type is worked out without running get, so this is fine for an object without values.
  std::vector<decltype(get(values_[0]))> all;
  each(name, [&](const field_value& value) {
    // Elements of another kind are left out, so the result can be shorter than count says and its
    // positions needn't agree with those of integer_at.
    if (value.kind == kind) all.push_back(get(value));
  });
  return all;
}

std::vector<std::int32_t> stored_fields::integers(field_name name) const {
  return all(name, field_value::integer, [](const field_value& value) { return value.whole; });
}

std::vector<double> stored_fields::numbers(field_name name) const {
  return all(name, field_value::number, [](const field_value& value) { return value.real; });
}

std::vector<std::int32_t> stored_fields::links(field_name name) const {
  return all(name, field_value::link, [](const field_value& value) { return value.whole; });
}

std::vector<const char*> stored_fields::texts(field_name name) const {
  return all(name, field_value::text, [](const field_value& value) { return value.characters; });
}

std::vector<stored_fields> stored_fields::objects(field_name name) const {
  return all(name, field_value::object, [](const field_value& value) {
    // Works because each passes references into the array itself: the values inside an object
    // stand right behind it. The results are views and live no longer than that array.
    return stored_fields({&value + 1, value.inside}, value.stored);
  });
}

}  // namespace kelmug
