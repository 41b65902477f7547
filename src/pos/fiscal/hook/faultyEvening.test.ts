/*
 * Sells random receipts through the till's printer hook to an emulated printer that may get a new
 * fault at each sale, and checks that every sale ends with exactly one paper and a helpful
 * message. plugIn starts a printer on a local port and lists it in network under an invented
 * address, which the shell's connect calls translate back. The loop at the end breaks the printer,
 * serves the guest, mends it and repeats until print says that the guest has the receipt. The
 * models run at the same time and share network, sockets and clock, so each keeps to a subnet of
 * its own.
 */
import { renderHook } from '@testing-library/react'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { asText, elzab, type Model, novitus, posnet, Printer } from '../../../../platform/native/printers'
import { openNovitusPrinter } from '../../../../platform/native/till/novitusPrinter'
import { openTcpSockets } from '../../../../platform/native/till/tcpSocket'
import { pause } from '@/core/waiting'
import { discountOf, lineValue, receiptNumberOf, receiptTotal, type ReceiptPrintOptions } from '../receipt'
import { useFiscalPrinter } from './useFiscalPrinter'

/** More of them find what is rare: SALES=300 SEED=7 */
const SALES = Number(process.env.SALES ?? 5)
const SEED = Number(process.env.SEED ?? 2)
/** The till's clock runs so many times faster, so that nobody waits for a silent printer. */
const HASTE = 20

const sockets = openTcpSockets()
const plugin = openNovitusPrinter()
/** Where the maker's plugin reaches its printers; the others have to be spoken to in their own language. */
const PLUGIN_NETWORK = '192.168.7'
/** Ports by the addresses at which a printer answers. */
const network = new Map<string, number>()

