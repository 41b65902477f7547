import { useState } from 'react'
import { getCachedDeviceToken } from './deviceToken'

/** This device as the backend knows it. */
export function useDeviceSession() {
  const [deviceToken] = useState(getCachedDeviceToken)
  return { deviceToken, deviceTokenReady: true }
}
