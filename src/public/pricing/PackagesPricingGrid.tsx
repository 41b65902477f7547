/*
 * Lays out the pricing section: a list of cards for the packages sold one by one and, next to it,
 * a featured card for the complete package. The rows and prices come from the helpers in `offer`,
 * so a change of price in the catalogue reaches the headings and the cards without an edit here.
 * The complete package is optional throughout: without it, the first line of the heading and the
 * side card are left out.
 */
import { PageStyles } from '../frame/files'
import { Pizza } from '../frame/Pizza'
import { formatPackagePrice, getPricingPackage, getVisiblePackages } from './offer'
import { PackageCard } from './PackageCard'

/** The packages, and beside them the bill of the one that holds them all. */
export function PackagesPricingGrid() {
  // Already in `sortOrder`, since `getVisiblePackages` sorts. The complete package is taken out
  // here because it gets its own card below; otherwise it would show twice.
  const single = getVisiblePackages().filter(({ id }) => id !== 'complete')
  // Looked up by id, so the result may be undefined, which is why both uses below are guarded.
  const complete = getPricingPackage('complete')
  // Needs at least one single package, because `Math.min()` of nothing is Infinity. With 59, 69,
  // 39, 39, 30 and 59 the heading says "od 30 zł".
  const lowest = Math.min(...single.map(({ priceNet }) => priceNet))
  return (
    <section className="s-packs" id="cennik">
      <PageStyles file="pricing/pricing.css" />
      <div className="s-chapter">
        <header>
          <p>Cennik</p>
          <h2>
            {complete && (
              <>
                Wszystkie główne moduły za {formatPackagePrice(complete.priceNet)}.
                <br />
              </>
            )}
            Jeden pakiet od {formatPackagePrice(lowest)}.
          </h2>
          <p>Netto, za miesiąc i jeden lokal.</p>
        </header>
        <ul className="s-packs__all">
          {single.map((pkg) => (
            <PackageCard key={pkg.id} pkg={pkg} />
          ))}
        </ul>
        <p className="s-net">
          Wszystkie ceny są cenami netto — do każdej doliczamy VAT. Cena dotyczy jednego lokalu; różne lokale mogą mieć
          różne pakiety.
        </p>
      </div>
      {complete && (
        <div className="s-cloth">
          <Pizza kind="salami" />
          <PackageCard pkg={complete} featured />
        </div>
      )}
    </section>
  )
}
