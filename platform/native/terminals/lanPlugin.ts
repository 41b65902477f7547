/*
 * Asks a card terminal in the network one question per connection and turns its answers into what
 * the till's plugin interface promises. `ask` opens a line, hands events that arrive meanwhile to
 * the listeners, and closes the line once an answer, a timeout or a loss has settled the question.
 * Sale, refund and reversal go through `pay`, which turns a failure into a result code. A sale is
 * written to the open list before it is sent, and a later sale with `anotherTry` sends that list
 * along, so that a payment already taken can be given back instead of charged again. Questions
 * need `configure` first.
 */
import type { ShellPlugins } from '../../../src/core/native/plugins'
import type { EServiceTerminalEvents, TerminalResult } from '../../../src/pos/terminals/plugins/eServiceTerminal'
import type { CertificationLogs } from './CertificationLogs'
import type { PaymentAnswer, Question, Word } from './LanTerminal'
import { type Connect, connectByTcp, type Line } from './line'
import type { Entry } from './PaymentDevice'

type Plugin = ShellPlugins['EServiceTerminal']

/**
 * Limits the connecting, and also the wait for an answer to the short questions, unless
 * `configure` brings another value.
 */
const CONNECT_MS = 5000
/** A day with many payments takes its time, and so does a guest who looks for his card. */
const WORK_MS = 5 * 60_000
/**
 * These wait for `timeoutMs`, the others for WORK_MS, and a sale has no limit here.
 */
const short = ['status', 'info', 'cancel', 'answer']

/**
 * The line was open when it failed, so the terminal may have heard the question. `pay` needs to
 * tell this from a connection that never came about.
 */
class Lost extends Error {}

/** Of the payments that the till has asked for, those whose end it has not heard. They outlast the plugin. */
export interface OpenAttempts {
  read: () => string[]
  /**
   * Replaces the whole list, it does not add to it.
   */
  write: (attempts: string[]) => void
}

/**
 * This list is gone with the program; a till that has to settle payments after a restart passes
 * its own `open`.
 */
const inMemory = (): OpenAttempts => {
  let attempts: string[] = []
  return { read: () => attempts, write: (changed) => (attempts = changed) }
}

export interface LanPluginSettings {
  connect?: Connect
  open?: OpenAttempts
  logs?: CertificationLogs
}

