import { findPlugin } from '@/core/native'
import type { Subscription } from '@/core/native/plugins'
import { translate } from '@/core/texts'

declare module '@/core/native/plugins' {
  interface NFC {
    isSupported: () => Promise<{ isSupported: boolean }>
    /** Hears each tag that is held to the device while it reads. */
    addListener: (
      event: 'nfcTagScanned',
      hear: (tag: { id?: string; serialNumber?: string }) => void,
    ) => Promise<Subscription>
    /** Begins to read; fails when the device cannot, or when the user closes the system's sheet. */
    startScanSession: (options: { alertMessage?: string }) => Promise<void>
    stopScanSession: () => Promise<void>
  }
}

/** The browser's own reader, where it has one. */
interface WebReader extends EventTarget {
  scan: (options: { signal: AbortSignal }) => Promise<void>
}

declare global {
  interface Window {
    NDEFReader?: new () => WebReader
  }
}

const PATIENCE_MS = 30_000

/** Begins to read; what it gives ends the reading. */
type Start = (hear: (serial: string) => void, fail: (error: unknown) => void) => Promise<() => unknown>

/** By the device's plugin; on an iPhone the system shows a sheet with these words. */
const startNative =
  (nfc: NonNullable<ReturnType<typeof findPlugin<'NFC'>>>): Start =>
  async (hear) => {
    const subscription = await nfc.addListener('nfcTagScanned', ({ id, serialNumber }) =>
      hear(id || serialNumber || ''),
    )
    const alertMessage = window.kelmoraShell?.platform === 'ios' ? translate('nfc.iosAlertMessage') : undefined
    try {
      await nfc.startScanSession({ alertMessage })
    } catch (error) {
      await subscription.remove()
      throw error
    }
    return async () => {
      await subscription.remove()
      await nfc.stopScanSession()
    }
  }

const startWeb =
  (Reader: new () => WebReader): Start =>
  async (hear, fail) => {
    const reading = new AbortController()
    const reader = new Reader()
    reader.addEventListener('reading', (event) => hear((event as Event & { serialNumber?: string }).serialNumber ?? ''))
    reader.addEventListener('readingerror', () => fail(new Error(translate('nfc.readError'))))
    await reader.scan({ signal: reading.signal })
    return () => reading.abort()
  }

function findStart(): Start | null {
  const nfc = findPlugin('NFC')
  if (nfc) return startNative(nfc)
  return !window.kelmoraShell && window.NDEFReader ? startWeb(window.NDEFReader) : null
}

export async function canReadTags(): Promise<boolean> {
  const nfc = findPlugin('NFC')
  if (!nfc) return findStart() !== null
  try {
    return (await nfc.isSupported()).isSupported
  } catch (error) {
    console.error(error)
    return true // the scan itself will show it
  }
}

const complain = (error: unknown) => console.error('Error stopping NFC scan:', error)

/**
 * Waits for one tag and gives its number in capitals without colons, as it is stored; empty when the tag tells none or the
 * signal ends the scan. Whatever ends it first counts.
 */
export function readTag(signal: AbortSignal): Promise<string> {
  const start = findStart()
  if (!start) return Promise.reject(new Error(translate('nfc.noScanMethod')))
  return new Promise((resolve, reject) => {
    let stop: (() => unknown) | undefined
    let isOver = false
    const finish = (tell: () => void) => {
      if (isOver) return
      isOver = true
      clearTimeout(timer)
      if (stop) void Promise.resolve(stop()).catch(complain)
      tell()
    }
    const fail = (error: unknown) => finish(() => reject(error as Error))
    const timer = setTimeout(() => fail(new Error(translate('nfc.timeout'))), PATIENCE_MS)
    signal.addEventListener('abort', () => finish(() => resolve('')))
    start((serial) => finish(() => resolve(serial.replaceAll(':', '').toUpperCase())), fail).then((end) => {
      if (isOver) void Promise.resolve(end()).catch(complain)
      else stop = end
    }, fail)
  })
}
