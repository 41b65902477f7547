import { findPlugin, reachesDevices } from '@/core/native'
import { textOf } from '@/core/waiting'

let hasTold = false

/** Whether this device has the maker's own way to Novitus printers; without it they are spoken to in XML. */
export function loadNovitusSdk(): boolean {
  if (!reachesDevices()) return false
  try {
    const isThere = findPlugin('NovitusPrinter') !== null
    if (!hasTold && isThere) console.log('[FiscalPrinter] NovitusPrinter plugin loaded (official SDK)')
    if (!hasTold && !isThere) console.warn('[FiscalPrinter] NovitusPrinter plugin not found - falling back to TCP')
    hasTold = true
    return isThere
  } catch (failure) {
    console.warn('[FiscalPrinter] Failed to load NovitusPrinter plugin:', textOf(failure))
    return false
  }
}
