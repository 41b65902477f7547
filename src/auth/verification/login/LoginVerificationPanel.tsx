import { useState } from 'react'
import { DeviceVerification } from './DeviceVerification'
import { LocationVerification } from './LocationVerification'
import type { Verification } from './verification'

/**
 * Asks for the device, or for its position where the backend does not say what the device owes. A position is only claimed:
 * it may not be enough, and then the code is asked for after all.
 */
export function LoginVerificationPanel(verification: Verification) {
  const [step, setStep] = useState<'device' | 'location' | 'code'>('device')
  return step === 'location' ? (
    <LocationVerification {...verification} onCodeOwed={() => setStep('code')} />
  ) : (
    <DeviceVerification
      key={step}
      {...verification}
      onFailure={step === 'device' ? () => setStep('location') : undefined}
    />
  )
}
