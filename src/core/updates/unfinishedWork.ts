import { isSomethingUnderWay } from '@/auth'

/** What stood in each field when it was first entered. */
const entered = new Map<HTMLElement, string | null>()

const contentOf = (field: HTMLElement) =>
  field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement ? field.value : field.textContent

/** Searching loses nothing. */
const holdsAnEntry = (target: EventTarget | null): target is HTMLElement =>
  target instanceof HTMLElement &&
  target.matches('input:not([type="search"], [role="combobox"]), textarea, [contenteditable]')

/** Notes what people type, from now on. */
export function watchEntries(): () => void {
  const note = ({ target }: Event) => {
    for (const field of entered.keys()) if (!field.isConnected) entered.delete(field)
    if (holdsAnEntry(target) && !entered.has(target)) entered.set(target, contentOf(target))
  }
  document.addEventListener('focusin', note)
  return () => document.removeEventListener('focusin', note)
}

const isTypedIn = ([field, before]: [HTMLElement, string | null]) => field.isConnected && contentOf(field) !== before

/** Whether a reload of the page would cost somebody something: a sale, an open dialog or what he has typed. */
export const isWorkUnfinished = () =>
  isSomethingUnderWay() ||
  document.querySelector(':is([role="dialog"], [role="alertdialog"]):not(.k-toast, [hidden]), [data-unsaved]') !==
    null ||
  [...entered].some(isTypedIn)
