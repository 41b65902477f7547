import { useState } from 'react'
import { Strip } from '../../..'

export const about = 'One of a few short options in a row: categories, a period, ways to split.'

const options = ['Pizza', 'Makarony', 'Sałatki', 'Napoje'].map((label) => ({ value: label, label }))

export function Plain() {
  const [category, setCategory] = useState('Pizza')
  return <Strip aria-label="Kategoria" options={options} value={category} onValueChange={setCategory} />
}
