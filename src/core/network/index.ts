export { atRest } from './atRest'
export { isThisMachine } from './isThisMachine'
export { useNetworkStatus } from './useNetworkStatus'
