import { createContext, useState } from 'react'

interface LastOpening {
  /** One that is opened again while it still closes begins anew with this as key. */
  turn: number
  /** What had the focus before: a field of the dialog may take it while the dialog is being drawn. */
  opener: Element | null
}

/** The last opening of a dialog or sheet. */
export const Opening = createContext<LastOpening>({ turn: 0, opener: null })

export function useOpening(open = false): LastOpening {
  const [last, setLast] = useState(() => ({ open, turn: 0, opener: open ? document.activeElement : null }))
  if (open !== last.open)
    setLast(open ? { open, turn: last.turn + 1, opener: document.activeElement } : { ...last, open })
  return last
}

/** The buttons of menus that do not name them. */
export const buttonsOfMenus = new WeakMap<Element, HTMLElement>()

function buttonOf(menu: Element): Element | null {
  const name = menu.getAttribute('aria-labelledby')
  return buttonsOfMenus.get(menu) ?? (name ? document.getElementById(name) : null)
}

const isMeant = (element: Element | null): element is HTMLElement =>
  element instanceof HTMLElement && element !== document.body && element.isConnected

/** Where the keyboard goes on when the dialog has closed; `true` leaves it to the headless library. */
export const wayBack =
  ({ opener }: LastOpening) =>
  (): HTMLElement | boolean => {
    const present = document.activeElement
    if (isMeant(present) && !present.closest('[role=dialog], [role=alertdialog]')) return false
    // a menu is gone with its entries; the button that opened it has stayed
    const menu = opener?.closest('[role=menu]')
    const target = menu ? buttonOf(menu) : opener
    return isMeant(target) ? target : true
  }
