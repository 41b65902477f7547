/*
 * Four steppers: a plain count, one with a field inside, one that can be removed and one disabled.
 */
import { useState } from 'react'
import { NumberInput, Stepper } from '../../..'

export const about =
  'One less, how many, one more. A field inside takes amounts that people type; `onRemove` puts a bin where there is none left to take.'

/**
 * The flour's stepper and its inner field share one state, so that steps and typing change the
 * same amount. Null means no amount yet; removing the basil returns it to null, not to 0.
 */
export function Kinds() {
  const [people, setPeople] = useState(2)
  const [flour, setFlour] = useState<number | null>(null)
  const [basil, setBasil] = useState<number | null>(1)
  return (
    <div className="show__row">
      <Stepper of="Liczba osób" value={people} min={1} max={12} onValueChange={setPeople} />
      <Stepper of="Mąka typ 00" value={flour} step={0.5} onValueChange={setFlour}>
        <NumberInput aria-label="Mąka typ 00" placeholder="—" unit="kg" value={flour} onValueChange={setFlour} />
      </Stepper>
      <Stepper of="Bazylia" value={basil} min={1} onValueChange={setBasil} onRemove={() => setBasil(null)} />
      <Stepper of="Oliwa" value={3} disabled onValueChange={() => {}} />
    </div>
  )
}
