import { PRACTICE_PRINTER_MODEL } from './printerModels'

interface Station {
  printer_ip: string | null
  printer_port: number | null
  printer_model: string | null
}

/** A station to practise at prints where a window on a computer lends it a printer, and nowhere else. */
export function withPracticePrinter<At extends Station>(station: At): At {
  const lent = window.kelmoraShell?.practicePrinter
  if (!lent || station.printer_ip || station.printer_model !== PRACTICE_PRINTER_MODEL) return station
  return { ...station, printer_ip: lent.ip, printer_port: lent.port }
}
