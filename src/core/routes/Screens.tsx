import { Suspense, useEffect, useState, useSyncExternalStore } from 'react'
import { matchRoutes, useLocation, useRoutes } from 'react-router'
import { isLoadingScreen, onScreenLoading } from './lazyWithReload'
import { PageLoader } from './PageLoader'
import { rooms } from './rooms'
import { preload, routeTable } from './table'

const routes = routeTable(rooms)

const preloadAt = (location: { pathname: string }) =>
  Promise.all((matchRoutes(routes, location) ?? []).map(({ route }) => preload(route)))

let areFirstFilesThere = false
export const firstFiles = preloadAt(window.location).then(() => void (areFirstFilesThere = true))

/**
 * Whether the files of the first screen are there. Drawn while they come, it would be drawn in slices, and React would throw
 * the slices away and begin again, for half a second on a weak till.
 */
function useHasFirstFiles(): boolean {
  const [hasThem, setHasThem] = useState(areFirstFilesThere)
  useEffect(() => void firstFiles.then(() => setHasThem(true)), [])
  return hasThem
}

function Matched() {
  void preloadAt(useLocation())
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
    {useHasFirstFiles() ? (
      <Suspense fallback={<PageLoader />}>
        <Matched />
      </Suspense>
    ) : (
      <PageLoader />
    )}
  </>
)
