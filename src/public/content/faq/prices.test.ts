/*
 * Compares the prices written in the Markdown answers with the price catalogue, so that a price
 * changed in one of them alone fails the test.
 */
import { expect, it } from 'vitest'
import { EMPLOYEE_PACK, PRICING_ADDONS, PRICING_PACKAGES } from '../../pricing/catalogue'

const files = import.meta.glob<string>('./*.md', { eager: true, import: 'default', query: '?raw' })

it('names no price that the price list does not have', () => {
  const offered = [...PRICING_PACKAGES, ...PRICING_ADDONS, EMPLOYEE_PACK].map(({ priceNet }) => priceNet)
  // Takes the digits directly before " zł": "49 zł" gives 49, while "1 200 zł" would give 200.
  const named = Object.values(files).flatMap((text) =>
    [...text.matchAll(/(\d+) zł/g)].map(([, price]) => Number(price)),
  )
  // Without a single match the next check would pass on an empty list.
  expect(named.length).toBeGreaterThan(0)
  expect(named.filter((price) => !offered.includes(price))).toEqual([])
})
