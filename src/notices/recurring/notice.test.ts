/*
 * Tests the way of a notice from its row to the form and back, and the checks in between. One
 * saved row serves every case: entriesOf reads it, noticeSchema checks it and recordOf writes it.
 */
import { expect, it } from 'vitest'
import { entriesOf, type Notice, type NoticeEntries, noticeSchema, recordOf } from './notice'

/**
 * Mixes the shapes a row can have: lists as JSON text, hours that do not parse, and a product
 * count under products_per_day_shift. The cast is needed because the object is not a complete row.
 */
const saved = {
  notification_type: 'duty_list',
  name: 'Obowiązki',
  content: null,
  duty_content_day: 'Sprawdź salę\n\nRozpal piec',
  duty_content_night: null,
  active_from: '2027-01-01',
  active_to: null,
  is_active: true,
  active_days: '[1,3,5]',
  wa_account: '',
  branch_ids: '["a"]',
  branch_shift_config: 'broken',
  inventory_config: { products_per_day_shift: 5 },
} as unknown as Notice

it('reads lists that arrive as text, and older notices', () => {
  expect(entriesOf(saved)).toMatchObject({
    active_days: ['1', '3', '5'],
    branch_ids: ['a'],
    branch_shift_config: {},
    products_per_shift: 5,
  })
})

// Switching to delivery empties days and dates but keeps the duty text, so it is still there if
// the type is switched back.
it('keeps days and dates only for notices that have them', () => {
  const entries = noticeSchema.parse(entriesOf(saved))
  expect(recordOf(entries)).toMatchObject({ active_days: [1, 3, 5], active_from: '2027-01-01' })
  expect(recordOf({ ...entries, notification_type: 'delivery' })).toMatchObject({
    active_days: [],
    active_from: null,
    duty_content_day: saved.duty_content_day,
  })
  // The 5 was read from products_per_day_shift and is written as products_per_shift.
  expect(recordOf({ ...entries, notification_type: 'inventory' }).inventory_config).toEqual({ products_per_shift: 5 })
})

// Each row changes the saved duty list a little and names the field of the first issue; undefined
// means that the entries pass.
it.each<[string, Partial<NoticeEntries>, string | undefined]>([
  ['duties by day', {}, undefined],
  ['no duties', { duty_content_day: ' \n ' }, 'duty_content_day'],
  ['no text', { notification_type: 'delivery' }, 'content'],
  ['a text', { notification_type: 'delivery', content: 'Przyjedzie mąka' }, undefined],
  ['an end before its beginning', { active_to: '2026-12-31' }, 'active_to'],
  ['too many products', { notification_type: 'inventory', products_per_shift: 21 }, 'products_per_shift'],
])('asks for what the notice says: %s', (_, change, wrong) => {
  // The change is spread last so that it wins over the saved values. With an end of 2026-12-31 it
  // meets the saved beginning of 2027-01-01 and fails.
  const checked = noticeSchema.safeParse({ ...entriesOf(saved), ...change })
  expect(checked.error?.issues[0]?.path[0]).toBe(wrong)
})
