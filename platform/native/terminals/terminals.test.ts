/*
 * Checks what the till is told against what the device's ledger says was charged. Each test gets a
 * new device with a terminal on it; `connectTill` lets that terminal listen and points a plugin at
 * it, so that questions go over real sockets. `device.trouble` sets what goes wrong and
 * `device.guest` how the guest behaves. Afterwards the terminal is closed and temporary folders
 * are removed.
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterEach, beforeEach, expect, it } from 'vitest'
import { appPlugin, CertificationLogs, lanPlugin, LanTerminal, PaymentApp, PaymentDevice, type Trouble } from '.'

let device: PaymentDevice
let terminal: LanTerminal
const folders: string[] = []
beforeEach(() => {
  device = new PaymentDevice('Terminal')
  terminal = new LanTerminal(device)
})
afterEach(async () => {
  await terminal.close()
  // `splice(0)` empties the list while handing it over, so no folder is removed twice.
  for (const folder of folders.splice(0)) rmSync(folder, { recursive: true, force: true })
})

/**
 * The device deletes `cuts` from the object it is given, so each use needs a new one.
 */
const cut = (cuts: Trouble['cuts']): Trouble => ({ cuts })

/** A till with a terminal in its network, over real sockets. */
async function connectTill(settings: Parameters<typeof lanPlugin>[0] = {}) {
  // Port 0 lets the system choose a free one.
  const port = await terminal.listen(0)
  const plugin = lanPlugin(settings)
  await plugin.configure({ ip: '127.0.0.1', port })
  const sell = (amount: string, anotherTry = false) => plugin.sale({ amount, anotherTry })
  return { ...plugin, sell }
}

// Each row gives the trouble, the codes allowed for the first try, and whether the second try
// finds a payment already taken. Cut off before the money there is none, so the second try charges
// for the first time.
it.each([
  ['that is off', { isOff: true }, 'NO_CONNECTION|UNKNOWN', false],
  ['that serves another till', { isBusy: true }, 'STATUS_BUSY', false],
  ['cut off before the money was taken', cut('before'), 'UNKNOWN', false],
  ['cut off while the bank was asked', cut('during'), 'UNKNOWN', true],
  ['cut off after the money was taken', cut('after'), 'UNKNOWN', true],
])('a terminal %s charges the guest once, at the second try at the latest', async (_, trouble, code, isRecovered) => {
  const till = await connectTill()
  device.trouble = trouble
  const first = await till.sell('2500')
  expect([first.accepted, first.resultCode]).toEqual([false, expect.stringMatching(new RegExp(`^(${code})$`))])
  device.trouble = {}
  const second = await till.sell('2500', true)
  expect(second).toMatchObject({ accepted: true, totalAmount: '2500' })
  expect(second.recovered ?? false).toBe(isRecovered)
  // 2500 either way: charged at the first try and recovered, or charged at the second.
  expect(device.taken).toBe(2500)
  expect(device.memory.entries).toHaveLength(1)
  // the next guest is another one, whatever the till believes
  expect((await till.sell('2500', true)).recovered).toBeFalsy()
  // The second answer was heard and cleared the open list, so this sale settles nothing older and
  // charges anew: 2500 + 2500.
  expect(device.taken).toBe(5000)
})

it('holds a payment of another amount against nobody', async () => {
  const till = await connectTill()
  device.trouble = cut('after')
  await till.sell('2500')
  // The open payment was 2500, so it cannot stand for a sale of 3000. This code leaves the attempt
  // open, which is why the next sale of 2500 can still recover it.
  expect((await till.sell('3000', true)).resultCode).toBe('STATUS_UNKNOWN_CONFIRM_MANUALLY')
  expect(await till.sell('2500', true)).toMatchObject({ accepted: true, recovered: true })
  expect(device.taken).toBe(2500)
})

it('asks the guest and the cashier what it has to know, and can be stopped until the bank is asked', async () => {
  const till = await connectTill()
  const heard: string[] = []
  await till.addListener('terminalStatus', ({ status }) => heard.push(status))
  await till.addListener('printout', ({ lines }) => heard.push(lines.at(-1)!))
  // The cashier says that the signature does not match. The answer takes a connection of its own
  // while the sale waits on another.
  await till.addListener('question', ({ id }) => void till.answerQuestion({ id, accepted: false }))
  device.guest = ({ step }) => (step === 'card' ? 'signed' : undefined)
  expect((await till.sell('2500')).resultCode).toBe('DECLINED')
  expect(heard).toEqual(expect.arrayContaining(['STATUS_WAITING_FOR_CARD', 'Podpis: ______________________']))

  // A guest who never answers keeps the sale at its first screen until it is cancelled.
  device.guest = () => new Promise(() => {})
  const waiting = till.sell('2500')
  // A cancel that came before the sale had reached the device would find nothing to stop.
  while (!device.isBusy) await new Promise((resolve) => setTimeout(resolve, 5))
  await till.cancel()
  expect((await waiting).resultCode).toBe('INTERRUPTED')
  device.guest = () => undefined
  // The guest takes the first choice, which is yes, so 2500 + 5000 = 7500 is charged. That is
  // below the 10000 from which a PIN is asked.
  const paid = await till.sale({ amount: '2500', cashbackAmount: '5000', anotherTry: false })
  expect(paid).toMatchObject({
    cashbackAmount: '5000',
    totalAmount: '7500',
    questionsSeen: 'Wypłata gotówki 50,00 zł?',
  })
})

