import { matchPath } from 'react-router'
import type { ModuleName } from '@/core/permissions'
import { isNativeShell } from '@/core/native/shell'
import type { RoomRoutes } from './roomRoutes'

const found = import.meta.glob<RoomRoutes>('/src/**/routes.ts', { eager: true, import: 'default' })

/** The screens that the rooms offer. A till or a phone with the shell has no use for the public site's home page. */
export const rooms = Object.values(found).map((routes) =>
  isNativeShell() ? routes.filter(({ path }) => path !== '/') : routes,
)

/** Tells whether an address leads to one of the paths, which may have parameters. */
export function offers(paths: readonly string[]): (address: string) => boolean {
  const plain = new Set(paths)
  const patterns = paths.filter((path) => /[:*]/.test(path))
  return (address) => {
    const path = address.replace(/[?#].*$/, '')
    return plain.has(path) || patterns.some((pattern) => matchPath(pattern, path) !== null)
  }
}

/** Whether there is a screen at this address. */
export const isOffered = offers(rooms.flatMap((routes) => routes.map(({ path }) => path)))

const guards = new Map<string, ModuleName | undefined>(
  rooms.flatMap((routes) =>
    routes.map((route) => [route.path, 'wrapper' in route ? route.wrapper?.module : undefined]),
  ),
)

/** The module that somebody must be allowed to view for the screen at this path to let him in. */
export const moduleOf = (path: string) => guards.get(path)
