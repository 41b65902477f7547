/*
 * Shows the add-ons that can be bought beside a package, and below them what more employees cost.
 * Names, prices, limits and tiers come from the catalogue and the offer, so a change there reaches
 * this section without an edit.
 */
import { Gift } from 'lucide-react'
import { Chapter } from '../frame/Chapter'
import { PageStyles } from '../frame/files'
import { EMPLOYEE_PACK, PACKAGE_LIMITS, type PricingAddon } from './catalogue'
import { ADDON_ICONS } from './icons'
import { EMPLOYEE_TIERS, formatPackagePrice, getPricingPackage, getVisibleAddons } from './offer'

function Addon({ id, name, description, priceNet, unitLabel, requiresAnyPackage }: PricingAddon) {
  // An add-on without an icon of its own gets the gift.
  const Icon = ADDON_ICONS[id] ?? Gift
  // Turns package ids into names. An id that isn't found yields an empty list, which flatMap
  // drops, so no gap or "undefined" is shown; if no name is left, the whole line about the
  // required package goes. Several names are joined by "albo", since one of them is enough.
  const needed = requiresAnyPackage.flatMap((each) => getPricingPackage(each)?.name ?? [])
  return (
    <li>
      <Icon aria-hidden />
      <h3>{name}</h3>
      <b>{formatPackagePrice(priceNet)}</b>
      <span>
        netto / miesiąc <i>{unitLabel} + VAT</i>
      </span>
      <p>{description}</p>
      {needed.length > 0 && <p>Wymaga pakietu: {needed.join(' albo ')}</p>}
    </li>
  )
}

/**
 * The limit of employees is filled in, but "jedną organizację, jeden lokal" is plain text and has
 * to be changed by hand along with the limits.
 */
export const AddonsPricingGrid = () => (
  <Chapter id="dodatki" title="Dodatki, jak do pizzy" text="Bierzesz tylko to, czego lokal potrzebuje.">
    <PageStyles file="pricing/addons.css" />
    <ul className="s-addons">
      {getVisibleAddons().map((addon) => (
        <Addon key={addon.id} {...addon} />
      ))}
    </ul>
    <div className="s-steps">
      <div>
        <h3>Limit pracowników i dopłaty</h3>
        <p>
          Każdy pakiet — także Kompleksowy — zawiera jedną organizację, jeden lokal i do{' '}
          {PACKAGE_LIMITS.activeEmployees} aktywnych pracowników. Pracownicy archiwalni nie zajmują limitu.
        </p>
        <p>
          Każde kolejne rozpoczęte {EMPLOYEE_PACK.size} osób to dodatkowe {formatPackagePrice(EMPLOYEE_PACK.priceNet)}{' '}
          netto miesięcznie.
        </p>
      </div>
      <ol>
        {EMPLOYEE_TIERS.map(({ range, price }) => (
          <li key={range}>
            <b>{price}</b>
            <span>{range}</span>
          </li>
        ))}
      </ol>
    </div>
  </Chapter>
)