it('gives a payment back until the day is closed, and its totals are those of its ledger', async () => {
  const till = await connectTill()
  const [one, other] = [await till.sell('1000'), await till.sell('2550')]
  const reverse = ({ transactionNumber = '' }) => till.reversal({ amount: '1000', transactionNumber })
  // The first reversal marks the sale as reversed, and the second one runs into that mark.
  expect([(await reverse(one)).resultCode, (await reverse(one)).resultCode]).toEqual(['SUCCESS', 'ALREADY_VOIDED'])
  const total = (await till.summaryReport({ full: true, reset: false })).sections!.find(({ isTotal }) => isTotal)!
  // 1000 + 2550 - 1000 = 2550 in both.
  expect(total.entries.reduce((sum, { amountGrosze }) => sum + amountGrosze, 0)).toBe(device.taken)

  // The terminal now holds back the reports of the closed day, and takes no sale until
  // `handleBatch` has read them.
  terminal.keepsBatch = true
  expect(await till.reconcile()).toMatchObject({ accepted: true, batchPending: true, batchReports: [] })
  expect((await till.sell('100')).resultCode).toBe('STATUS_BATCH_COMPLETED')
  expect((await till.handleBatch()).batchReports![0]).toContain('RAZEM: 25,50 zł')
  // The sale belongs to the closed batch, so it can no longer be reversed. A refund with the card
  // still works and brings the ledger from 2550 to 0.
  expect((await reverse(other)).resultCode).toBe('TRANSACTION_NOT_FOUND')
  expect(await till.refund({ amount: '2550' })).toMatchObject({ accepted: true })
  expect(device.taken).toBe(0)
})

it('stops no till that waits for a silent terminal', async () => {
  const port = await terminal.listen(0)
  const till = lanPlugin()
  // Status, info, cancel and answer all use this limit, so the test need not wait for the default
  // of 5 seconds.
  await till.configure({ ip: '127.0.0.1', port, timeoutMs: 50 })
  device.trouble = { isSilent: true }
  expect([await till.getStatus(), await till.terminalInfo()]).toEqual([{ ok: false }, { ok: false }])
  await expect(till.cancel()).rejects.toThrow()
  await expect(till.answerQuestion({ id: '1', accepted: true })).rejects.toThrow()
})

it('keeps the logs of each test apart, whatever it is called, and packs them', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-logs-'))
  folders.push(folder)
  let shared = ''
  const till = await connectTill({ logs: new CertificationLogs(join(folder, 'logs'), (file) => (shared = file)) })
  await till.sell('1000')
  // A label that would lead out of the folder if it were used as a path; the list still has to
  // show it unchanged.
  await till.captureCertificationLogs({ label: '../A1' })
  // The first capture took what was logged, and nothing has been logged since.
  await expect(till.captureCertificationLogs({ label: 'A2' })).rejects.toThrow('NO_LOGS')
  const { tests } = await till.listCertificationLogs()
  expect(tests).toEqual([{ label: '../A1', bytes: expect.any(Number) as number }])
  const { bytes } = await till.shareCertificationLogs()
  const content = readFileSync(shared)
  // A zip file starts with the letters PK.
  expect([content.length, content.toString('latin1', 0, 2)]).toEqual([bytes, 'PK'])
  await till.clearCertificationLogs()
  expect((await till.listCertificationLogs()).tests).toEqual([])
})

it.each(['before', 'during', 'after'] as const)(
  'a payment app that closes %s charging says later how it ended',
  async (at) => {
    const app = new PaymentApp(device)
    const plugin = appPlugin([app])
    expect(await plugin.isAppInstalled({ brand: 'gptom', environment: 'prod' })).toMatchObject({ installed: false })
    await plugin.bind({ brand: 'eservice', environment: 'prod' })
    app.refuses = 'signedOut'
    expect(await plugin.registerTransaction({ paymentMethod: 'CARD' })).toMatchObject({ ok: false, resultCode: -7 })
    app.refuses = null
    const { transactionId = '' } = await plugin.registerTransaction({ paymentMethod: 'CARD' })
    device.trouble = cut(at)
    // Both calls carry the same transaction number, so the second one asks how the first ended and
    // does not charge.
    const request = { transactionId, amount: 1250, transactionType: 1 } as const
    await expect(plugin.requestTransaction(request)).rejects.toThrow('closed')
    // Only the cut before charging leaves nothing taken; after the other two the payment stands
    // although the first call threw.
    expect((await plugin.requestTransaction(request)).accepted).toBe(at !== 'before')
    expect(device.taken).toBe(at === 'before' ? 0 : 1250)
  },
)
