import { Check, Circle } from 'lucide-react'
import { Badge, Count } from '../../..'

export const about =
  'A state in a word. What is well has no colour; `wait` waits for somebody, `wrong` is late, refused or lost.'

export const States = () => (
  <div className="show__row">
    <Badge icon={Check}>Opłacona</Badge>
    <Badge icon={Circle}>Do zapłaty</Badge>
    <Badge tone="wait">Czeka na KSeF</Badge>
    <Badge tone="wrong">3 dni po terminie</Badge>
    <Count value={48} />
    <Count value={4} wrong />
  </div>
)
