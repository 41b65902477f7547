/*
 * Puts the editing tools under a cart line. Changes go by lineId to the functions of lines and
 * sections, which write them to the sale, and the line comes back through props with its new
 * values; the one state held here is whether a price is being set. What is offered depends on the
 * line and the branch: a weighed line has no stepper, the price button needs allowPriceEditing,
 * and the choice of a round needs table service with more than one round.
 */
import { GripVertical, Pencil, Trash2 } from 'lucide-react'
import { type KeyboardEvent, useState } from 'react'
import { Button, formatMoney, IconButton, Select, TextInput } from '@/core/ui'
import { useTill } from '../screen/TillProvider'
import { LineCharges } from './LineCharges'
import { LinePriceDialog } from './LinePriceDialog'
import { removeCartLine, setLineNotes, setLineQuantity } from './lines'
import { QuantityStepper } from './QuantityStepper'
import { sectionOf, setLineRound, ungroupPlate } from './sections'
import { type SaleLine, useSale } from './state'

const leaveOnEnter = ({ key, currentTarget }: KeyboardEvent<HTMLInputElement>) => {
  // Enter only takes the focus away; the blur then saves, so a note is stored in one place
  // whichever way the field is left.
  if (key === 'Enter') currentTarget.blur()
}

/** All that can be changed of a line that the kitchen does not know yet. */
export function LineControls({ line }: { line: SaleLine }) {
  const { allowPriceEditing, tableService } = useTill()
  const sections = useSale((sale) => sale.sections)
  const [isPricing, setIsPricing] = useState(false)
  // A line without a note counts as one with empty text, so that leaving an untouched field
  // compares equal and saves nothing.
  const { lineId, notes = '' } = line
  return (
    <div className="k-line__more">
      <div className="k-round__tools">
        {!line.weight && (
          <QuantityStepper quantity={line.quantity} onChange={(quantity) => setLineQuantity(lineId, quantity)} />
        )}
        <IconButton icon={GripVertical} label="Przesuń" variant="quiet" data-grip={lineId} className="touch-none" />
        <IconButton icon={Trash2} label="Usuń" variant="quiet" onClick={() => removeCartLine(lineId)} />
      </div>
      <TextInput
        // a note that changes elsewhere takes the place of what is typed
        key={notes}
        defaultValue={notes}
        placeholder="Notatka dla kuchni"
        aria-label="Notatka dla kuchni"
        onKeyDown={leaveOnEnter}
        onBlur={({ target }) => {
          // The input is uncontrolled and holds the typed text until it loses focus. A note that
          // comes out different in the sale also changes the key, which mounts the input anew with
          // the stored, trimmed text.
          if (target.value !== notes) setLineNotes(lineId, target.value)
        }}
      />
      {allowPriceEditing && (
        <div className="k-round__tools">
          <Button
            icon={Pencil}
            className="flex-1"
            title="Kliknij aby edytować cenę za sztukę"
            onClick={() => setIsPricing(true)}
          >
            {formatMoney(line.total_price)}
          </Button>
          {line.custom_price !== undefined && (
            <span className="k-line__unit">Oryginalna cena/szt: {formatMoney(line.variant_price)}</span>
          )}
        </div>
      )}
      {tableService && sections.length > 1 && (
        <Select
          aria-label="Runda"
          value={sectionOf(line)}
          options={sections.map(({ number, name }) => ({ value: number, label: name }))}
          onValueChange={(number) => setLineRound(lineId, number)}
        />
      )}
      {line.plate_group && (
        <Button onClick={() => ungroupPlate(line.plate_group!)}>Zdejmij z talerza {line.plate_group}</Button>
      )}
      <LineCharges line={line} />
      {isPricing && <LinePriceDialog line={line} onClose={() => setIsPricing(false)} />}
    </div>
  )
}
