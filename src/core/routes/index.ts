export type { RedirectRoute, RoomRoutes, ScreenRoute, Wrapper } from './roomRoutes'
export { lazyWithReload } from './lazyWithReload'
export { moduleRoute, permissionRoute } from './wrappers'
