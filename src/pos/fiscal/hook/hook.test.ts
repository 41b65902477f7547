/*
 * Tries the till's printer hook against emulated printers over local sockets: printing, refusals,
 * receipts whose fate is unknown, changed addresses and screens that are left. plugIn starts a
 * printer and lists it under an invented address, openTill renders a hook, and the shell's connect
 * leads from the address to the real port. Deleting an address from network pulls the cable for
 * new connections, while open ones live on. The IndexedDB in memory outlasts a single test, so
 * orders that may leave a doubt behind have names of their own.
 */
import 'fake-indexeddb/auto'
import { act, renderHook, type RenderHookResult } from '@testing-library/react'
import { afterEach, beforeEach, expect, it, vi } from 'vitest'
import { asText, elzab, escPos, type Model, novitus, posnet, Printer } from '../../../../platform/native/printers'
import { openTcpSockets } from '../../../../platform/native/till/tcpSocket'
import type { ReceiptPrintOptions } from '../receipt'
import type { FiscalPrinter } from './FiscalPrinter'
// the hook loads it when it is first used
import './tillWork'
import { useFiscalPrinter } from './useFiscalPrinter'

/** The printers of a restaurant, by their addresses. */
const network = new Map<string, Printer>()
/**
 * Holds every printer that was started, also those no longer in network, so that all of them can
 * be closed.
 */
const ports = new Map<Printer, number>()
const sockets = openTcpSockets()
const tills: RenderHookResult<FiscalPrinter, unknown>[] = []

beforeEach(() => {
  for (const level of ['log', 'warn', 'error'] as const) vi.spyOn(console, level).mockImplementation(() => {})
  const connect: typeof sockets.connect = async ({ ipAddress }) => {
    const printer = network.get(ipAddress)
    if (!printer) throw new Error('ECONNREFUSED')
    return sockets.connect({ ipAddress: '127.0.0.1', port: ports.get(printer)! })
  }
  window.kelmoraShell = { platform: 'android', plugins: { TcpSocket: { ...sockets, connect } } }
})
afterEach(async () => {
  // The tills go first, so that none is still looking for a printer while the printers are being
  // closed.
  for (const till of tills.splice(0)) till.unmount()
  for (const printer of ports.keys()) await printer.close()
  network.clear()
  ports.clear()
  vi.restoreAllMocks()
  delete window.kelmoraShell
})

/**
 * Port 0 lets the system choose a free one, which connect looks up in ports later.
 */
async function plugIn(ip: string, model: Model = posnet): Promise<Printer> {
  const printer = new Printer(model)
  ports.set(printer, await printer.listen(0))
  network.set(ip, printer)
  return printer
}

/**
 * Gives the object of the first render. The tests go on reading isConnected, error and the rest
 * from it, so they rely on it showing the present state.
 */
function openTill(modelId = 'posnet_thermal_xl'): FiscalPrinter {
  const till = renderHook(() => useFiscalPrinter())
  tills.push(till)
  act(() => till.result.current.setModel(modelId))
  return till.result.current
}

/**
 * Prices are in hundredths: 1999 taken twice is 3998, which the paper shows as 39,98.
 */
const receipt: ReceiptPrintOptions = {
  items: [{ name: 'Żurek', price: 1999, quantity: '2', vat: 'B', unit: 'szt.' }],
  payments: [{ method: 'cash', amount: 5000 }],
  cashier: 'Kasjer',
}
const IP = '192.168.8.40'

it.each([
  ['posnet_thermal_xl', posnet],
  ['novitus_deon_online', novitus],
  ['elzab_online', elzab],
] as const)('%s prints what the till asks for, and the state tells how it stands', async (id, model) => {
  const printer = await plugIn(IP, model)
  const till = openTill(id)
  expect(await till.connect(IP, model.port)).toBe(true)
  expect(till).toMatchObject({ isConnected: true, isConnecting: false, printerIp: IP, printerPort: model.port })

  // Both are asked for before either is done: the first one prints, and the second is turned away
  // with code 99 instead of waiting.
  const [printed, second] = await Promise.all([
    till.printReceipt({ ...receipt, systemNo: '17' }),
    till.printReceipt(receipt),
  ])
  expect(printed).toMatchObject({ success: true, receiptNumber: 1, orderNumberPrinted: true })
  expect(second).toMatchObject({ success: false, errorCode: 99 })
  expect(till.isPrinting).toBe(false)
  expect(asText(printer.papers[0]!)).toMatch(/39,98/)
  // The report is awaited before error is read, so the error seen is the one it left.
  expect([await till.printDailyReport(), till.error]).toEqual([true, null])
})

