/*
 * A pad for an amount of cash, with the typed text shown above it.
 */
import { useState } from 'react'
import { Button, NumberPad } from '../../..'

export const about =
  'Large keys for a number that is typed standing: cash, a count, a PIN (length 4). The value is the text as typed; show it beside the pad. A keyboard types into it too.'

/**
 * The state is text, not a number, so the quick values are written as one would type them, with a
 * comma: "191,80". An empty text shows as 0 but stays empty in the state.
 */
export function OfAmount() {
  const [amount, setAmount] = useState('')
  return (
    <div className="grid w-72 gap-3">
      <output className="text-right text-3xl font-bold">{amount || '0'} zł</output>
      <NumberPad
        aria-label="Kwota od gościa"
        places={2}
        value={amount}
        onValueChange={setAmount}
        quick={[
          { label: 'równo', value: '191,80' },
          { label: '200', value: '200' },
          { label: '250', value: '250' },
        ]}
      />
      <Button variant="primary" large>
        Zapłać
      </Button>
    </div>
  )
}
