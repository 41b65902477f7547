/*
 * Checks that parsing tidies typed lists and that a parsed record survives the way back into the
 * form.
 */
import { expect, it } from 'vitest'
import { cleanlinessSchema, emptyCleanliness, enteredFrom } from './cleanlinessForm'

it('keeps what was named, and the strength of a chemical through a correction', () => {
  const chemical = { name: 'Chlor', concentration: '2%' }
  const first = cleanlinessSchema.parse({
    ...emptyCleanliness,
    area_name: 'Kuchnia',
    equipment_cleaned: 'Piec, , zmywarka ,',
    chemicals_used: [chemical, { name: '  ', concentration: '' }],
  })
  // The empty entries between commas and the chemical with a blank name are gone.
  expect(first).toMatchObject({
    equipment_cleaned: ['Piec', 'zmywarka'],
    surfaces_cleaned: [],
    chemicals_used: [chemical],
  })
  // Lists turn into text and back here, so a loss in either direction breaks the equality.
  expect(cleanlinessSchema.parse(enteredFrom(first))).toEqual(first)
})
