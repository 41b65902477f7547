import { typedEarly } from '../earlyPage'
import { isSomethingUnderWay } from '../underWay'

/** A choice that was left alone for so long is a way to look at the page, such as a filter. */
const CHOICE_MS = 15 * 60_000

const isChoice = (field: HTMLElement) => field.matches('select, [role="combobox"]:not(input)')
const isFile = (field: HTMLElement) => field.matches('input[type="file"]')

const contentOf = (field: HTMLElement) =>
  field instanceof HTMLInputElement || field instanceof HTMLTextAreaElement || field instanceof HTMLSelectElement
    ? field.value
    : field.textContent

/** What stood in each field when it was first entered, or when it was last saved, and when it was left as it is. */
const entered = new Map<HTMLElement, { before: string | null; now: string | null; since: number }>()
/** Fields whose files nobody has stored yet; many are emptied as soon as the page has the file. */
const withFiles = new Set<HTMLElement>()
/** What was last pressed or left: it is what a save belongs to. */
let lastTouched: Element | null = null

/** Searching loses nothing. */
const holdsAnEntry = (target: EventTarget | null): target is HTMLElement =>
  target instanceof HTMLElement &&
  (isChoice(target) ||
    target.matches('input:not([type="search"], [type="file"], [role="combobox"]), textarea, [contenteditable]'))

/** Notes what people type and choose, from now on. */
export function watchEntries(): () => void {
  // fields that were drawn before may have the focus already, and even something that was typed
  for (const field of document.querySelectorAll('input'))
    if (holdsAnEntry(field))
      entered.set(field, { before: typedEarly(field.name) ? '' : field.value, now: field.value, since: Date.now() })
  const note = ({ target }: Event) => {
    for (const field of entered.keys()) if (!field.isConnected) entered.delete(field)
    if (!holdsAnEntry(target) || entered.has(target)) return
    const now = contentOf(target)
    entered.set(target, { before: now, now, since: Date.now() })
  }
  const noteFiles = ({ target }: Event) => {
    if (!(target instanceof HTMLInputElement && isFile(target))) return
    if (target.files?.length) withFiles.add(target)
    else withFiles.delete(target)
  }
  const touch = ({ target }: Event) => void (lastTouched = target as Element)
  const listening = new AbortController()
  const options = { capture: true, signal: listening.signal }
  document.addEventListener('focusin', note, options)
  document.addEventListener('change', noteFiles, options)
  for (const event of ['click', 'focusout']) document.addEventListener(event, touch, options)
  return () => listening.abort()
}

/** Something was stored: what stands in that part of the page is no longer only there. */
export function noteSaved(): void {
  const place = lastTouched?.closest('form, fieldset, section, article, [role="tabpanel"], main')
  const isSaved = (field: HTMLElement) => field === lastTouched || place?.contains(field)
  for (const field of [...entered.keys(), ...withFiles]) {
    if (!isSaved(field)) continue
    entered.delete(field)
    withFiles.delete(field)
    // it may still have the focus
    if (holdsAnEntry(field)) {
      const now = contentOf(field)
      entered.set(field, { before: now, now, since: Date.now() })
    }
  }
}

function isOpen(field: HTMLElement): boolean {
  const entry = entered.get(field)!
  const now = contentOf(field)
  if (now !== entry.now) Object.assign(entry, { now, since: Date.now() })
  return field.isConnected && now !== entry.before && (!isChoice(field) || Date.now() - entry.since < CHOICE_MS)
}

/** Whether a reload of the page would cost somebody something: a sale, an open dialog or what he has typed or chosen. */
export const isWorkUnfinished = () =>
  isSomethingUnderWay() ||
  document.querySelector(':is([role="dialog"], [role="alertdialog"]):not(.k-toast, [hidden]), [data-unsaved]') !==
    null ||
  [...entered.keys()].some(isOpen) ||
  [...withFiles].some((field) => field.isConnected)
