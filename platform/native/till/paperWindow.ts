/*
 * Shows the papers of the practice printers in a side window and brings its buttons back to the
 * printer. A paper opens the window if there is none and is then put into the page by an evaluated
 * expression. A click goes the other way, as JSON through a binding to `onPress`, which looks the
 * name up in `buttons`. Both ways share `shown`, the printer of the latest paper, so the buttons
 * act on that one.
 */
import type { Printer } from '../printers'
import type { Chromium, Page } from './Chromium'
import { openSideWindow } from './sideWindow'

/** Each stays pressed until it is pressed again, or the printer is switched off and on. */
const buttons: Record<string, [text: string, press: (printer: Printer, isOn: boolean) => void]> = {
  paper: ['Wyjmij papier', ({ trouble }, isOn) => (trouble.noPaper = isOn)],
  slow: ['Zwolnij', ({ trouble }, isOn) => (trouble.slowMs = isOn ? 3000 : 0)],
  hang: ['Zawieś', (printer, isOn) => (isOn ? printer.hang() : printer.wake())],
  restart: ['Wyłącz i włącz', (printer) => printer.restart()],
}

/**
 * The key of each button goes into `data-press`, and comes back as the name in `onPress`.
 */
const html = `<!doctype html><html lang="pl"><meta charset="utf-8"><title>Drukarka do ćwiczeń</title><style>
body { margin: 0; padding: 1rem; background: #f1efea; color: #23201b; font: 16px/1.5 Roboto, system-ui, sans-serif; }
header { position: sticky; top: 0; margin: -1rem -1rem 1rem; padding: 1rem; background: #f1efea; }
h1 { margin: 0; font-size: 1.25rem; } p { margin: .25rem 0 .75rem; color: #5e594f; font-size: .875rem; }
nav { display: flex; flex-wrap: wrap; gap: .5rem; }
button { min-height: 3rem; padding: 0 1rem; border: 0; border-radius: .375rem; background: #e6e2d9; color: inherit; font: inherit; font-weight: 600; }
button:hover, button[aria-pressed=true] { background: #d9d4c8; } button[aria-pressed=true] { box-shadow: inset 0 0 0 2px; }
main svg { display: block; width: 100%; height: auto; margin-bottom: 1rem; }
</style><header><h1></h1><p>To tylko ćwiczenie: te paragony nie są prawdziwe.</p><nav>${Object.entries(buttons)
  .map(([name, [text]]) => `<button data-press="${name}">${text}</button>`)
  .join('')}</nav></header><main></main>`

/** Runs in the window. */
function listenToButtons(press: string) {
  // `press` names the function on `window` that carries messages out; nothing else from this
  // module can be used here.
  const send = (window as unknown as Record<string, (message: string) => void>)[press]!
  const all = document.querySelectorAll<HTMLButtonElement>('button')
  for (const button of all)
    button.addEventListener('click', () => {
      const name = button.dataset.press!
      const isOn = button.getAttribute('aria-pressed') !== 'true'
      // A restart releases all buttons, since it ends the troubles they stand for, and does not
      // stay pressed itself.
      if (name === 'restart') for (const one of all) one.removeAttribute('aria-pressed')
      else button.setAttribute('aria-pressed', String(isOn))
      send(JSON.stringify([name, isOn]))
    })
}

/** Shows what comes out of the practice printers, the newest on top; opens with the first paper. */
export function openPaperWindow(browser: Chromium): (printer: Printer, picture: string) => void {
  let shown: Printer | null = null
  let opening: Promise<Page> | null = null

  const open = () =>
    openSideWindow(browser, {
      html,
      script: listenToButtons,
      onPress(pressed) {
        const [name, isOn] = pressed as [string, boolean]
        if (shown) buttons[name]?.[1](shown, isOn)
      },
      // Forgetting the promise is what makes the next paper open a new window.
      onClose: () => (opening = null),
    })

  return (printer, picture) => {
    shown = printer
    // Papers that come while the window is still opening share the one promise, so no second
    // window appears.
    opening ??= open()
    const name = JSON.stringify(`Drukarka ${printer.model.name}`)
    // `JSON.stringify` turns the picture into a string literal, so its quotes and line breaks do
    // not end the expression. Index 20 is the 21st child: after each new paper the oldest beyond
    // 20 goes.
    const expression = `document.querySelector('h1').textContent = ${name};
      document.querySelector('main').insertAdjacentHTML('afterbegin', ${JSON.stringify(picture)});
      document.querySelector('main').children[20]?.remove(); scrollTo(0, 0)`
    void opening
      .then((page) => page.send('Runtime.evaluate', { expression }))
      .catch(() => {
        // closed meanwhile; the next paper opens it again
      })
  }
}
