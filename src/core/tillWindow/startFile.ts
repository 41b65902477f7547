/* The one file that opens the till's window on a restaurant's computer. It keeps all that it fetches in one folder of the user,
 * with the sales that wait there for a network, so the file itself may be moved or thrown away. Its words are Polish. */

const NODE = 'https://nodejs.org/dist/latest-v24.x/win-x64/node.exe'

/** Each start fetches the window's program under a second name; without a network the last one starts. */
const windows = (address: string) => `@echo off
chcp 65001 >nul
title Kelmora
set "DATA_FOLDER=%LOCALAPPDATA%\\Kelmora"
if not exist "%DATA_FOLDER%" mkdir "%DATA_FOLDER%"
cd /d "%DATA_FOLDER%"
if exist node.exe goto fetch
echo Pierwsze uruchomienie: pobieram program Node.js. To potrwa chwilę.
curl -fL --retry 3 -o node.new ${NODE}
if errorlevel 1 goto nonode
move /y node.new node.exe >nul
:fetch
curl -fsSL --max-time 60 -o till.new "${address}/till.js"
if errorlevel 1 goto start
move /y till.new till.js >nul
:start
if not exist till.js goto notill
node.exe till.js "${address}"
if errorlevel 1 pause
exit /b
:nonode
echo Nie udało się pobrać Node.js. Sprawdź internet i uruchom ten plik jeszcze raz.
pause
exit /b 1
:notill
echo Nie udało się pobrać okna kasy z ${address}. Sprawdź internet i uruchom ten plik jeszcze raz.
pause
exit /b 1
`

const unix = (address: string) => `#!/bin/sh
export DATA_FOLDER="$HOME/.kelmora"
mkdir -p "$DATA_FOLDER"
stay() {
  echo "$1"
  printf 'Naciśnij Enter, aby zamknąć. '
  read -r _
  exit 1
}
command -v node >/dev/null || stay 'Brakuje programu Node.js. Zainstaluj go ze strony https://nodejs.org/pl/download i uruchom ten plik jeszcze raz.'
# later starts need no terminal: an icon opens the copy
start="$DATA_FOLDER/kelmora.sh"
[ "$0" -ef "$start" ] || cp "$0" "$start"
if [ "$(uname)" = Darwin ]; then
  icon="$HOME/Desktop/Kelmora.command"
  [ -e "$icon" ] || { printf '#!/bin/sh\\nexec sh "%s"\\n' "$start" >"$icon" && chmod +x "$icon"; }
else
  icon="$HOME/.local/share/applications/kelmora.desktop"
  mkdir -p "$HOME/.local/share/applications"
  [ -e "$icon" ] || printf '[Desktop Entry]\\nType=Application\\nName=Kelmora\\nExec=sh "%s"\\nTerminal=true\\n' "$start" >"$icon"
fi
cd "$DATA_FOLDER" || exit 1
node -e 'fetch(process.argv[1], { signal: AbortSignal.timeout(60000) }).then(async (answer) => {
  if (!answer.ok) throw new Error(answer.status)
  require("fs").writeFileSync("till.new", Buffer.from(await answer.arrayBuffer()))
}).catch(() => process.exit(1))' '${address}/till.js' && mv till.new till.js
[ -e till.js ] || stay 'Nie udało się pobrać okna kasy z ${address}. Sprawdź internet i uruchom ten plik jeszcze raz.'
node till.js '${address}' || stay ''
`

/** For the computer that asks; the address is the one under which it reaches this page. */
export function startFile(address: string, userAgent: string): { name: string; text: string } {
  // an address of one's own holds none of the signs that a shell would take for more
  const safe = new URL(address).origin
  return userAgent.includes('Windows')
    ? { name: 'Kelmora-kasa.cmd', text: windows(safe).replaceAll('\n', '\r\n') }
    : { name: 'kelmora-kasa.sh', text: unix(safe) }
}
