import { useState } from 'react'
import { PickerSection } from '../../..'

export const about = 'A Picker under a heading that also takes all of it or none: what is copied, and where to.'

const branches = [
  { value: 'lipowa', label: 'Piec na Lipowej' },
  { value: 'rynek', label: 'Piec na Rynku' },
]

export function Branches() {
  const [chosen, setChosen] = useState(['rynek'])
  return <PickerSection title="Do lokali" options={branches} value={chosen} onValueChange={setChosen} />
}
