#!/usr/bin/env bash
# Installs the Debian packages that building kelmug takes, and those given as arguments. Does nothing when all are there.
set -euo pipefail
command -v apt-get >/dev/null || exit 0  # elsewhere CMake tells what is missing

missing=()
for package in $(printf '%s\n' g++ cmake ninja-build zlib1g-dev libxxhash-dev librapidxml-dev "$@" | sort -u); do
  dpkg-query --show --showformat '${db:Status-Status}' "$package" 2>/dev/null | grep -qx installed || missing+=("$package")
done
[ ${#missing[@]} -gt 0 ] || exit 0

echo "Installing ${missing[*]}" >&2
as_root=()
[ "$(id -u)" = 0 ] || as_root=(sudo)
"${as_root[@]}" apt-get -qq update
"${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
  apt-get -qq -y --no-install-recommends -o DPkg::Lock::Timeout=300 install "${missing[@]}" >/dev/null </dev/null
