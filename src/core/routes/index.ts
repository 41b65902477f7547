export type { RoomRoutes } from './roomRoutes'
export { lazyWithReload } from './lazyWithReload'
export { moduleRoute, permissionRoute } from './wrappers'
