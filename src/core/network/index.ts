export { isThisMachine } from './isThisMachine'
export { useNetworkStatus } from './useNetworkStatus'
