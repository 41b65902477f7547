import { Undo2 } from 'lucide-react'
import { useState } from 'react'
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
} from '@/core/ui'
import { isOpenCode } from '../payment/outcome'
import type { RefundMode } from './records'
import { RefundBody } from './RefundBody'
import { useOpenRefunds } from './useOpenRefunds'
import { type OrderPayment, useOrderPayment } from './useOrderPayment'
import { useRefund } from './useRefund'

const LONG_MS = 12_000

interface OrderCardRefundPanelProps {
  orderId: string
  orderNumber: number
  orderIsVoided: boolean
  /** the guest has the money back, and the order is to be voided too */
  onRequestVoid?: () => void
}

function RefundForm({
  payment,
  terminal,
  reference,
  refunding,
  orderId,
  orderNumber,
  onDone,
  onClose,
}: OrderPayment & {
  refunding: ReturnType<typeof useRefund>
  orderId: string
  orderNumber: number
  /** what went back now, and what the guest has paid besides */
  onDone: (amount: number, left: number) => void
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { running, refund } = refunding
  const reading = useOpenRefunds(payment.branch_id, orderId)
  const isServerDriven = terminal.provider === 'gptom'
  const tellDone = (returned: number) => onDone(returned, Math.max(0, round2(payment.kept - returned)))
  const [mode, setMode] = useState<RefundMode>(reference ? 'reversal' : 'refund')
  const [typed, setTyped] = useState<number | null>(payment.amount)
  const amount = mode === 'reversal' ? payment.amount : typed
  const kind = isServerDriven ? 'annulment' : mode
  const cashback = payment.cashback_amount ?? 0

  const give = async () => {
    if (!isServerDriven && !reachesDevices()) return void notify.error(t('cardRefund.inShell'))
    if (!amount || amount <= 0) return void notify.error(t('cardRefund.badAmount'))
    const result = await refund({ terminal, mode, amount, reference, orderId })
    await reading.refresh()
    if (result?.accepted) return tellDone(amount)
    if (!result) return
    // one that may have succeeded is not to be followed by another
    const isOver = !isServerDriven && !isOpenCode(result.resultCode)
    const hint = mode === 'reversal' && isOver ? ` ${t('cardRefund.afterDayClose')}` : ''
    notify.error(result.message + hint, { duration: LONG_MS })
  }
  const way = (value: RefundMode, name: string, disabled = false) => ({
    value,
    label: t(`cardRefund.${name}.name`),
    note: t(`cardRefund.${name}.note`),
    disabled,
  })
  const number = payment.terminal_transaction_number
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('cardRefund.title', { number: orderNumber })}</DialogTitle>
        <DialogDescription>
          {t('cardRefund.payment', {
            amount: formatAmount(payment.amount),
            means: payment.transaction_type === 'BLIK_PAYMENT' ? 'BLIK' : t('cardRefund.card'),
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
        {payment.returned > 0 && (
          <p className="font-semibold">{t('cardRefund.returnedSoFar', { amount: formatAmount(payment.returned) })}</p>
        )}
        <Field label={t('cardRefund.kind')}>
          <RadioGroup
            disabled={running}
            options={
              isServerDriven
                ? [way('reversal', 'annulment')]
                : [way('reversal', 'reversal', !reference), way('refund', 'refund')]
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
  const paid = useOrderPayment(orderId)
  const refunding = useRefund()
  // one that another till gives back meanwhile makes room for the next, which takes a press of its own
  const [openedFor, setOpenedFor] = useState<string | null>(null)
  if (!paid) return null

  const open = () => {
    refunding.setPin(null)
    setOpenedFor(paid.payment.id)
  }
  const finish = async (amount: number, left: number) => {
    const given = formatAmount(amount)
    notify.success(t('cardRefund.done', { amount: given, number: orderNumber }), { duration: 8000 })
    setOpenedFor(null)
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
    if (isVoidedToo) onRequestVoid()
  }
  return (
    <>
      <Button icon={Undo2} onClick={open}>
        {t('cardRefund.open')}
      </Button>
      <Dialog open={openedFor === paid.payment.id} onOpenChange={() => refunding.running || setOpenedFor(null)}>
        <DialogContent>
          <RefundForm
            {...paid}
            {...{ refunding, orderId, orderNumber }}
            onDone={(amount, left) => void finish(amount, left)}
            onClose={() => setOpenedFor(null)}
          />
        </DialogContent>
      </Dialog>
    </>
  )
}
