/*
 * Gives a React screen one printer object that keeps its identity for as long as the screen is
 * mounted, with state fields that are changed in place. An operation called on it goes through
 * `ask`, which hands it to work imported on first use where devices can be reached, and to
 * `inBrowser` elsewhere. Both sides share `desk`: through `desk.set` a change lands on the same
 * object and React draws again. A field written without `set` would change unseen.
 */
import { useEffect, useReducer, useState } from 'react'
import { reachesDevices } from '@/core/native'
import { DEFAULT_PRINTER_MODEL } from '../printerModels'
import type { PosnetService } from '../posnet/service'
import type { Desk, FiscalPrinter, PrinterState, PrinterWork } from './FiscalPrinter'
import { inBrowser } from './inBrowser'
import type { TillWork } from './tillWork'

type Operation = keyof (PrinterWork & PosnetService)
type Operations = Partial<Record<Operation, (...given: unknown[]) => Promise<unknown>>>

/**
 * Types are gone at run time, so the names stand here once more. The compiler refuses a misspelt
 * name but not a forgotten one: that method would be undefined on the printer, hidden by the cast
 * below.
 */
const operations: readonly Operation[] = [
  'connect',
  'disconnect',
  'attemptReconnect',
  'testConnection',
  'scanForPrinters',
  'stopScan',
  'rediscoverPrinter',
  'printReceipt',
  'retryFailedJob',
  'printInvoice',
  'printDailyReport',
  'printMonthlyReport',
  'printNonFiscal',
  'openDrawer',
  'cancelTransaction',
  'getStatus',
  'posnetSendCommand',
  'posnetReadVatRates',
  'posnetReadDateTime',
  'posnetReadHeader',
  'posnetFiscalMemoryStatus',
  'posnetCashOperation',
  'posnetLogin',
  'posnetLogout',
  'posnetPrintInvoiceCopy',
  'posnetPaperFeed',
  'posnetBeep',
  'posnetShiftReport',
  'posnetCashStateReport',
  'posnetPeriodicReport',
]

function makePrinter(redraw: () => void) {
  let work: TillWork | undefined
  let loading: Promise<PrinterWork> | undefined
  /** The printers' languages are learnt by the first who speaks to one. */
  const load = () =>
    (loading ??= import('./tillWork')
      .then(({ startTillWork }) => (work = startTillWork(desk)))
      .catch((failure: unknown) => {
        // without a network it may be missing; the next call looks again
        loading = undefined
        console.error('[FiscalPrinter] The printer’s part of the application was not loaded:', failure)
        return inBrowser(desk)
      }))
  // Runs while `printer` is still being built, so `printer` and `desk` may be touched only inside
  // the function it returns.
  const ask =
    (name: Operation) =>
    async (...given: unknown[]) => {
      // Calls made during loading share one promise. After a failed load `work` stays undefined,
      // so only the calls that waited for it are answered by `inBrowser`.
      const able = printer.isNative ? (work ?? (await load())) : inBrowser(desk)
      // An operation that is not there, or that returns undefined, gives null; false, 0 and an
      // empty string pass unchanged.
      return (await (able as Operations)[name]?.(...given)) ?? null
    }

  const state: PrinterState = {
    error: null,
    isNative: reachesDevices(),
    isConnected: false,
    isConnecting: false,
    isReconnecting: false,
    isPrinting: false,
    isScanning: false,
    scanProgress: null,
    discoveredPrinters: [],
    status: null,
    currentModel: DEFAULT_PRINTER_MODEL,
    printerIp: '',
    printerPort: 6001,
    autoReconnectEnabled: true,
    rediscoveryCandidates: null,
    failedJobs: [],
  }
  const set = (changed: Partial<PrinterState>) => {
    // Values are compared by identity: a new empty array counts as a change, while an array
    // altered in place and handed over again would draw nothing.
    if (Object.entries(changed).every(([name, value]) => printer[name as keyof PrinterState] === value)) return
    Object.assign(printer, changed)
    if (!desk.isLeft) redraw()
  }
  const printer: FiscalPrinter = {
    ...state,
    ...(Object.fromEntries(operations.map((name) => [name, ask(name)])) as unknown as PrinterWork & PosnetService),
    clearError: () => set({ error: null }),
    clearRediscoveryCandidates: () => set({ rediscoveryCandidates: null }),
    clearFailedJobs: () => set({ failedJobs: [] }),
    setAutoReconnectEnabled(autoReconnectEnabled) {
      set({ autoReconnectEnabled })
      // Before the work is loaded there is nothing to renew; the new value already stands in
      // `desk.state`.
      work?.renew()
    },
    setSavedMac(mac) {
      desk.savedMac = mac || null
    },
    setHasNeighbours(hasNeighbours) {
      desk.hasNeighbours = hasNeighbours
    },
    setOnIpRediscovered(listener) {
      desk.onIpRediscovered = listener
    },
    setModel(currentModel) {
      set({ currentModel })
      work?.renew()
    },
  }
  const desk: Desk = {
    state: printer,
    set,
    savedMac: null,
    hasNeighbours: true,
    onIpRediscovered: null,
    isLeft: false,
  }

  /** A printer speaks to few at a time, so who leaves makes room for the next screen. */
  const attend = () => {
    // React's Strict Mode runs an effect, its cleanup and the effect again on the same object;
    // without this line the screen would then stay undrawn.
    desk.isLeft = false
    return () => {
      desk.isLeft = true
      work?.renew()
    }
  }
  return { printer, attend }
}

export function useFiscalPrinter(): FiscalPrinter {
  const [, redraw] = useReducer((turn: number) => turn + 1, 0)
  // The initializer runs for the first render only, so `attend` stays the same and its cleanup
  // waits for the unmount.
  const [{ printer, attend }] = useState(() => makePrinter(redraw))
  useEffect(attend, [attend])
  return printer
}
