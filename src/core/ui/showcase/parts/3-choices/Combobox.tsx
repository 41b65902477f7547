/*
 * Shows choosing from a list at hand, with one choice or several, and then from a list that
 * arrives after a delay. In the first, the options are state because a new dish can join them; in
 * the second, they are whatever the last search found.
 */
import { useState } from 'react'
import { Combobox, Field, MultiCombobox, type Option } from '../../..'

export const about =
  'One of a long list, found by typing; MultiCombobox takes several. `onCreate` adds what is missing, `onSearch` leaves the search to the server.'

const dishes = ['Margherita', 'Marinara', 'Diavola', 'Żurek', 'Łosoś z grilla', 'Kurki i tymianek', 'Pół na pół']

export function States() {
  const [options, setOptions] = useState<Option<string>[]>(dishes.map((label) => ({ value: label, label })))
  const [dish, setDish] = useState<string | null>('Diavola')
  const [several, setSeveral] = useState(['Żurek', 'Margherita'])
  // Adds the option and chooses it in one go: without the first step, `dish` would name a dish
  // that the list doesn't have. The other comboboxes read the same options and gain it too.
  const create = (label: string) => {
    setOptions([...options, { value: label, label }])
    setDish(label)
  }
  return (
    <div className="show__row">
      <Field label="Danie">
        <Combobox options={options} value={dish} onValueChange={setDish} onCreate={create} />
      </Field>
      <Field label="Dania dnia" className="min-w-80">
        <MultiCombobox options={options} value={several} onValueChange={setSeveral} />
      </Field>
      <Field label="Z błędem" error="Wybierz danie z listy.">
        <Combobox options={options} value={null} onValueChange={setDish} />
      </Field>
    </div>
  )
}

/**
 * Values count from 0 and labels from 1: value 4 is "Kontrahent 5".
 */
const contractors: Option<number>[] = Array.from({ length: 900 }, (_, index) => ({
  value: index,
  label: `Kontrahent ${index + 1}`,
  note: `NIP 525${1000000 + index}`,
}))

/** In a screen, the query cache stands where the timer stands here. */
export function AskingTheServer() {
  // Empty until a search answers, so `chosen` supplies the option for the initial value: `slice(4,
  // 5)` is the one with value 4.
  const [found, setFound] = useState<Option<number>[]>([])
  const [loading, setLoading] = useState(false)
  const [contractor, setContractor] = useState<number | null>(4)
  // Answers after half a second with at most 8 matches: "Kontrahent 9" fits 12 labels (9, 90 to
  // 99, 900), of which 9 and 90 to 96 are shown.
  const search = (query: string) => {
    setLoading(true)
    setTimeout(() => {
      setFound(contractors.filter((one) => one.label.includes(query)).slice(0, 8))
      setLoading(false)
    }, 500)
  }
  return (
    <Field label="Nabywca" className="w-80">
      <Combobox
        options={found}
        onSearch={search}
        loading={loading}
        chosen={contractors.slice(4, 5)}
        value={contractor}
        onValueChange={setContractor}
      />
    </Field>
  )
}
