/*
 * Lets the cashier type a gross price for a product or tap a usual amount. Product and text live
 * in the choosing store, so the field, the buttons and confirmManualPrice work on the same text.
 * The dialog is there while a product is set, and closing it goes through closeChoice.
 */
import { useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Field } from '@/core/ui'
import { POS_VAT_RATE_OPTIONS } from '@/pos/catalog'
import { DecimalInput } from '../../controls/DecimalInput'
import { moneyIn } from '../../controls/decimals'
import { EntryDialog } from '../../controls/EntryDialog'
import { choosing, closeChoice, useChoosing } from '../choice'
import { confirmManualPrice } from './confirm'

const enter = (manualPriceText: string) => choosing.set({ manualPriceText })

/** Sells something whose price the cashier types. */
export function ManualPriceDialog() {
  const { t } = useLanguage()
  const field = useRef<HTMLInputElement>(null)
  const product = useChoosing((state) => state.manualPriceProduct)
  const text = useChoosing((state) => state.manualPriceText)
  // Has to stay below the hooks, which React needs in the same order on each render.
  if (!product) return null
  // The entry is ready once the text reads as more than 0, a test that confirmManualPrice makes
  // again.
  return (
    <EntryDialog
      title={t('till.freeAmount')}
      about={product.name}
      confirm={t('till.toBill')}
      isReady={moneyIn(text) > 0}
      initialFocus={field}
      onConfirm={confirmManualPrice}
      onClose={closeChoice}
    >
      <Field
        label={t('till.grossPrice')}
        help={t('till.vatRate', {
          rate: POS_VAT_RATE_OPTIONS.find(({ value }) => value === (product.vat_rate ?? 23))?.label,
        })}
      >
        <DecimalInput ref={field} placeholder="0.00" unit="PLN" value={text} onValueChange={enter} />
      </Field>
      <div className="k-strip mt-3">
        {[5, 10, 20, 50].map((usual) => (
          <Button key={usual} onClick={() => enter(String(usual))}>
            {usual}
          </Button>
        ))}
      </div>
    </EntryDialog>
  )
}
