/*
 * Lists the discounts from the start data along with a choice of none, and asks for a note where
 * the chosen discount allows one. Each choice goes through chooseDiscount, which empties the note
 * and closes the panel unless the new discount takes a note. A note is thus never carried over
 * from one discount to the next.
 */
import { useLanguage } from '@/core/texts'
import { Field, formatMoney, formatNumber, Textarea } from '@/core/ui'
import { sale, useSale } from '../../../cart/state'
import type { SaleDiscount } from '../../../records/startData'
import { useTill } from '../../../screen/TillProvider'
import { chooseDiscount } from '../choices'
import { Choice } from '../Choice'

function discountLabel({ name, discount_type, value }: SaleDiscount): string {
  if (discount_type === 'percentage') return `${name} (-${formatNumber(value)}%)`
  // For a final price the value is what remains to be paid, hence "="; every other type except a
  // percentage is shown as an amount taken off.
  return discount_type === 'final_price' ? `${name} (= ${formatMoney(value)})` : `${name} (-${formatMoney(value)})`
}

/** Which discount the guest gets, and why where somebody wants to know. */
export function DiscountPanel() {
  const { t } = useLanguage()
  const { discounts } = useTill().startData
  const chosen = useSale(({ selectedDiscount }) => selectedDiscount)
  // Kept as typed. A note of spaces alone still shows the error when one is required.
  const note = useSale(({ discountNote }) => discountNote)
  return (
    <>
      <fieldset className="k-choices" aria-label={t('pos.discount')}>
        <Choice chosen={!chosen} onClick={() => chooseDiscount(null)}>
          {t('pos.noDiscount')}
        </Choice>
        {discounts.map((discount) => (
          <Choice key={discount.id} chosen={chosen?.id === discount.id} onClick={() => chooseDiscount(discount)}>
            {discountLabel(discount)}
          </Choice>
        ))}
      </fieldset>
      {chosen?.note_enabled && (
        <Field
          label={t('till.discountNote')}
          required={chosen.note_required}
          error={chosen.note_required && !note.trim() ? t('till.noteNeeded') : undefined}
        >
          <Textarea
            rows={2}
            placeholder={t('till.whyDiscount')}
            value={note}
            onValueChange={(discountNote) => sale.set({ discountNote })}
          />
        </Field>
      )}
    </>
  )
}
