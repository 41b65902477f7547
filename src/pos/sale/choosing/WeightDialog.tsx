/*
 * Asks for a weight and puts the product on the bill at the price that follows from it. WeightStep
 * edits the state held here; submitting checks it, builds the line and closes the dialog.
 */
import { type FormEvent, useRef, useState } from 'react'
import { round2 } from '@/core/money'
import { Button, DialogFooter, formatMoney, notify } from '@/core/ui'
import { addCartLine } from '../cart/lines'
import type { SaleProduct } from '../records/startData'
import { closeChoice, productLine } from './choice'
import { ChoiceDialog } from './ChoiceDialog'
import { WeightStep } from './WeightStep'

/**
 * In kilograms, and itself still accepted.
 */
const HEAVIEST = 999

/** Sells a product by its weight. */
export function WeightDialog({ product }: { product: SaleProduct }) {
  const field = useRef<HTMLInputElement>(null)
  const [weight, setWeight] = useState<number | null>(null)
  const pricePerKg = product.price_per_kg ?? 0
  const add = (event: FormEvent) => {
    event.preventDefault()
    // Null and 0 are both refused. A refused weight leaves the dialog open with what was typed.
    if (!weight) notify.error('Podaj poprawną wagę')
    else if (weight > HEAVIEST) notify.error(`Maksymalna waga to ${HEAVIEST} kg`)
    else {
      // At 40 per kilo, 0.355 kg gives the name "0.355 kg" and the price 14.20. The same weight
      // goes along as the quantity to take from stock, where a piece count would be wrong.
      addCartLine(
        productLine(product, {
          variant_name: `${weight.toFixed(3)} kg`,
          variant_price: round2(pricePerKg * weight),
          weight,
          inventory_deduction_qty: weight,
        }),
      )
      closeChoice()
    }
  }
  return (
    <ChoiceDialog title="Podaj wagę" about={`${product.name}, ${formatMoney(pricePerKg)} / kg`} initialFocus={field}>
      <form onSubmit={add}>
        <WeightStep field={field} pricePerKg={pricePerKg} weight={weight} onChange={setWeight} />
        <DialogFooter>
          <Button onClick={closeChoice}>Anuluj</Button>
          <Button type="submit" variant="primary" disabled={!weight}>
            Dodaj do koszyka
          </Button>
        </DialogFooter>
      </form>
    </ChoiceDialog>
  )
}
