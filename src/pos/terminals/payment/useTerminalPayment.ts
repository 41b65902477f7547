import { useEffect, useState, useSyncExternalStore } from 'react'
import { TerminalPayment, type TerminalPaymentOptions } from './TerminalPayment'

/** Payments on one terminal, and how the one under way stands. The options are those of the first drawing. */
export function useTerminalPayment(options: TerminalPaymentOptions) {
  const [payment] = useState(() => new TerminalPayment(options))
  const status = useSyncExternalStore(payment.run.subscribe, payment.run.getStatus)
  useEffect(() => payment.stopWaiting, [payment])
  const { sendPayment, answerQuestion, cancel, reset } = payment
  return {
    status,
    sendPayment,
    answerQuestion,
    cancel,
    reset,
    isLoading: status.state === 'sending',
    isWaiting: status.state === 'waiting',
    isConfirmed: status.state === 'confirmed',
    isFailed: status.state === 'failed' || status.state === 'error',
  }
}
