import { useMemo, useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Field, MoneyInput, Select, Strip } from '@/core/ui'
import { currencySign } from '../../shared/amounts'
import { INVOICE_PAYMENT_METHODS } from '../../shared/codes'
import type { ShownInvoice } from '../useInvoice'
import { methodName } from './methodName'
import { usePaymentWrites } from './useInvoicePayments'

type Status = ShownInvoice['payment_status']
const STATUSES: Status[] = ['unpaid', 'partial', 'paid']
const USUAL_METHOD = 'przelew'

/** Takes a payment. Before the first one, a single press says that all is paid. */
export function PaymentForm({ invoice, left, isFirst }: { invoice: ShownInvoice; left: number; isFirst: boolean }) {
  const { t } = useLanguage()
  const { addPayment, saveMethod } = usePaymentWrites(invoice.id)
  const ownMethod = invoice.payment_method || USUAL_METHOD
  const [status, setStatus] = useState<Status>('unpaid')
  const [typed, type] = useState<number | null>()
  const [method, setMethod] = useState(ownMethod)
  const [day, setDay] = useState<string | null>(getPolishToday)
  const isPart = !isFirst || status === 'partial'
  const amount = !isPart ? left : typed === undefined ? Math.max(left, 0) || null : typed
  // the same entries are the same payment until it is there
  const { id } = useMemo(
    () => ({ of: [amount, method, day, left], id: crypto.randomUUID() }),
    [amount, method, day, left],
  )
  const payment = { id, amount: amount ?? 0, method, day }

  const isPaid = status === 'paid'
  const newMethod = method === ownMethod ? null : method

  const beginAnew = () => {
    type(undefined)
    setDay(getPolishToday())
    setStatus('unpaid')
  }
  const add = async () => {
    if (await addPayment(payment)) beginAnew()
  }
  const save = async () => {
    if (await saveMethod(newMethod, isPaid ? payment : null)) beginAnew()
  }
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
          <Button variant={left > 0 ? 'primary' : 'quiet'} disabled={!amount} onClick={add}>
            {t('invoicePayments.add')}
          </Button>
          <p className="k-help">{t('invoicePayments.followsPayments')}</p>
        </>
      ) : (
        <>
          {methodField}
          {isPaid && dayField}
          <Button variant={isPaid ? 'primary' : 'quiet'} disabled={!isPaid && !newMethod} onClick={save}>
            {t('invoicePayments.save')}
          </Button>
        </>
      )}
    </div>
  )
}
