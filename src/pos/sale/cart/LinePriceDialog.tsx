/*
 * Asks for another price for the line that the pricing store points at. The field writes what is
 * typed to priceEditText in that store, and the handlers for saving and closing come from the same
 * module, so no copy of the text is held here.
 */
import { useRef } from 'react'
import { useStore } from '@/core/store'
import { useLanguage } from '@/core/texts'
import { Field, formatMoney } from '@/core/ui'
import { DecimalInput } from '../controls/DecimalInput'
import { EntryDialog } from '../controls/EntryDialog'
import { endPriceEdit, pricing, savePrice } from './pricing'
import { useSale } from './state'

/** Another price for one line of the bill. */
export function LinePriceDialog() {
  const { t } = useLanguage()
  const field = useRef<HTMLInputElement>(null)
  const { priceEditIndex, priceEditText } = useStore(pricing, (state) => state)
  // The first line has index 0, hence ?? and not ||. With no edit going on, -1 finds nothing, and
  // neither does an index past the end of a cart that has become shorter; in both cases the dialog
  // is not drawn.
  const line = useSale((sale) => sale.cart[priceEditIndex ?? -1])
  if (!line) return null
  const { product_name, variant_path_names, variant_price, custom_price } = line
  return (
    <EntryDialog
      title={t('till.editPrice')}
      about={variant_path_names ? `${product_name} (${variant_path_names})` : product_name}
      confirm={t('common.save')}
      initialFocus={field}
      onConfirm={savePrice}
      onClose={endPriceEdit}
    >
      {custom_price !== undefined && (
        <p className="k-soft mb-2">{t('till.firstPrice', { price: formatMoney(variant_price) })}</p>
      )}
      <Field label={t('till.priceEach')}>
        <DecimalInput
          ref={field}
          value={priceEditText}
          onValueChange={(typed) => pricing.set({ priceEditText: typed })}
        />
      </Field>
    </EntryDialog>
  )
}
