// Makes a question of any operation of the public headers: `question_of<&UG_BODY::GetFaces>()`.
#pragma once

#include <kelmug/kelmug.h>

#include <cstdint>
#include <string>
#include <tuple>
#include <type_traits>
#include <utility>
#include <vector>

#include "release_inside.h"
#include "support/answer_text.h"
#include "support/questions.h"
#include "support/scarce_memory.h"

namespace kelmug::test {

// What an operation takes: a number, a variable for its answer, or an array for several numbers.
template <class Parameter>
struct argument {
  // Anything but a number, taken by value, stops the build here with a readable message. Such
  // operations need question_with.
  static_assert(std::is_arithmetic_v<Parameter>, "`question_with` asks with more than numbers");
  static constexpr bool is_number = true;
  // operation::ask puts its number into the first of these; further ones stay 0.
  Parameter value = 0;
  Parameter pass() { return value; }
};
// The output starts empty, so an operation that leaves it alone is told as 0 or none and not as
// chance memory.
template <class Output>
struct argument<Output&> {
  static constexpr bool is_number = false;
  Output value = {};
  Output& pass() { return value; }
};
// An array that the operation fills. It has room for 16 numbers, so an operation that writes more
// can't be asked this way. Arrays of const are input and are refused.
template <class Number>
struct argument<Number*> {
  static_assert(std::is_arithmetic_v<Number> && !std::is_const_v<Number>,
                "`question_with` asks with more than numbers");
  static constexpr bool is_number = false;
  Number value[16] = {};
  Number* pass() { return value; }
};

/// Whether an output is an array, whose length stands in the output beside it.
template <class Output>
constexpr bool is_array_of_plain_values = false;
// Pointers to objects and to constant texts are single answers. A plain `char*` does count as an
// array here, so tell_output treats it as a text to release only if no count stands beside it.
template <class Element>
constexpr bool is_array_of_plain_values<Element*> =
    !std::is_polymorphic_v<Element> && !std::is_same_v<Element, const char>;

inline void release(const void* memory) { KELMUG::DeleteMemory(const_cast<void*>(memory)); }

template <auto Get>
struct operation;
// Takes the pointer to a member function apart into interface, result and parameters. Operations
// declared const don't match this form.
template <class Interface, class Result, class... Parameters, Result (Interface::*Get)(Parameters...)>
struct operation<Get> {
  static_assert(std::is_scalar_v<Result> || std::is_void_v<Result>,
                "compilers for Windows disagree on how an operation returns a class");
  using interface = Interface;
  // Without parameters this is false, so tell_answer asks just once.
  static constexpr bool takes_number = (argument<Parameters>::is_number || ...);

  // Holds the outputs from the call until they are told and released. tell_answer makes a new
  // operation for each number, so no answer is left over from the one before.
  std::tuple<argument<Parameters>...> arguments;

  /// Asks once, and tells whether there can be an answer for the next number.
  bool ask(Interface& asked, std::int32_t number, bool is_released, answer_text& to) {
    bool is_first = true;
    // The arguments are visited from left to right, and the exchange lets the first number alone
    // through.
    const auto set = [&]<class Argument>(Argument& each) {
      if constexpr (Argument::is_number) {
        if (std::exchange(is_first, false)) each.value = static_cast<decltype(each.value)>(number);
      }
    };
    return std::apply(
        [&](auto&... each) {
          (set(each), ...);
          // Applies when the result is neither a status nor a pointer and so can't tell that the
          // numbers have run out: 0 to 4 are asked then.
          bool goes_on = number < 4;
          if constexpr (std::is_void_v<Result>) {
            (asked.*Get)(each.pass()...);
          } else {
            // The call has a function of its own so that scarce_memory ends with it. Telling the
            // result below needs memory too and must not meet the shortage.
            const Result result = [&] {
              // All others can't tell of it, and what they lack would look like a fault of the next one.
              constexpr bool has_status = std::is_same_v<Result, KELMUG_ERROR>;
              const scarce_memory runs_out(has_status ? shortage.allocation : 0, scarce_memory::once);
              const Result answer = (asked.*Get)(each.pass()...);
              if constexpr (has_status) {
                // Counts only if an allocation really failed during the call. If the operation
                // still answers KELMUG_OK, the failure is noted as hidden. Both marks are added up
                // over several calls.
                const bool happened = shortage.allocation > 0 && runs_out.has_failed();
                shortage.happened |= happened;
                shortage.is_hidden |= happened && answer == KELMUG_OK;
              }
              return answer;
            }();
            tell(to, result);
            if constexpr (std::is_same_v<Result, KELMUG_ERROR>) goes_on = result == KELMUG_OK;
            if constexpr (std::is_pointer_v<Result>) goes_on = result != nullptr;
          }
          // Outputs are told after a failed status as well, so what an operation leaves in them
          // then is part of the answer.
          tell_outputs(to, is_released, std::index_sequence_for<Parameters...>());
          return goes_on;
        },
        arguments);
  }

