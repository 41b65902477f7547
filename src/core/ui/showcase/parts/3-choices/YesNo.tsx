import { useState } from 'react'
import { YesNo } from '../../..'

export const about =
  'A question that somebody has to answer: nothing is chosen beforehand, and both answers weigh the same. One of two other things is a Strip; what is simply on or off, a Switch.'

export function Answered() {
  const [clean, setClean] = useState<boolean | null>(null)
  const [good, setGood] = useState<boolean | null>(false)
  return (
    <div className="show__row">
      <YesNo aria-label="Czy jest czysto?" value={clean} onValueChange={setClean} />
      <YesNo aria-label="Dostawa" yes="Zgodna" no="Niezgodna" value={good} onValueChange={setGood} />
    </div>
  )
}
