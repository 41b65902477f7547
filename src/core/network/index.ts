export { type NetworkStatus, useNetworkStatus } from './useNetworkStatus'
