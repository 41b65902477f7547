/*
 * Shows the running card payment and returns its outcome to the checkout through answer, which
 * leaves this request in place, so the dialog can go on showing how the payment ended.
 */
import { useCallback } from 'react'
import { TerminalPaymentDialog, type TerminalPaymentOutcome } from '@/pos/terminals'
import { answer, useQuestion } from '../questions'
import { useDevices } from '../TillProvider'

/** One payment on the card terminal; the checkout closes it. */
export function TerminalPayment() {
  const { printer } = useDevices()
  const args = useQuestion('terminalPaymentRequest')
  const onResult = useCallback((outcome: TerminalPaymentOutcome) => answer('terminalPaymentRequest', outcome), [])
  const print = (lines: string[]) => {
    // A printout that fails is only logged; nothing here waits for it.
    printer
      .printNonFiscal(lines.map((text) => ({ text })))
      .catch((error: unknown) => console.error('[POS] Wydruk kopii do podpisu:', error))
  }
  return <TerminalPaymentDialog args={args} onResult={onResult} onPrintout={print} />
}
