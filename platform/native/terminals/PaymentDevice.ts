import { randomInt } from 'node:crypto'

export const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

/** What can go wrong between a device and whoever asks it for money. */
export interface Trouble {
  /** Nothing reaches it. */
  isOff?: boolean
  /** It takes a till's connection, and says nothing. */
  isSilent?: boolean
  /** Another till has it. */
  isBusy?: boolean
  /** Each step of a payment takes so much longer. */
  slowMs?: number
  /** The outcome stands, and is told so much later. */
  lateMs?: number
  /**
   * Loses its connection once: before money is taken, and then takes none; while the bank is asked, and then takes it although
   * nobody hears of it; or after it has taken the money.
   */
  cuts?: 'before' | 'during' | 'after'
}

/** Money that went over the device. Amounts are whole grosze. */
export interface Entry {
  number: number
  kind: 'sale' | 'refund' | 'reversal'
  method: 'CARD' | 'BLIK_PAYMENT'
  amount: number
  tip: number
  cashback: number
  /** What the guest's account was charged, below 0 where money went back. */
  total: number
  maskedPan: string
  authCode: string
  /** Ties it to the call that asked for it. */
  reference: string
  at: string
  /** Which day close it belongs to. */
  batch: number
  isReversed?: boolean
  dcc?: { currency: string; amount: number; exchangeRate: number }
}

/** All that a device remembers when it is switched off. */
export interface Memory {
  entries: Entry[]
  batch: number
}

export const newMemory = (): Memory => ({ entries: [], batch: 1 })

/** What stands on the device's screen, and what can be pressed there or done with a card. */
export interface Screen {
  step: 'tip' | 'cashback' | 'card' | 'blik' | 'currency' | 'pin'
  text: string
  /** in grosze */
  amount: number
  /** by their names; whoever is in a hurry takes the first */
  choices: Record<string, string>
}

export interface Order {
  amount: number
  method: Entry['method']
  reference: string
  tip?: number
  /** The guest is asked on the device. */
  asksForTip?: boolean
  cashback?: number
}

export interface Outcome {
  /** SUCCESS, DECLINED, INTERRUPTED and what else ended it */
  code: string
  entry?: Entry
  questions: string[]
}

/** Whoever asked for the money. */
export interface Asker {
  hearStatus?: (status: string) => void
  /** A question for the cashier. */
  ask?: (prompt: string) => Promise<boolean>
  /** A paper that the guest signs. */
  print?: (lines: string[]) => void
  /** Called when the connection breaks. */
  lose: () => void
}

interface Card extends Pick<Entry, 'maskedPan' | 'dcc'> {
  /** of a card that pays only what is on it */
  holds?: number
}

class Ended extends Error {
  constructor(readonly code: string) {
    super(code)
  }
}

export const asZloty = (grosze: number) => `${(grosze / 100).toFixed(2).replace('.', ',')} zł`

const PIN_FROM = 100_00
const PREPAID = 10_00
const EUR = 4.3

async function confirmBlik(amount: number, show: (screen: Screen) => Promise<string>) {
  const choices = { confirmed: 'Potwierdź w telefonie', refused: 'Odrzuć w telefonie' }
  const choice = await show({ step: 'blik', text: 'BLIK: potwierdź w aplikacji banku', amount, choices })
  if (choice === 'refused') throw new Ended('DECLINED')
  return { maskedPan: '' }
}

/** What every device that takes cards has in common: a guest in front of it, a bank behind it, and a memory of its own. */
export class PaymentDevice {
  trouble: Trouble = {}
  /** What the guest does, by the name of a choice. Without an answer he takes the first one. */
  guest: (screen: Screen) => string | undefined | Promise<string | undefined> = () => undefined
  /** Called after every change of what it remembers. */
  onChange: () => void = () => undefined
  /** Called when what was under way has ended: nobody is asked any more. */
  onEnd: () => void = () => undefined
  #break: ((error: Ended) => void) | null = null
  #isTaking = false

