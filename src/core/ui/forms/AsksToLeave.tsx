import { useEffect, useLayoutEffect } from 'react'
import { useInRouterContext, useLocation } from 'react-router'
import { beforeRouter } from './beforeRouter'
import { UNSAVED, useLeaving } from './useLeaving'

type MayLeave = ReturnType<typeof useLeaving>

/** While this stands on a page, its links and the browser's back button ask before unsaved entries are lost. */
export const AsksToLeave = () => useInRouterContext() && <Asking />

/** One for each bar on the page; only the newest asks. */
const asking: MayLeave[] = []

/** The page that is shown, and its place in the history, which the router counts there. */
let here = { path: '', place: 0 }
const placeNow = (): number => (window.history.state as { idx?: number } | null)?.idx ?? 0

function Asking() {
  const mayLeave = useLeaving()
  const location = useLocation()
  useLayoutEffect(() => {
    here = { path: window.location.pathname, place: placeNow() }
  }, [location])
  useEffect(() => {
    if (asking.push(mayLeave) === 1) {
      document.addEventListener('click', onClick, true)
      beforeRouter.hears = onTravel
    }
    return () => {
      asking.splice(asking.indexOf(mayLeave), 1)
      if (asking.length > 0) return
      document.removeEventListener('click', onClick, true)
      beforeRouter.hears = null
      travel = null
    }
  }, [mayLeave])
  return null
}

const mayLeavePage = async () => (await asking.at(-1)?.(document.body)) ?? true

let allowed: Element | null = null

function onClick(event: MouseEvent): void {
  const link = event.target instanceof Element ? event.target.closest('a') : null
  if (!link || link === allowed || !opensHere(link, event)) return
  event.preventDefault()
  event.stopPropagation()
  void mayLeavePage().then((may) => {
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
  link.origin === location.origin &&
  link.pathname !== location.pathname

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
  if (steps === 0 || window.location.pathname === here.path || !document.querySelector(UNSAVED)) return
  event.stopImmediatePropagation()
  const isAsked = travel === 'asked'
  travel = 'back'
  window.history.go(-steps)
  if (isAsked) return
  void mayLeavePage().then((may) => {
    travel = may ? 'on' : null
    if (may) window.history.go(steps)
  })
}
