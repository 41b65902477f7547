/*
 * A select with its search field in the list, here searching options it already has.
 */
import { useState } from 'react'
import { Field, SearchSelect } from '../../..'

export const about =
  'Like Select, for a list too long to be read: the search field stands in the list. `onSearch` leaves the search to the server.'

const stock = ['Mąka typ 00', 'Mozzarella fior di latte', 'Pomidory San Marzano', 'Oliwa', 'Bazylia', 'Drożdże']
/**
 * The value is the place in `stock`, so reordering the names changes what a value means. The first
 * is 0, which is a real choice; no choice is null.
 */
const options = stock.map((label, index) => ({ value: index, label, note: index % 2 ? 'szt' : 'kg' }))

export function States() {
  const [one, setOne] = useState<number | null>(null)
  return (
    <Field label="Produkt magazynowy" className="w-80">
      <SearchSelect options={options} value={one} onValueChange={setOne} placeholder="Wyszukaj produkt" />
    </Field>
  )
}
