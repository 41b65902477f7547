/*
 * Shows the product's screen on a tablecloth, with decorations around it and the starting prices
 * below. The prices are read from the offer at each render, so they follow the price list, while
 * the figures on the coasters are fixed text. Coasters are hidden from assistive technology, as
 * they only decorate. This section also brings in home/home.css.
 */
import { Bell, type LucideIcon, Thermometer } from 'lucide-react'
import type { ReactNode } from 'react'
import { PageStyles, Picture } from '../frame/files'
import { Pizza } from '../frame/Pizza'
import { formatPackagePrice, getPricingPackage, getVisiblePackages } from '../pricing/offer'

/** A figure that lies beside the screen, where there is room for it. */
const Coaster = ({ icon: Icon, value, children }: { icon: LucideIcon; value: string; children: ReactNode }) => (
  <p className="s-coaster" aria-hidden>
    <Icon />
    <b>{value}</b>
    {children}
  </p>
)

/** A real screen of the product on the cloth, and what it costs to begin. */
export function TableTop() {
  // The lowest net price among the visible packages: prices of 79, 49 and 99 would give 49. At
  // least one package must be visible, because Math.min without arguments returns Infinity.
  const lowest = Math.min(...getVisiblePackages().map(({ priceNet }) => priceNet))
  // Looked up by id and possibly absent, in which case its paragraph is left out and the other two
  // stay.
  const complete = getPricingPackage('complete')
  return (
    <section className="s-cloth s-table-top">
      <PageStyles file="home/home.css" />
      <Pizza kind="margherita" style={{ left: 'calc(50% - 53rem)', top: '5rem', width: '24rem' }} />
      <Pizza kind="ham" style={{ left: 'calc(50% + 30rem)', top: '27rem', width: '23rem' }} />
      <Picture
        className="s-screen"
        name="dashboard.webp"
        alt="Panel główny Kelmory: gotówka w kasach, kto dziś pracuje i co czeka na właścicielkę"
        isFirst
      />
      <Coaster icon={Thermometer} value="4,1 °C">
        Chłodnia,
        <br />
        3:00 w nocy
      </Coaster>
      <Coaster icon={Bell} value="48">
        Numerek
        <br />
        do odbioru
      </Coaster>
      <div className="s-start">
        <p>
          <b>od {formatPackagePrice(lowest)}</b>Jeden pakiet, netto / miesiąc + VAT
        </p>
        {complete && (
          <p>
            <b>{formatPackagePrice(complete.priceNet)}</b>Wszystkie główne moduły, netto / miesiąc + VAT
          </p>
        )}
        <p>
          <b>0 zł</b>Tyle płacisz na początek
        </p>
      </div>
    </section>
  )
}
