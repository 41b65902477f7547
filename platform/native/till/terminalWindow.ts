/*
 * Lets a person play the guest at a practice payment device, in a window of its own. The device
 * hands each screen to its guest function, which draws it and waits; a pressed choice comes back
 * from the window and resolves that promise. The trouble buttons change the device's trouble
 * object directly, and every change is drawn again from there. What is shown, who waits for a
 * choice and the window itself are shared by these functions, so a window that is closed can be
 * replaced without losing the device's state.
 */
import { asZloty, type PaymentDevice, type Screen, type Trouble } from '../terminals'
import type { Chromium, Page } from './Chromium'
import { openSideWindow } from './sideWindow'

/** Each stays pressed until it is pressed again; a broken connection is used up by the next payment. */
const troubles: Record<string, [text: string, Trouble]> = {
  off: ['Wyłącz', { isOff: true }],
  busy: ['Zajmij inną kasą', { isBusy: true }],
  silent: ['Zamilcz', { isSilent: true }],
  slow: ['Zwolnij', { slowMs: 3000 }],
  before: ['Zerwij sieć przed pobraniem', { cuts: 'before' }],
  after: ['Zerwij sieć po pobraniu', { cuts: 'after' }],
}

const page = (title: string) => `<!doctype html><html lang="pl"><meta charset="utf-8"><title>${title}</title><style>
body { margin: 0; padding: 1rem; background: #f1efea; color: #23201b; font: 16px/1.5 Roboto, system-ui, sans-serif; }
h1 { margin: 0; font-size: 1.25rem; } p { margin: .25rem 0 .75rem; color: #5e594f; font-size: .875rem; }
main { display: grid; align-content: start; gap: .75rem; min-height: 26rem; margin: 1rem 0; padding: 1.5rem; border-radius: .625rem; background: #fff; text-align: center; }
main strong { font-size: 2.5rem; line-height: 1.2; } main b { font-size: 1.25rem; }
button { min-height: 3rem; padding: 0 1rem; border: 0; border-radius: .375rem; background: #e6e2d9; color: inherit; font: inherit; font-weight: 600; }
button:hover, button[aria-pressed=true] { background: #d9d4c8; } button[aria-pressed=true] { box-shadow: inset 0 0 0 2px; }
main button:first-of-type { background: #2b5a35; color: #fff; } main button[data-choice=cancel] { background: none; }
nav { display: flex; flex-wrap: wrap; gap: .5rem; }
</style><header><h1>${title}</h1><p>To tylko ćwiczenie: nikt tu naprawdę nie płaci.</p></header><main></main>
<nav>${Object.entries(troubles)
  .map(([name, [text]]) => `<button data-trouble="${name}" aria-pressed="false">${text}</button>`)
  .join('')}</nav>`

/** Runs in the window. */
function listenToPresses(press: string) {
  // The function is sent to the window as source text, so it can use nothing from this module;
  // even the name of the binding has to come in as an argument.
  const send = (window as unknown as Record<string, (message: string) => void>)[press]!
  // One listener on the document also serves the buttons in main, which are replaced with each new
  // screen.
  document.addEventListener('click', ({ target }) => {
    const { choice, trouble } = (target as HTMLElement).dataset
    if (choice) send(JSON.stringify({ choice }))
    if (trouble) send(JSON.stringify({ trouble }))
  })
}

/**
 * The ampersand goes first, or the one in a fresh &lt; would be escaped again.
 */
const escaped = (text: string) => text.replaceAll('&', '&amp;').replaceAll('<', '&lt;')

function draw({ text, amount, choices }: Screen): string {
  // Cancel follows the spread, so its label wins over a choice of the same name.
  const buttons = Object.entries({ ...choices, cancel: 'Anuluj' })
    .map(([name, label]) => `<button data-choice="${name}">${escaped(label)}</button>`)
    .join('')
  return `<strong>${asZloty(amount)}</strong><b>${escaped(text)}</b>${buttons}`
}

/** Shows the device's screen, and whoever sits before it is the guest; opens with the first payment. */
export function openTerminalWindow(browser: Chromium, device: PaymentDevice): void {
  let opening: Promise<Page> | null = null
  let choose: (choice: string) => void = () => undefined
  let shown = ''

  const isOn = (trouble: Trouble) =>
    Object.entries(trouble).every(([name, value]) => device.trouble[name as keyof Trouble] === value)
  const update = () => {
    const pressed = Object.fromEntries(Object.entries(troubles).map(([name, [, trouble]]) => [name, isOn(trouble)]))
    // JSON.stringify turns the markup into a string literal, so its quotes cannot end the
    // expression early.
    const expression = `document.querySelector('main').innerHTML = ${JSON.stringify(shown)};
      for (const [name, isOn] of Object.entries(${JSON.stringify(pressed)}))
        document.querySelector('[data-trouble=' + name + ']').setAttribute('aria-pressed', isOn)`
    // Without a window nothing is sent. While one is opening, updates queue on the same promise in
    // the order of the calls, so the latest is drawn last.
    void opening
      ?.then((page) => page.send('Runtime.evaluate', { expression }))
      .catch(() => {
        // closed meanwhile; the next payment opens it again
      })
  }
  const press = (name: string) => {
    const trouble = troubles[name]![1]
    // Each trouble sets one field, and two of them share cuts: pressing "after" while "before" is
    // on overwrites the value, and the update releases the first button.
    const [field] = Object.keys(trouble) as [keyof Trouble]
    if (isOn(trouble)) delete device.trouble[field]
    else Object.assign(device.trouble, trouble)
    update()
  }
  const open = () =>
    openSideWindow(browser, {
      html: page(`${device.name} do ćwiczeń`),
      script: listenToPresses,
      onPress(pressed) {
        const { choice, trouble } = pressed as { choice?: string; trouble?: string }
        if (choice) choose(choice)
        if (trouble && Object.hasOwn(troubles, trouble)) press(trouble)
      },
      // Closing the window counts as cancelling, or a payment that waits for a choice would never
      // end.
      onClose() {
        opening = null
        // nobody stands there any more
        choose('cancel')
      },
    })

  device.guest = (screen) =>
    new Promise((resolve) => {
      // All three are set before the update, which reads the markup and the window; an open window
      // is used again.
      choose = resolve
      shown = draw(screen)
      opening ??= open()
      update()
    })
  device.onEnd = () => {
    choose = () => undefined
    shown = `<b>Gotowy</b><p>Pobrano razem ${asZloty(device.taken)}</p>`
    update()
  }
}
