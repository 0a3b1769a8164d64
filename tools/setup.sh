# shellcheck shell=bash
# Shared by ./play and ./test: brings what the project needs onto this machine and builds it. Says what it does.

export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1
sources=(src tools tests bench Hufu.slnx .editorconfig Directory.*)

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

need_tools() {
  command -v dotnet >/dev/null || { say "The .NET 10 SDK is missing."; return 1; }
  command -v node >/dev/null || { say "Node.js is missing: fonts, icons and instruments come as its packages."; return 1; }
  # Debian's own Node.js comes without it.
  command -v npm >/dev/null || need_packages npm
}

# Debian packages that are missing are installed; other systems bring these libraries along.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local missing=() as_root=() name
  for name in "$@"; do
    dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q 'ok installed' || missing+=("$name")
  done
  [ ${#missing[@]} -eq 0 ] && return 0
  [ "$(id -u)" -eq 0 ] || as_root=(sudo)
  say "Installing ${missing[*]} ..."
  if ! { "${as_root[@]}" apt-get update -qq &&
    "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}"; } >&2
  then
    say "That didn't work. Please have somebody install: ${missing[*]}"
    return 1
  fi
}

# is_fresh STAMP PLACE ...: true when nothing in the places changed since the stamp was made.
is_fresh() { [ -f "$1" ] && [ -z "$(find "${@:2}" -newer "$1" -print -quit)" ]; }

# once STAMP PLACE ... -- COMMAND ...: runs the command unless it has succeeded since anything in the places changed.
# Whoever starts at the same time waits, and then finds it done.
once() {
  local stamp=$1 places=()
  shift
  while [ "$1" != -- ]; do places+=("$1"); shift; done
  shift
  is_fresh "$stamp" "${places[@]}" && return 0
  mkdir -p "$(dirname "$stamp")"
  (
    ! command -v flock >/dev/null || flock 9
    is_fresh "$stamp" "${places[@]}" && exit 0
    touch "$stamp.began"
    # The compiler stays in memory for the next time; it must not keep the lock.
    "$@" >&2 9>&- && mv "$stamp.began" "$stamp"
  ) 9>.build/lock
}

compile() {
  say "Building $1 ..."
  dotnet build "$1" -c Release --nologo -v quiet -clp:"ErrorsOnly;NoSummary" || { say "The build failed."; return 1; }
}

# build PROJECT PLACE ...: compiles a project when something in the places changed and the solution isn't built as a whole.
build() {
  is_fresh .build/bin/Hufu.slnx.stamp "${sources[@]}" && return 0
  once ".build/bin/${1//\//-}.stamp" "${@:2}" Directory.* -- compile "$1"
}

draw_content() {
  say "Preparing the content ..."
  "$(program Hufu.ContentBuilder)" --out .build/content && return
  # 1 means that it has named faults. Any other code means that something stopped it.
  [ $? -eq 1 ] || say "This was stopped before it was done, probably because memory or disk space ran out. Close other programs or make room on the disk, and start again."
  return 1
}

# Draws and packs the content; unchanged parts are kept.
build_content() {
  local places=(content tools/ContentBuilder src/Tables package-lock.json)
  is_fresh .build/content/stamp "${places[@]}" && return 0
  build tools/ContentBuilder tools src/Tables || return
  once .build/content/stamp "${places[@]}" -- draw_content
}

# program PROJECT [NAME]: the path of a built program.
program() { ls -t .build/bin/"$1"/release*/"${2:-$1}" | head -1; }