it('a refused receipt says why, waits in the queue and is printed from there', async () => {
  const printer = await plugIn(IP)
  const till = openTill()
  await till.connect(IP, 6666)
  printer.trouble = { noPaper: true }
  // With a single attempt allowed, the message speaks of 1 attempt and the job goes straight to
  // the failed ones.
  const refused = await till.printReceipt(receipt, 1, 'order')
  expect(refused).toMatchObject({ success: false, errorCode: 999, error: till.error })
  expect(refused.error).toBe('Nie udało się wydrukować paragonu po 1 próbach: Brak papieru w drukarce')
  printer.trouble = {}
  const [job] = till.failedJobs
  expect(await till.retryFailedJob(job!.id)).toMatchObject({ success: true, receiptNumber: printer.unit.number })
  // The job left the queue when it was printed, so asking for it again finds nothing and cannot
  // print it twice.
  expect([till.failedJobs, await till.retryFailedJob(job!.id)]).toMatchObject([[], { error: 'Zadanie nie znalezione' }])
})

it('a receipt that came out unseen is never printed again: its number is told instead', async () => {
  const printer = await plugIn(IP)
  const till = openTill()
  await till.connect(IP, 6666)
  printer.trouble = { cutsBeforeAnswering: 'trend' }
  // The address vanishes at the moment of printing, and the answer to the closing is cut off as
  // well, so the till cannot connect again to ask what came out.
  const print = vi.spyOn(printer, 'print').mockImplementation(() => void network.delete(IP))
  expect((await till.printReceipt(receipt, 1, 'first')).error).toMatch(/jeśli paragon wyszedł, nie drukuj/)
  print.mockRestore()
  network.set(IP, printer)

  // the next guest's receipt takes the next number, and the first one is still known
  expect(await till.printReceipt(receipt, 1, 'second')).toMatchObject({ success: true, receiptNumber: 2 })
  // Asking twice more for the first order gives number 1 each time, while the counter stays at 2:
  // nothing was printed again.
  expect(await till.printReceipt(receipt, 1, 'first')).toMatchObject({ success: true, receiptNumber: 1 })
  expect(await till.printReceipt(receipt, 1, 'first')).toMatchObject({ success: true, receiptNumber: 1 })
  expect(printer.unit.counters.receipts).toBe(2)
})

it.each([
  ['posnet_thermal_xl', posnet, 'trend'],
  ['novitus_deon_online', novitus, 'close'],
] as const)(
  '%s: paper ends at the closing, the cashier reads so, and the receipt comes out once',
  async (id, model, closing) => {
    const printer = await plugIn(IP, model)
    const till = openTill(id)
    await till.connect(IP, model.port)
    const reach = printer.reach.bind(printer)
    // Takes the paper away just as the closing is reached, when the lines and the payment have
    // already gone through.
    printer.reach = (step) => {
      if (step === closing) printer.trouble = { noPaper: true }
      reach(step)
    }
    expect((await till.printReceipt(receipt, 1, `${id} 1`)).error).toMatch(
      /^Brak papieru.*jeśli paragon wyszedł, nie drukuj/,
    )
    // the next one would hide what becomes of the first
    expect((await till.printReceipt(receipt, 1, `${id} 2`)).error).toMatch(/Brak papieru/)
    // Put back before the next attempt; otherwise the paper would end again at every closing.
    printer.reach = reach
    printer.trouble = {}
    expect(await till.printReceipt(receipt, 1, `${id} 1`)).toMatchObject({ success: true, receiptNumber: 1 })
    expect(await till.printReceipt(receipt, 1, `${id} 2`)).toMatchObject({ success: true })
    expect(printer.unit.counters.receipts).toBe(2)
  },
  60_000,
)

