/*
 * Answers questions about the price list: what is on sale, what a package contains, what it costs
 * and saves, and how the packages compare. Everything is computed from the constants in
 * `catalogue`, and no function changes them. Most of it rests on `getPricingPackage`; module
 * questions go on through `getPackageModules`, so the comparison shows the same content as a
 * single lookup.
 */
import {
  BASE_MODULES,
  EMPLOYEE_PACK,
  PACKAGE_LIMITS,
  PRICING_ADDONS,
  PRICING_MODULES,
  PRICING_PACKAGES,
  SINGLE_PACKAGE_IDS,
} from './catalogue'

/**
 * Undefined for an unknown id. It also finds packages that are not publicly visible.
 */
export const getPricingPackage = (id: string) => PRICING_PACKAGES.find((each) => each.id === id)

/**
 * `filter` returns a new array, so the in-place `sort` after it leaves the shared catalogue in its
 * order.
 */
const visible = <Row extends { isActive: boolean; publiclyVisible: boolean; sortOrder: number }>(
  rows: readonly Row[],
): Row[] =>
  rows.filter(({ isActive, publiclyVisible }) => isActive && publiclyVisible).sort((a, b) => a.sortOrder - b.sortOrder)

export const getVisiblePackages = () => visible(PRICING_PACKAGES)
export const getVisibleAddons = () => visible(PRICING_ADDONS)

/** What a package holds, each module once. */
export function getPackageModules(id: string): string[] {
  // An unknown id gives an empty list, without even the base modules. The set keeps the first
  // occurrence, so base modules come first and `cash_registers` stays once in the complete
  // package.
  const found = getPricingPackage(id)
  return found ? [...new Set([...BASE_MODULES, ...found.modules])] : []
}

export const packageIncludesModule = (id: string, module: string) => getPackageModules(id).includes(module)

/**
 * The sum of the six prices bought separately, 295 at present. An id that is not found adds 0.
 */
export const getSinglePackagesTotal = () =>
  SINGLE_PACKAGE_IDS.reduce((sum, id) => sum + (getPricingPackage(id)?.priceNet ?? 0), 0)

/**
 * What the complete package saves in a month: 295 − 249 = 46.
 */
export const completePackageSavings = () => getSinglePackagesTotal() - (getPricingPackage('complete')?.priceNet ?? 0)

/**
 * Polish number format, so 12345 becomes "12 345 zł" with a non-breaking space between the digits.
 * The amount is not rounded to whole złoty here.
 */
export const formatPackagePrice = (amount: number) => `${amount.toLocaleString('pl-PL')} zł`

/** Which package holds which module. */
export const buildComparisonMatrix = () =>
  PRICING_MODULES.filter(({ showInComparison }) => showInComparison).map(({ id, label }) => ({
    moduleId: id,
    label,
    availability: Object.fromEntries(PRICING_PACKAGES.map((each) => [each.id, packageIncludesModule(each.id, id)])),
  }))

/** What a month costs on top of the package, by the number of active employees. */
export const EMPLOYEE_TIERS = [0, 1, 2, 3].map((packs) => {
  // The ranges step by the package limit while the price steps by `EMPLOYEE_PACK`, so they agree
  // only as long as both sizes are equal, now 25.
  const { activeEmployees: limit } = PACKAGE_LIMITS
  // With `packs` 0 it is 1–25 at no extra charge, with 1 it is 26–50 for 29 zł, and with 3 it is
  // 76–100 for 87 zł.
  return {
    range: `${limit * packs + 1}–${limit * (packs + 1)} pracowników`,
    price: packs === 0 ? 'w cenie pakietu' : `+ ${formatPackagePrice(packs * EMPLOYEE_PACK.priceNet)} netto`,
  }
})
