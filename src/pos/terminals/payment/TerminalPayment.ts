/*
 * Runs a card payment from the call to its outcome and hands it to one of three ways of charging,
 * chosen by the provider. What the screen sees is the status in `run`, which the chosen way keeps
 * up to date, while the promise of `sendPayment` carries the final result. Cancelling differs too:
 * a terminal in the network is asked to stop and the status stays until it answers, whereas
 * otherwise the waiting here simply ends.
 */
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { EServiceTerminal, type TerminalAnswer } from '../plugins/gptomApp2App'
import { payByApp } from './appPayment'
import { payByLanTerminal } from './lanPayment'
import { PaymentRun } from './PaymentRun'
import type { TerminalPaymentArgs, TerminalPaymentResult } from './records'
import { type Patience, payByServer } from './serverPayment'

export interface TerminalPaymentOptions extends Partial<Patience> {
  provider?: TerminalPaymentArgs['provider']
  onSuccess?: (transactionId: string) => void
  onError?: (message: string) => void
  /** what a terminal in the network wants on paper while it is at work */
  onPrintout?: (lines: string[]) => void
}

/** Charges one amount at a time on a terminal, whatever kind it is. */
export class TerminalPayment {
  readonly run: PaymentRun
  readonly #options: TerminalPaymentOptions
  /**
   * An aborted controller stays aborted, so each payment gets a fresh one.
   */
  #waiting = new AbortController()

  constructor(options: TerminalPaymentOptions) {
    this.#options = options
    this.run = new PaymentRun((lines) => options.onPrintout?.(lines))
  }

  /** Never fails: what went wrong stands in the result. */
  readonly sendPayment = async (args: TerminalPaymentArgs): Promise<TerminalPaymentResult> => {
    // Ends the wait of an earlier payment first; the new controller and `begin` then clear its
    // cancellation, which would otherwise count against this payment.
    this.stopWaiting()
    this.#waiting = new AbortController()
    this.run.begin()
    const result = await this.#pay(args, this.#waiting.signal)
    const { errorMessage } = this.run.getStatus()
    // A payment that was stopped calls neither callback, and neither does a success that came
    // without a transaction id.
    if (result.ok && result.transactionId) this.#options.onSuccess?.(result.transactionId)
    else if (!result.ok && !result.stopped && errorMessage) this.#options.onError?.(errorMessage)
    return result
  }

  async #pay(args: TerminalPaymentArgs, stopped: AbortSignal): Promise<TerminalPaymentResult> {
    const { provider = 'gptom', pollIntervalMs = 2000, timeoutMs = 120_000 } = this.#options
    // Written as “not above 0” so that NaN is refused along with 0 and negative amounts.
    if (!args.paymentTerminalId || !args.idempotencyKey || !(args.amount > 0)) {
      const errorMessage = translate('cardPayment.incomplete')
      notify.error(errorMessage)
      this.run.become({ state: 'error', errorMessage })
      return { ok: false, result: 'PARAMETER_INVALID' }
    }
    if (provider === 'eservice') return payByLanTerminal(this.run, args, timeoutMs)
    if (provider === 'app2app') return payByApp(this.run, args)
    // The abort signal goes to the server's way alone; the other two get `run`, where
    // `isCancelled` stands.
    if (provider === 'gptom') return payByServer(this.run, args, { pollIntervalMs, timeoutMs }, stopped)
    this.run.become({ state: 'error', errorMessage: translate('cardPayment.notSupported') })
    return { ok: false, result: 'NOT_ALLOWED' }
  }

  readonly answerQuestion = async (id: string, answer: TerminalAnswer): Promise<void> => {
    try {
      await EServiceTerminal.answerQuestion({ id, ...answer })
    } catch (failure) {
      console.error('[eService] answerQuestion failed:', failure)
    }
    // Another question may have arrived while the answer was on its way; it has a different id and
    // stays on the screen.
    if (this.run.getStatus().question?.id === id) this.run.note({ question: null })
  }

  /** A terminal in the network is asked to break off, and says itself how that ended. Others are left alone. */
  readonly cancel = (): void => {
    this.run.isCancelled = true
    if (this.#options.provider === 'eservice' && this.run.isUnderWay) {
      // When even the request to stop can't be delivered, `endInVain` releases whoever waits
      // through `unlessInVain`.
      void EServiceTerminal.cancel().catch(() => this.run.endInVain())
      notify.info(translate('cardPayment.cancelSent'))
      return
    }
    // Has to be read before `reset`, which makes the status idle.
    const wasUnderWay = this.run.isUnderWay
    this.reset()
    if (wasUnderWay) notify.info(translate('cardPayment.notWaiting'))
  }

  readonly reset = (): void => {
    this.stopWaiting()
    this.run.become({ state: 'idle' })
  }

  readonly stopWaiting = (): void => this.#waiting.abort()
}
