/*
 * A choice among three colours, kept as the colour's code.
 */
import { useState } from 'react'
import { Field, Swatches } from '../../..'

export const about = 'One of a few colours by which people tell things apart: stations, categories.'

/**
 * The label gives a colour its name in words; the initial value must match a code here to the
 * letter.
 */
const colours = [
  { value: '#ef4444', label: 'Czerwony' },
  { value: '#eab308', label: 'Żółty' },
  { value: '#22c55e', label: 'Zielony' },
]

export function Labelled() {
  const [colour, setColour] = useState('#eab308')
  return (
    <Field label="Kolor">
      <Swatches options={colours} value={colour} onValueChange={setColour} />
    </Field>
  )
}
