# Shared by ./play and ./test: installs what a fresh Debian machine lacks, and finds a display.

say() { echo "highmarch: $*" >&2; }

# install PACKAGE... : only those that are missing
install() {
  local missing=() p
  for p in "$@"; do dpkg-query -W -f='${Status}' "$p" 2>/dev/null | grep -q 'ok installed' || missing+=("$p"); done
  [ ${#missing[@]} -eq 0 ] && return
  local as=(); [ "$(id -u)" = 0 ] || as=(sudo)
  if ! command -v apt-get >/dev/null || { [ ${#as[@]} -gt 0 ] && ! command -v sudo >/dev/null; }; then
    say "please install: ${missing[*]}"; return
  fi
  say "installing ${missing[*]}"
  export DEBIAN_FRONTEND=noninteractive
  "${as[@]}" apt-get install -y -q --no-install-recommends "${missing[@]}" >/dev/null 2>&1 ||
    { "${as[@]}" apt-get update -q >/dev/null 2>&1; "${as[@]}" apt-get install -y -q --no-install-recommends "${missing[@]}" >/dev/null; } ||
    say "could not install ${missing[*]}: please install them by hand"
}

need_dotnet() { command -v dotnet >/dev/null || { say "the .NET 10 SDK is missing: see https://dot.net"; exit 1; }; }

fonts=(fonts-ebgaramond fonts-lato fonts-dejavu-core)
need_play() {
  need_dotnet
  install libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0 libasound2 libpulse0 "${fonts[@]}"
  [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}" ] || install xvfb xauth
}
need_tests() { need_dotnet; install libfontconfig1 libx11-6 libxext6 libxcursor1 libxi6 libxrandr2 libxfixes3 libxss1 libxkbcommon0 "${fonts[@]}" xvfb xauth xdotool bc; }

# with_display COMMAND... : the command, on a virtual screen where there is no other
with_display() {
  if [ -n "${DISPLAY:-}${WAYLAND_DISPLAY:-}${SDL_VIDEO_DRIVER:-}" ]; then exec "$@"; fi
  say "there is no display: drawing on a virtual screen (take pictures with --shot FILE)"
  exec xvfb-run -a -s "-screen 0 1280x1920x24" "$@"
}
