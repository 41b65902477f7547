export type { RoomRoutes } from './roomRoutes'
export { afterPage } from './afterPage'
export { lazyWithReload } from './lazyWithReload'
export { moduleRoute, permissionRoute } from './wrappers'
