import type { RoomRoutes } from './roomRoutes'

/** The screens that the rooms offer. */
export const rooms = Object.values(
  import.meta.glob<RoomRoutes>('/src/**/routes.ts', { eager: true, import: 'default' }),
)

const paths = new Set<string>(rooms.flatMap((routes) => routes.map(({ path }) => path)))

/** Whether there is a screen at this address. */
export const isOffered = (path: string): boolean => paths.has(path)
