/*
 * Lets staff give money back on a chosen terminal when no order is at hand, as a refund of a typed
 * amount or as the reversal of a numbered transaction. The outer dialog owns the state of the
 * running refund, so that it can refuse to close meanwhile, and hands it to the form. The form
 * checks the input, sends the refund, reads the open refunds again and only then reports the
 * outcome. RefundBody puts unsettled refunds of this terminal before the form.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  formatAmount,
  Dialog,
  DialogContent,
  DialogHeader,
  DialogTitle,
  Field,
  MoneyInput,
  notify,
  RadioGroup,
  TextInput,
  useLast,
} from '@/core/ui'
import type { RefundMode, RefundTerminal, TerminalRefundResult } from './records'
import { RefundBody } from './RefundBody'
import { useOpenRefunds } from './useOpenRefunds'
import { useRefund } from './useRefund'

interface ManualRefundProps {
  branchId: string
  /** nothing keeps the dialog closed */
  terminal: RefundTerminal | null
  /** the guest's and the house's confirmation, where the terminal has no printer */
  onPrintout: (lines: string[]) => void
  /**
   * Called when the user closes the dialog and also after an accepted refund.
   */
  onClose: () => void
}

function ManualRefundForm({
  branchId,
  terminal,
  refunding,
  onPrintout,
  onClose,
}: ManualRefundProps & { terminal: RefundTerminal; refunding: ReturnType<typeof useRefund> }) {
  const { t } = useLanguage()
  const { running, refund } = refunding
  // Covers the whole branch; the list is narrowed below to this terminal and to refunds without an
  // order.
  const reading = useOpenRefunds(branchId)
  const [mode, setMode] = useState<RefundMode>('refund')
  const [amount, setAmount] = useState<number | null>(null)
  // The field keeps the text as typed, while the trimmed number is what gets checked and sent.
  const [typedNumber, setNumber] = useState('')
  const number = typedNumber.trim()

  // Runs only for an accepted refund, after give has checked the amount, which is why amount can
  // be taken as present here.
  const finish = ({ printoutLines, terminalMadePrintout }: TerminalRefundResult) => {
    notify.success(
      mode === 'refund'
        ? t('cardRefund.manual.given', { amount: formatAmount(amount!) })
        : t('cardRefund.manual.reversed', { number }),
    )
    onClose()
    // Lines are handed on only if the terminal printed nothing itself and there are some to print.
    if (!terminalMadePrintout && printoutLines) onPrintout(printoutLines)
  }
  const give = async () => {
    // Stops on an empty field (null) as well as on zero or less.
    if (!amount || amount <= 0) return void notify.error(t('cardRefund.badAmount'))
    // A reversal needs its transaction number in digits alone: " 12 " passes as 12, while "12a"
    // and an empty field stop here.
    if (mode === 'reversal' && !/^\d+$/.test(number)) return void notify.error(t('cardRefund.manual.badNumber'))
    const result = await refund({ terminal, mode, amount, reference: number || null, orderId: null })
    // Has to come before the outcome is told: a refund left without an answer then turns up among
    // the unsettled ones, and RefundBody shows it in place of the form.
    await reading.refresh()
    // A refused refund leaves the form open with its input; without any result nothing is said.
    if (result?.accepted) finish(result)
    else if (result) notify.error(result.message, { duration: 10_000 })
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('cardRefund.manual.title', { name: terminal.name })}</DialogTitle>
      </DialogHeader>
      <RefundBody
        unsettled={reading.refunds.filter(
          (one) => one.payment_terminal_id === terminal.id && one.pos_order_id === null,
        )}
        {...{ reading, refunding, onClose }}
        action={t(`cardRefund.${mode}.action`)}
        onGive={give}
        onReturned={onClose}
      >
        <Field label={t('cardRefund.kind')}>
          <RadioGroup
            disabled={running}
            options={(['refund', 'reversal'] as const).map((value) => ({
              value,
              label: t(`cardRefund.manual.${value}.name`),
              note: t(`cardRefund.manual.${value}.note`),
            }))}
            value={mode}
            onValueChange={setMode}
          />
        </Field>
        <Field label={t('cardRefund.manual.amount')}>
          <MoneyInput
            value={amount}
            onValueChange={setAmount}
            placeholder={t('cardRefund.manual.amountSuch')}
            disabled={running}
          />
        </Field>
        {mode === 'reversal' && (
          <Field label={t('cardRefund.manual.number')}>
            <TextInput
              inputMode="numeric"
              autoComplete="off"
              value={typedNumber}
              onValueChange={setNumber}
              placeholder={t('cardRefund.manual.numberSuch')}
              disabled={running}
            />
          </Field>
        )}
      </RefundBody>
    </>
  )
}

/** Gives money back on a terminal without an order. */
export function ManualRefundDialog(props: ManualRefundProps) {
  // Kept here and not in the form, because close needs running and the PIN.
  const refunding = useRefund()
  const terminal = useLast(props.terminal)
  const close = () => {
    // Both the dialog and the form's own buttons close through here, so neither can hide a refund
    // that is still running.
    if (refunding.running) return
    // Takes the PIN field away, so the next refund does not start with an old PIN.
    refunding.setPin(null)
    props.onClose()
  }
  return (
    <Dialog open={props.terminal !== null} onOpenChange={close}>
      <DialogContent>
        {terminal && <ManualRefundForm {...props} {...{ terminal, refunding }} onClose={close} />}
      </DialogContent>
    </Dialog>
  )
}
