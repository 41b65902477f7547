import { useState } from 'react'
import { DeviceVerification } from './DeviceVerification'
import { LocationVerification } from './LocationVerification'
import type { Verification } from './verification'

/** Asks for the device, or for its position where the backend does not say what the device owes. */
export function LoginVerificationPanel(verification: Verification) {
  const [isDeviceUnknown, setIsDeviceUnknown] = useState(false)
  return isDeviceUnknown ? (
    <LocationVerification {...verification} />
  ) : (
    <DeviceVerification {...verification} onFailure={() => setIsDeviceUnknown(true)} />
  )
}
