// What the public headers need of this one, in C.
#pragma once
#define static_assert _Static_assert
