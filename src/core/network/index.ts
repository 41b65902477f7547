export { atRest } from './atRest'
export { isThisMachine } from './isThisMachine'
export { reachesBackend } from './reachesBackend'
export { useNetworkStatus } from './useNetworkStatus'
