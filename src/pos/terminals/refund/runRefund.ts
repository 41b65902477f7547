import { textOf } from '@/core/waiting'
import { recordTerminalAttempt } from '../payment/attempts'
import { isOpenCode } from '../payment/outcome'
import { type RefundMode, type RefundTerminal, refundType, type TerminalRefundResult } from './records'
import { type AuthorisationAnswer, authorizeTerminalRefund, executeTerminalRefund } from './terminalRefund'

export interface Refund {
  terminal: RefundTerminal
  mode: RefundMode
  /** in zloty */
  amount: number
  /** how the terminal calls the payment that is undone */
  reference: string | null
  orderId: string | null
  /** the order's payment that is given back */
  paymentId?: string
  managerPin: string
}

/**
 * Gives money back as the backend allows it, and tells the backend how that ended. What nobody knows the end of stays open there,
 * so that it cannot be given a second time.
 */
export async function runRefund({
  terminal,
  mode,
  amount,
  reference,
  orderId,
  paymentId,
  managerPin,
}: Refund): Promise<{ refusal: Extract<AuthorisationAnswer, { ok: false }> } | { result: TerminalRefundResult }> {
  const idempotencyKey = crypto.randomUUID()
  const attempt = {
    idempotencyKey,
    paymentTerminalId: terminal.id,
    amount,
    transactionType: refundType(mode),
    posOrderId: orderId,
    provider: terminal.provider,
  } as const
  const record = async (outcome: Parameters<typeof recordTerminalAttempt>[1]) => {
    // the server keeps the books of the terminals that it drives
    if (terminal.provider !== 'gptom') await recordTerminalAttempt(attempt, outcome)
  }

  const authorisation = await authorizeTerminalRefund({
    ...attempt,
    paymentId,
    managerPin,
    originTransactionRef: reference,
  })
  if (!authorisation.ok) {
    // it may have been allowed all the same, and must not count as money that went back
    if (authorisation.isUnheard) void record({ status: 'cancelled', result: 'CANCELLED', errorMessage: 'NOT_SENT' })
    return { refusal: authorisation }
  }

  let isAsked = false
  try {
    const result = await executeTerminalRefund({
      terminal,
      mode,
      amountPln: amount,
      originTransactionRef: reference,
      idempotencyKey,
      beforeMoney: () => (isAsked = true),
    })
    const { accepted, resultCode, message, maskedPan, authCode, terminalTxNumber, totalAmount } = result
    const known = {
      maskedPan: maskedPan ?? undefined,
      authCode: authCode ?? undefined,
      terminalTxNumber: terminalTxNumber ?? undefined,
      totalAmount,
    }
    const isOpen = isAsked && isOpenCode(resultCode)
    await record(
      accepted
        ? { status: 'confirmed', result: 'ACCEPTED', ...known }
        : {
            status: 'failed',
            ...(!isOpen && { result: 'DECLINED' }),
            errorMessage: `${resultCode ?? ''}: ${message}`,
            ...known,
          },
    )
    return { result }
  } catch (failure) {
    await record({
      status: 'failed',
      ...(!isAsked && { result: 'DECLINED' }),
      errorMessage: textOf(failure).slice(0, 400),
    })
    throw failure
  }
}
