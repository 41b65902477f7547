/*
 * Tests the plugin helpers through their common entry point: amounts, addresses, printouts, texts
 * for codes and the network scan. The first groups are plain inputs and expected outputs. The scan
 * runs against a stubbed native shell whose sockets and terminal answer by address, so that the
 * number of connections and questions can be counted.
 */
import { afterEach, expect, it, vi } from 'vitest'
import {
  buildTerminalPrintoutLines,
  getApp2AppResultMessage,
  getEServiceErrorMessage,
  getEServiceStatusLabel,
  normalizeIpAddress,
  sanitizePrintoutLines,
  scanEServiceTerminals,
  toApp2AppAmount,
  toEServiceAmount,
} from './gptomApp2App'

// Removes the stubbed shell again, so that a test never runs with the one another test left
// behind.
afterEach(() => vi.unstubAllGlobals())

it('speaks of money in whole grosze', () => {
  // 1.005 is the telling case: in floating point 1.005 * 100 is slightly below 100.5, so simple
  // rounding would give 100 and lose a grosz.
  expect([0.01, 12.5, 1.005, 19.99].map(toEServiceAmount)).toEqual(['1', '1250', '101', '1999'])
  expect(toApp2AppAmount(12.5)).toBe(1250)
})

it.each([
  [' 10.0.0.5 ', '10.0.0.5'],
  ['192.168.001.010', '192.168.1.10'],
  ['terminal.local', 'terminal.local'],
  [null, ''],
])('reads the address %j', (typed, address) => expect(normalizeIpAddress(typed)).toBe(address))

it('sends the printer nothing but lines that fit on its paper', () => {
  // The line has 60 characters, two of them control characters. They go first, which leaves 58,
  // and then the cut at 48 leaves "abc" and 45 times "d". Cutting first would leave 46. Of the 250
  // lines the first 200 stay.
  expect(sanitizePrintoutLines(Array.from({ length: 250 }, () => 'a\tb\u001bc'.padEnd(60, 'd')))).toEqual(
    Array.from({ length: 200 }, () => 'abc'.padEnd(48, 'd')),
  )
  const [merchantPrintout, customerPrintout] = [['sklep'], ['gość']]
  const both = { accepted: true, merchantPrintout, customerPrintout }
  // Two blank lines part the copies. An empty copy is dropped before that, so a lone customer copy
  // does not start with blank lines.
  expect(buildTerminalPrintoutLines(both)).toEqual(['sklep', '', '', 'gość'])
  expect(buildTerminalPrintoutLines({ accepted: true, merchantPrintout: [], customerPrintout })).toEqual(['gość'])
  expect(buildTerminalPrintoutLines({ ...both, terminalMadePrintout: true })).toBeUndefined()
})

it('has a text for every code, also for those that nobody knows', () => {
  expect(getEServiceStatusLabel('STATUS_WAITING_FOR_SINGATURE')).toBe('Weryfikacja podpisu…')
  expect(getEServiceStatusLabel('STATUS_NEW_THING')).toBe('STATUS_NEW_THING')
  // No code, a status code and any other code take three different ways: the status is put into
  // words after a prefix, while the unfamiliar code is shown as it came.
  expect([null, 'STATUS_BUSY', 'E17'].map(getEServiceErrorMessage)).toEqual([
    'Nieznany błąd terminala',
    'Terminal nie jest gotowy: Terminal zajęty',
    'Błąd terminala (E17)',
  ])
  expect([null, 'SUCCESS', 'UNKNOWN_17', 'XYZ'].map(getApp2AppResultMessage)).toEqual([
    'Nieznany wynik płatności',
    'Płatność zaakceptowana',
    'Nieznany kod wyniku (17)',
    'Błąd płatności (XYZ)',
  ])
})

it('finds the terminals among what answers in the network, and asks no more than eight', async () => {
  // Hosts .1 to .12 accept a connection, more than the scan will question, which puts its limit to
  // the test.
  const connect = vi.fn(({ ipAddress, port }: { ipAddress: string; port: number }) =>
    port === 3000 && Number(ipAddress.split('.')[3]) <= 12
      ? Promise.resolve({ client: 1 })
      : Promise.reject(new Error('refused')),
  )
  let asked = ''
  // Remembers the address named last, because the questions that follow carry no address of their
  // own.
  const configure = vi.fn(({ ip }: { ip: string }) => {
    asked = ip
    return Promise.resolve()
  })
  const isTerminal = () => asked.endsWith('.3')
  vi.stubGlobal('kelmoraShell', {
    platform: 'android',
    plugins: {
      TcpSocket: { connect, disconnect: () => Promise.resolve() },
      EServiceTerminal: {
        configure,
        getStatus: () => Promise.resolve({ ok: isTerminal(), status: 'STATUS_READY_FOR_NEW_TRAN' }),
        // The empty merchantId checks that a blank value is left out of the result instead of
        // being passed on.
        terminalInfo: () => Promise.resolve({ ok: true, terminalId: '77', merchantId: '' }),
      },
    },
  })
  // Port 0 stands for no choice and has to become 3000, or the stub would refuse all connections.
  const found = await scanEServiceTerminals({ port: 0 })
  // The first batch of 40 addresses brings 12 hits, which is already enough, so no second batch
  // starts. The first 8 of them are questioned.
  expect(connect).toHaveBeenCalledTimes(40)
  expect(configure).toHaveBeenCalledTimes(8)
  expect(found).toHaveLength(8)
  // Host .3 was asked third but comes first, because verified terminals go ahead of the others.
  expect(found[0]).toMatchObject({
    ip: '192.168.0.3',
    port: 3000,
    verified: true,
    statusLabel: 'Terminal gotowy',
    terminalId: '77',
  })
  expect(found[0]).not.toHaveProperty('merchantId')
})
