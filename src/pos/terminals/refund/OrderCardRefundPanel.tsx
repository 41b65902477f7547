/*
 * Offers to return card payments of an order and, once money has gone back, to void the order as
 * well. The panel holds the id of the payment being returned and looks it up in the current list,
 * so the dialog closes when that payment drops out. The form picks a way and an amount, sends the
 * refund and reports what was returned and what is still kept. The panel then closes the dialog
 * before it asks about voiding.
 */
import { Undo2 } from 'lucide-react'
import { useState } from 'react'
import { writeMoment } from '@/core/dates'
import { round2 } from '@/core/money'
import { reachesDevices } from '@/core/native'
import { useLanguage } from '@/core/texts'
import {
  Banner,
  formatAmount,
  formatMoney,
  Button,
  confirm,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogHeader,
  DialogTitle,
  Field,
  MoneyInput,
  notify,
  RadioGroup,
  useLast,
} from '@/core/ui'
import { isOpenCode } from '../payment/outcome'
import type { RefundMode } from './records'
import { RefundBody } from './RefundBody'
import { useOpenRefunds } from './useOpenRefunds'
import { type OrderPayment, useOrderPayments } from './useOrderPayment'
import { useRefund } from './useRefund'

/**
 * A failed refund's message stays this long, since it may carry advice on what to do next.
 */
const LONG_MS = 12_000

interface OrderCardRefundPanelProps {
  orderId: string
  orderNumber: number
  /**
   * Suppresses the question about voiding, which would make no sense for such an order.
   */
  orderIsVoided: boolean
  /** the guest has the money back, and the order is to be voided too */
  onRequestVoid?: () => void
}

/** A reversal gives all of a payment back, so nothing of it may have gone back before. */
const canReverse = ({ payment, reference }: OrderPayment) => Boolean(reference) && payment.returned === 0
/**
 * Prefers the reversal. A gptom payment takes this mode even where canReverse fails, because it is
 * the single way offered for it; others fall back to a refund, for example after 5 of 20 went
 * back.
 */
const usualMode = (paid: OrderPayment): RefundMode =>
  canReverse(paid) || paid.terminal.provider === 'gptom' ? 'reversal' : 'refund'

function RefundForm({
  paid,
  payments,
  kept,
  refunding,
  orderId,
  orderNumber,
  onChoose,
  onDone,
  onClose,
}: {
  paid: OrderPayment
  /** all that can be given back */
  payments: readonly OrderPayment[]
  /** what guests have paid on terminals, perhaps with several cards, and not got back */
  kept: number
  refunding: ReturnType<typeof useRefund>
  orderId: string
  orderNumber: number
  /**
   * Switches the payment in the panel; the form stays mounted and gets the new one as paid.
   */
  onChoose: (paymentId: string) => void
  /** what went back now, and what the guest has paid besides */
  onDone: (amount: number, left: number) => void
  onClose: () => void
}) {
  const { t, currentLanguage } = useLanguage()
  const { payment, terminal, reference } = paid
  const { running, refund } = refunding
  const reading = useOpenRefunds(payment.branch_id, orderId)
  const isServerDriven = terminal.provider === 'gptom'
  // Kept covers all payments of the order: with 35 kept, returning 15 leaves 20. Rounding removes
  // floating-point remainders, and the result never falls below zero.
  const tellDone = (returned: number) => onDone(returned, Math.max(0, round2(kept - returned)))
  // The initial value is used on mount alone, so choose has to set the mode anew for another
  // payment.
  const [mode, setMode] = useState(() => usualMode(paid))
  // Starts at what is left: 15 for a payment of 20 of which 5 went back.
  const [typed, setTyped] = useState<number | null>(payment.left)
  // A reversal takes the full amount of the payment and ignores the typed one, which is kept for a
  // switch back to refund.
  const amount = mode === 'reversal' ? payment.amount : typed
  // Picks the wording only; the refund itself is still sent with mode.
  const kind = isServerDriven ? 'annulment' : mode
  const cashback = payment.cashback_amount ?? 0

  const give = async () => {
    // Refunds driven by the server need no contact with a terminal from this device, so they skip
    // this check.
    if (!isServerDriven && !reachesDevices()) return void notify.error(t('cardRefund.inShell'))
    if (!amount || amount <= 0) return void notify.error(t('cardRefund.badAmount'))
    const result = await refund({ terminal, mode, amount, reference, orderId, paymentId: payment.id })
    // Read again before the outcome is told, so that a refund without a clear end replaces the
    // form and cannot simply be pressed again.
    await reading.refresh()
    if (result?.accepted) return tellDone(amount)
    // Nothing to report: the form stays open as it is.
    if (!result) return
    // one that may have succeeded is not to be followed by another
    const isOver = !isServerDriven && !isOpenCode(result.resultCode)
    // Added only to a failed reversal that is certainly over. With an open result code, or with a
    // server-driven refund, the money may still go back, and the message stands alone.
    const hint = mode === 'reversal' && isOver ? ` ${t('cardRefund.afterDayClose')}` : ''
    notify.error(result.message + hint, { duration: LONG_MS })
  }
  // The value sent and the name that selects the texts are separate, which lets gptom offer a
  // reversal under the wording of an annulment.
  const way = (value: RefundMode, name: RefundMode | 'annulment', disabled = false) => ({
    value,
    label: t(`cardRefund.${name}.name`),
    note: t(`cardRefund.${name}.note`),
    disabled,
  })
  // BLIK has no card number; for a card without one, the filter leaves just the word for card,
  // with no trailing space.
  const meansOf = ({ transaction_type, masked_pan }: OrderPayment['payment']) =>
    transaction_type === 'BLIK_PAYMENT' ? 'BLIK' : [t('cardRefund.card'), masked_pan].filter(Boolean).join(' ')
  // Mode and amount belong to the payment chosen before, so they are replaced together with it;
  // otherwise 20 could stay in the field for a payment with 15 left.
  const choose = (id: string) => {
    // The id comes from a radio option built from this same list, so the payment is found.
    const other = payments.find((one) => one.payment.id === id)!
    setMode(usualMode(other))
    setTyped(other.payment.left)
    onChoose(id)
  }
  const number = payment.terminal_transaction_number
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('cardRefund.title', { number: orderNumber })}</DialogTitle>
        <DialogDescription>
          {t('cardRefund.payment', {
            amount: formatAmount(payment.amount),
            means: meansOf(payment),
          })}
          <br />
          {t('cardRefund.terminal', { name: terminal.name })}
          {number && ` · ${t('cardRefund.transaction', { number })}`}
        </DialogDescription>
      </DialogHeader>
      <RefundBody
        unsettled={reading.refunds}
        {...{ reading, refunding, onClose }}
        action={t(`cardRefund.${kind}.action`)}
        onGive={give}
        onReturned={({ amount }) => tellDone(amount)}
      >
        {payments.length > 1 && (
          <Field label={t('cardRefund.which')}>
            <RadioGroup
              disabled={running}
              options={payments.map(({ payment: one }) => ({
                value: one.id,
                label: `${formatMoney(one.amount)} (${meansOf(one)})`,
                note: t('cardRefund.leftOfIt', {
                  time: writeMoment(one.created_at, currentLanguage),
                  left: formatMoney(one.left),
                }),
              }))}
              value={payment.id}
              onValueChange={choose}
            />
          </Field>
        )}
        {payment.returned > 0 && (
          <p className="font-semibold">{t('cardRefund.returnedSoFar', { amount: formatAmount(payment.returned) })}</p>
        )}
        <Field label={t('cardRefund.kind')}>
          <RadioGroup
            disabled={running}
            options={
              isServerDriven
                ? [way('reversal', 'annulment')]
                : [way('reversal', 'reversal', !canReverse(paid)), way('refund', 'refund')]
            }
            value={mode}
            onValueChange={setMode}
          />
        </Field>
        <Field label={t('cardRefund.amount')} help={t(`cardRefund.${kind}.amountNote`)}>
          <MoneyInput value={amount} onValueChange={setTyped} readOnly={mode === 'reversal'} disabled={running} />
        </Field>
        {mode === 'reversal' && cashback > 0 && (
          <Banner tone="wait">
            {t('cardRefund.takeCashBack', {
              cash: formatMoney(cashback),
              total: formatMoney(round2(payment.amount + cashback)),
            })}
          </Banner>
        )}
      </RefundBody>
    </>
  )
}

