import { Check, CloudOff } from 'lucide-react'
import { memo, useEffect, useRef } from 'react'
import { flushSync } from 'react-dom'
import { useLanguage } from '@/core/texts'
import { Button, formatNumber, TextInput } from '@/core/ui'
import { formatStock } from '../../shared/units'
import { type CountItem, hasDifference } from '../countItem'
import { useEntry } from './useEntry'

export const Difference = ({ item }: { item: CountItem }) =>
  hasDifference(item) && (
    <em data-diff={item.difference! > 0 ? 'more' : 'less'}>
      {item.difference! > 0 && '+'}
      {formatNumber(item.difference!)}
    </em>
  )

export function Mark({ item }: { item: CountItem }) {
  const { t } = useLanguage()
  if (item.isUnsent) return <CloudOff className="k-counting__late" aria-label={t('stocktaking.notSent')} />
  return item.counted_quantity === null ? <i /> : <Check aria-label={t('stocktaking.isCounted')} />
}

function fieldAfter(field: HTMLInputElement): HTMLInputElement | undefined {
  const fields = [...field.closest('.k-counting')!.querySelectorAll<HTMLInputElement>('.k-counting__value input')]
  return fields[fields.indexOf(field) + 1]
}

/** A product with its quantity field; it is drawn anew only when it has changed itself. */
export const ItemRow = memo(function ItemRow({
  item,
  found,
  onScan,
}: {
  item: CountItem
  /** When it was last looked for by its barcode, or 0. */
  found: number
  /** Goes where a scanned code leads; gives what was typed before it, or null for an entry without a code. */
  onScan: (text: string) => string | null
}) {
  const { t } = useLanguage()
  const field = useRef<HTMLInputElement>(null)
  const { text, isTyped, type, save, forget, step } = useEntry(item)
  const { name, unit } = item.inventory_products
  useEffect(() => {
    if (!found) return
    field.current?.scrollIntoView({ block: 'center' })
    field.current?.focus()
    field.current?.select()
  }, [found])
  /** False when the text ended with a code, which has led elsewhere. */
  const leave = () => {
    const own = isTyped ? onScan(text) : null
    if (own === '') forget()
    else save(own ?? undefined)
    return own === null
  }
  const goOn = () => {
    const next = fieldAfter(field.current!) ?? field.current!
    let isHere = false
    // saved before the field is left, which would save it once more
    flushSync(() => (isHere = leave()))
    if (!isHere) return
    next.focus()
    next.select()
  }
  return (
    <li className="k-counting__item" data-done={item.counted_quantity !== null ? '' : undefined}>
      <Mark item={item} />
      <p>
        <b>{name}</b>
        <small>
          {t('warehouse.systemQuantity')}: {formatStock(item.system_quantity, unit)}
        </small>
      </p>
      <Difference item={item} />
      <span className="k-counting__value">
        <Button aria-label={`${t('stocktaking.less')}: ${name}`} onClick={() => step(-1)}>
          −
        </Button>
        <TextInput
          ref={field}
          inputMode="decimal"
          autoComplete="off"
          aria-label={`${t('stocktaking.howMuch')}: ${name}`}
          placeholder="—"
          value={text}
          onValueChange={type}
          onFocus={(event) => event.target.select()}
          onBlur={leave}
          onKeyDown={({ key }) => key === 'Enter' && goOn()}
        />
        <span>{unit}</span>
        <Button aria-label={`${t('stocktaking.more')}: ${name}`} onClick={() => step(1)}>
          +
        </Button>
      </span>
    </li>
  )
})
