/*
 * Asks for the weight of a product and shows what it comes to. The field and the buttons of usual
 * weights both write text to the choosing store, and confirmWeight reads it from there. The number
 * is worked out from that text on each render and decides the sum, the pressed button and whether
 * the entry is ready.
 */
import { useRef } from 'react'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney } from '@/core/ui'
import { DecimalInput } from '../../controls/DecimalInput'
import { weightIn } from '../../controls/decimals'
import { EntryDialog } from '../../controls/EntryDialog'
import { choosing, closeChoice, useChoosing } from '../choice'
import { confirmWeight } from './confirm'
import { EntrySum } from './EntrySum'

const enter = (weightText: string) => choosing.set({ weightText })

/** Sells a product by its weight. */
export function WeightDialog() {
  const { t } = useLanguage()
  const field = useRef<HTMLInputElement>(null)
  const product = useChoosing((state) => state.weightProduct)
  const text = useChoosing((state) => state.weightText)
  // The hooks stand above this return, so they run with and without a product.
  if (!product) return null
  const pricePerKg = product.price_per_kg ?? 0
  // The fallback keeps NaN out of the sum, and 0 leaves the entry unready.
  const weight = weightIn(text) || 0
  return (
    <EntryDialog
      title={t('till.enterWeight')}
      about={product.name}
      confirm={t('till.toBill')}
      isReady={weight > 0}
      initialFocus={field}
      onConfirm={confirmWeight}
      onClose={closeChoice}
    >
      <p className="k-soft mb-2">{formatMoney(pricePerKg)} / kg</p>
      <DecimalInput
        ref={field}
        aria-label={t('till.weight')}
        placeholder="0.000"
        unit="kg"
        value={text}
        onValueChange={enter}
      />
      <div className="k-strip mt-3 flex-wrap">
        {[0.1, 0.25, 0.5, 1, 1.5, 2].map((usual) => (
          <Button key={usual} data-pressed={weight === usual ? '' : undefined} onClick={() => enter(String(usual))}>
            {usual} kg
          </Button>
        ))}
      </div>
      <EntrySum amount={round2(pricePerKg * weight)} />
    </EntryDialog>
  )
}