/** Gives a card payment back on the terminal that took it. */
export function OrderCardRefundPanel({
  orderId,
  orderNumber,
  orderIsVoided,
  onRequestVoid,
}: OrderCardRefundPanelProps) {
  const { t } = useLanguage()
  // Here payments are those that can still be returned, while kept is the sum guests have paid and
  // not got back.
  const { payments, kept } = useOrderPayments(orderId)
  const refunding = useRefund()
  // once a payment has gone back, here or on another till, the next takes a press of its own
  const [openedFor, setOpenedFor] = useState<string | null>(null)
  const opened = payments.find(({ payment }) => payment.id === openedFor) ?? null
  const paid = useLast(opened)
  const [latest] = payments
  // Without a returnable payment not even the button appears. This has to stay below the hooks,
  // which React needs in the same order on each render.
  if (!latest) return null

  // Starts with the first payment in the list and without a PIN from an earlier attempt.
  const open = () => {
    refunding.setPin(null)
    setOpenedFor(latest.payment.id)
  }
  const finish = async (amount: number, left: number) => {
    const given = formatAmount(amount)
    notify.success(t('cardRefund.done', { amount: given, number: orderNumber }), { duration: 8000 })
    // Closes the refund dialog first, so the question about voiding does not open on top of it.
    setOpenedFor(null)
    // Some users of the panel pass no onRequestVoid; the refund then ends here.
    if (orderIsVoided || !onRequestVoid) return
    const isVoidedToo = await confirm({
      title: t('cardRefund.voidToo', { number: orderNumber }),
      text: (
        <>
          {left > 0
            ? t('cardRefund.voidWithRest', { amount: given, left: formatAmount(left) })
            : t('cardRefund.voidMeaning', { amount: given })}
          <span className="mt-3 block text-sm">{t('cardRefund.voidWhenNot')}</span>
        </>
      ),
      keep: t('cardRefund.keepOrder'),
      action: t('cardRefund.voidOrder'),
    })
    // Leaves the voiding to the caller; declining keeps the order while the refund stands.
    if (isVoidedToo) onRequestVoid()
  }
  return (
    <>
      <Button icon={Undo2} onClick={open}>
        {t('cardRefund.open')}
      </Button>
      <Dialog open={opened !== null} onOpenChange={() => refunding.running || setOpenedFor(null)}>
        <DialogContent>
          {paid && (
            <RefundForm
              {...{ paid, payments, kept, refunding, orderId, orderNumber }}
              onChoose={setOpenedFor}
              onDone={(amount, left) => void finish(amount, left)}
              onClose={() => setOpenedFor(null)}
            />
          )}
        </DialogContent>
      </Dialog>
    </>
  )
}
