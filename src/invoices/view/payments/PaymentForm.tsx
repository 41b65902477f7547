/*
 * Takes a payment for an invoice, or changes just its payment method. Before the first payment the
 * user picks a status: unpaid allows saving the method, paid records all that is left, partial
 * opens the field for an amount. Once there are payments, only the form for a further one is
 * shown. A sent payment is recognised by its id when it turns up in the list, and then the form
 * empties itself.
 */
import { type MouseEvent, useMemo, useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Field, hasUnread, MoneyInput, Select, Strip } from '@/core/ui'
import { currencySign } from '../../shared/amounts'
import { INVOICE_PAYMENT_METHODS } from '../../shared/codes'
import type { ShownInvoice } from '../useInvoice'
import { methodName } from './methodName'
import { type InvoicePayment, usePaymentWrites } from './useInvoicePayments'

type Status = ShownInvoice['payment_status']
const STATUSES: Status[] = ['unpaid', 'partial', 'paid']
/**
 * Used when the invoice names no method.
 */
const USUAL_METHOD = 'przelew'

/** Takes a payment. Before the first one, a single press says that all is paid. */
export function PaymentForm({
  invoice,
  payments,
  left,
}: {
  invoice: ShownInvoice
  payments: InvoicePayment[]
  left: number
}) {
  const { t } = useLanguage()
  const { addPayment, saveMethod } = usePaymentWrites(invoice.id)
  // Stays the invoice's own method while the user picks another; the two are compared below to see
  // whether there is a change to save.
  const ownMethod = invoice.payment_method || USUAL_METHOD
  // The choice made in this form, not the status stored on the invoice. It matters only until the
  // first payment.
  const [status, setStatus] = useState<Status>('unpaid')
  // Undefined means untouched and null means cleared. An untouched amount follows what is left,
  // while a cleared one stays empty.
  const [typed, type] = useState<number | null>()
  const [method, setMethod] = useState(ownMethod)
  const [chosenDay, setDay] = useState<string | null>()
  // The same distinction for the day: today in Poland until the user chooses, but a cleared field
  // is not filled again.
  const day = chosenDay === undefined ? getPolishToday() : chosenDay
  const isFirst = payments.length === 0
  const isPart = !isFirst || status === 'partial'
  // With 55 left the field offers 55. When nothing is left or too much was paid, it offers
  // nothing, which keeps the add button disabled. Outside a partial payment the amount is all that
  // is left.
  const amount = !isPart ? left : typed === undefined ? Math.max(left, 0) || null : typed
  // the same entries are the same payment until it is there
  const { id } = useMemo(
    () => ({ of: [amount, method, day, left], id: crypto.randomUUID() }),
    [amount, method, day, left],
  )
  // Trying again with unchanged entries sends the same id. As left is among the things the id
  // depends on, a second payment of the same amount gets a new id once the first has lowered the
  // balance.
  const payment = { id, amount: amount ?? 0, method, day }

  const isPaid = status === 'paid'
  // Null tells saveMethod that the method stays as it is.
  const newMethod = method === ownMethod ? null : method

  const [sent, setSent] = useState<string>()
  // it is among the others, whether or not its answer came
  if (sent && payments.some((one) => one.id === sent)) {
    // These run while rendering, so sent has to be cleared here: it makes the condition false for
    // the next pass. The chosen method is kept for a further payment.
    setSent(undefined)
    type(undefined)
    setDay(undefined)
    setStatus('unpaid')
  }
  // The id is noted before the request goes out, so the payment is recognised even if the request
  // fails on its way back.
  const add = () => {
    setSent(id)
    return addPayment(payment)
  }
  // Paid sends the payment together with the method; unpaid sends the method alone, and so there
  // is no id to wait for.
  const save = () => {
    if (isPaid) setSent(id)
    return saveMethod(newMethod, isPaid ? payment : null)
  }
  // Does nothing while a field holds an entry that could not be read. The fields are searched for
  // in the button's parent, so the button has to stay in the same element as they are.
  const unlessUnread =
    (work: () => Promise<unknown>) =>
    ({ currentTarget }: MouseEvent<HTMLButtonElement>) =>
      hasUnread(currentTarget.parentElement!) ? undefined : work()
  // An invoice may name a method outside the usual list; it is added at the end so that it can be
  // shown, and the set keeps a listed one from appearing twice.
  const methods = [...new Set<string>([...INVOICE_PAYMENT_METHODS, ownMethod])]
  const methodField = (
    <Field label={t('invoicePayments.method')}>
      <Select
        value={method}
        onValueChange={setMethod}
        options={methods.map((value) => ({ value, label: methodName(value) }))}
      />
    </Field>
  )
  const dayField = (
    <Field label={t('invoicePayments.day')}>
      <DateInput value={day} onValueChange={setDay} />
    </Field>
  )
  return (
    <div className="grid grid-cols-1 gap-3 pt-3">
      {isFirst && (
        <Strip
          aria-label={t('invoicePayments.status')}
          className="[&>button]:flex-1 [&>button]:px-1"
          value={status}
          onValueChange={setStatus}
          options={STATUSES.map((value) => ({ value, label: t(`invoiceCodes.statuses.${value}`) }))}
        />
      )}
      {isPart ? (
        <>
          <Field label={t('invoicePayments.amount')}>
            <MoneyInput value={amount} onValueChange={type} unit={currencySign(invoice.currency_code)} />
          </Field>
          {methodField}
          {dayField}
          <Button variant={left > 0 ? 'primary' : 'quiet'} disabled={!amount} onClick={unlessUnread(add)}>
            {t('invoicePayments.add')}
          </Button>
          <p className="k-help">{t('invoicePayments.followsPayments')}</p>
        </>
      ) : (
        <>
          {methodField}
          {isPaid && dayField}
          <Button variant={isPaid ? 'primary' : 'quiet'} disabled={!isPaid && !newMethod} onClick={unlessUnread(save)}>
            {t('invoicePayments.save')}
          </Button>
        </>
      )}
    </div>
  )
}
