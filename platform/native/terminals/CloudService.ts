import { sumUp } from './PaymentApp'
import { type Entry, type Memory, newMemory, type Outcome, PaymentDevice, wait } from './PaymentDevice'

interface Asked {
  terminal: string
  /** The caller's own name for it. Sent again, it is another payment: the guest is charged twice. */
  key: string
  /** in grosze */
  amount: number
  tip?: number
  asksForTip?: boolean
  method?: Entry['method']
  /** the payment that is annulled */
  payment?: string
}

interface Task {
  terminal: string
  outcome: Outcome | null
}

const answer = (status: number, body: object) => Response.json(body, { status })
const busy = () => answer(409, { error: 'Terminal jest zajęty' })
const offline = () => answer(409, { error: 'Terminal jest wyłączony lub bez sieci' })

/**
 * The payment service behind terminals that a server drives, as a program of its own: `fetch` answers in place of the network.
 * Each terminal stands on a PaymentDevice. One whose connection is cut "before" does not get the next request; otherwise the
 * request arrives, and its answer does not.
 */
export class CloudService {
  readonly #devices = new Map<string, PaymentDevice>()
  readonly #tasks = new Map<string, Task>()
  readonly #closes = new Map<string, object>()

  constructor(
    private readonly memories: Record<string, Memory> = {},
    /** Called for every terminal that is seen for the first time. */
    private readonly prepare: (device: PaymentDevice) => void = () => undefined,
  ) {}

  /** The terminal with this TID. */
  device(terminal: string): PaymentDevice {
    const known = this.#devices.get(terminal)
    if (known) return known
    const device = new PaymentDevice(`Terminal ${terminal}`, (this.memories[terminal] ??= newMemory()))
    this.#devices.set(terminal, device)
    this.prepare(device)
    return device
  }

  fetch = async (address: string, { method = 'GET', body = '{}', headers = {} as Record<string, string> } = {}) => {
    if (!headers.authorization) return answer(401, { error: 'Brak klucza API' })
    const [kind, id = ''] = new URL(address).pathname.split('/').slice(method === 'GET' ? -2 : -1)
    if (method === 'GET') return kind === 'closes' ? this.#findClose(id) : this.#find(id)

    const asked = JSON.parse(body) as Asked
    const device = this.device(asked.terminal)
    const { slowMs, cuts } = device.trouble
    delete device.trouble.cuts
    if (slowMs) await wait(slowMs)
    if (cuts === 'before') throw new TypeError('fetch failed')
    const response = kind === 'closes' ? this.#closeDay(device) : this.#begin(device, asked)
    if (cuts) throw new TypeError('fetch failed')
    return response
  }

  #begin(device: PaymentDevice, asked: Asked): Response {
    const { terminal, key, amount, tip, asksForTip, method = 'CARD', payment } = asked
    if (device.trouble.isOff) return offline()
    if (device.isBusy) return busy()
    const asker = { lose: () => undefined }
    const running = payment
      ? device.reverse(Number(payment.split('-').at(-1)), key, asker, { sameDay: false })
      : device.sell({ amount, tip, asksForTip, method, reference: key }, asker)
    const task: Task = { terminal, outcome: null }
    this.#tasks.set(key, task)
    void running.then(async (outcome) => {
      if (device.trouble.lateMs) await wait(device.trouble.lateMs)
      task.outcome = outcome
    })
    return answer(200, {})
  }

  #find(key: string): Response {
    const task = this.#tasks.get(key) ?? this.#recall(key)
    if (!task) return answer(404, { error: 'Nie ma takiej transakcji' })
    if (!task.outcome) return answer(200, { state: 'WAITING' })
    const { code, entry } = task.outcome
    if (!entry) return answer(200, { state: code === 'INTERRUPTED' ? 'CANCELLED' : 'DECLINED', reason: code })
    const { number, tip, total, maskedPan, authCode, dcc } = entry
    const payment = `${task.terminal}-${number}`
    return answer(200, { state: 'COMPLETED', payment, tip, total: Math.abs(total), maskedPan, authCode, dcc })
  }

  /** What was paid before the service was started anew. */
  #recall(key: string): Task | null {
    for (const [terminal, { entries }] of Object.entries(this.memories)) {
      const entry = entries.find(({ reference }) => reference === key)
      if (entry) return { terminal, outcome: { code: 'SUCCESS', entry, questions: [] } }
    }
    return null
  }

  #closeDay(device: PaymentDevice): Response {
    if (device.trouble.isOff) return offline()
    if (device.isBusy) return busy()
    const { batch, entries } = device.closeDay()
    const methods = [
      { name: 'Karty', paymentMethod: 'CARD' },
      { name: 'BLIK', paymentMethod: 'BLIK_PAYMENT' },
    ]
    const subBatches = methods.flatMap((one) => {
      const { totalCount, totalAmount } = sumUp(entries.filter(({ method }) => method === one.paymentMethod))
      return totalCount ? [{ ...one, totalCount, totalAmount }] : []
    })
    const id = crypto.randomUUID()
    const date = new Date().toISOString().slice(0, 10)
    this.#closes.set(id, { batchNumber: String(batch), date, ...sumUp(entries), subBatches })
    return answer(200, { id, batch: String(batch) })
  }

  #findClose(id: string): Response {
    const batch = this.#closes.get(id)
    return batch ? answer(200, { state: 'COMPLETED', batch }) : answer(404, { error: 'Nie ma takiego zamknięcia' })
  }
}
