import { useReducer, useState } from 'react'
import { isNativeShell } from '@/core/native'
import type { ConnectionTest, DiscoveredPrinter, NonFiscalLine, ScanProgress } from './printer'
import type { PrintResult, ReceiptPrintOptions } from './receipt'

/** Printers that answered after the saved address had fallen silent; somebody has to say which one is the till's. */
export interface RediscoveryCandidates {
  candidates: readonly DiscoveredPrinter[]
  savedIp: string
  port: number
}

export type IpRediscoveredListener = (newIp: string, oldIp: string, port: number, mac?: string) => void

/**
 * A screen's own link to a receipt printer. Nothing here throws: what failed answers false or nothing, and `error` says
 * why. The object stays the same and its state is the present one whenever it is read, also after an await.
 */
export interface FiscalPrinter {
  readonly error: string | null
  readonly isConnected: boolean
  readonly isConnecting: boolean
  readonly isReconnecting: boolean
  readonly isPrinting: boolean
  readonly isScanning: boolean
  readonly scanProgress: ScanProgress | null
  /** what the last scan has found, while it runs too */
  readonly discoveredPrinters: readonly DiscoveredPrinter[]
  /** a lost link is sought again by itself */
  readonly autoReconnectEnabled: boolean
  readonly rediscoveryCandidates: RediscoveryCandidates | null
  clearError: () => void
  clearRediscoveryCandidates: () => void
  setAutoReconnectEnabled: (isEnabled: boolean) => void
  /** By it the printer is known again at another address. */
  setSavedMac: (mac: string | null) => void
  /** Told once the link has moved to the only printer that answered elsewhere. */
  setOnIpRediscovered: (listener: IpRediscoveredListener | null) => void
  /** The model that later connections, printouts and scans are made for. */
  setModel: (modelId: string) => void
  connect: (ip: string, port: number) => Promise<boolean>
  disconnect: () => Promise<void>
  /** Tries up to three times unless told otherwise. */
  printReceipt: (receipt: ReceiptPrintOptions, tries?: number) => Promise<PrintResult>
  printNonFiscal: (lines: readonly NonFiscalLine[]) => Promise<boolean>
  openDrawer: () => Promise<void>
  printDailyReport: () => Promise<boolean>
  /** month: 1 to 12 */
  printMonthlyReport: (year: number, month: number, isSummary?: boolean) => Promise<boolean>
  testConnection: (ip: string, port: number) => Promise<ConnectionTest>
  /** Without a port, those of the known makers; without a subnet ("192.168.8"), those that the device is in. */
  scanForPrinters: (port?: number, subnet?: string) => Promise<DiscoveredPrinter[]>
  stopScan: () => void
}

/** A link without a socket, as every browser has it: all it can do is say why. */
function unreachable(redraw: () => void): FiscalPrinter {
  const state: { error: string | null; autoReconnectEnabled: boolean } = { error: null, autoReconnectEnabled: true }
  const set = (changed: Partial<typeof state>) => {
    Object.assign(state, changed)
    redraw()
  }
  const fail = (error: string) => {
    if (error !== state.error) set({ error })
    return false
  }
  return {
    get error() {
      return state.error
    },
    get autoReconnectEnabled() {
      return state.autoReconnectEnabled
    },
    isConnected: false,
    isConnecting: false,
    isReconnecting: false,
    isPrinting: false,
    isScanning: false,
    scanProgress: null,
    discoveredPrinters: [],
    rediscoveryCandidates: null,
    clearError: () => set({ error: null }),
    clearRediscoveryCandidates: () => {},
    setAutoReconnectEnabled: (autoReconnectEnabled) => set({ autoReconnectEnabled }),
    setSavedMac: () => {},
    setOnIpRediscovered: () => {},
    setModel: () => {},
    async connect(ip) {
      if (!ip) return fail('Nie podano adresu IP drukarki')
      return fail(
        isNativeShell()
          ? 'Brak dostępnego pluginu do połączenia z drukarką'
          : 'Połączenie z drukarką wymaga aplikacji natywnej',
      )
    },
    async disconnect() {
      set({ autoReconnectEnabled: false })
    },
    async printReceipt() {
      const error = 'Drukarka nie jest połączona'
      fail(error)
      return { success: false, error, errorCode: 1 }
    },
    printNonFiscal: async () => fail('Drukarka nie jest połączona'),
    async openDrawer() {},
    printDailyReport: async () => fail('Drukowanie raportu wymaga aplikacji natywnej'),
    printMonthlyReport: async () => fail('Drukowanie raportu wymaga aplikacji natywnej'),
    testConnection: async (ip, port) => ({
      ip,
      port,
      tcpConnected: false,
      tcpError: 'Native plugin not available',
    }),
    async scanForPrinters() {
      fail('Skanowanie sieci wymaga aplikacji natywnej')
      return []
    },
    stopScan: () => {},
  }
}

export function useFiscalPrinter(): FiscalPrinter {
  const [, redraw] = useReducer((turn: number) => turn + 1, 0)
  const [printer] = useState(() => unreachable(redraw))
  return printer
}
