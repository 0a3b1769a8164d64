# Shared by ./play and ./test: brings what the project needs onto this machine and builds it. Says what it does.

say() { printf '\033[1m%s\033[0m\n' "$*" >&2; }

# Debian packages that are missing are installed; on other systems the names are only told.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local missing=() name
  for name in "$@"; do
    dpkg-query -W -f '${Status}' "$name" 2>/dev/null | grep -q 'ok installed' || missing+=("$name")
  done
  [ ${#missing[@]} -eq 0 ] && return 0
  local as_root=()
  if [ "$(id -u)" -ne 0 ]; then
    command -v sudo >/dev/null || { say "Please install: ${missing[*]}"; return 1; }
    as_root=(sudo)
  fi
  say "Installing ${missing[*]} ..."
  "${as_root[@]}" apt-get update -qq >&2
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >&2
}

need_tools() {
  command -v dotnet >/dev/null || { say "The .NET 10 SDK is missing."; return 1; }
  command -v node >/dev/null || { say "Node.js is missing: fonts and icons come as its packages."; return 1; }
}

# True when nothing below the given folders is newer than the stamp of the last success.
is_fresh() {
  local stamp=.build/$1.stamp
  shift
  [ -f "$stamp" ] && [ -z "$(find "$@" -newer "$stamp" -not -path '*/bin/*' -not -path '*/obj/*' -print -quit 2>/dev/null)" ]
}

# build NAME PROJECT: compiles when a source changed since the last time.
build() {
  is_fresh "$1" src tools tests bench Directory.*.props Hufu.slnx && return 0
  say "Building ($1) ..."
  mkdir -p .build
  touch ".build/$1.began"
  dotnet build "$2" --nologo -v quiet -clp:"ErrorsOnly;NoSummary" -c Release >&2
  mv ".build/$1.began" ".build/$1.stamp"
}

# Draws and packs the content; unchanged parts are kept.
build_content() {
  is_fresh content content tools/ContentBuilder src/Tables package-lock.json && return 0
  say "Preparing the content ..."
  mkdir -p .build
  touch .build/content.began
  dotnet run -c Release --project tools/ContentBuilder -- --out .build/content >&2
  mv .build/content.began .build/content.stamp
}

# The path of a built program by its name.
program() { ls -t .build/bin/"$1"/release*/"$2" | head -1; }