it('a receipt that another till has given up is printed, not taken for the other one', async () => {
  const printer = await plugIn(IP)
  const [lost, other] = [openTill(), openTill()]
  await lost.connect(IP, 6666)
  const { TcpSocket } = window.kelmoraShell!.plugins
  // The closing never gets to the printer: its frame is dropped, the address goes and the sending
  // fails. All other frames pass through the plain sockets, which the spy does not cover.
  const send = vi.spyOn(TcpSocket!, 'send').mockImplementation(async (sent) => {
    if (!Buffer.from(sent.data, sent.encoding).includes('trend')) return sockets.send(sent)
    network.delete(IP)
    throw new Error('Broken pipe')
  })
  expect((await lost.printReceipt(receipt, 1, 'left open')).error).toMatch(/jeśli paragon wyszedł, nie drukuj/)
  send.mockRestore()
  network.set(IP, printer)
  await other.connect(IP, 6666)
  expect(await other.printReceipt(receipt, 1, 'next')).toMatchObject({ success: true, receiptNumber: 2 })
  // The receipt left open had used up number 1 and the other till took 2, so this one is printed
  // as 3. The counter shows only the two that were finished.
  expect(await lost.printReceipt(receipt, 1, 'left open')).toMatchObject({ success: true, receiptNumber: 3 })
  expect(printer.unit.counters.receipts).toBe(2)
})

it('a plain printer that cannot be reached is named, and one that failed in the middle gets nothing again by itself', async () => {
  const printer = await plugIn(IP, escPos)
  const till = openTill('escpos_generic')
  await till.connect(IP, 9100)
  network.delete(IP)
  expect((await till.printReceipt(receipt, 1)).error).toMatch(/Sprawdź, czy jest włączona/)

  network.set(IP, printer)
  await till.connect(IP, 9100)
  const { TcpSocket } = window.kelmoraShell!.plugins
  // Only the first sending fails; later ones go through again.
  const send = vi.spyOn(TcpSocket!, 'send').mockRejectedValueOnce(new Error('Broken pipe'))
  expect((await till.printReceipt(receipt)).error).toMatch(/jeśli paragon wyszedł, nie drukuj/)
  // One sending and no paper: the till did not try again by itself, as it cannot tell how much a
  // plain printer has received.
  expect([send.mock.calls.length, printer.papers.length]).toEqual([1, 0])
  expect(await till.printReceipt(receipt)).toMatchObject({ success: true })
  // Success may be told before the paper is there, so the test waits for it.
  await vi.waitFor(() => expect(printer.papers).toHaveLength(1))
})

it('follows its printer to another address, and asks where it may be the neighbour’s', async () => {
  await plugIn('192.168.8.41')
  const moved = vi.fn()
  const till = openTill()
  till.setOnIpRediscovered(moved)
  // Without neighbours, the one printer found must be the till's own, so it is followed without
  // asking.
  till.setHasNeighbours(false)
  expect(await till.connect(IP, 6666)).toBe(true)
  expect(moved).toHaveBeenCalledWith('192.168.8.41', IP, 6666, undefined)

  await plugIn('192.168.8.42')
  const other = openTill()
  // This till has not been told that there are no neighbours, so it offers what it finds and stays
  // unconnected.
  expect(await other.connect(IP, 6666)).toBe(false)
  expect(other.error).toBe('Drukarka zmieniła adres — wybierz z listy.')
  expect(other.rediscoveryCandidates?.candidates.map(({ ip }) => ip)).toEqual(['192.168.8.41', '192.168.8.42'])

  network.delete('192.168.8.42')
  const beside = openTill()
  expect(await beside.connect(IP, 6666)).toBe(false)
  // Even a single printer is only offered, since it may belong to somebody else.
  expect(beside.rediscoveryCandidates?.candidates).toHaveLength(1)

  // it was not the till's own
  beside.clearRediscoveryCandidates()
  // Once the list has been dismissed, the same printer is not offered again.
  expect([await beside.connect(IP, 6666), beside.rediscoveryCandidates]).toEqual([false, null])
  await plugIn('192.168.8.43')
  await vi.waitFor(async () => {
    // Each try moves the clock 31 seconds on, so that the till searches afresh instead of relying
    // on its last search. The dismissed printer must stay out, and only the new one is offered.
    vi.setSystemTime(Date.now() + 31_000)
    await beside.connect(IP, 6666)
    expect(beside.rediscoveryCandidates?.candidates.map(({ ip }) => ip)).toEqual(['192.168.8.43'])
  })
  vi.useRealTimers()
  network.delete('192.168.8.43')

  const wary = openTill()
  // The network card is known here and the printer found has another one, so it may be offered but
  // not taken.
  wary.setSavedMac('AA:01')
  const scanForPrinters = async () => ({ printers: [{ ip: '192.168.8.41', port: 6666, mac: 'aa:02' }] })
  window.kelmoraShell!.plugins.NovitusPrinter = { scanForPrinters } as never
  expect(await wary.connect(IP, 6666)).toBe(false)
  expect(wary.rediscoveryCandidates?.candidates).toHaveLength(1)

  // another station was chosen meanwhile
  moved.mockClear()
  // Not awaited, so that disconnect comes in the middle of the search. The search must then end
  // without a connection and without reporting a new address.
  const search = till.connect(IP, 6666)
  await till.disconnect()
  expect([await search, till.isConnected, moved.mock.calls]).toEqual([false, false, []])
})