  constructor(
    readonly name: string,
    readonly memory: Memory = newMemory(),
  ) {}

  get isBusy(): boolean {
    return this.#break !== null || this.trouble.isBusy === true
  }

  /** What all guests together have been charged, in grosze. */
  get taken(): number {
    return this.memory.entries.reduce((sum, { total }) => sum + total, 0)
  }

  /** Ends what is under way, unless the bank has been asked already. */
  cancel(): void {
    if (!this.#isTaking) this.#break?.(new Ended('INTERRUPTED'))
  }

  sell(order: Order, asker: Asker): Promise<Outcome> {
    return this.#run(asker, order, async (show, questions) => {
      const { amount, method, reference } = order
      let { tip = 0, cashback = 0 } = order
      const ask = (screen: Screen) => {
        questions.push(screen.text)
        return show(screen)
      }
      if (order.asksForTip && !tip) {
        const choices = { none: 'Bez napiwku', '10': '10%', '15': '15%' }
        const percent = Number(await ask({ step: 'tip', text: 'Napiwek?', amount, choices }))
        tip = Math.round((amount * (percent || 0)) / 100)
      }
      if (cashback) {
        asker.hearStatus?.('STATUS_WAITING_FOR_CASHBACK')
        const text = `Wypłata gotówki ${asZloty(cashback)}?`
        const choice = await ask({ step: 'cashback', text, amount, choices: { yes: 'Tak', no: 'Nie' } })
        if (choice === 'no') cashback = 0
      }
      const asked = amount + tip + cashback
      const means = method === 'CARD' ? await this.#readCard(asked, asker, show) : await confirmBlik(asked, show)
      const { holds = asked, ...card } = means as Card
      if (holds < asked) [tip, cashback] = [0, 0]
      return { kind: 'sale', method, amount, tip, cashback, total: Math.min(asked, holds), reference, ...card }
    })
  }

  refund(amount: number, reference: string, asker: Asker): Promise<Outcome> {
    return this.#run(asker, { amount }, async (show) => {
      const { maskedPan } = await this.#readCard(amount, asker, show)
      return { kind: 'refund', method: 'CARD', amount, tip: 0, cashback: 0, total: -amount, reference, maskedPan }
    })
  }

  /** Gives back all of a payment without the card. `sameDay`: only before the day is closed. */
  reverse(number: number, reference: string, asker: Asker, { sameDay = true } = {}): Promise<Outcome> {
    const paid = this.memory.entries.find((entry) => entry.number === number && entry.kind === 'sale')
    return this.#run(asker, { amount: paid?.amount ?? 0 }, () => {
      if (!paid || (sameDay && paid.batch !== this.memory.batch)) throw new Ended('TRANSACTION_NOT_FOUND')
      if (paid.isReversed) throw new Ended('ALREADY_VOIDED')
      paid.isReversed = true
      const { method, amount, tip, cashback, total, maskedPan } = paid
      return Promise.resolve({ kind: 'reversal', method, amount, tip, cashback, total: -total, reference, maskedPan })
    })
  }

  /** Closes the day and gives what it held. */
  closeDay(): { batch: number; entries: Entry[] } {
    const { batch } = this.memory
    const entries = this.entriesOfDay()
    this.memory.batch += 1
    this.onChange()
    return { batch, entries }
  }

  entriesOfDay(): Entry[] {
    return this.memory.entries.filter((entry) => entry.batch === this.memory.batch)
  }

  async #run(
    asker: Asker,
    { amount }: { amount: number },
    work: (
      show: (screen: Screen) => Promise<string>,
      questions: string[],
    ) => Promise<Omit<Entry, 'number' | 'authCode' | 'at' | 'batch'>>,
  ): Promise<Outcome> {
    const questions: string[] = []
    if (this.isBusy) return { code: 'STATUS_BUSY', questions }
    const broken = new Promise<never>((_, reject) => (this.#break = reject))
    broken.catch(() => undefined)
    try {
      if (!Number.isSafeInteger(amount) || amount <= 0) throw new Ended('PARAMETER_INVALID')
      asker.hearStatus?.('STATUS_IN_PROGRESS')
      const show = async (screen: Screen) => {
        if (this.trouble.slowMs) await Promise.race([wait(this.trouble.slowMs), broken])
        const choice = await Promise.race([this.guest(screen), broken])
        if (choice === 'cancel') throw new Ended('INTERRUPTED')
        return choice ?? Object.keys(screen.choices)[0]!
      }
      const { cuts } = this.trouble
      delete this.trouble.cuts
      if (cuts === 'before') {
        asker.lose()
        throw new Ended('INTERRUPTED')
      }
      const moved = await Promise.race([work(show, questions), broken])
      this.#isTaking = true
      asker.hearStatus?.('STATUS_WAITING_FOR_HOST')
      if (cuts === 'during') asker.lose()
      if (this.trouble.slowMs) await wait(this.trouble.slowMs)
      const entry: Entry = {
        ...moved,
        number: (this.memory.entries.at(-1)?.number ?? 0) + 1,
        authCode: String(randomInt(100_000, 1_000_000)),
        at: new Date().toISOString(),
        batch: this.memory.batch,
      }
      this.memory.entries.push(entry)
      this.onChange()
      if (cuts === 'after') asker.lose()
      asker.hearStatus?.('STATUS_TRAN_ACCEPTED')
      return { code: 'SUCCESS', entry, questions }
    } catch (error) {
      if (error instanceof Ended) return { code: error.code, questions }
      throw error
    } finally {
      this.#break = null
      this.#isTaking = false
      this.onEnd()
    }
  }

  async #readCard(amount: number, asker: Asker, show: (screen: Screen) => Promise<string>): Promise<Card> {
    asker.hearStatus?.('STATUS_WAITING_FOR_CARD')
    const choices: Record<string, string> = {
      card: 'Przyłóż kartę',
      foreign: 'Karta w euro',
      refused: 'Karta bez środków',
      prepaid: `Karta, na której jest ${asZloty(PREPAID)}`,
    }
    if (asker.ask) choices.signed = 'Karta z podpisem'
    const card = await show({ step: 'card', text: 'Przyłóż lub włóż kartę', amount, choices })
    if (card === 'refused') throw new Ended('DECLINED')
    const maskedPan = `${card === 'foreign' ? '5100' : '4012'}********${card === 'foreign' ? '0015' : '1881'}`
    let dcc: Entry['dcc']
    if (card === 'foreign') {
      asker.hearStatus?.('STATUS_SELECTING_CURRENCY')
      const inEuro = Math.round(amount / EUR)
      const currencies = { EUR: asZloty(inEuro).replace('zł', 'EUR'), PLN: asZloty(amount) }
      const currency = await show({ step: 'currency', text: 'W jakiej walucie?', amount, choices: currencies })
      if (currency === 'EUR') dcc = { currency, amount: inEuro, exchangeRate: EUR }
    }
    if (card === 'signed') {
      asker.hearStatus?.('STATUS_WAITING_FOR_SINGATURE')
      asker.print?.([this.name, `Kwota ${asZloty(amount)}`, '', 'Podpis: ______________________'])
      if (!(await asker.ask?.('Czy podpis na wydruku zgadza się z podpisem na karcie?'))) throw new Ended('DECLINED')
    } else if (amount >= PIN_FROM) {
      asker.hearStatus?.('STATUS_WAITING_FOR_PIN')
      const pins = { right: 'Dobry PIN', wrong: 'Zły PIN' }
      if ((await show({ step: 'pin', text: 'Wpisz PIN', amount, choices: pins })) === 'wrong')
        throw new Ended('DECLINED')
    }
    return { maskedPan, dcc, ...(card === 'prepaid' && { holds: PREPAID }) }
  }
}
