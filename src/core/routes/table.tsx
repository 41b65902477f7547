import { type ReactNode, Suspense } from 'react'
import { Navigate, type RouteObject } from 'react-router'
import { NotFound } from '../app/NotFound'
import { StartPage } from '../native'
import { lazyWithReload } from './lazyWithReload'
import { PageLoader } from './PageLoader'
import type { RedirectRoute, RoomRoutes, ScreenRoute } from './roomRoutes'

const DashboardFrame = lazyWithReload(() => import('../app/DashboardFrame'))
const PosLayout = lazyWithReload(() => import('./PosLayout'))

type Route = ScreenRoute | RedirectRoute

const isBelow = (parent: string) => (route: Route) => route.path === parent || route.path.startsWith(`${parent}/`)

const screens = new WeakMap<ScreenRoute['screen'], ReturnType<typeof lazyWithReload>>()

/** Addresses that name the same screen share it: going from one to another leaves it as it stands. */
function screenOf({ screen }: ScreenRoute) {
  const Screen = screens.get(screen) ?? lazyWithReload(screen)
  screens.set(screen, Screen)
  return Screen
}

function routeOf(route: Route): RouteObject {
  if ('redirect' in route) return { path: route.path, element: <Navigate to={route.redirect} replace /> }
  const Screen = screenOf(route)
  const Wrapper = route.wrapper
  const element = Wrapper ? (
    <Wrapper>
      <Screen />
    </Wrapper>
  ) : (
    <Screen />
  )
  return { path: route.path, element, handle: Screen }
}

/** The frame around a screen stays while the screen is on its way. */
const inFrame = (screen: ReactNode) => <Suspense fallback={<PageLoader />}>{screen}</Suspense>

/** The table of all addresses: what the rooms offer, in the frames that their paths ask for. */
export function routeTable(rooms: readonly RoomRoutes[]): RouteObject[] {
  const routes = rooms.flat()
  const inDashboard = isBelow('/dashboard')
  const inPos = isBelow('/dashboard/pos')

  // a frame has an address of its own: it stands there also while no room offers a screen for it
  const pos = {
    path: '/dashboard/pos',
    element: <PosLayout />,
    handle: PosLayout,
    children: routes.filter(inPos).map(routeOf),
  }
  const dashboard = routes.filter((route) => inDashboard(route) && !inPos(route)).map(routeOf)
  return [
    {
      path: '/dashboard',
      element: <DashboardFrame />,
      handle: DashboardFrame,
      children: [pos, ...dashboard].map((route) => ({ ...route, element: inFrame(route.element) })),
    },
    ...routes.filter((route) => !inDashboard(route)).map(routeOf),
    // the public site stands there; the application answers in the shell, and without a network
    { path: '/', element: <StartPage /> },
    { path: '*', element: <NotFound /> },
  ]
}

/** Starts to load what a route shows, before its guards have let anybody through; ends when it is there or has failed. */
export async function preload({ handle }: RouteObject): Promise<void> {
  // a failure shows when the screen itself is drawn
  await (handle as ReturnType<typeof lazyWithReload> | undefined)?.preload().catch(() => undefined)
}
