/*
 * Two examples of progress: steps whose position is held in state and can be changed, and pieces
 * with fixed numbers.
 */
import { useState } from 'react'
import { Pieces, Steps } from '../../..'

export const about =
  'The way through something that is done in order; done steps lead back. Pieces show how far a list of many small things has come. For a share in per cent, take Progress.'

export function OfSetup() {
  const [step, setStep] = useState(1)
  return (
    <div className="max-w-160">
      <Steps steps={['Dane firmy', 'Lokal', 'Menu', 'Kasa']} value={step} onValueChange={setStep} />
    </div>
  )
}

/**
 * 3 and 5 make 8 pieces; with 5 done, 3 are left.
 */
export const OfChecklist = () => (
  <div className="max-w-72">
    <Pieces of={[3, 5]} done={5} />
  </div>
)
