/*
 * Plays payment apps on the till's own device and offers them through the plugin interface that
 * the till calls. The path is `bind`, then `registerTransaction` for a number, then
 * `requestTransaction` with that number, which starts the work on the PaymentDevice. The number
 * ties everything together: it is the reference of the payment and the key under which its result
 * is kept. `sumUp` adds up a closed day, here and for the cloud service.
 */
import type { ShellPlugins } from '../../../src/core/native/plugins'
import {
  APP_TRANSACTION,
  type AppBatch,
  type AppBrand,
  type AppEnvironment,
  type AppRequest,
  type AppResult,
} from '../../../src/pos/terminals/plugins/paymentApp'
import { type Asker, type Entry, type Outcome, PaymentDevice, wait } from './PaymentDevice'

type Plugin = ShellPlugins['GPTomApp2App']

/**
 * A symbol cannot be mistaken for any outcome in the race below.
 */
const isLost = Symbol('lost')
const refusals = { signedOut: -7, notAllowed: -8, waits: -9 } as const

/** An app beside the till that takes cards with the device's own reader. */
export class PaymentApp {
  /** Why it takes nothing now. */
  refuses: keyof typeof refusals | null = null
  /**
   * Null is a number registered but not yet used, a promise is work begun, and a missing key is a
   * number never given out.
   */
  readonly #registered = new Map<string, Promise<Outcome | { code: string; batch: AppBatch }> | null>()

  constructor(
    readonly device: PaymentDevice,
    readonly brand: AppBrand = 'eservice',
    readonly environment: AppEnvironment = 'prod',
  ) {}

  get packageName(): string {
    return `practice.${this.brand}.${this.environment}`
  }

  register(): Awaited<ReturnType<Plugin['registerTransaction']>> {
    // A refusal that was set wins over a busy device.
    const refused = this.refuses ?? (this.device.isBusy ? 'waits' : null)
    if (refused) return { ok: false, resultCode: refusals[refused], responseMessage: refused }
    const transactionId = crypto.randomUUID()
    this.#registered.set(transactionId, null)
    return { ok: true, transactionId, resultCode: 0 }
  }

  /** One payment for each registered number: who asks again with the same one hears how it ended. */
  async request(request: AppRequest): Promise<AppResult> {
    const known = this.#registered.get(request.transactionId)
    if (known === undefined) return { accepted: false, resultCode: 'TRANSACTION_ID_INVALID' }
    // Replaced at once, since a promise runs its function while it is being made; `#begin`
    // therefore gets the real one.
    let lose: (reason: typeof isLost) => void = () => undefined
    const lost = new Promise<typeof isLost>((resolve) => (lose = resolve))
    // Null starts the work, a promise is joined. Nothing is awaited between the lookup and the
    // `set` below, so two requests with one number cannot both charge.
    const running = known ?? this.#begin(request, { lose: () => lose(isLost) })
    this.#registered.set(request.transactionId, running)
    // Losing the app ends only this request. The work goes on and stays in the map, so asking
    // again with the same number gives its result.
    const outcome = await Promise.race([running, lost])
    if (outcome === isLost) throw new Error('DeadObjectException: the payment app was closed')
    if (this.device.trouble.lateMs) await wait(this.device.trouble.lateMs)
    // Only a day close has a batch.
    return 'batch' in outcome
      ? { accepted: true, resultCode: 'SUCCESS', batch: outcome.batch, printByPaymentApp: true }
      : toResult(outcome)
  }

  async #begin(request: AppRequest, asker: Asker) {
    const { device } = this
    const { transactionType, amount = 0, transactionId: reference } = request
    if (transactionType === APP_TRANSACTION.dayClose) return this.#closeDay()
    if (transactionType === APP_TRANSACTION.refund) return device.refund(amount, reference, asker)
    if (transactionType === APP_TRANSACTION.reversal)
      return device.reverse(Number(request.originTransactionId), reference, asker)
    return device.sell(
      {
        amount,
        method: request.paymentMethod ?? 'CARD',
        reference,
        tip: request.tipAmount,
        asksForTip: request.tipCollect,
        cashback: request.cashbackAmount,
      },
      asker,
    )
  }

  #closeDay(): { code: string; batch: AppBatch } {
    const { batch, entries } = this.device.closeDay()
    return { code: 'SUCCESS', batch: { batchNumber: batch, ...sumUp(entries) } }
  }
}

/** What a day close says; amounts in grosze, what was given back without a sign. */
export function sumUp(entries: Entry[]) {
  // Adds totals with their signs.
  const sum = (some: Entry[]) => some.reduce((total, entry) => total + entry.total, 0)
  const sales = entries.filter(({ kind }) => kind === 'sale')
  const returned = entries.filter(({ kind }) => kind !== 'sale')
  // With a sale of 1000 and a refund whose total is -300, `saleAmount` is 1000, `voidAmount` 300
  // and `totalAmount` 700. Reversals count among the voids too.
  return {
    saleCount: sales.length,
    saleAmount: sum(sales),
    voidCount: returned.length,
    voidAmount: Math.abs(sum(returned)),
    totalCount: entries.length,
    totalAmount: sum(entries),
  }
}

function toResult({ code, entry }: Outcome): AppResult {
  // Without an entry nothing was booked, so the code becomes a refusal; the device's own code
  // stays readable in `responseMessage`.
  if (!entry) {
    // the app knows no name for a guest who walks away
    const resultCode = code === 'INTERRUPTED' ? 'FAILED' : code === 'STATUS_BUSY' ? 'WRONG_STATUS' : code
    return { accepted: false, resultCode, responseMessage: code }
  }
  // The total loses its sign, so a refund reports a positive amount. Only the foreign amount is
  // divided: 1250 becomes 12.5, while the others stay in grosze.
  return {
    accepted: true,
    resultCode: 'SUCCESS',
    transactionId: String(entry.number),
    maskedPan: entry.maskedPan,
    authCode: entry.authCode,
    tipAmount: entry.tip,
    cashbackAmount: entry.cashback,
    totalAmount: Math.abs(entry.total),
    dcc: entry.dcc && {
      status: 'ACCEPTED',
      currency: entry.dcc.currency,
      amount: entry.dcc.amount / 100,
      exchangeRate: entry.dcc.exchangeRate,
    },
    printByPaymentApp: true,
  }
}

/** The plugin of tills that speaks to the payment apps on the same device. */
export function appPlugin(apps: readonly PaymentApp[]): Plugin {
  // One app at a time; a new `bind` replaces the last.
  let bound: PaymentApp | null = null
  const find = (brand: AppBrand, environment: AppEnvironment) =>
    apps.find((app) => app.brand === brand && app.environment === environment) ?? null
  const current = () => {
    // Asked on every call and not just in `bind`, so an app switched off later fails as well.
    if (!bound || bound.device.trouble.isOff) throw new Error('The payment app is not bound')
    return bound
  }
  return {
    async isAppInstalled({ brand, environment }) {
      const app = find(brand, environment)
      return { installed: app !== null, packageName: app?.packageName }
    },
    async bind({ brand, environment }) {
      // Set before the check: when no app fits, the former binding is gone and `current` throws.
      bound = find(brand, environment)
      current()
    },
    registerTransaction: async () => current().register(),
    requestTransaction: (request) => current().request(request),
  }
}
