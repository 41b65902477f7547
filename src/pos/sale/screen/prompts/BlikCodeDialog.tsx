/*
 * Asks the cashier for a BLIK code while a blikRequest is open, and hands the digits, or null when
 * it is cancelled or closed, to the checkout that waits for them. The form exists only while there
 * is an amount, so each question starts with an empty field. The field itself drops everything but
 * digits and stops at nine.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  TextInput,
} from '@/core/ui'
import { answer, useQuestion } from '../questions'

/** The guest's code, for a terminal that does not ask for it itself. */
export function BlikCodeDialog() {
  const amount = useQuestion('blikRequest')
  return (
    <Dialog open={amount !== null} onOpenChange={() => answer('blikRequest', null)}>
      <DialogContent>{amount !== null && <CodeForm amount={amount} />}</DialogContent>
    </Dialog>
  )
}

function CodeForm({ amount }: { amount: number }) {
  const { t } = useLanguage()
  const [code, setCode] = useState('')
  // Both lengths can be sent: six digits, or nine for a cheque. Typing "123 456" leaves "123456",
  // which passes; seven or eight digits keep the button disabled.
  const isWhole = code.length === 6 || code.length === 9
  return (
    <form
      className="grid gap-4"
      onSubmit={(event) => {
        // Without this the browser would submit the form itself and load the page anew.
        event.preventDefault()
        if (isWhole) answer('blikRequest', code)
      }}
    >
      <DialogHeader>
        <DialogTitle>{t('till.blikCode')}</DialogTitle>
        <DialogDescription>{t('till.blikAmount', { amount: amount.toFixed(2) })}</DialogDescription>
      </DialogHeader>
      <TextInput
        // eslint-disable-next-line jsx-a11y/no-autofocus -- the cashier was asked for nothing else
        autoFocus
        inputMode="numeric"
        autoComplete="off"
        aria-label={t('till.blikCode')}
        placeholder={t('till.blikDigits')}
        className="text-center text-2xl tracking-widest placeholder:text-base placeholder:tracking-normal"
        value={code}
        onValueChange={(text) => setCode(text.replace(/\D/g, '').slice(0, 9))}
      />
      <p className="k-help">{t('till.blikCheque')}</p>
      <DialogFooter>
        <Button onClick={() => answer('blikRequest', null)}>{t('common.cancel')}</Button>
        <Button type="submit" variant="primary" disabled={!isWhole}>
          {t('pos.checkout')}
        </Button>
      </DialogFooter>
    </form>
  )
}
