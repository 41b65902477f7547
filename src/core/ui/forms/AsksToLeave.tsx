import { type RefObject, useEffect, useLayoutEffect } from 'react'
import { useInRouterContext, useLocation } from 'react-router'
import { beforeRouter } from './beforeRouter'
import { UNSAVED, useLeaving } from './useLeaving'

/** What stands on the page only as long as this parameter of its address is the same. */
interface Part {
  parameter: string
  place: RefObject<Element | null>
}

/** While this stands on a page, its links and the browser's back button ask before unsaved entries are lost. */
export const AsksToLeave = ({ part }: { part?: Part }) => useInRouterContext() && <Asking part={part} />

/** One for each bar on the page; only the newest asks. */
const asking: { mayLeave: ReturnType<typeof useLeaving>; part: Part | undefined }[] = []

/** The page that is shown, and its place in the history, which the router counts there. */
let here = { pathname: '', search: '', place: 0 }
const placeNow = (): number => (window.history.state as { idx?: number } | null)?.idx ?? 0

type Address = Pick<Location, 'pathname' | 'search'>

/** What is no longer there at the other address. */
function goneAt(next: Address): Element | null | undefined {
  if (next.pathname !== here.pathname) return document.body
  const valueAt = ({ search }: Address, parameter: string) => new URLSearchParams(search).get(parameter)
  return asking.find(({ part }) => part && valueAt(next, part.parameter) !== valueAt(here, part.parameter))?.part?.place
    .current
}

/** The same, if something unsaved goes with it. */
function lostAt(next: Address): Element | null {
  const gone = goneAt(next)
  return gone?.querySelector(UNSAVED) ? gone : null
}

function Asking({ part }: { part: Part | undefined }) {
  const mayLeave = useLeaving()
  const location = useLocation()
  const { parameter, place } = part ?? {}
  useLayoutEffect(() => {
    const { pathname, search } = window.location
    here = { pathname, search, place: placeNow() }
  }, [location])
  useEffect(() => {
    const asks = { mayLeave, part: parameter && place ? { parameter, place } : undefined }
    if (asking.push(asks) === 1) {
      document.addEventListener('click', onClick, true)
      beforeRouter.hears = onTravel
    }
    return () => {
      asking.splice(asking.indexOf(asks), 1)
      if (asking.length > 0) return
      document.removeEventListener('click', onClick, true)
      beforeRouter.hears = null
      travel = null
    }
  }, [mayLeave, parameter, place])
  return null
}

const mayLose = async (place: Element) => (await asking.at(-1)?.mayLeave(place)) ?? true

let allowed: Element | null = null

function onClick(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a') : null
  const lost = link && link !== allowed && opensHere(link, event) && lostAt(link)
  if (!lost) return
  event.preventDefault()
  event.stopPropagation()
  void mayLose(lost).then((may) => {
    if (!may) return
    allowed = link
    link.click()
    allowed = null
  })
}

const opensHere = (link: HTMLAnchorElement, { button, ctrlKey, metaKey, shiftKey, altKey }: MouseEvent): boolean =>
  button === 0 &&
  !(ctrlKey || metaKey || shiftKey || altKey) &&
  (link.target === '' || link.target === '_self') &&
  !link.hasAttribute('download') &&
  link.origin === location.origin

/** `back`: on the way back to the page that was about to be left; `asked`: its question is open; `on`: the answer was yes. */
let travel: 'back' | 'asked' | 'on' | null = null

/** The browser has gone already. It returns before the router hears of it, and goes again after a yes. */
function onTravel(event: PopStateEvent): void {
  if (travel === 'on') {
    travel = null
    return
  }
  if (travel === 'back') {
    event.stopImmediatePropagation()
    travel = 'asked'
    return
  }
  const steps = placeNow() - here.place
  const lost = lostAt(window.location)
  if (steps === 0 || !lost) return
  event.stopImmediatePropagation()
  const isAsked = travel === 'asked'
  travel = 'back'
  window.history.go(-steps)
  if (isAsked) return
  void mayLose(lost).then((may) => {
    travel = may ? 'on' : null
    if (may) window.history.go(steps)
  })
}
