# Read by play, test and bench: brings the system packages and the built program, or says in a sentence what is missing.

top=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)
program="$top/artifacts/publish/Tessaron.Desktop/release/Tessaron.Desktop.dll"
# Is there only if the last build came to its end.
built="$top/artifacts/built"

window_packages="libgl1 libgl1-mesa-dri libx11-6 libxcursor1 libxrandr2 libxext6 libxi6 libfontconfig1 ca-certificates"
# Without these it runs, too: letters look otherwise, and windows on some Wayland desktops have no title bar.
look_packages="libdecor-0-0 fonts-quicksand fonts-rocknroll fonts-woowa-bm fonts-noto-cjk"
# Names are compared by culture. Each release calls that library otherwise; libicu-dev brings the right one.
compgen -G "/usr/lib/*/libicuuc.so.*" >/dev/null || window_packages+=" libicu-dev"
# Where a machine hides how large its processor's cache is, garbage would be collected after each 4 MB: frames of replays came late.
# After 16 MB or more, so much is collected at once that the way to the duels stutters. This is 8 MB, in hexadecimal.
export DOTNET_GCgen0size=800000
export DOTNET_CLI_TELEMETRY_OPTOUT=1 DOTNET_NOLOGO=1 DOTNET_SYSTEM_GLOBALIZATION_INVARIANT=0

fail() { echo "$1" >&2; exit 1; }

# in_turn COMMAND...: of two starts at the same moment the later one waits for the first, so that they don't spoil each other's work.
in_turn() {
  mkdir -p "$top/artifacts"
  exec 9>"$top/artifacts/lock"
  flock 9
  "$@"
  exec 9>&-
}

# need_packages NAME...: installs what is missing, or says why it can't and names the command.
need_packages() {
  command -v dpkg-query >/dev/null || return 0
  local present missing="" name
  present=$(dpkg-query -W -f='${Package} ${db:Status-Status}\n' "$@" 2>/dev/null)
  for name; do
    [[ $'\n'$present$'\n' == *$'\n'"$name installed"$'\n'* ]] || missing+=" $name"
  done
  [ -n "$missing" ] || return 0
  echo "Installing$missing"
  in_turn install_packages $missing
}

install_packages() {
  local as="sudo" output
  # Where nobody can type a password, sudo must not ask for it.
  [ -t 0 ] || as="sudo -n"
  [ "$(id -u)" != 0 ] || as=""
  output=$({ $as apt-get update -q && $as env DEBIAN_FRONTEND=noninteractive apt-get install -q -y -o DPkg::Lock::Timeout=600 "$@"; } 2>&1 9>&-) ||
    fail "$(tail -n 3 <<<"$output")"$'\n'"The game needs these system packages. Type: sudo apt-get install $*"$'\n'"Where sudo is missing or refuses you, type su - first, and then the same without sudo."
}

need_dotnet() {
  has_sdk() { dotnet --list-sdks 2>/dev/null | grep -q '^[1-9][0-9]\.'; }
  # Not every distribution has it.
  has_sdk || ! apt-cache show dotnet-sdk-10.0 >/dev/null 2>&1 || need_packages dotnet-sdk-10.0
  has_sdk || fail "The game needs the .NET SDK 10 or later: https://dotnet.microsoft.com/download"
}

# Builds only when a source is newer than the program: asking the compiler each time would cost a second.
need_program() {
  ! is_built || return 0
  need_dotnet
  echo "Building; the first time this fetches libraries, too, and takes some minutes"
  in_turn build_program
}

is_built() {
  command -v dotnet >/dev/null && [ -f "$built" ] && [ -z "$(find "$top"/{engine,game,server,desktop,Directory.*} -newer "$built" \( -name '*.cs' -o -name '*.csproj' -o -name '*.props' -o -name '*.vert' -o -name '*.frag' \) -print -quit)" ]
}

build_program() {
  # Another start may have done it meanwhile.
  ! is_built || return 0
  # What a build that was cut off has left would count as finished.
  [ -f "$built" ] || rm -rf "$top"/artifacts/{publish,obj/Tessaron.Desktop/release/R2R}
  rm -f "$built"
  local output
  # With machine code, since the first sight of each screen would stutter while it is compiled.
  # The compiler stays for a while after the build, and must not keep the lock.
  output=$(dotnet publish "$top/desktop" -c Release --use-current-runtime --no-self-contained -p:PublishReadyToRun=true -v q -clp:ErrorsOnly 2>&1 9>&-) ||
    fail "The program doesn't build: $(grep -m 1 'error ' <<<"$output" || echo "$output")"
  touch "$built"
}
