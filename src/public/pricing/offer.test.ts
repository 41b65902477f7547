/*
 * Checks the real catalogue through the functions of `offer`, with no mocks, so an edit of the
 * price list can fail here. The tests guard what types cannot: that ids refer to existing rows,
 * that the complete package covers the others, and that the totals add up.
 */
import { expect, it } from 'vitest'
import { PRICING_MODULES, PRICING_PACKAGES, SINGLE_PACKAGE_IDS } from './catalogue'
import {
  buildComparisonMatrix,
  completePackageSavings,
  formatPackagePrice,
  getPackageModules,
  getSinglePackagesTotal,
  getVisibleAddons,
  getVisiblePackages,
} from './offer'

// The numbers are meant to be updated with the prices: 59 + 69 + 39 + 39 + 30 + 59 = 295, and 295
// − 249 = 46.
it('the complete package holds all of the six, and costs less than they do', () => {
  const complete = getPackageModules('complete')
  for (const id of SINGLE_PACKAGE_IDS) expect(complete).toEqual(expect.arrayContaining(getPackageModules(id)))
  // A set as large as the list proves there are no repeats, which matters because two packages
  // contain `cash_registers`.
  expect(new Set(complete).size).toBe(complete.length)
  expect([getSinglePackagesTotal(), completePackageSavings()]).toEqual([295, 46])
})

it('every module is sold, and every name that packages and add-ons use is known', () => {
  const known = PRICING_MODULES.map(({ id }) => id)
  // Both sides are sorted because their orders differ: `settings` closes the catalogue but comes
  // sixth among the base modules. The copies keep `sort` from reordering the originals.
  expect([...getPackageModules('complete')].sort()).toEqual([...known].sort())
  const packages = PRICING_PACKAGES.map(({ id }) => id)
  for (const { requiresAnyPackage } of getVisibleAddons())
    expect(packages).toEqual(expect.arrayContaining([...requiresAnyPackage]))
  expect(getVisiblePackages()).toHaveLength(7)
  // 42 modules less the two with `showInComparison` set to false.
  expect(buildComparisonMatrix()).toHaveLength(40)
  expect(getPackageModules('none')).toEqual([])
})

// The space between thousands is a non-breaking one, hence the escape in the expected text.
it.each([
  [0, '0 zł'],
  [249, '249 zł'],
  [12345, '12\u00a0345 zł'],
])('%s is written %s', (amount, text) => expect(formatPackagePrice(amount)).toBe(text))
