/*
 * Checks both halves of writing a column's type: reading the permitted values out of a check as
 * PostgreSQL prints it, and writing types and values as TypeScript.
 */
import { expect, it } from 'vitest'
import { choicesOf, typeText } from './typeText'

// Values come back as strings, numbers included. In 'it''s, (paid)' the doubled quote becomes one,
// and the comma and brackets must not split the value.
it.each([
  [`CHECK ((status = ANY (ARRAY['open'::text, 'it''s, (paid)'::text])))`, ['open', `it's, (paid)`]],
  [`CHECK (((code)::text = ANY ((ARRAY['a'::character varying, 'b'::character varying])::text[])))`, ['a', 'b']],
  [`CHECK (((kind IS NULL) OR (kind = 'x'::text)))`, ['x']],
  [`CHECK ((rate = ANY (ARRAY[23, 8, '-1'::integer])))`, ['23', '8', '-1']],
  [`CHECK ((rate = ANY (ARRAY[(1)::numeric, '-2.5'::numeric])))`, ['1', '-2.5']],
  // these admit more, or less, than a list of values
  [`CHECK (((a = ANY (ARRAY['1'::text, '2'::text])) AND (a <> '2'::text)))`, null],
  [`CHECK ((a <> ALL (ARRAY['a'::text, 'b'::text])))`, null],
  [`CHECK ((length(a) = 5))`, null],
])('%s admits %s', (check, choices) => {
  expect(choicesOf(check)).toEqual(choices)
})

// Choices of a numeric type stand bare, those of text in quotes. An array's type is that of its
// element with [] behind it.
it('writes types as JSON brings the values', () => {
  expect(typeText('numeric', 'x', ['23', '-1'])).toBe('23 | -1')
  expect(typeText('text', 'x', [`it's`])).toBe(`"it's"`)
  expect(typeText('timestamp with time zone[]', 'x')).toBe('string[]')
  expect(typeText('jsonb', 'pos_orders.payments')).toBe(`Shaped<'pos_orders.payments'>`)
})