/** The plugin of tills that speaks to a card terminal in the local network. */
export function lanPlugin({ connect = connectByTcp, open = inMemory(), logs }: LanPluginSettings = {}): Plugin & {
  /** The page that asked is gone, and hears no more answers. */
  closeAll: () => void
} {
  // An empty `ip` means not configured yet. `ask` reads the target once at its start, so a change
  // counts from the next question on.
  let target = { ip: '', port: 0, timeoutMs: CONNECT_MS }
  const hearing = new Set<{ event: string; hear: (payload: never) => void }>()
  const lines = new Set<Line>()

  async function ask<Answer>(question: Question): Promise<Answer> {
    const { ip, port, timeoutMs } = target
    if (!ip) throw new Error('configure comes first')
    logs?.write('bus', `${question.ask} ${ip}:${port}`)
    // This error is passed on as it is, not as Lost: the question was never sent, and `pay`
    // answers NO_CONNECTION.
    const line = await connect(ip, port, timeoutMs).catch((error: Error) => {
      logs?.write('comm', error.message)
      throw error
    })
    lines.add(line)
    let timer: ReturnType<typeof setTimeout> | undefined
    try {
      // Answer, timer and close race, and the first one settles the promise. The close that
      // `finally` causes comes after that and changes nothing.
      return await new Promise<Answer>((resolve, reject) => {
        // a sale is heard however late: the page decides how long it waits
        if (question.ask !== 'sale')
          timer = setTimeout(
            () => reject(new Lost('The terminal does not answer')),
            short.includes(question.ask) ? timeoutMs : WORK_MS,
          )
        // Both handlers stand before the question is sent, so that no answer finds them missing.
        line.onClose = () => reject(new Lost('The connection to the terminal was lost'))
        line.onMessage = (word: Word) => {
          logs?.write('comm', JSON.stringify(word))
          if ('answer' in word) return resolve(word.answer as Answer)
          for (const { event, hear } of hearing) if (event === word.event) hear(word.payload as never)
        }
        line.send(question)
      })
    } finally {
      // A timer left running would keep the process alive for up to five minutes.
      clearTimeout(timer)
      lines.delete(line)
      line.close()
    }
  }

  /** Answers always: a payment whose end was not heard says so by its code. */
  async function pay(question: Extract<Question, { attempt: string }>): Promise<TerminalResult> {
    logs?.write('dev', `${question.ask} ${question.amount}`)
    // All the attempts that one answer settles. With `a` still open, a sale `b` with `anotherTry`
    // writes [a, b] and a heard answer removes both; without it the list becomes just [b].
    const told = new Set([question.attempt, ...('settles' in question ? question.settles : [])])
    // a till that asks for a sale of its own has settled what was before
    if (question.ask === 'sale') open.write([...question.settles, question.attempt])
    try {
      const answer = await ask<PaymentAnswer>(question)
      // what a person has to look into stays open
      if (answer.code !== 'STATUS_UNKNOWN_CONFIRM_MANUALLY')
        open.write(open.read().filter((attempt) => !told.has(attempt)))
      return toResult(answer)
    } catch (error) {
      // After UNKNOWN the money may have moved, after NO_CONNECTION this question did not reach
      // the terminal. In both cases a sale's attempt stays on the list.
      return { accepted: false, resultCode: error instanceof Lost ? 'UNKNOWN' : 'NO_CONNECTION' }
    }
  }

  // No method uses `this`, so the object can be spread and its methods passed around alone.
  return {
    async configure({ ip, port, timeoutMs = CONNECT_MS }) {
      target = { ip, port, timeoutMs }
    },
    async getStatus() {
      try {
        return { ok: true, ...(await ask<{ status: string }>({ ask: 'status' })) }
      } catch {
        return { ok: false }
      }
    },
    async terminalInfo() {
      try {
        return { ok: true, ...(await ask<{ terminalId: string; merchantId: string }>({ ask: 'info' })) }
      } catch {
        return { ok: false }
      }
    },
    // Amounts come as text in grosze, '2500' for 25 zł. Each call gets an attempt of its own, even
    // when it repeats an earlier sale.
    sale: ({ amount, blikCode, cashbackAmount, anotherTry }) =>
      pay({
        ask: 'sale',
        attempt: crypto.randomUUID(),
        settles: anotherTry ? open.read() : [],
        amount: Number(amount),
        blikCode,
        cashback: Number(cashbackAmount ?? 0),
      }),
    refund: ({ amount }) => pay({ ask: 'refund', attempt: crypto.randomUUID(), amount: Number(amount) }),
    reversal: ({ amount, transactionNumber }) =>
      pay({
        ask: 'reversal',
        attempt: crypto.randomUUID(),
        amount: Number(amount),
        number: Number(transactionNumber),
      }),
    // Goes over a second connection, since the sale to be stopped still holds its own. Rejects
    // when the terminal cannot be asked.
    cancel: () => ask({ ask: 'cancel' }),
    answerQuestion: ({ id, ...answer }) => ask({ ask: 'answer', id, answer }),

    async handleBatch() {
      try {
        const { reports } = await ask<{ reports: string[][] }>({ ask: 'readBatch' })
        return { ok: true, batchReports: reports }
      } catch {
        return { ok: false }
      }
    },
    // Unlike `handleBatch` this rejects when the connection fails. With `isPending` the day is
    // closed but its reports are still to be fetched by `handleBatch`.
    async reconcile() {
      const { code, isPending, reports } = await ask<{ code: string; isPending?: boolean; reports: string[][] }>({
        ask: 'closeDay',
      })
      return { accepted: code === 'SUCCESS', resultCode: code, batchPending: isPending, batchReports: reports }
    },
    // A day without payments gives no sequence numbers and no sections, because empty sections are
    // left out.
    async summaryReport() {
      const { entries } = await ask<{ entries: Entry[] }>({ ask: 'summary' })
      return {
        accepted: true,
        resultCode: 'SUCCESS',
        firstSequence: entries[0]?.number,
        lastSequence: entries.at(-1)?.number,
        sections: [
          { title: 'KARTY', isTotal: false, entries: sums(entries.filter(({ method }) => method === 'CARD')) },
          { title: 'BLIK', isTotal: false, entries: sums(entries.filter(({ method }) => method === 'BLIK_PAYMENT')) },
          { title: 'RAZEM', isTotal: true, entries: sums(entries) },
        ].filter((section) => section.entries.length > 0),
      }
    },

    listCertificationLogs: async () => ({ tests: logs?.list() ?? [] }),
    async captureCertificationLogs({ label }) {
      if (!logs) throw new Error('NO_LOGS')
      return logs.capture(label)
    },
    async shareCertificationLogs() {
      if (!logs) throw new Error('NO_LOGS')
      return logs.packAll()
    },
    clearCertificationLogs: async () => logs?.clear(),

    async addListener<Name extends keyof EServiceTerminalEvents>(
      event: Name,
      hear: (payload: EServiceTerminalEvents[Name]) => void,
    ) {
      // A new object for each call, so a function added twice is heard twice and each `remove`
      // takes away just one.
      const listener = { event, hear }
      hearing.add(listener)
      return { remove: async () => void hearing.delete(listener) }
    },
    closeAll() {
      // Closing makes `ask` reject with Lost: a sale under way ends as UNKNOWN and stays open for
      // the next try.
      for (const line of lines) line.close()
    },
  }
}

function toResult({ code, entry, questions, isRecovered, receipts }: PaymentAnswer): TerminalResult {
  const [merchantPrintout, customerPrintout] = receipts ?? []
  // Without an entry, as after a refusal, only the code and the questions are told. The total
  // loses its sign, so a refund of -2550 reads '2550'. Without receipts the terminal counts as
  // having printed them itself.
  return {
    accepted: code === 'SUCCESS',
    resultCode: code,
    questionsSeen: questions.join(' '),
    ...(entry && {
      transactionNumber: String(entry.number),
      maskedPan: entry.maskedPan,
      authCode: entry.authCode,
      tipAmount: String(entry.tip),
      cashbackAmount: String(entry.cashback),
      totalAmount: String(Math.abs(entry.total)),
      dcc: entry.dcc && { currency: entry.dcc.currency, amount: String(entry.dcc.amount) },
      recovered: isRecovered,
      terminalMadePrintout: !receipts,
      merchantPrintout,
      customerPrintout,
    }),
  }
}

const names = { sale: 'Sprzedaż', reversal: 'Cofnięcia', refund: 'Zwroty' }

/**
 * One row for each kind that occurs. Sales of 1000 and 2550 with the first one reversed give 2
 * sales of 3550 and 1 reversal of -1000, together 2550.
 */
const sums = (entries: Entry[]) =>
  (['sale', 'reversal', 'refund'] as const).flatMap((kind) => {
    const same = entries.filter((entry) => entry.kind === kind)
    const amountGrosze = same.reduce((sum, { total }) => sum + total, 0)
    return same.length ? [{ name: names[kind], count: same.length, amountGrosze }] : []
  })
