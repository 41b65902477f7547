import { Suspense, useSyncExternalStore } from 'react'
import { matchRoutes, useLocation, useRoutes } from 'react-router'
import { isLoadingScreen, onScreenLoading } from './lazyWithReload'
import { PageLoader } from './PageLoader'
import { rooms } from './rooms'
import { preload, routeTable } from './table'

const routes = routeTable(rooms)

function Matched() {
  const location = useLocation()
  for (const { route } of matchRoutes(routes, location) ?? []) preload(route)
  return useRoutes(routes)
}

/** A line at the top edge once a screen takes longer than a blink to come. */
const OnItsWay = () =>
  useSyncExternalStore(onScreenLoading, isLoadingScreen) && (
    <div aria-hidden className="fixed inset-x-0 top-0 z-40 h-1 animate-[k-appear_0.15s_0.3s_both] bg-ink" />
  )

/** Shows the screen of the present address. The one before stays in sight until the next one is there. */
export const Screens = () => (
  <>
    <OnItsWay />
    <Suspense fallback={<PageLoader />}>
      <Matched />
    </Suspense>
  </>
)
