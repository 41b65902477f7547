/*
 * A slider for a turn in degrees and an input for a colour.
 */
import { useState } from 'react'
import { ColourInput, Field, Slider } from '../../..'

export const about = 'Slider, for a value whose effect matters more than its number; ColourInput for a colour.'

/**
 * `max` is 359 because 360 would be the same turn as 0. `show` adds the degree sign to the text,
 * while the state stays a plain number.
 */
export function Both() {
  const [turn, setTurn] = useState(45)
  const [colour, setColour] = useState('#c4694b')
  return (
    <div className="show__row">
      <Field label="Obrót stolika" className="min-w-80">
        <Slider value={turn} onValueChange={setTurn} max={359} step={15} show={(value) => `${value}°`} />
      </Field>
      <Field label="Kolor kategorii">
        <ColourInput value={colour} onValueChange={setColour} />
      </Field>
    </div>
  )
}
