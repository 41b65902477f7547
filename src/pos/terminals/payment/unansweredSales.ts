import { within } from '@/core/waiting'
import type { TerminalResult } from '../plugins/gptomApp2App'
import type { TerminalPaymentArgs } from './records'

export interface UnansweredSale {
  answer: Promise<TerminalResult>
  /** the payment that waited for it last */
  args: TerminalPaymentArgs
  /** The guest has paid after all, and the backend has been told under that payment's key. */
  late?: TerminalResult
}

/** What terminals in the network were asked and did not answer in time: they may still answer, for as long as this page is there. */
export const unansweredSales = new Map<string, UnansweredSale>()

const LATE = Symbol('late').toString()

/** The answer, or nothing when it does not come in time. */
export const answerWithin = (patienceMs: number, answer: Promise<TerminalResult>): Promise<TerminalResult | null> =>
  within<TerminalResult | null>(patienceMs, answer, LATE).catch((failure: unknown) => {
    if (failure instanceof Error && failure.message === LATE) return null
    throw failure
  })

/** Nobody waits for it any more; whoever is told of the answer writes it down. */
export async function leaveUnanswered(sale: UnansweredSale, tell: (answer: TerminalResult) => unknown): Promise<void> {
  const { paymentTerminalId } = sale.args
  unansweredSales.set(paymentTerminalId, sale)
  const answer = await sale.answer.catch(() => null)
  if (unansweredSales.get(paymentTerminalId) !== sale) return
  // the terminal has told it and will not tell it again: another try has to find it here
  if (answer?.accepted) sale.late = answer
  else unansweredSales.delete(paymentTerminalId)
  if (answer) tell(answer)
}

/** The sale before, for another try that is going to wait for it now. What was paid late belongs to its own bill only. */
export function takeUnanswered(args: TerminalPaymentArgs): UnansweredSale | undefined {
  const { paymentTerminalId, originReference, anotherTry = false } = args
  const sale = unansweredSales.get(paymentTerminalId)
  if (anotherTry || sale?.late) unansweredSales.delete(paymentTerminalId)
  return anotherTry && (!sale?.late || sale.args.originReference === originReference) ? sale : undefined
}
