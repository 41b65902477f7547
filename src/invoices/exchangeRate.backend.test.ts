/*
 * Tests how the exchange rate for an invoice is found. The first test runs a small local server in
 * place of the bank and looks at the addresses asked for; the second replaces fetch and sets the
 * clock, to tell a final rate from one that may still be overtaken.
 */
import { createServer } from 'node:http'
import type { AddressInfo } from 'node:net'
import { afterEach, expect, it, vi } from 'vitest'
import type { Backend } from '#backend/backend'
import { askForExchangeRate, readExchangeRate } from './backend/exchangeRate'

afterEach(() => vi.useRealTimers())

it('takes the last rate before the sale or the issue, whichever came first, and none when the bank is silent', async () => {
  const asked: string[] = []
  const bank = createServer((request, response) => {
    asked.push(request.url!)
    if (request.url!.includes('/nok/')) return response.writeHead(404).end('404 NotFound')
    response.end(
      JSON.stringify({
        rates: [
          { effectiveDate: '2026-12-23', mid: 4.21 },
          { effectiveDate: '2026-12-24', mid: 4.2305 },
        ],
      }),
    )
  })
  // Port 0 lets the system pick a free one, so the address can be read only after listening has
  // begun.
  await new Promise<void>((done) => bank.listen(0, '127.0.0.1', done))
  const address = `http://127.0.0.1:${(bank.address() as AddressInfo).port}`
  const backend = { settings: { get: () => address }, log: () => undefined } as unknown as Backend
  try {
    // The sale on 28 December comes first, so the question covers the ten days before it, 18 to 27
    // December, and the latest rate in the answer wins.
    expect(await readExchangeRate(backend, 'EUR', '2026-12-28', '2027-01-02')).toEqual({
      rate: 4.2305,
      day: '2026-12-24',
    })
    // Here the issue on 2 January comes first, which moves the span to 23 December to 1 January.
    await readExchangeRate(backend, 'EUR', '2027-01-10', '2027-01-02')
    expect(asked).toEqual([
      '/exchangerates/rates/a/eur/2026-12-18/2026-12-27/?format=json',
      '/exchangerates/rates/a/eur/2026-12-23/2027-01-01/?format=json',
    ])
    expect(await readExchangeRate(backend, 'NOK', '2027-01-10', '2027-01-02')).toBeNull()
  } finally {
    bank.close()
  }
  // The server is closed by now, so a failed connection must also end in null and not in an error.
  expect(await readExchangeRate(backend, 'EUR', '2027-01-10', '2027-01-02')).toBeNull()
})

// 11 November is a public holiday, so on the 12th the rate of the 10th is final. For Wednesday the
// 25th, rates of Monday and Tuesday are still to come.
it.each([
  ['on a Friday evening, for the Monday', '2026-11-20T18:00Z', '2026-11-20', '2026-11-23', true],
  ['on a Friday morning, before the bank has set its rate', '2026-11-20T08:00Z', '2026-11-19', '2026-11-23', false],
  ['for a day of next week', '2026-11-20T18:00Z', '2026-11-20', '2026-11-25', false],
  ['after days off', '2026-11-12T08:00Z', '2026-11-10', '2026-11-12', true],
])('knows whether the rate is the last one before: %s', async (_, now, effectiveDate, taxed, isKnown) => {
  // Only Date is faked; real timers keep the awaited work going.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) })
  const bank = vi.spyOn(globalThis, 'fetch').mockResolvedValue(Response.json({ rates: [{ effectiveDate, mid: 4.2 }] }))
  const backend = { settings: { get: () => null }, log: () => undefined } as unknown as Backend
  const answer = await askForExchangeRate(backend, 'EUR', taxed, taxed)
  expect(answer).toEqual(isKnown ? { found: { rate: 4.2, day: effectiveDate } } : { found: null, isUnpublished: true })
  bank.mockRestore()
})
