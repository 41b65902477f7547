/*
 * Checks the route table in two ways. A small table made here shows which route an address reaches
 * and how deeply it is nested; the real rooms are then searched for duplicate paths and for paths
 * outside the application's prefixes.
 */
import { matchRoutes } from 'react-router'
import { expect, it } from 'vitest'
import { isOfApplication } from './applicationAddresses'
import { rooms } from './rooms'
import type { RoomRoutes } from './roomRoutes'
import { routeTable } from './table'

const screen = () => Promise.resolve({ default: () => null })
/**
 * `:id` stands before `form`, so the case for `form` holds only because the router ranks fixed
 * segments above parameters, whatever their order.
 */
const table = routeTable([
  [
    { path: '/dashboard', screen },
    { path: '/dashboard/equipment/:id', screen },
    { path: '/dashboard/equipment/form', screen },
    { path: '/dashboard/pos/kitchen', screen },
    { path: '/dashboard/pos-config', redirect: '/dashboard/pos/config' },
    { path: '/menu/:branchId', screen },
  ] satisfies RoomRoutes,
])

// how many frames stand around a screen tells which: the dashboard's, and inside it the till's
it.each([
  ['/dashboard', '/dashboard', 1],
  ['/dashboard/equipment/form', '/dashboard/equipment/form', 1],
  ['/dashboard/equipment/7', '/dashboard/equipment/:id', 1],
  ['/dashboard/pos/kitchen', '/dashboard/pos/kitchen', 2],
  ['/dashboard/pos-config', '/dashboard/pos-config', 1],
  ['/dashboard/nowhere', '*', 0],
  ['/dashboard/pos/nowhere', '*', 0],
  ['/menu/7', '/menu/:branchId', 0],
  ['/', '/', 0],
])('%s leads to %s in %i frames', (address, path, frames) => {
  // Matches run from the outermost route to the innermost. `/dashboard/pos/kitchen` gives the
  // dashboard, the till's layout and the screen: three matches, so two frames.
  const matches = matchRoutes(table, address)!
  expect([matches.at(-1)!.route.path, matches.length - 1]).toEqual([path, frames])
})

it('has one screen for each address', () => {
  const paths = rooms.flat().map(({ path }) => path)
  // `indexOf` finds the first place of a path, so a repeated one is listed from its second place
  // on.
  expect(paths.filter((path, index) => paths.indexOf(path) !== index)).toEqual([])
})

it('tells the server and the service worker of every screen', () => {
  const paths = rooms.flat().map(({ path }) => path)
  // A prefix counts only as a whole segment: `/r/7` belongs to `/r`, `/rooms` does not.
  expect(paths.filter((path) => !isOfApplication(path))).toEqual([])
})
