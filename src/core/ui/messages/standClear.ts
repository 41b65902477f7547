import { useLayoutEffect } from 'react'

/** What holds the buttons that end a form, a sheet or a dialog. */
const BARS = '.k-save, .k-actions'
const GAP = 8
/** Less beside a sheet is too narrow to read a message in. */
const READABLE = 288

/** While something is said, it stays clear of open sheets and of bars with buttons, which come, grow and scroll. */
export function useStandingClear(messages: () => HTMLElement, isSaying: boolean): void {
  useLayoutEffect(() => {
    if (!isSaying) return
    const standClear = () => stand(messages())
    standClear()
    const timer = setInterval(standClear, 200)
    return () => clearInterval(timer)
  })
}

function stand(messages: HTMLElement): void {
  const { whole, sheet, bar } = document.documentElement.dataset
  // the till and the kitchen have a place of their own for it
  const isFree = whole !== undefined
  stepAside(messages, !isFree && sheet ? [...document.querySelectorAll<HTMLElement>('.k-sheet')].at(-1) : undefined)
  const isOverBars = !isFree && (bar || document.querySelector('.k-over'))
  const lift = isOverBars ? liftOver(messages, document.querySelectorAll(BARS)) : 0
  messages.style.setProperty('--lift', `${lift}px`)
  if (whole === 'till') standOnShelf(messages)
}

/** On a phone the till's dishes end above the bill; what is said there covers neither the bill nor the categories. */
function standOnShelf({ style }: HTMLElement): void {
  const shelf = document.querySelector('.k-over > [role], .k-sheet') ? null : document.querySelector('.k-shelf')
  const { height = 0, bottom = 0 } = shelf?.getBoundingClientRect() ?? {}
  const below = window.innerHeight - bottom
  const isAboveBill = height > 0 && below > GAP
  style.top = isAboveBill ? 'auto' : ''
  style.bottom = isAboveBill ? `${below + GAP}px` : ''
}

function stepAside({ style }: HTMLElement, sheet: HTMLElement | undefined): void {
  const width = sheet?.offsetWidth ?? 0
  const room = width > 0 && window.innerWidth - width >= READABLE ? `${width}px` : ''
  const isLeft = sheet?.dataset.side === 'left'
  style.left = isLeft ? room : ''
  style.right = isLeft ? '' : room
}

/** How far they stand above their usual place, so that they cover none of the bars. */
function liftOver(messages: HTMLElement, bars: Iterable<Element>): number {
  const said = [...messages.querySelectorAll('.k-toast')].map((toast) => toast.getBoundingClientRect())
  const left = Math.min(...said.map((box) => box.left))
  const right = Math.max(...said.map((box) => box.right))
  const { height, bottom: now } = messages.getBoundingClientRect()
  const usual = now + (Number.parseFloat(messages.style.getPropertyValue('--lift')) || 0)
  const below = [...bars]
    .map((bar) => bar.getBoundingClientRect())
    .filter((box) => box.height > 0 && box.left < right && box.right > left)
    .toSorted((one, other) => other.bottom - one.bottom)
  let bottom = usual
  for (const box of below) if (box.top < bottom && box.bottom > bottom - height) bottom = box.top - GAP
  // where nothing is free, the top of the window is
  return Math.round(usual - Math.max(bottom, height))
}
