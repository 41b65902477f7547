import { matchPath } from 'react-router'
import type { ModuleName } from '@/core/permissions'
import { isNativeShell } from '@/core/native/shell'
import type { RoomRoutes } from './roomRoutes'
import { siteAddresses } from './siteAddresses'

const found = import.meta.glob<RoomRoutes>('/src/**/routes.ts', { eager: true, import: 'default' })

/** The screens that the rooms offer. */
export const rooms = Object.values(found)

/** Tells whether an address leads to one of the paths, which may have parameters. */
export function offers(paths: readonly string[]): (address: string) => boolean {
  const plain = new Set(paths)
  const patterns = paths.filter((path) => /[:*]/.test(path))
  return (address) => {
    const path = address.replace(/[?#].*$/, '')
    return plain.has(path) || patterns.some((pattern) => matchPath(pattern, path) !== null)
  }
}

/** Whether the public site has this address. A till or a phone with the shell has no use for its home page. */
export const isOnSite = offers(siteAddresses.filter((path) => path !== '/' || !isNativeShell()))

const hasScreen = offers(rooms.flatMap((routes) => routes.map(({ path }) => path)))

/** Whether there is a screen at this address, or a page of the public site. */
export const isOffered = (address: string) => hasScreen(address) || isOnSite(address)

const guards = new Map<string, ModuleName | undefined>(
  rooms.flatMap((routes) =>
    routes.map((route) => [route.path, 'wrapper' in route ? route.wrapper?.module : undefined]),
  ),
)

/** The module that somebody must be allowed to view for the screen at this path to let him in. */
export const moduleOf = (path: string) => guards.get(path)
