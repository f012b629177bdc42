# Shared by ./run, ./test and ./dev: installs what the machine lacks, and builds.

root=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1

game_packages=(openssl libgl1 libgl1-mesa-dri libfontconfig1 fonts-quicksand fonts-wqy-microhei fonts-dejavu-core
  libx11-6 libxext6 libxcursor1 libxi6 libxfixes3 libxrandr2 libxss1 libxtst6)
window_test_packages=(bsdiff xvfb xauth xdotool openbox)

command -v dotnet >/dev/null || {
  echo "The .NET 10 SDK is needed, and 'dotnet' is not on the PATH." >&2
  exit 1
}

# Only Debian and its relatives are served; elsewhere the system's own libraries and fonts are used.
install_missing() {
  command -v apt-get >/dev/null || return 0
  local package missing=() as_root=()
  for package in "$@"; do
    [[ $(dpkg-query -W -f '${db:Status-Status}\n' "$package" 2>/dev/null) == installed* ]] || missing+=("$package")
  done
  ((${#missing[@]})) || return 0

  echo "Installing ${missing[*]}" >&2
  ((EUID == 0)) || as_root=(sudo)
  "${as_root[@]}" apt-get update -qq
  "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive apt-get install -y -qq --no-install-recommends "${missing[@]}" >/dev/null
}

# Threads that share a heap leave fewer holes, which saves tens of megabytes. Other C libraries than GNU's ignore it.
tune_allocator() { export MALLOC_ARENA_MAX=${MALLOC_ARENA_MAX:-1}; }

# build PROJECT CONFIGURATION: says nothing unless it fails.
build() {
  local log
  log=$(dotnet build "$root/$1" --configuration "$2" --verbosity quiet -maxcpucount:1 -consoleLoggerParameters:NoSummary 2>&1) || {
    sort -u <<<"$log" >&2
    return 1
  }
}
