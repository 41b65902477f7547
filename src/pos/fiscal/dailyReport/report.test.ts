/*
 * Checks how a typed report becomes the confirmation that is sent, and when it may be sent at all.
 */
import { expect, it } from 'vitest'
import { isReportComplete, toConfirmation } from './report'

const register = { cash_register_id: 'bar', cash_register_name: 'Bar', pos_total: 100.1, report_date: '2026-06-12' }
const photo = new File([], 'raport.jpg', { type: 'image/jpeg' })

// Against 100.10, one grosz either way sends no reason and two do. A lone "." is read as 0, which
// is far off, so the reason stays.
it.each([
  // a grosz comes from rounding
  ['100.11', 100.11, undefined],
  ['100.09', 100.09, undefined],
  ['100.12', 100.12, 'Zwrot'],
  ['100.08', 100.08, 'Zwrot'],
  ['.', 0, 'Zwrot'],
])('a report over "%s" is sent as %d with the reason %s', (amount, fiscalAmount, discrepancyReason) => {
  expect(toConfirmation({ amount, reason: ' Zwrot ', photo }, register)).toEqual({
    cashRegisterId: 'bar',
    fiscalAmount,
    discrepancyReason,
    photoFile: photo,
  })
})

// An empty text is incomplete although "." counts as 0; a typed "0" is a valid amount.
it.each([
  ['', photo, false, false],
  ['-5', photo, false, false],
  ['.', null, false, true],
  ['100.10', null, true, false],
  ['0', photo, true, true],
])(
  'an amount "%s" with the photo %s, which is required: %s, can be sent: %s',
  (amount, given, isRequired, expected) => {
    expect(isReportComplete({ amount, reason: '', photo: given }, isRequired)).toBe(expected)
  },
)
