import { Suspense, useDeferredValue, useEffect } from 'react'
import { matchRoutes, useLocation, useRoutes } from 'react-router'
import type { RoomRoutes } from './roomRoutes'
import { PageLoader } from './PageLoader'
import { preload, routeTable } from './table'

const routes = routeTable(
  Object.values(import.meta.glob<RoomRoutes>('/src/**/routes.ts', { eager: true, import: 'default' })),
)

const Matched = ({ at }: { at: ReturnType<typeof useLocation> }) => useRoutes(routes, at)

/** Shows the screen of the present address. The one before stays in sight until the next one is there. */
export function Screens() {
  const location = useLocation()
  const shown = useDeferredValue(location)
  useEffect(() => {
    for (const { route } of matchRoutes(routes, location) ?? []) preload(route)
  }, [location])
  return (
    <>
      {shown !== location && (
        <div aria-hidden className="fixed inset-x-0 top-0 z-40 h-1 animate-[k-appear_0.15s_0.3s_both] bg-ink" />
      )}
      <Suspense fallback={<PageLoader />}>
        <Matched at={shown} />
      </Suspense>
    </>
  )
}
