import type { ComponentProps } from 'react'
import { InventoryLinksEditor } from '../../products/links/InventoryLinksEditor'

/** What a sale takes off the stock; written at once, apart from the form around it. */
export const StockSection = (links: ComponentProps<typeof InventoryLinksEditor>) => (
  <section>
    <h4>Magazyn</h4>
    <p className="mb-1 text-sm text-soft">
      Pole tożsame z surowcem w magazynie. Wybierz, co i ile schodzi ze stanu, gdy ktoś to kupi.
    </p>
    <InventoryLinksEditor {...links} />
  </section>
)
