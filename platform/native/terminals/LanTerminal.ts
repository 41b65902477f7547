/*
 * Plays a card terminal that tills question over TCP, or over a joined pair of lines in tests.
 * Both ways lead to `#serve`, which hands each message to `#answer` and sends back one answer;
 * events for the till go out on the same line in between. The money side is left to the
 * PaymentDevice. This class adds what a till needs after a broken connection: attempts are
 * remembered, and a sale can name former attempts to be settled first. A closed day may also wait
 * to be read, and then new sales and another close are refused.
 */
import { createServer, type Server, type Socket } from 'node:net'
import { joinLines, type Line, overSocket } from './line'
import { asZloty, type Asker, type Entry, type Outcome, PaymentDevice, wait } from './PaymentDevice'

/** What a till can ask, a line for each question. */
export type Question =
  | { ask: 'status' | 'info' | 'cancel' | 'readBatch' | 'closeDay' | 'summary' }
  /** `settles`: attempts of this till whose end it never heard */
  | { ask: 'sale'; attempt: string; settles: string[]; amount: number; blikCode?: string; cashback: number }
  | { ask: 'refund'; attempt: string; amount: number }
  | { ask: 'reversal'; attempt: string; amount: number; number: number }
  | { ask: 'answer'; id: string; answer: object }

/** Before the answer to a payment come any number of events. */
export type Word = { answer: object } | { event: string; payload: object }

/**
 * `isRecovered` marks a sale that was paid under an earlier attempt. `receipts` is filled only
 * when the terminal has no printer of its own.
 */
export interface PaymentAnswer extends Pick<Outcome, 'code' | 'questions'> {
  entry?: Entry
  isRecovered?: boolean
  receipts?: string[][]
}

const TO_REMEMBER = 500

/** A card terminal in the local network, which tills reach over TCP. */
export class LanTerminal {
  /** What it is sold with. */
  features = { asksForTip: false, givesCash: true, hasPrinter: true }
  /** The closed day waits to be read before anything else is done. */
  keepsBatch = false
  /**
   * Holds promises and not results, so that a later sale can wait for an attempt that is still
   * running.
   */
  readonly #attempts = new Map<string, Promise<Outcome>>()
  /**
   * Questions that wait for the cashier, each with the line it was sent on, because only the end
   * of that line may answer it with no.
   */
  readonly #asked = new Map<string, { line: Line; resolve: (accepted: boolean) => void }>()
  readonly #open = new Set<Line>()
  #server: Server | null = null
  /**
   * Reports of a closed day that no till has fetched. `readBatch` empties it.
   */
  #unread: string[][] = []

  constructor(
    readonly device: PaymentDevice,
    readonly terminalId = '77001234',
    readonly merchantId = '900100200300',
  ) {}

  /** Answers with its port. */
  async listen(port = 3000, address = '127.0.0.1'): Promise<number> {
    const server = createServer((socket: Socket) => this.#serve(overSocket(socket)))
    await new Promise<void>((resolve, reject) => server.once('error', reject).listen(port, address, resolve))
    this.#server = server
    // With port 0 the system picks a free one, so the real number is read from the server.
    return (server.address() as { port: number }).port
  }

  async close(): Promise<void> {
    const server = this.#server
    this.#server = null
    // The server's `close` calls back only when its connections have ended, so the lines are
    // closed first.
    for (const line of this.#open) line.close()
    if (server) await new Promise((resolve) => server.close(resolve))
  }

  /** For tests: a till that reaches it without a network. */
  connect = (): Promise<Line> => {
    if (this.device.trouble.isOff) return Promise.reject(new Error('ECONNREFUSED'))
    const [till, terminal] = joinLines()
    this.#serve(terminal)
    return Promise.resolve(till)
  }

  #serve(line: Line): void {
    if (this.device.trouble.isOff) return line.close()
    this.#open.add(line)
    // Nobody can answer any more, so open questions of this line end with no; otherwise the
    // payment behind them would wait without end.
    line.onClose = () => {
      this.#open.delete(line)
      for (const asked of this.#asked.values()) if (asked.line === line) asked.resolve(false)
    }
    // Messages are not queued: while a sale is awaited, `cancel` and `answer` must still get
    // through. A silent terminal drops the question and does no work for it.
    line.onMessage = (question: Question) =>
      !this.device.trouble.isSilent &&
      void this.#answer(question, line).then((answer) => line.send({ answer } satisfies Word))
  }

  async #answer(question: Question, line: Line): Promise<object> {
    const { device } = this
    const asker: Asker = {
      hearStatus: (status) => line.send({ event: 'terminalStatus', payload: { status } } satisfies Word),
      print: (lines) => line.send({ event: 'printout', payload: { lines } } satisfies Word),
      ask: (prompt) => this.#askCashier(prompt, line),
      lose: () => line.close(),
    }
    switch (question.ask) {
      case 'status':
        return { status: this.#status() }
      case 'info':
        return { terminalId: this.terminalId, merchantId: this.merchantId }
      case 'cancel':
        device.cancel()
        return {}
      case 'answer':
        // An id that is no longer open is ignored, and anything but a plain `true` counts as no.
        this.#asked.get(question.id)?.resolve('accepted' in question.answer && question.answer.accepted === true)
        return {}
      case 'sale':
        return this.#sell(question, asker)
      case 'refund':
        return this.#tell(
          await this.#begin(question.attempt, () => device.refund(question.amount, question.attempt, asker)),
        )
      case 'reversal':
        return this.#tell(
          await this.#begin(question.attempt, () => device.reverse(question.number, question.attempt, asker)),
        )
      case 'readBatch': {
        // Handed out once. Emptying the list is also what lets sales and the next close through
        // again.
        const reports = this.#unread
        this.#unread = []
        return { reports }
      }
      case 'closeDay':
        return this.#closeDay()
      case 'summary':
        return { entries: device.entriesOfDay() }
    }
  }

