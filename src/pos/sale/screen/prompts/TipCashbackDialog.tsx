/*
 * Asks what the card pays beyond the bill, a tip, cashback or both, and answers the waiting
 * checkout with the two amounts, or with null when cancelled. The fields keep raw text; each
 * render parses it anew for the total shown and for the answer, so both use the same numbers. The
 * percent buttons only write text into the tip field, where it can still be edited.
 */
import { useState } from 'react'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  notify,
  readNumber,
  TextInput,
} from '@/core/ui'
import { answer, type TipCashbackRequest, useQuestion } from '../questions'

/** As the fields take it. */
const inZloty = (amount: number) => amount.toFixed(2)

/** What was typed for a tip or a cashback; what cannot be read is nothing. */
export function parseTipAmount(text: string): number {
  // A negative number counts as 0 too, since it would otherwise lower what the card is charged.
  return Math.max(0, round2(readNumber(text) ?? 0))
}

/** What the card is charged on top of the bill. */
export function TipCashbackDialog() {
  // Null closes the dialog and drops the form, so the next request starts with empty fields.
  const request = useQuestion('tipCashbackRequest')
  return (
    <Dialog open={request !== null} onOpenChange={() => answer('tipCashbackRequest', null)}>
      <DialogContent>{request && <AmountsForm {...request} />}</DialogContent>
    </Dialog>
  )
}

function AmountsForm({ amount, askTip, askCashback, cashbackMax }: TipCashbackRequest) {
  const { t } = useLanguage()
  const [tipText, setTipText] = useState('')
  const [cashbackText, setCashbackText] = useState('')
  // With a bill of 84.50 the 10% button puts 8.45 in the tip field; a cashback of 50 then makes
  // the sum shown 84.50 + 8.45 + 50 = 142.95.
  const [tip, cashback] = [parseTipAmount(tipText), parseTipAmount(cashbackText)]
  return (
    <form
      className="grid gap-4"
      onSubmit={(event) => {
        event.preventDefault()
        // The limit itself still passes: with a cashbackMax of 300, 300 is answered and 300.01
        // brings the error. The question then stays open with what was typed, and the checkout
        // goes on waiting. Two zeros are an answer of their own, while null means cancelled.
        if (cashback <= cashbackMax) answer('tipCashbackRequest', { tip, cashback })
        else notify.error(t('till.cashbackLimit', { limit: inZloty(cashbackMax) }))
      }}
    >
      <DialogHeader>
        <DialogTitle>
          {askTip && askCashback ? t('till.tipAndCashback') : askTip ? t('till.tip') : 'Cashback'}
        </DialogTitle>
        <DialogDescription>{t('till.billOf', { amount: inZloty(amount) })}</DialogDescription>
      </DialogHeader>
      {askTip && (
        <Field label={t('till.tipAmount')}>
          <div className="mb-1 grid grid-cols-4 gap-2">
            {[5, 10, 15].map((percent) => (
              <Button key={percent} onClick={() => setTipText(inZloty(round2((amount * percent) / 100)))}>
                {percent}%
              </Button>
            ))}
            <Button onClick={() => setTipText('')}>{t('till.noTip')}</Button>
          </div>
          <TextInput inputMode="decimal" placeholder="0,00" value={tipText} onValueChange={setTipText} />
        </Field>
      )}
      {askCashback && (
        <Field label={t('till.cashbackAmount')} help={t('till.cashbackHelp', { limit: inZloty(cashbackMax) })}>
          <TextInput inputMode="decimal" placeholder="0,00" value={cashbackText} onValueChange={setCashbackText} />
        </Field>
      )}
      <p className="k-sum">
        <span>{t('till.toCharge')}</span>
        <span>
          {inZloty(amount + tip + cashback)}
          <small> zł</small>
        </span>
      </p>
      <DialogFooter>
        <Button onClick={() => answer('tipCashbackRequest', null)}>{t('common.cancel')}</Button>
        <Button type="submit" variant="primary">
          {t('common.next')}
        </Button>
      </DialogFooter>
    </form>
  )
}
