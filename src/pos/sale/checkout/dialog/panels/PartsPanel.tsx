/*
 * Divides the amount due among several ways to pay and shows whether the parts add up. Amounts are
 * held in the sale as text, with an empty string for none, and read as numbers for each sum. What
 * cards have paid already is off the amount due before the parts are compared with it.
 */
import { round2, toGrosze } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatAmount, MoneyInput, readNumber, Select } from '@/core/ui'
import { type MixedPaymentRow, sale, useSale } from '../../../cart/state'
import { dueOf } from '../../due'
import { usePaymentMethods } from '../../methods'

/**
 * Parts have no id, so their place in the list identifies them. The rest of the list is passed on
 * unchanged.
 */
const changePart = (index: number, change: Partial<MixedPaymentRow>): void =>
  sale.set(({ paymentParts }) => ({
    paymentParts: paymentParts.map((part, place) => (place === index ? { ...part, ...change } : part)),
  }))

/** How much the guest pays in which way. */
export function PartsPanel() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const parts = useSale(({ paymentParts }) => paymentParts)
  const due = useSale((state) => dueOf(state).amount)
  const sum = round2(parts.reduce((reached, { amount }) => reached + (readNumber(amount) ?? 0), 0))
  // Compared in whole grosze, so that a trace of floating point cannot pass for a difference.
  // Parts of 30 and 15 against 50 give -500, shown as 5 too little.
  const difference = toGrosze(sum) - toGrosze(due)
  const fillUp = (index: number) => {
    const others = parts.reduce(
      (reached, { amount }, place) => (place === index ? reached : reached + (readNumber(amount) ?? 0)),
      0,
    )
    // With 50 due and 30 in the other part this one becomes "20.00". If the others already exceed
    // the amount due it becomes "0.00", never negative, and the sum still shows as too much.
    changePart(index, { amount: Math.max(0, due - others).toFixed(2) })
  }
  return (
    <>
      <b>{t('till.divide')}</b>
      {parts.map(({ method, amount }, index) => (
        <div key={index} className="k-part">
          <Select
            aria-label={t('till.wayToPay')}
            options={methods.map(({ code, name }) => ({ value: code, label: name }))}
            value={method}
            onValueChange={(chosen) => changePart(index, { method: chosen })}
          />
          <MoneyInput
            aria-label={t('common.amount')}
            placeholder="0,00"
            value={readNumber(amount)}
            onValueChange={(value) => changePart(index, { amount: value === null ? '' : String(value) })}
          />
          <Button onClick={() => fillUp(index)}>{t('till.rest')}</Button>
        </div>
      ))}
      <p className="k-extra" data-tone={difference === 0 ? 'good' : 'wrong'}>
        <span>{t('till.sumOfParts')}</span>
        <span>
          {formatAmount(sum)} / {formatAmount(due)}
        </span>
      </p>
      {difference !== 0 && (
        <p className="k-extra" data-tone="wrong">
          <span>{t('till.difference', { amount: formatAmount(Math.abs(difference) / 100) })}</span>
          <span>{difference < 0 ? t('till.tooLittle') : t('till.tooMuch')}</span>
        </p>
      )}
    </>
  )
}
