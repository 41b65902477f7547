/*
 * Shows the account of an invoice: its gross, deposits and corrections, the payments made, and
 * what is left or overpaid. The payments are loaded first; the balance is worked out from that
 * list and handed on to the form that takes a new payment, so both speak of the same sum. Adding
 * and removing need the right to edit invoices.
 */
import { Check, X } from 'lucide-react'
import { getPolishToday, shortDay, writeDay } from '@/core/dates'
import { round2 } from '@/core/money'
import { useModulePermissions } from '@/core/permissions'
import { type TextIn, useLanguage } from '@/core/texts'
import { Account, Badge, IconButton, Loaded, useSettledPress } from '@/core/ui'
import { amountDue, currencySign } from '../../shared/amounts'
import { isCorrection } from '../../shared/codes'
import type { ShownInvoice } from '../useInvoice'
import { methodName } from './methodName'
import { PaymentForm } from './PaymentForm'
import { type InvoicePayment, useInvoicePayments, usePaymentWrites } from './useInvoicePayments'

/**
 * Loads the payments and leaves it to Loaded to call Payments once they are there, so the account
 * below can count on a complete list.
 */
export function InvoicePaymentsPanel({ invoice }: { invoice: ShownInvoice }) {
  const found = useInvoicePayments(invoice.id)
  return <Loaded from={found}>{(payments) => <Payments invoice={invoice} payments={payments} />}</Loaded>
}

function Payments({ invoice, payments }: { invoice: ShownInvoice; payments: InvoicePayment[] }) {
  const { t, locale } = useLanguage()
  const { canEdit } = useModulePermissions('invoices')
  const { removePayment } = usePaymentWrites(invoice.id)
  // Gets the ids of the payments now listed. Its handler is attached in the capture phase, so it
  // sees a click before the button that removes a payment does.
  const { dropMistaken } = useSettledPress(payments.map(({ id }) => id))
  // Gross with deposits, less what corrections took off: 90 + 10 − 5 = 95. It is below zero when
  // the invoice itself takes money off.
  const due = round2(amountDue(invoice) - invoice.amount_credited)
  // With 40 paid of 95, 55 is left. Rounding keeps the remainders of decimal sums from showing a
  // settled invoice as a tiny debt.
  const left = round2(due - payments.reduce((paid, { amount }) => paid + amount, 0))
  // An invoice that comes to nothing or less has no status and no form, unless payments were
  // already made on it.
  const asksForMoney = due > 0 || payments.length > 0
  // The year is written only when it differs from the current one in Poland.
  const dayOf = ({ payment_date: day }: InvoicePayment) =>
    shortDay(day, { year: day.slice(0, 4) !== getPolishToday().slice(0, 4) })
  // Names the balance. The order of the checks matters: zero or more is what is left, with the due
  // date only while something is; below zero, any payment makes it an overpayment; without
  // payments the invoice itself is negative, which is a sum to give back or, on a correction, one
  // taken off the corrected invoice. Negative balances are shown without their minus.
  const result = () => {
    if (left >= 0)
      return {
        label: t('invoicePayments.left'),
        value: left,
        note:
          left > 0 &&
          invoice.due_date &&
          t('invoicePayments.until', { day: writeDay(invoice.due_date, locale, { year: false }) }),
      }
    if (payments.length > 0) return { label: t('invoicePayments.overpaid'), value: -left, tone: 'wrong' as const }
    if (!isCorrection(invoice.invoice_type)) return { label: t('invoicePayments.toGiveBack'), value: -left }
    const note = t('invoicePayments.takenOffNote', { number: invoice.corrected_invoice_number })
    return { label: t('invoicePayments.takenOff'), value: -left, note }
  }
  // Gives false for 0, so an invoice without deposits or corrections has no such lines.
  const signed = (name: TextIn<'invoicePayments'>, value: number) =>
    value !== 0 && { label: t(`invoicePayments.${name}`), value, signed: true }
  return (
    <div onClickCapture={dropMistaken}>
      <Account
        title={
          <>
            {t('invoicePayments.title')} {asksForMoney && <PaymentStatus status={invoice.payment_status} />}
          </>
        }
        lines={[
          { label: t('invoicePayments.gross'), value: invoice.amount_gross },
          signed('deposits', invoice.deposit_amount),
          signed('corrections', -invoice.amount_credited),
          ...payments.map((payment) => ({
            label: (
              <span className="flex items-center">
                {dayOf(payment)} {methodName(payment.payment_method)}
                {canEdit && (
                  <IconButton
                    className="-my-2 text-soft"
                    icon={X}
                    label={t('invoicePayments.remove', { day: dayOf(payment) })}
                    onClick={() => removePayment(payment.id)}
                  />
                )}
              </span>
            ),
            value: -payment.amount,
            signed: true,
          })),
        ]}
        sum={{ ...result(), unit: currencySign(invoice.currency_code) }}
      />
      {canEdit && asksForMoney && <PaymentForm invoice={invoice} payments={payments} left={left} />}
    </div>
  )
}

/**
 * The icon is null at first and the look is spread after it, so a paid invoice alone gets the
 * check mark. Each status needs an entry in look.
 */
const PaymentStatus = ({ status }: { status: ShownInvoice['payment_status'] }) => {
  const { t } = useLanguage()
  const look = { unpaid: { tone: 'wrong' }, partial: { tone: 'wait' }, paid: { icon: Check } } as const
  return (
    <Badge icon={null} className="ml-2" {...look[status]}>
      {t(`invoiceCodes.statuses.${status}`)}
    </Badge>
  )
}
