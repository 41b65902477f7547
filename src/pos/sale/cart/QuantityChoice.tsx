/*
 * Asks how many of a product are wanted while its line is already in the cart. Both the stepper
 * and the usual numbers change that line at once, so nothing is left to confirm: one of the last
 * buttons removes the line again, the other only sets openLine to null and leaves the line as it
 * stands.
 */
import { Button, formatMoney } from '@/core/ui'
import { unitPriceOf } from '../records/cartLine'
import { removeCartLine, setLineQuantity } from './lines'
import { QuantityStepper, UsualQuantities } from './QuantityStepper'
import { sale, type SaleLine } from './state'

/** How many of what was just tapped. Whoever taps the next product has answered. */
export function QuantityChoice({ line }: { line: SaleLine }) {
  const set = (quantity: number) => setLineQuantity(line.lineId, quantity)
  return (
    <fieldset aria-label="Wybierz ilość" className="k-line__more">
      <div className="k-round__tools">
        <QuantityStepper quantity={line.quantity} onChange={set} />
        <span className="k-line__unit">{formatMoney(unitPriceOf(line))} / szt.</span>
      </div>
      <div className="k-round__tools">
        <UsualQuantities quantity={line.quantity} onChange={set} />
      </div>
      <div className="k-round__tools">
        <Button onClick={() => removeCartLine(line.lineId)}>Anuluj</Button>
        <Button onClick={() => sale.set({ openLine: null })}>Dodaj do koszyka</Button>
      </div>
    </fieldset>
  )
}
