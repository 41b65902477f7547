/*
 * Two rows of short options, one for a single choice and one for several.
 */
import { useState } from 'react'
import { MultiStrip, Strip } from '../../..'

export const about =
  'One of a few short options in a row: categories, a period, ways to split, one of two. Of a MultiStrip several may be chosen, and they wrap.'

const options = ['Pizza', 'Makarony', 'Sałatki', 'Napoje'].map((label) => ({ value: label, label }))

/**
 * Here the value is one string, and something is chosen from the start.
 */
export function Plain() {
  const [category, setCategory] = useState('Pizza')
  return <Strip aria-label="Kategoria" options={options} value={category} onValueChange={setCategory} />
}

/**
 * Here the value is a list of strings, which may hold any number of the options.
 */
export function Several() {
  const [done, setDone] = useState(['Towar przeniesiony'])
  return (
    <MultiStrip
      aria-label="Co zrobiono"
      options={['Towar przeniesiony', 'Towar wyrzucony', 'Serwis wezwany'].map((label) => ({ value: label, label }))}
      value={done}
      onValueChange={setDone}
    />
  )
}
