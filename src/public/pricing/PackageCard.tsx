/*
 * Draws a package of the price list in one of two forms: a bill that sets the complete package
 * against the six bought apart, or a plain list item. Both share the note on what the price
 * covers, the unfolding list of functions and the sign-up link that carries the package's id.
 * Nothing here holds state; the unfolding is left to the browser's details element.
 */
import { Building2, Check, ChevronDown, ClipboardList, UsersRound } from 'lucide-react'
import { Ticks } from '../frame/Ticks'
import { COMPLETE_PACKAGE_BADGE, PACKAGE_LIMITS, PRICING_MODULES, type PricingPackage } from './catalogue'
import { PACKAGE_ICONS } from './icons'
import { completePackageSavings, formatPackagePrice, getPackageModules, getSinglePackagesTotal } from './offer'

/**
 * A module missing from the catalogue shows its id, so the list keeps its length.
 */
const labelOf = (id: string) => PRICING_MODULES.find((module) => module.id === id)?.label ?? id

/**
 * The id goes into the address as it is, without encoding, so it has to consist of characters that
 * a query allows.
 */
const signUpWith = (id: string) => `/auth?tab=signup&plan=${id}`

const AllModules = ({ id }: { id: string }) => (
  <details>
    <summary className="k-btn k-btn--plain">
      Pełna lista funkcji <ChevronDown aria-hidden />
    </summary>
    <Ticks>{getPackageModules(id).map(labelOf)}</Ticks>
  </details>
)

const Covers = () => (
  <p className="s-pack__for">
    <span>
      <Building2 aria-hidden />
      Cena za {PACKAGE_LIMITS.branches} lokal
    </span>
    <span>
      <UsersRound aria-hidden />
      Do {PACKAGE_LIMITS.activeEmployees} aktywnych pracowników
    </span>
  </p>
)

/** What six packages cost apart, and under the line what all of them cost together. */
function Bill({ pkg }: { pkg: PricingPackage }) {
  // The fixed id 'komplet' names the section for screen readers, so a page may hold one bill at
  // most. Both the sum apart and the saving are computed, but "Sześć pakietów" and the names in
  // the closing note are plain text and must be kept in step with the offer.
  return (
    <section className="s-deal" aria-labelledby="komplet">
      <p>{COMPLETE_PACKAGE_BADGE}</p>
      <h3 id="komplet">{pkg.name}</h3>
      <p>{pkg.description}</p>
      <ul className="s-deal__lines">
        {pkg.highlights.map((highlight) => (
          <li key={highlight}>
            <Check aria-hidden />
            {highlight}
          </li>
        ))}
      </ul>
      <dl>
        <div>
          <dt>Sześć pakietów osobno</dt>
          <dd>
            <s>{formatPackagePrice(getSinglePackagesTotal())}</s>
          </dd>
        </div>
        <div>
          <dt>Oszczędzasz</dt>
          <dd>
            <strong>{formatPackagePrice(completePackageSavings())}</strong>
          </dd>
        </div>
        <div className="s-deal__sum">
          <dt>
            Pakiet Kompleksowy <small>netto / miesiąc + VAT</small>
          </dt>
          <dd>
            {pkg.priceNet}
            <small> zł</small>
          </dd>
        </div>
      </dl>
      <a className="k-btn k-btn--primary" href={signUpWith(pkg.id)}>
        Wybieram pakiet
      </a>
      <Covers />
      <AllModules id={pkg.id} />
      <p className="s-deal__note">
        Pakiet Kompleksowy zawiera funkcje sześciu pakietów: Pracownicy, Koszty i przychody, HACCP, Opinie Google,
        Sprzęt i umowy oraz POS. Dodatki płatne osobno nie wchodzą w skład pakietu.
      </p>
    </section>
  )
}

function Line({ pkg }: { pkg: PricingPackage }) {
  // A package without an icon of its own gets the clipboard. Further down, the link's aria-label
  // adds the package's name, because the visible words are the same on every card and would not
  // tell the links apart when read out alone.
  const Icon = PACKAGE_ICONS[pkg.id] ?? ClipboardList
  return (
    <li className="s-pack">
      <header>
        <h3>
          <Icon aria-hidden />
          {pkg.name}
        </h3>
        <b>{formatPackagePrice(pkg.priceNet)}</b>
        <span>netto / miesiąc + VAT</span>
      </header>
      <p>{pkg.description}</p>
      <Ticks>{pkg.highlights}</Ticks>
      <Covers />
      <div className="s-pack__go">
        <a className="k-btn" href={signUpWith(pkg.id)} aria-label={`Wybieram pakiet ${pkg.name}`}>
          Wybieram pakiet
        </a>
        <AllModules id={pkg.id} />
      </div>
    </li>
  )
}

/**
 * The plain form is an li and has to stand inside a list, while the featured one is a section and
 * must not be a direct child of one. PackagePage leaves featured out, so there even the complete
 * package is a plain line.
 */
export const PackageCard = ({ pkg, featured = false }: { pkg: PricingPackage; featured?: boolean }) =>
  featured ? <Bill pkg={pkg} /> : <Line pkg={pkg} />
