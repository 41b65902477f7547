import { inLongZloty } from '../calculators/numbers'
import { PACKAGE_LIMITS, PRICING_ADDONS } from '../pricing/catalogue'
import { formatPackagePrice, getPricingPackage, getVisiblePackages } from '../pricing/offer'

const all = getPricingPackage('complete')!
const lowest = Math.min(...getVisiblePackages().map(({ priceNet }) => priceNet))
const vat = 'netto\u00A0+\u00A0VAT'

/** What a page's subject costs a month: a package, or an addition together with the package that it needs. */
function sumsOf(id: string) {
  const pkg = getPricingPackage(id)
  if (pkg) return { pkg, own: pkg.priceNet, least: pkg.priceNet, most: all.priceNet }
  const { priceNet: own, requiresAnyPackage } = PRICING_ADDONS.find((each) => each.id === id)!
  const [needed] = requiresAnyPackage
    .map((each) => getPricingPackage(each)!)
    .sort((one, other) => one.priceNet - other.priceNet)
  return { needed, own, least: own + (needed?.priceNet ?? 0), most: own + all.priceNet }
}

/** The figures of a page, its own price first. */
export function statsOf(id: string): (readonly [value: string, label: string])[] {
  const { pkg, needed, own, least, most } = sumsOf(id)
  const everything = `miesięcznie za wszystkie główne moduły${pkg ? '' : ' z tym dodatkiem'}, ${vat}`
  const prices: [string, string][] =
    pkg === all
      ? [
          [formatPackagePrice(own), everything],
          [`od ${formatPackagePrice(lowest)}`, `miesięcznie za jeden pakiet, ${vat}`],
        ]
      : [
          [formatPackagePrice(own), `miesięcznie za ${pkg ? `pakiet ${pkg.name}` : 'ten dodatek'}, ${vat}`],
          needed
            ? [formatPackagePrice(least), `miesięcznie razem z pakietem ${needed.name}, ${vat}`]
            : [formatPackagePrice(most), everything],
        ]
  return [
    ...prices,
    [String(PACKAGE_LIMITS.activeEmployees), 'aktywnych pracowników w cenie pakietu'],
    ['0 zł', 'tyle płacisz na początek'],
  ]
}

/** What the whole of it costs, in sums that everybody can check. */
export function wholePriceOf(id: string) {
  const { pkg, own, most } = sumsOf(id)
  const addition = pkg ? '' : `, a ten dodatek ${formatPackagePrice(own)}`
  return {
    month: formatPackagePrice(most),
    day: inLongZloty(most / 30),
    what: pkg ? 'za wszystkie główne moduły' : 'za wszystkie główne moduły z tym dodatkiem',
    text: `Wszystkie główne moduły dla jednego lokalu kosztują ${formatPackagePrice(all.priceNet)} netto miesięcznie${addition}. Policz u siebie, ile w zeszłym miesiącu zniknęło z magazynu, ile godzin poszło na grafik i ile razy nie zgadzała się kasa.`,
  }
}

/** What search engines are told: the least for which one gets it, and its price with everything else. */
export function priceRangeOf(id: string) {
  const { least, most } = sumsOf(id)
  return { '@type': 'AggregateOffer', lowPrice: String(least), highPrice: String(most), priceCurrency: 'PLN' }
}
