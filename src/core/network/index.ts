export { useNetworkStatus } from './useNetworkStatus'
