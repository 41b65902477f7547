/*
 * Static examples without state or handlers: one row sets the tones of a badge beside counts and a
 * live sign, the other gives a legend its pairs of label and colour.
 */
import { Check, Circle } from 'lucide-react'
import { Badge, Count, Legend, Live } from '../../..'

export const about =
  'A state in a word. What is well has no colour; `wait` waits for somebody, `wrong` is late, refused or lost. Count is a number beside a word, Live what goes on right now, Legend what colours mean.'

export const States = () => (
  <div className="show__row">
    <Badge icon={Check}>Opłacona</Badge>
    <Badge icon={Circle}>Do zapłaty</Badge>
    <Badge tone="wait">Czeka na KSeF</Badge>
    <Badge tone="wrong">3 dni po terminie</Badge>
    <Count value={48} />
    <Count value={3} waiting />
    <Count value={4} wrong />
    <Live good>Otwarta</Live>
  </div>
)

/**
 * The colours are passed as hex values, where the badges above name a tone instead.
 */
export const MarksExplained = () => (
  <Legend
    marks={[
      { label: 'Przeglądy', colour: '#f97316' },
      { label: 'Zakupy', colour: '#3b82f6' },
    ]}
  />
)