  #status(): string {
    // Comes before busy: a till has to read the batch first.
    if (this.#unread.length > 0) return 'STATUS_BATCH_COMPLETED'
    return this.device.isBusy ? 'STATUS_BUSY' : 'STATUS_READY_FOR_NEW_TRAN'
  }

  async #sell(
    { attempt, settles, amount, blikCode, cashback }: Extract<Question, { ask: 'sale' }>,
    asker: Asker,
  ): Promise<PaymentAnswer> {
    // Says what became of earlier attempts before any new charge. If attempt `a` was paid with 500
    // and 500 is asked again, the old entry comes back as recovered and nothing is charged; if 300
    // was paid, the cashier has to decide.
    for (const former of settles) {
      // An attempt may still be running, and its entry can be missing until it ends. One that is
      // not in the map is not waited for, but the device's memory is searched all the same.
      await this.#attempts.get(former)
      const paid = this.device.memory.entries.find(({ kind, reference }) => kind === 'sale' && reference === former)
      if (!paid || paid.isReversed) continue
      // the guest has paid, but something else than is asked for now
      if (paid.amount !== amount) return { code: 'STATUS_UNKNOWN_CONFIRM_MANUALLY', questions: [] }
      return { ...(await this.#tell({ code: 'SUCCESS', entry: paid, questions: [] })), isRecovered: true }
    }
    // Checked after the former attempts, so a payment already made is reported even while a batch
    // waits.
    if (this.#unread.length > 0) return { code: 'STATUS_BATCH_COMPLETED', questions: [] }
    if (blikCode && !/^\d{6}$/.test(blikCode)) return { code: 'PARAMETER_INVALID', questions: [] }
    const { asksForTip, givesCash } = this.features
    const order = { amount, asksForTip, cashback: givesCash ? cashback : 0, reference: attempt }
    return this.#tell(
      await this.#begin(attempt, () =>
        this.device.sell({ ...order, method: blikCode ? 'BLIK_PAYMENT' : 'CARD' }, asker),
      ),
    )
  }

  /**
   * Starts the work and stores its promise without a pause in between, so a sale that settles this
   * attempt finds it at once.
   */
  #begin(attempt: string, work: () => Promise<Outcome>): Promise<Outcome> {
    const outcome = work()
    this.#attempts.set(attempt, outcome)
    // A Map keeps the order of insertion, so the oldest go first. With 501 attempts `slice` gives
    // one key, with 500 or fewer none.
    for (const old of [...this.#attempts.keys()].slice(0, -TO_REMEMBER)) this.#attempts.delete(old)
    return outcome
  }

  async #tell(outcome: Outcome): Promise<PaymentAnswer> {
    // Delays the answer only; the payment has ended by now.
    if (this.device.trouble.lateMs) await wait(this.device.trouble.lateMs)
    const { entry } = outcome
    return { ...outcome, receipts: entry && !this.features.hasPrinter ? receipts(this, entry) : undefined }
  }

  async #askCashier(prompt: string, line: Line): Promise<boolean> {
    const id = crypto.randomUUID()
    const accepted = await new Promise<boolean>((resolve) => {
      // Stored before the question is sent, so that even an immediate answer finds it. There is no
      // time limit: it ends with an answer or with the line.
      this.#asked.set(id, { line, resolve })
      line.send({ event: 'question', payload: { id, prompt, inputKind: 'yesno' } } satisfies Word)
    })
    this.#asked.delete(id)
    line.send({ event: 'questionClosed', payload: { id } } satisfies Word)
    return accepted
  }

  #closeDay(): object {
    if (this.device.isBusy) return { code: 'STATUS_BUSY', reports: [] }
    if (this.#unread.length > 0) return { code: 'STATUS_BATCH_COMPLETED', reports: [] }
    const { batch, entries } = this.device.closeDay()
    const sum = entries.reduce((total, entry) => total + entry.total, 0)
    const report = [
      'ROZLICZENIE DNIA',
      `TID ${this.terminalId}`,
      `Numer partii: ${batch}`,
      `Transakcje: ${entries.length}`,
      `RAZEM: ${asZloty(sum)}`,
    ]
    // A kept report goes to `readBatch` instead of this answer, and `isPending` tells the till to
    // fetch it.
    if (this.keepsBatch) this.#unread = [report]
    return { code: 'SUCCESS', isPending: this.keepsBatch, reports: this.keepsBatch ? [] : [report] }
  }
}

const titles = { sale: 'SPRZEDAŻ', refund: 'ZWROT', reversal: 'COFNIĘCIE' }

/** For the merchant and for the guest. */
function receipts({ terminalId, merchantId }: LanTerminal, entry: Entry): string[][] {
  // Both copies share these lines. Tip and cashback appear only when they are not zero, and the
  // total is printed without its sign.
  const lines = [
    `TID ${terminalId}  MID ${merchantId}`,
    `${titles[entry.kind]} nr ${entry.number}`,
    entry.maskedPan ? `Karta ${entry.maskedPan}` : 'BLIK',
    `Kwota ${asZloty(entry.amount)}`,
    ...(entry.tip ? [`Napiwek ${asZloty(entry.tip)}`] : []),
    ...(entry.cashback ? [`Wypłata ${asZloty(entry.cashback)}`] : []),
    `RAZEM ${asZloty(Math.abs(entry.total))}`,
    `Kod autoryzacji ${entry.authCode}`,
  ]
  return [
    ['KOPIA DLA SPRZEDAWCY', ...lines],
    ['KOPIA DLA KLIENTA', ...lines],
  ]
}
