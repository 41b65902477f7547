import { createStore } from '@/core/store'
import { notify } from '@/core/ui'
import { PAYMENT_NOTICE } from './outcome'
import type { TerminalPaymentResult, TerminalPaymentStatus } from './records'

const LONG_MS = 10_000

/** One call of a terminal under way: what is known of it, and who hears of it. */
export class PaymentRun {
  readonly #store = createStore<{ status: TerminalPaymentStatus }>({ status: { state: 'idle' } })
  readonly subscribe = this.#store.subscribe
  readonly #print: (lines: string[]) => void

  /** the cashier wants no payment any more */
  isCancelled = false
  #deafness = new AbortController()

  constructor(print: (lines: string[]) => void) {
    this.#print = print
  }

  readonly getStatus = (): TerminalPaymentStatus => this.#store.get().status

  get isUnderWay(): boolean {
    return ['sending', 'waiting'].includes(this.getStatus().state)
  }

  begin(): void {
    this.isCancelled = false
    this.#deafness = new AbortController()
  }

  /** The terminal does not even hear that the cashier wants no payment any more. */
  endInVain(): void {
    this.#deafness.abort()
  }

  /** What comes of it, or nothing once nobody waits for it any more. */
  unlessInVain<Told>(work: Promise<Told>): Promise<Told | null> {
    const { signal } = this.#deafness
    const end = new Promise<null>((resolve) => signal.addEventListener('abort', () => resolve(null)))
    return signal.aborted ? Promise.resolve(null) : Promise.race([work, end])
  }

  /** Nothing of the status before is left. */
  become(status: TerminalPaymentStatus): void {
    this.#store.set({ status })
  }

  note(more: Partial<TerminalPaymentStatus>): void {
    this.become({ ...this.getStatus(), ...more })
  }

  print(lines: string[]): void {
    if (lines.length > 0) this.#print(lines)
  }

  /** The terminal was not asked for money, or could not take it. */
  fail(errorMessage: string, resultCode?: string): TerminalPaymentResult {
    this.become({ state: 'failed', errorMessage, resultCode })
    notify.error(errorMessage, { id: PAYMENT_NOTICE, duration: LONG_MS })
    return { ok: false, resultCode }
  }
}