 private:
  // A count is an integer output. For the first parameter, Place - 1 wraps round to a huge number,
  // which the comparison with the number of parameters turns into false.
  template <std::size_t Place>
  static constexpr bool is_count() {
    if constexpr (Place < sizeof...(Parameters)) {
      using parameter = std::tuple_element_t<Place, std::tuple<Parameters...>>;
      return std::is_reference_v<parameter> && std::is_integral_v<std::remove_reference_t<parameter>>;
    } else {
      return false;
    }
  }
  template <std::size_t... Places>
  void tell_outputs(answer_text& to, [[maybe_unused]] bool is_released, std::index_sequence<Places...>) {
    (tell_output<Places>(to, is_released), ...);
  }
  template <std::size_t Place>
  void tell_output(answer_text& to, [[maybe_unused]] bool is_released) {
    auto& output = std::get<Place>(arguments);
    using type = decltype(output.value);
    // The count may stand on either side, and the one before wins. With the parameters (int&
    // count, double*& values), place 1 takes its length from place 0.
    constexpr bool has_count = is_array_of_plain_values<type> && (is_count<Place - 1>() || is_count<Place + 1>());
    if constexpr (std::remove_reference_t<decltype(output)>::is_number) {
    } else if constexpr (has_count) {
      const std::int64_t count = std::get < is_count<Place - 1>() ? Place - 1 : Place + 1 > (arguments).value;
      // A null array is told as an empty list, whatever the count says.
      tell_list(to, output.value ? count : 0, [&](std::int32_t i) { return output.value[i]; });
      if (!is_released || !output.value) return;
      // All elements are released, not just the twelve that tell_list writes, and before the
      // array, because their pointers lie in its memory.
      for (std::int64_t i = 0; i < count; ++i) release_inside(output.value[i]);
      release(output.value);
    } else {
      tell(to, output.value);
      if (!is_released) return;
      if constexpr (std::is_same_v<type, char*>) {
        KELMUG::DeleteMemory(output.value);
      } else if constexpr (is_array_of_plain_values<type>) {
        // Without a count the pointer leads to one record, whose contents must go before the
        // record itself.
        if (output.value) release_inside(*output.value);
        release(output.value);
      } else {
        // The output itself lies in `arguments`, so just what it holds is released.
        release_inside(output.value);
      }
    }
  }
};

/// The answer, or one for each number until there is none.
template <auto Get>
void tell_answer(answer_text& to, typename operation<Get>::interface& asked, bool is_released = false) {
  constexpr std::int32_t most = 10;
  for (std::int32_t number = 0; number < most; ++number) {
    // The question comes before the test for a number, so an operation without one is still asked
    // once.
    if (!operation<Get>().ask(asked, number, is_released, to) || !operation<Get>::takes_number) break;
  }
}
template <auto... Get, class Interface>
void tell_answers(answer_text& to, Interface& asked) {
  (tell_answer<Get>(to, asked), ...);
}
/// The same for what the host has to release.
template <auto... Get, class Interface>
void tell_released_answers(answer_text& to, Interface& asked) {
  (tell_answer<Get>(to, asked, true), ...);
}

// Finds the interface in a subject, or null if the subject is something else. Types with a member
// of their own are taken directly. Others are cast from the feature if their `cast` accepts one,
// else from the object; a null pointer isn't handed to `cast`.
template <class Interface>
Interface* as(const subject& asked) {
  if constexpr (std::is_same_v<Interface, UG_PART>) {
    return asked.part;
  } else if constexpr (std::is_same_v<Interface, UG_ENTITY>) {
    return asked.object;
  } else if constexpr (std::is_same_v<Interface, UG_FEATURE>) {
    return asked.feature;
  } else if constexpr (std::is_same_v<Interface, UG_FEATURES>) {
    return asked.features;
  } else if constexpr (requires { Interface::cast(asked.feature); }) {
    return asked.feature ? Interface::cast(asked.feature) : nullptr;
  } else {
    return asked.object ? Interface::cast(asked.object) : nullptr;
  }
}

/// A question that takes more than numbers: `tell` asks it and writes the answer.
template <class Interface, class Tell>
question question_with(std::string name, const Tell& tell_answer) {
  // `fits` and `ask` use the same search, so they agree on what can be asked. The function is
  // copied into the question, which may outlive the caller's.
  return {.name = std::move(name),
          .fits = [](const subject& asked) { return as<Interface>(asked) != nullptr; },
          .ask =
              [=](const subject& asked) {
                Interface* const found = as<Interface>(asked);
                if (!found) return std::string("it is something else");
                answer_text to;
                tell_answer(to, *found);
                return to.text;
              }};
}

/// The name of an operation, as the compiler tells it: "... Get = &UG_BODY::GetFaces; ...".
template <auto Get>
std::string name_of() {
  // Compilers end the name differently, with a semicolon or a bracket, so the first of several
  // signs counts. "Get = &UG_BODY::GetFaces; ..." gives "UG_BODY::GetFaces".
  const std::string text = __PRETTY_FUNCTION__;
  const std::size_t begin = text.find('&', text.find("Get = ")) + 1;
  return text.substr(begin, text.find_first_of(";,])", begin) - begin);
}

/// A question that is asked with all numbers that have an answer. `IsReleased`: the answer belongs to the host.
template <auto Get, bool IsReleased = false>
question question_of() {
  using interface = typename operation<Get>::interface;
  // The numbers for UG_FEATURES are ids of features, so counting from 0 would ask at random. The
  // id of the subject's own feature is asked once instead.
  if constexpr (std::is_same_v<interface, UG_FEATURES> && operation<Get>::takes_number) {
    return {.name = name_of<Get>(),
            .fits = [](const subject& asked) { return asked.features != nullptr; },
            .ask =
                [](const subject& asked) {
                  answer_text to;
                  operation<Get>().ask(*asked.features, static_cast<std::int32_t>(asked.feature_id), IsReleased, to);
                  return to.text;
                }};
  } else {
    return question_with<interface>(name_of<Get>(),
                                    [](answer_text& to, interface& asked) { tell_answer<Get>(to, asked, IsReleased); });
  }
}
/// One that is asked with the same number each time.
template <auto Get>
question question_of(std::int32_t number) {
  using interface = typename operation<Get>::interface;
  // The number becomes part of the name, so the same operation asked with 2 and with 3 makes two
  // distinct questions.
  return question_with<interface>(
      name_of<Get>() + "(" + std::to_string(number) + ")",
      [=](answer_text& to, interface& asked) { operation<Get>().ask(asked, number, false, to); });
}

template <auto... Get>
void add_questions(std::vector<question>& to) {
  (to.push_back(question_of<Get>()), ...);
}
/// The same for answers that the host has to release.
template <auto... Get>
void add_released_questions(std::vector<question>& to) {
  (to.push_back(question_of<Get, true>()), ...);
}

}  // namespace kelmug::test
