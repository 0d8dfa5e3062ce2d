# Shared by ./play and ./test: installs what a fresh Debian machine lacks, and finds a display.

export DOTNET_NOLOGO=1 DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_GENERATE_ASPNET_CERTIFICATE=false
export DOTNET_CLI_UI_LANGUAGE=en       # both scripts read what it says
if [ ! -w "${HOME:-/none}" ]; then     # who has no home folder could not build
  export HOME="$PWD/.data/home"
  mkdir -p "$HOME" 2>/dev/null || true
fi

say() { echo "highmarch: $*" >&2; }

# install PACKAGE... : those that are missing; fails when some stay missing
install() {
  local missing=() as=() p there
  there=" $(dpkg-query -W -f='${Package}:${db:Status-Status} ' "$@" 2>/dev/null) "
  for p in "$@"; do [[ $there == *" $p:installed "* ]] || missing+=("$p"); done
  [ ${#missing[@]} -eq 0 ] && return
  if ! command -v apt-get >/dev/null; then
    say "this is no Debian: make sure that you have what these packages hold: ${missing[*]}"
    return
  fi
  if [ "$(id -u)" != 0 ]; then
    if ! { command -v sudo && { [ -t 0 ] || sudo -n true; }; } >/dev/null 2>&1; then
      say "please install as root: apt-get install ${missing[*]}"
      return 1
    fi
    as=(sudo)
  fi
  say "installing ${missing[*]}"
  apt() { "${as[@]}" env DEBIAN_FRONTEND=noninteractive apt-get -y -qq -o Dpkg::Use-Pty=0 "$@"; }
  apt install --no-install-recommends "${missing[@]}" >/dev/null 2>&1 && return
  # A new machine has no lists of packages yet, or old ones.
  if apt update >/dev/null && apt install --no-install-recommends "${missing[@]}" >/dev/null; then return; fi
  say "could not install ${missing[*]}: see above"
  return 1
}

need_dotnet() {
  command -v dotnet >/dev/null && dotnet --list-sdks | grep -q '^10\.' && return
  say "the .NET SDK 10 is missing: see https://dot.net"
  exit 1
}

window=(libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0)
wayland=(libwayland-client0 libwayland-cursor0 libwayland-egl1 libegl1 libdecor-0-plugin-1-cairo)   # the last for a title and edges on GNOME
fonts=(fonts-ebgaramond fonts-lato fonts-dejavu-core)

need_play() {
  need_dotnet
  local more=(libasound2 libpulse0)
  has_display || more+=(xvfb)
  [ -z "${WAYLAND_DISPLAY:-}" ] || more+=("${wayland[@]}")
  install "${window[@]}" "${fonts[@]}" "${more[@]}" || say "trying without"
  has_display || command -v Xvfb >/dev/null || exit 1
}

need_tests() {
  need_dotnet
  install "${window[@]}" "${fonts[@]}" xvfb xdotool || exit 1
}

has_display() { [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}${SDL_VIDEO_DRIVER:-}" ]; }

# with_display COMMAND... : the command, on a virtual screen where there is no other
with_display() {
  if has_display; then exec "$@"; fi
  say "there is no display: drawing on a virtual screen (--shot FILE takes a picture)"
  local number status=0
  # In a session of its own, or Ctrl+C would end the screen before the game has saved.
  coproc screen { exec setsid Xvfb -displayfd 3 -screen 0 1920x1920x24 -nolisten tcp -noreset 3>&1 >/dev/null 2>&1; }
  local xvfb=$screen_PID
  if ! read -r -t 20 number <&"${screen[0]}"; then
    say "the virtual screen does not start: apt-get install xvfb"
    exit 1
  fi
  trap 'kill $xvfb 2>/dev/null' EXIT
  DISPLAY=:$number "$@" || status=$?
  exit $status
}
