/*
 * Compares the packages function by function, with a row for each module and a column for each
 * visible package. The offer supplies both the matrix and the packages, and the two meet by
 * package id in each cell. The component holds no state: the select has neither a value nor a
 * handler here, so the choice lives in the DOM alone.
 */
import { Check, Minus } from 'lucide-react'
import { Chapter } from '../frame/Chapter'
import { Cut } from '../frame/Cut'
import { PageStyles } from '../frame/files'
import { COMPLETE_PACKAGE_BADGE } from './catalogue'
import { buildComparisonMatrix, formatPackagePrice, getVisiblePackages } from './offer'

/**
 * The marks are words and not just signs, so a cell makes sense when read out. The icons that
 * explain them stand in the key below the table and are hidden from screen readers.
 */
const AvailableMark = () => <i title="dostępne">dostępne</i>
const UnavailableMark = () => <i title="niedostępne">niedostępne</i>

/** One table for all widths: on a phone it shows the chosen package beside the complete one. */
export function PackageComparisonTable() {
  // Its length also goes into the text of the button that unfolds the table, so that number
  // follows the offer. The "siedem" in the hint below is plain text and does not.
  const rows = buildComparisonMatrix()
  // Head and body both run through this one list in the same order, which keeps each cell under
  // its own package. The select leaves out 'complete', as that is what the others are compared
  // with. A package missing from a row's availability counts as not having the function, and its
  // data-has is then undefined, so that the attribute is left out altogether.
  const packages = getVisiblePackages()
  return (
    <Chapter id="porownanie" title="Co jest w którym pakiecie">
      <PageStyles file="pricing/comparison.css" />
      <Cut more={`Pokaż wszystkie ${rows.length} funkcji`}>
        <div className="s-compare">
          <div className="s-compare__choice">
            <label htmlFor="pricing-compare-select">Porównaj pakiet z Kompleksowym</label>
            <select id="pricing-compare-select">
              {packages
                .filter(({ id }) => id !== 'complete')
                .map(({ id, name, priceNet }) => (
                  <option key={id} value={id}>
                    {name} — {formatPackagePrice(priceNet)} netto
                  </option>
                ))}
            </select>
          </div>
          <table>
            <thead>
              <tr>
                <th scope="col">Moduł</th>
                {packages.map(({ id, name, priceNet }) => (
                  <th key={id} scope="col">
                    {id === 'complete' && <span>{COMPLETE_PACKAGE_BADGE}</span>}
                    <b>{name}</b>
                    <em>{formatPackagePrice(priceNet)}</em> <span>netto / mies.</span>
                    <br />+ VAT
                  </th>
                ))}
              </tr>
            </thead>
            <tbody>
              {rows.map(({ moduleId, label, availability }) => (
                <tr key={moduleId}>
                  <th scope="row">{label}</th>
                  {packages.map(({ id }) => (
                    <td key={id} data-has={availability[id] || undefined}>
                      {availability[id] ? <AvailableMark /> : <UnavailableMark />}
                    </td>
                  ))}
                </tr>
              ))}
            </tbody>
          </table>
          <p className="s-compare__hint">
            Tabelę pełną (wszystkie siedem pakietów obok siebie) zobaczysz na tablecie i komputerze.
          </p>
        </div>
      </Cut>
      <p className="s-compare__key">
        <span data-has>
          <Check aria-hidden />
          funkcja dostępna
        </span>
        <span>
          <Minus aria-hidden />
          funkcja niedostępna
        </span>
        <span>Ceny netto — do każdej doliczamy VAT</span>
      </p>
    </Chapter>
  )
}