it('a Novitus printer is followed where its network card is known', async () => {
  await plugIn('192.168.8.41', novitus)
  const scanForPrinters = async () => ({ printers: [{ ip: '192.168.8.41', port: 6001, mac: 'aa:01' }] })
  // The plugin finds the printer but cannot connect to it, so the connection at the end has to
  // come through TcpSocket.
  const connect = async () => Promise.reject(new Error('timeout'))
  window.kelmoraShell!.plugins.NovitusPrinter = { scanForPrinters, connect } as never
  const till = openTill('novitus_deon_online')
  // A printer seen on the network is not enough while the till has no saved card to compare it
  // with.
  expect(await till.connect(IP, 6001)).toBe(false)
  till.setSavedMac('AA:01')
  // AA:01 and aa:01 count as the same card, whatever the case of the letters.
  expect([await till.connect(IP, 6001), till.printerIp]).toEqual([true, '192.168.8.41'])
})

it('a receipt whose screen is left comes out, and no connection stays behind', async () => {
  const printer = await plugIn(IP)
  const till = openTill()
  await till.connect(IP, 6666)
  const { TcpSocket } = window.kelmoraShell!.plugins
  const [connect, disconnect] = [vi.spyOn(TcpSocket!, 'connect'), vi.spyOn(TcpSocket!, 'disconnect')]
  const printed = till.printReceipt(receipt)
  // Taken out of tills as well, so that the cleanup does not unmount it a second time.
  tills.pop()!.unmount()
  expect(await printed).toMatchObject({ success: true })
  await vi.waitFor(() => expect(till.isConnected).toBe(false))
  // the sale was still being stored when the screen was left
  expect(await till.printReceipt(receipt)).toMatchObject({ success: true, receiptNumber: 2 })
  expect(printer.papers).toHaveLength(2)
  await vi.waitFor(() => expect(till.isConnected).toBe(false))
  // The spies were set after the first connection, so its closing is counted but its opening is
  // not; hence one more.
  expect(disconnect).toHaveBeenCalledTimes(connect.mock.calls.length + 1)
})

it.each([
  ['the receipt is closed', 'trend'],
  ['the order’s number follows', 'formstart'],
])('a till that is cut off when %s knows after its next start what came out', async (_, last) => {
  const printer = await plugIn(IP)
  const { TcpSocket } = window.kelmoraShell!.plugins
  let isGone = false
  const never = () => new Promise<never>(() => {})
  const send: typeof sockets.send = async (sent) => {
    // After the cut, sending and reading neither succeed nor fail, so the till gets no chance to
    // react, as when its power goes. The last frame is still delivered first.
    if (isGone) return never()
    await sockets.send(sent)
    if (Buffer.from(sent.data, sent.encoding).includes(last)) isGone = true
  }
  const read: typeof sockets.read = (asked) => (isGone ? never() : sockets.read(asked))
  window.kelmoraShell!.plugins.TcpSocket = { ...TcpSocket!, send, read }
  const cut = openTill()
  await cut.connect(IP, 6666)
  // Not awaited, since it may never end. The order is named after the step, which keeps the two
  // cases apart in the kept doubts.
  void cut.printReceipt({ ...receipt, systemNo: '17' }, 1, last)
  await vi.waitFor(() => expect(isGone).toBe(true))

  window.kelmoraShell!.plugins.TcpSocket = TcpSocket
  // A new hook plays the till after its restart. It tells number 1 for the order and leaves the
  // printer with its one paper.
  const till = openTill()
  await till.connect(IP, 6666)
  expect(await till.printReceipt(receipt, 1, last)).toMatchObject({ success: true, receiptNumber: 1 })
  expect(printer.papers).toHaveLength(1)
})
