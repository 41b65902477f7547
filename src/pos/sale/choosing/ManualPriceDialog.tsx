/*
 * Asks for a gross price and puts the product on the bill at that price. The typed amount and the
 * quick buttons write to the same state, and submitting the form turns it into a cart line and
 * closes the dialog.
 */
import { type FormEvent, useRef, useState } from 'react'
import { Button, DialogFooter, Field, formatNumber, MoneyInput, notify } from '@/core/ui'
import { addCartLine } from '../cart/lines'
import type { SaleProduct } from '../records/startData'
import { closeChoice, productLine } from './choice'
import { ChoiceDialog } from './ChoiceDialog'

/**
 * Each button replaces the typed price; it does not add to it.
 */
const usual = [5, 10, 20, 50]

/** Sells something whose price the cashier types. */
export function ManualPriceDialog({ product }: { product: SaleProduct }) {
  const field = useRef<HTMLInputElement>(null)
  const [price, setPrice] = useState<number | null>(null)
  const add = (event: FormEvent) => {
    // Otherwise the browser would submit the form itself and reload the page.
    event.preventDefault()
    // Null, 0 and negative amounts end here with a message, and the dialog stays open. The button
    // is disabled by the same test.
    if (!price || price <= 0) {
      notify.error('Podaj poprawną cenę')
      return
    }
    // The price doubles as the name of the variant, with a decimal comma: 12.5 becomes "12,50
    // PLN".
    const variant_name = `${price.toFixed(2).replace('.', ',')} PLN`
    addCartLine(productLine(product, { variant_name, variant_price: price }))
    closeChoice()
  }
  return (
    <ChoiceDialog title="Kwota ręczna" about={product.name} initialFocus={field}>
      <form onSubmit={add}>
        <Field label="Podaj cenę brutto" help={`Stawka VAT: ${product.vat_rate ?? 23}%`}>
          <MoneyInput ref={field} placeholder="0,00" unit="PLN" value={price} onValueChange={setPrice} />
        </Field>
        <div className="k-strip mt-3">
          {usual.map((amount) => (
            <Button key={amount} onClick={() => setPrice(amount)}>
              {formatNumber(amount)}
            </Button>
          ))}
        </div>
        <DialogFooter>
          <Button onClick={closeChoice}>Anuluj</Button>
          <Button type="submit" variant="primary" disabled={!price || price <= 0}>
            Dodaj do koszyka
          </Button>
        </DialogFooter>
      </form>
    </ChoiceDialog>
  )
}
