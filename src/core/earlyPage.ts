import { flushSync } from 'react-dom'

/** Whether the document itself has drawn the page, so that people read and type while the application is on its way. */
export const isDrawnEarly = (place: HTMLElement) => place.querySelector('[data-early]') !== null

let typed: Readonly<Record<string, string>> = {}

/** What stands in a field of the early page, for the field that takes its place. */
export const typedEarly = (name: string) => typed[name] ?? ''

/** Lets the application draw over the early page: what was typed, the focus and a press that waits go over to it. */
export function takeOver(place: HTMLElement, draw: () => void): void {
  const parts = () => [...place.querySelectorAll<HTMLElement>('button, input')]
  const before = parts()
  const focused = before.indexOf(document.activeElement as HTMLElement)
  const pressed = before.findIndex((part) => part.hasAttribute('aria-busy'))
  typed = Object.fromEntries([...place.querySelectorAll('input')].map(({ name, value }) => [name, value]))
  // at once: between two steps somebody would type into a field that is about to go, and a phone would put its keyboard away
  flushSync(draw)
  typed = {}
  parts()[focused]?.focus()
  parts()[pressed]?.click()
}
