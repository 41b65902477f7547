/*
 * Checks the small pure rules behind programme addresses and coupons, without a backend.
 */
import { expect, it } from 'vitest'
import { type Coupon, generateCouponCode, stateOf } from './coupons/coupon'
import { toProgramSlug } from './program/program'

// Polish letters lose their marks, a name with no usable character gives an empty address, and a
// long one ends on a whole word.
it.each([
  ['Kawiarnia Żółta Łódź', 'kawiarnia-zolta-lodz'],
  ['  „Café” & Crème!', 'cafe-creme'],
  ['***', ''],
  ['Najlepsza kawa i ciasto w całym mieście i okolicy', 'najlepsza-kawa-i-ciasto-w-calym-miescie'],
])('makes an address of the name %s', (name, slug) => {
  expect(toProgramSlug(name)).toBe(slug)
})

it('tells which coupons the till still takes', () => {
  // The last day still counts, and a coupon both used up and past its day is told as used up.
  const coupon = { is_active: true, times_used: 1, max_uses: 2, valid_until: '2027-03-31T00:00:00+00:00' } as Coupon
  expect(stateOf(coupon, '2027-03-31')).toBe('active')
  expect(stateOf(coupon, '2027-04-01')).toBe('expired')
  expect(stateOf({ ...coupon, times_used: 2 }, '2027-04-01')).toBe('usedUp')
  expect(generateCouponCode()).toMatch(/^[A-Z0-9]{8}$/)
})
