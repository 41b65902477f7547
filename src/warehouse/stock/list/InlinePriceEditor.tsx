/*
 * Shows the net price, VAT rate and gross price of a stock row in one cell and lets whoever may
 * edit change them in a popover. Without that right the cell is plain text; with it a bare button
 * stands there until the first press mounts the editor, whose popover is then already open. The
 * editor keeps a typed draft beside the known price, and leaving it hands the difference between
 * the two to the mutation from usePriceChange. While that is pending, the cell shows the sent
 * values laid over the known ones.
 */
import { type ComponentProps, useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  changesOf,
  Field,
  formatAmount,
  formatNumber,
  MoneyInput,
  NumberInput,
  Popover,
  PopoverContent,
  PopoverTrigger,
} from '@/core/ui'
import { changePrice, type Price } from '../../shared/prices'
import { priceOf, type PriceKind, usePriceChange } from './usePriceChange'
import type { StockRow } from './useStockList'

/**
 * A missing amount is a dash, while 0 is formatted as an amount. A rate alone does not bring up
 * the small line: with net and gross both null only the dash stands there.
 */
const Written = ({ price: { net, vat, gross } }: { price: Price }) => (
  <>
    <b>{net === null ? '—' : formatAmount(net)}</b>
    {(net !== null || gross !== null) && (
      <small>
        {vat === null ? '—' : `${formatNumber(Number(vat))}%`} · {gross === null ? '—' : formatAmount(gross)}
      </small>
    )}
  </>
)

/**
 * The type and class stand after the spread, so a caller cannot replace them by its own props.
 */
const PriceButton = ({ price, ...rest }: ComponentProps<'button'> & { price: Price }) => (
  <button {...rest} type="button" className="k-price">
    <Written price={price} />
  </button>
)

interface Props {
  row: StockRow
  kind: PriceKind
  /** "Cena zakupu: Mąka" */
  label: string
}

/**
 * What a product is bought or sold for. Whoever may edit changes it here. Until it is first pressed it is a button and nothing
 * else, so that a long list stays quick.
 */
export function InlinePriceEditor({ canEdit, ...props }: Props & { canEdit: boolean }) {
  // Nothing sets this back to false, so the editor stays mounted after its popover closes and can
  // still show a save that is under way.
  const [isUsed, setUsed] = useState(false)
  const price = priceOf(props.row, props.kind)
  if (!canEdit)
    return (
      <span className="k-price">
        <Written price={price} />
      </span>
    )
  if (!isUsed) return <PriceButton price={price} aria-label={props.label} onClick={() => setUsed(true)} />
  return <Editor {...props} />
}

/** Opens at once. Leaving it saves the columns that were changed, Escape changes nothing. */
function Editor({ row, kind, label }: Props) {
  const { t } = useLanguage()
  const save = usePriceChange(row.product_id, kind)
  const known = priceOf(row, kind)
  // Only the changed columns are in the variables, so the others keep their known values: a known
  // net of 4 with a sent { net: 5 } shows 5 beside the old rate.
  const shown = save.isPending ? { ...known, ...save.variables } : known
  // The draft also says whether the popover is open: null is closed. It begins as the known price,
  // which is why mounting opens it.
  const [typed, setTyped] = useState<Price | null>(known)

  // Works on the latest draft and leaves a closed one null, so a late change cannot open the
  // popover again.
  const change = (next: Partial<Price>) => setTyped((now) => now && changePrice(now, next))
  // The draft is cleared before the save starts, so the popover closes without waiting for the
  // answer. With no draft the difference is empty, and leaving once more after that sends nothing.
  const leave = () => {
    const changed = typed ? changesOf(known, typed) : {}
    setTyped(null)
    if (Object.keys(changed).length) save.mutate(changed)
  }
  // Opening again begins with the shown price, so a draft started during a save holds the values
  // just sent.
  return (
    <Popover
      open={typed !== null}
      onOpenChange={(open, byEscape) => (open ? setTyped(shown) : byEscape ? setTyped(null) : leave())}
    >
      <PopoverTrigger>
        <PriceButton price={shown} aria-label={label} aria-busy={save.isPending} />
      </PopoverTrigger>
      {typed && (
        <PopoverContent align="end" aria-label={label}>
          <form
            className="flex items-end gap-2"
            onSubmit={(event) => {
              // Keeps the browser from submitting the form itself and loading the page anew.
              event.preventDefault()
              leave()
            }}
          >
            <Field label={t('warehouse.priceNet')} className="w-24">
              <MoneyInput unit="" value={typed.net} onValueChange={(net) => change({ net })} />
            </Field>
            <Field label={t('warehouse.vatPercent')} className="w-18">
              <NumberInput
                decimals={2}
                value={typed.vat === null ? null : Number(typed.vat)}
                onValueChange={(vat) => change({ vat })}
              />
            </Field>
            <Field label={t('warehouse.priceGross')} className="w-24">
              <MoneyInput unit="" value={typed.gross} onValueChange={(gross) => change({ gross })} />
            </Field>
            <Button type="submit">{t('common.save')}</Button>
          </form>
        </PopoverContent>
      )}
    </Popover>
  )
}
