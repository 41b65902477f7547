/*
 * Pins down how a form reads its schema: which entries may not stay empty, what a new entry begins
 * with, and which columns of a row are taken. Both tests share one schema that mixes plain,
 * nullable, defaulted and nested entries.
 */
import { expect, it } from 'vitest'
import { z } from 'zod'
import { entriesOf, isRequired, rememberSchema, startsOf } from './schema'
import { optionalText, requiredText } from './useForm'

const schema = z
  .object({
    name: requiredText(),
    note: optionalText(),
    remark: z.string(),
    rate: z.number().min(31.4),
    from: z.iso.date(),
    to: z.iso.date().nullable(),
    pay: z.enum(['monthly', 'hourly']).default('monthly'),
    active: z.boolean(),
    agreed: z.literal(true),
    branches: z.array(z.string()).min(1),
    address: z.object({ city: requiredText() }),
    lines: z.array(z.object({ amount: z.number() })),
  })
  .refine(({ from, to }) => !to || from <= to)

it('knows which entries may not stay empty, within others too', () => {
  // Serves only as a key in a WeakMap, so an empty object will do.
  const control = {} as Parameters<typeof isRequired>[0]
  rememberSchema(control, schema)
  const names = [...Object.keys(schema.shape), 'address.city', 'lines.0.amount']
  // `note`, `remark`, `to`, `active` and `lines` are absent since each accepts null, '', false or
  // []. `pay` is listed because its default steps in for undefined alone.
  expect(names.filter((name) => isRequired(control, name))).toEqual([
    'name',
    'rate',
    'from',
    'pay',
    'agreed',
    'branches',
    'address',
    'address.city',
    'lines.0.amount',
  ])
})

it('begins a new entry, and takes of a row what it names', () => {
  expect(startsOf(schema)).toEqual({
    name: null,
    note: null,
    remark: '',
    rate: null,
    from: null,
    to: null,
    pay: 'monthly',
    active: false,
    agreed: null,
    branches: [],
    address: { city: null },
    lines: [],
  })
  // `id` is dropped, and names that the row lacks are left out, not set to null.
  expect(entriesOf(schema, { name: 'Iga', rate: 32, id: '7' })).toEqual({ name: 'Iga', rate: 32 })
})
