import { Refrigerator, Store } from 'lucide-react'
import { Way, Ways } from '../../..'

export const about =
  'Two or three ways to go on, where each needs a sentence to be told from the others. More of them are Rows.'

export const OfReport = () => (
  <div className="max-w-md">
    <Ways aria-label="Co się zepsuło?">
      <Way icon={Refrigerator} title="Awaria sprzętu" note="Konkretny sprzęt z listy" onOpen={() => {}} />
      <Way icon={Store} title="Awaria infrastruktury" note="Hydraulika, elektryka, klimatyzacja" onOpen={() => {}} />
    </Ways>
  </div>
)
