/*
 * Checks that phone numbers typed in different styles come out as one string of digits, and that
 * the directory finds a person by either of two stored numbers.
 */
import { expect, it } from 'vitest'
import { buildPhoneDirectory, normalizeWaPhone } from './waPhone'

// The last row has ten digits, so it gets no 48: only a result of exactly nine digits does. In the
// second row the leading 00 goes first, which leaves eleven digits that already begin with 48.
it.each([
  ['+48 601 222 333', '48601222333'],
  ['0048601222333', '48601222333'],
  ['601-222-333', '48601222333'],
  ['6012223334', '6012223334'],
])('%s goes to the gateway as %s', (typed, sent) => expect(normalizeWaPhone(typed)).toBe(sent))

it('finds a name under both of its numbers, however they are written', () => {
  const names = buildPhoneDirectory([
    { employee_name: 'Iga', original_phone: '601 222 333', wa_phone: '0049 151 234' },
    { employee_name: 'Ola', original_phone: null, wa_phone: null },
  ])
  // 601222333 is the bare key and 48601222333 the normalized key of the same number. 49151234 is
  // 0049151234 without its 00, and at eight digits it gets no 48.
  for (const phone of ['601222333', '48601222333', '49151234']) expect(names.get(phone)).toBe('Iga')
})
