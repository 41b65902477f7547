/*
 * Puts the outcome of a connection test into words and composes the lines of a test page. Both
 * functions only build a result from their arguments and send nothing to a printer.
 */
import { inPoland } from '@/core/dates'
import { translate } from '@/core/texts'
import type { ConnectionTest, NonFiscalLine } from '@/pos/fiscal'
import { modelName, modelOf, printerAddress, type Station } from './stations'

/** What a test of a printer's connection has shown, line by line. */
export function diagnosisReport(port: number, test: ConnectionTest): string {
  const { tcpConnected, responseTime, tcpError, printerResponse, otherOpenPorts = [] } = test
  const missing = translate('posConfig.stations.noAnswer')
  // Parts that do not apply come out as false or undefined and are filtered away before joining. A
  // refused connection without other open ports leaves two lines, such as Ping: BRAK and TCP 6001:
  // refused.
  return [
    `Ping: ${test.pingReachable ? 'OK' : missing}`,
    `TCP ${port}: ${tcpConnected ? `OK (${responseTime}ms)` : tcpError || missing}`,
    printerResponse &&
      printerResponse !== 'none' &&
      translate('posConfig.stations.answer', { answer: printerResponse }),
    otherOpenPorts.length > 0 && translate('posConfig.stations.otherPorts', { ports: otherOpenPorts.join(', ') }),
  ]
    .filter(Boolean)
    .join('\n')
}

/**
 * The time is passed in, so the same arguments give the same page.
 */
export function testPage(station: Station, now: Date): NonFiscalLine[] {
  const rule = { text: '='.repeat(32), center: true }
  return [
    rule,
    { text: 'PARAGON TESTOWY', bold: true, center: true },
    rule,
    { text: '' },
    { text: `Kasa: ${station.name}` },
    { text: `Drukarka: ${printerAddress(station)}` },
    { text: `Model: ${modelName(modelOf(station))}` },
    { text: `Data: ${now.toLocaleString('pl-PL', inPoland)}` },
    { text: '' },
    // without Polish letters, so that every printer writes it
    { text: 'Polaczenie OK!', bold: true, center: true },
    rule,
  ]
}
