import { Button, formatMoney } from '@/core/ui'
import { unitPriceOf } from '../records/cartLine'
import { removeCartLine, setLineQuantity } from './lines'
import { QuantityStepper } from './QuantityStepper'
import { sale, type SaleLine } from './state'

const usual = [1, 2, 3, 4, 5]

/** How many of what was just tapped. Whoever taps the next product has answered. */
export function QuantityChoice({ line }: { line: SaleLine }) {
  return (
    <fieldset aria-label="Wybierz ilość" className="k-line__more">
      <div className="k-round__tools">
        <QuantityStepper line={line} />
        <span className="k-line__unit">{formatMoney(unitPriceOf(line))} / szt.</span>
      </div>
      <div className="k-round__tools">
        {usual.map((quantity) => (
          <Button
            key={quantity}
            aria-pressed={quantity === line.quantity}
            data-pressed={quantity === line.quantity ? '' : undefined}
            onClick={() => setLineQuantity(line.lineId, quantity)}
          >
            {quantity}
          </Button>
        ))}
      </div>
      <div className="k-round__tools">
        <Button onClick={() => removeCartLine(line.lineId)}>Anuluj</Button>
        <Button className="flex-1" onClick={() => sale.set({ openLine: null })}>
          Dodaj do koszyka
        </Button>
      </div>
    </fieldset>
  )
}