beforeAll(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  // The real timer and clock are taken before they are replaced; otherwise the replacements would
  // call themselves.
  const { setTimeout: wait, Date: clock } = globalThis
  const [start, now] = [clock.now(), clock.now.bind(clock)]
  // One real second after the start reads as 20 seconds, and a timer set for 5000 ms fires after
  // 250.
  vi.spyOn(clock, 'now').mockImplementation(() => start + (now() - start) * HASTE)
  vi.stubGlobal('setTimeout', (work: () => void, milliseconds = 0) => wait(work, milliseconds / HASTE))
  const portAt = (ip: string) => {
    const port = network.get(ip)
    // Faults delete an address from the map to pull the cable, so a missing one has to fail as a
    // refused connection does.
    if (!port) throw new Error('ECONNREFUSED')
    return port
  }
  window.kelmoraShell = {
    platform: 'android',
    plugins: {
      TcpSocket: {
        ...sockets,
        // The port that the till asks for is ignored, because the emulated printer listens on
        // whichever port was free.
        connect: async ({ ipAddress }) => sockets.connect({ ipAddress: '127.0.0.1', port: portAt(ipAddress) }),
      },
      NovitusPrinter: {
        ...plugin,
        async connect({ ip, timeout }) {
          // A Novitus printer on any other subnet cannot be reached here, which leaves TcpSocket
          // as the only way to it.
          if (!ip.startsWith(PLUGIN_NETWORK)) throw new Error('unreachable')
          return plugin.connect({ ip: '127.0.0.1', port: portAt(ip), timeout })
        },
        scanForPrinters: async ({ port = 0, subnet }) => ({
          printers: [...network.keys()].filter((ip) => ip.startsWith(`${subnet}.`)).map((ip) => ({ ip, port })),
        }),
      },
    },
  }
})
afterAll(() => {
  sockets.closeAll()
  plugin.closeAll()
  vi.unstubAllGlobals()
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

/**
 * The same seed repeats the same draws. The sum and products are kept to 32 bits, and the unsigned
 * shift before the division keeps each result from 0 up to, but not including, 1.
 */
function seeded(seed: number) {
  let state = seed
  const random = () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
  // Counts from 1: with most = 3, a draw of 0.5 gives 1 + floor(1.5) = 2, and 0 never comes out.
  const upTo = (most: number) => 1 + Math.floor(random() * most)
  const oneOf = <One>(all: readonly One[]): One => all[upTo(all.length) - 1]!
  return { upTo, oneOf }
}
type Chance = ReturnType<typeof seeded>

/**
 * The first item carries the number of the sale, by which papersOf finds its paper later. The
 * payment equals the total.
 */
function makeReceipt(sale: number, { upTo, oneOf }: Chance): ReceiptPrintOptions {
  const items = Array.from({ length: upTo(3) }, (_, line) => ({
    name: line === 0 ? `Danie ${sale}` : 'Dodatek',
    price: 100 + upTo(5000),
    quantity: oneOf(['1', '2', '3', '0.335', '1.5']),
    vat: oneOf(['A', 'B', 'C']),
    discount: oneOf([0, 0, upTo(30)]),
  }))
  const payment = { method: oneOf(['cash', 'card'] as const), amount: receiptTotal(items) }
  return { items, payments: [payment], cashier: 'Ola', ...(upTo(3) === 1 && { systemNo: String(sale) }) }
}

/** A printer in a restaurant where much goes wrong with it. */
async function plugIn(
  subnet: string,
  model: Model,
  commands: readonly string[],
  steps: readonly string[],
  chance: Chance,
) {
  const { upTo, oneOf } = chance
  const printer = new Printer(model)
  const port = await printer.listen(0)
  let host = 40
  const ip = () => `${subnet}.${host}`
  network.set(ip(), port)

  // A fault can lie in wait for one step of the printer: awaited names the step and happen is what
  // befalls it then.
  let [awaited, happen] = ['', () => {}]
  const reach = printer.reach.bind(printer)
  printer.reach = (step) => {
    if (step === awaited) {
      // Cleared first, so that the fault strikes once. It strikes before the printer's own reach,
      // which then already meets the new trouble.
      awaited = ''
      happen()
    }
    reach(step)
  }
  const move = () => {
    network.delete(ip())
    // Goes from 40 to 41 and on to 80, then back to 41, so the new address always differs from the
    // last.
    host = 40 + (host % 40) + 1
    network.set(ip(), port)
  }
  const cut = (at: string) => ({ [oneOf(['cutsBeforeAnswering', 'cutsAfterAnswering'])]: at })
  const faults: Record<string, (at: string) => void> = {
    none: () => {},
    slow: () => (printer.trouble = { slowMs: upTo(200) }),
    'answers once when nobody waits any more': (at) => {
      const forget = () => (printer.trouble = {})
      ;[awaited, happen] = [
        at,
        () => {
          printer.trouble = { slowMs: 250 + upTo(1000) }
          // Taken back on the next turn of the timers, so that the lateness does not stay for the
          // whole sale.
          setTimeout(forget)
        },
      ]
    },
    'no paper': () => (printer.trouble = { noPaper: true }),
    'paper ends': (at) => ([awaited, happen] = [at, () => (printer.trouble = { noPaper: true })]),
    hangs: () => (printer.trouble = { hangsAt: oneOf(steps) }),
    'hangs and is switched off and on': () => {
      // The same step serves both, so the time until the restart counts from the moment at which
      // the printer hangs. It is at most 20 seconds on the till's clock, one real second.
      const at = oneOf(steps)
      printer.trouble = { hangsAt: at }
      ;[awaited, happen] = [at, () => setTimeout(() => printer.restart(), upTo(20_000))]
    },
    'cut off': (at) => (printer.trouble = cut(at)),
    'cut off for long': (at) => {
      // The address goes together with the connection, so connecting again fails too until mend
      // puts it back.
      printer.trouble = cut(at)
      ;[awaited, happen] = [at, () => network.delete(ip())]
    },
    moves: () => {
      move()
      printer.restart()
    },
    'moves while it prints': (at) => {
      printer.trouble = cut(at)
      ;[awaited, happen] = [at, move]
    },
  }
  return {
    printer,
    ip,
    fail: () => {
      const fault = oneOf(Object.keys(faults))
      faults[fault]!(oneOf(commands))
      return fault
    },
    /** Paper is put in, the cable too, and what hangs is switched off and on. */
    mend: () => {
      // Disarms a fault that has not struck yet. The restart has to come before trouble is
      // emptied, since hangsAt decides on it, and a printer that has moved stays at its new
      // address.
      awaited = ''
      if (printer.trouble.hangsAt) printer.restart()
      printer.trouble = {}
      network.set(ip(), port)
    },
    // The space after the number keeps sale 1 from matching "Danie 12", and a paper without its
    // total does not count as a receipt.
    papersOf: (sale: number) =>
      printer.papers.map(asText).filter((text) => text.includes(`Danie ${sale} `) && text.includes('SUMA PLN')),
  }
}

/**
 * Tested before MEND, since a message about missing paper may also ask the cashier to look.
 */
const LOOK = /jeśli paragon wyszedł, nie drukuj go drugi raz|już wyszedł.* drukuj ponownie tylko wtedy/
const MEND = /papieru|Sprawdź|wybierz z listy/

/**
 * The closing stands here twice, so 2 draws in 8 hit the step after which it is least certain
 * whether a receipt came out.
 */
const novitusCommands = ['enq', 'error', 'info', 'receipt', 'payment', 'close', 'close', 'nonfiscalprintout'] as const
const novitusSteps = ['item'] as const

it.concurrent.each([
  [
    'posnet_thermal_xl',
    '192.168.4',
    posnet,
    ['scnt', 'trinit', 'trline', 'trpayment', 'trend', 'trend', 'formstart', 'formend'],
    [],
  ],
  ['novitus_deon_online', '192.168.5', novitus, novitusCommands, novitusSteps],
  ['novitus_by_the_plugin', PLUGIN_NETWORK, novitus, novitusCommands, novitusSteps],
  ['elzab_online', '192.168.6', elzab, ['YSR', 'LPC', 'LOR', 'LIT', 'LBP', 'LCL', 'LCL', 'SER', 'RNP'], []],
] as const)(
  '%s: whatever goes wrong, each sale has one receipt, and the cashier is told what to do',
  async (id, subnet, model, commands, steps) => {
    // Each model has its own generator, so tests running side by side do not shift each other's
    // draws.
    const chance = seeded(SEED)
    const { printer, ip, fail, mend, papersOf } = await plugIn(subnet, model, commands, [...commands, ...steps], chance)
    const { result, unmount } = renderHook(() => useFiscalPrinter())
    const till = result.current
    till.setModel(id)
    let savedIp = ip()
    till.setHasNeighbours(false)
    till.setOnIpRediscovered((found) => (savedIp = found))

    const story: string[] = []
    const doubted = new Set<number>()
    // Mistakes are collected instead of thrown, so the evening runs to its end and is reported
    // with its whole story.
    const wrong: string[] = []
    const sold = { A: 0, B: 0, C: 0 } as Record<string, number>

    /** True once the guest has the receipt. */
    async function print(sale: number, receipt: ReceiptPrintOptions): Promise<boolean> {
      const isThere = till.isConnected || (await till.connect(savedIp, model.port))
      // The order's name stays the same at each attempt; by it the till knows a sale that it has
      // tried before.
      const printed = isThere ? await till.printReceipt(receipt, 1, `order ${sale}`) : null
      const papers = papersOf(sale)
      const told = printed?.success ? `nr ${receiptNumberOf(printed)}` : (printed?.error ?? till.error ?? '')
      story.push(`${sale}: ${told}`)
      if (printed?.success) {
        const number = receiptNumberOf(printed)
        if (papers.length !== 1 || (number && !papers[0]!.includes(`Nr wydruku ${number} `)))
          wrong.push(`${sale} is said to be printed as ${number}: ${papers.length} papers`)
        return true
      }
      // who is in a hurry does not look at once, and a printer that counts its receipts has to know
      if (LOOK.test(told)) {
        doubted.add(sale)
        return (model === elzab || told.includes('już wyszedł')) && papers.length > 0
      }
      if (!MEND.test(told)) wrong.push(`${sale}: "${told}" does not say what to do`)
      // A paper may lie there despite a failure only if the cashier was told earlier to look, and
      // even then the message must not claim a plain failure.
      if (papers.length > 0 && (!doubted.has(sale) || told.startsWith('Nie udało')))
        wrong.push(`${sale} came out, but "${told}"`)
      return false
    }

    const waiting: (() => Promise<void>)[] = []
    async function serve(sale: number, receipt: ReceiptPrintOptions, turn = 1): Promise<void> {
      if (turn === 10) throw new Error(`No receipt:\n${story.slice(-12).join('\n')}`)
      if (!(await print(sale, receipt))) {
        mend()
        // one trouble seldom comes alone
        if (turn < 5 && chance.upTo(2) === 1) story.push(`${sale}: again ${fail()} ${JSON.stringify(printer.trouble)}`)
        // a manager enters the new address of a printer that the till does not follow
        if (turn > 2) savedIp = ip()
        await pause(5000)
        const again = () => serve(sale, receipt, turn + 1)
        // the next guest may come first
        if (turn > 1 || chance.upTo(2) === 1) await again()
        else waiting.push(again)
      }
    }
    for (let sale = 1; sale <= SALES; sale++) {
      const receipt = makeReceipt(sale, chance)
      for (const item of receipt.items) sold[item.vat]! += lineValue(item) - discountOf(item)
      const fault = fail()
      story.push(`${sale}: ${fault} ${JSON.stringify(printer.trouble)}`)
      // Taken out before this sale is served, so that one put off now waits until the next guest
      // has been served.
      const earlier = waiting.splice(0)
      await serve(sale, receipt)
      for (const again of earlier) await again()
      mend()
    }
    // These are second turns, which are never put off again, so the list does not grow while it is
    // walked.
    for (const again of waiting) await again()
    // Counted once more at the end, because a paper may still have come out after its sale was
    // settled.
    for (let sale = 1; sale <= SALES; sale++)
      if (papersOf(sale).length !== 1) wrong.push(`${sale} has ${papersOf(sale).length} receipts`)
    unmount()
    await printer.close()

    expect(wrong, story.join('\n')).toEqual([])
    // The printer's own counters must agree as well: a receipt printed twice would raise both the
    // count and the sales of its rates.
    expect(printer.unit.counters).toMatchObject({ receipts: SALES, sales: sold })
  },
  SALES * 5000 + 20_000,
)
