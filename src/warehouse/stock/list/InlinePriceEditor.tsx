import { useState } from 'react'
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

/** What a product is bought or sold for. Whoever may edit changes it here; only the columns that he changed are written. */
export function InlinePriceEditor({ row, kind, canEdit }: { row: StockRow; kind: PriceKind; canEdit: boolean }) {
  const { t } = useLanguage()
  const [typed, setTyped] = useState<Price | null>(null)
  const known = priceOf(row, kind)
  const save = usePriceChange(row.product_id, kind)
  const shown = save.isPending ? { ...known, ...save.variables } : known
  if (!canEdit)
    return (
      <span className="k-price">
        <Written price={shown} />
      </span>
    )

  const close = () => {
    const changed = typed ? changesOf(known, typed) : {}
    setTyped(null)
    if (Object.keys(changed).length) save.mutate(changed)
  }
  const name = `${t(kind === 'purchase' ? 'warehouse.purchasePrices' : 'warehouse.sellPrices')}: ${row.name}`
  const button = (
    <button
      type="button"
      className="k-price"
      aria-label={name}
      aria-busy={save.isPending}
      onClick={() => setTyped(shown)}
    >
      <Written price={shown} />
    </button>
  )
  const change = (next: Partial<Price>) => setTyped((now) => now && changePrice(now, next))
  return (
    <Popover
      open={typed !== null}
      onOpenChange={(open, byEscape) => (open ? setTyped(shown) : byEscape ? setTyped(null) : close())}
    >
      <PopoverTrigger>{button}</PopoverTrigger>
      {typed && (
        <PopoverContent align="end" aria-label={name}>
          <form
            className="flex items-end gap-2"
            onSubmit={(event) => {
              event.preventDefault()
              close()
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
