import { useState } from 'react'
import { Button, Rule, Rules, Select } from '../../..'

export const about =
  'Settings that count at once: a sentence, and a switch, a button or a list that changes it. When onValueChange returns a promise, the switch keeps the new state until that settles. What is saved together belongs into a Form.'

const zones = [{ value: 'warsaw', label: 'Warszawa' }]

export function Settings() {
  const [locked, setLocked] = useState(true)
  return (
    <div className="max-w-136">
      <Rules>
        <Rule title="PIN do terminala POS" note="PIN jest ustawiony">
          <Button>Zmień PIN</Button>
        </Rule>
        <Rule
          title="Blokada grafiku wstecz"
          note="Zmian sprzed miesiąca nikt nie poprawi"
          more={{ title: 'Jak to działa', lines: ['Liczy się dzień zmiany', 'Właściciel poprawi ją zawsze'] }}
          value={locked}
          onValueChange={setLocked}
        />
        <Rule title="Strefa czasowa">
          <Select aria-label="Strefa czasowa" options={zones} value="warsaw" onValueChange={() => {}} />
        </Rule>
      </Rules>
    </div>
  )
}
