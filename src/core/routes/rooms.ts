import type { ModuleName } from '@/core/permissions'
import type { RoomRoutes } from './roomRoutes'
import { isOnSite, offers } from './site'

const found = import.meta.glob<RoomRoutes>('/src/**/routes.ts', { eager: true, import: 'default' })

/** The screens that the rooms offer. */
export const rooms = Object.values(found)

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
