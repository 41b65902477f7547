import { PRACTICE_PRINTER_MODEL } from '@/pos/fiscal'
import type { Station } from '../screen/state'

/** A station to practise at prints where a window on a computer lends it a printer, and nowhere else. */
export function withPracticePrinter(station: Station): Station {
  const lent = window.kelmoraShell?.practicePrinter
  if (!lent || station.printer_ip || station.printer_model !== PRACTICE_PRINTER_MODEL) return station
  return { ...station, printer_ip: lent.ip, printer_port: lent.port }
}
