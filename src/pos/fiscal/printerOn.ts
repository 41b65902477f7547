import { elzab } from './elzab/elzab'
import { escPos, starPrnt } from './escPos/escPos'
import { type Line, NOVITUS_PORT, type PrinterLink } from './link/PrinterLink'
import { novitusSdk } from './novitus/novitusSdk'
import { novitusXml } from './novitus/novitusXml'
import { posnet } from './posnet/posnet'
import type { Printer, Speech } from './printer'
import { isElzabModel, isEscPosModel, isStarModel } from './printerModels'

/** What the printer at the other end understands: its port tells Novitus, the station's model the others. */
export function speechOf({ port, model, isSdk }: PrinterLink): Speech {
  if (port === NOVITUS_PORT) return isSdk ? novitusSdk : novitusXml
  if (isEscPosModel(model)) return isStarModel(model) ? starPrnt : escPos
  return isElzabModel(model) ? elzab : posnet
}

/** One that prints no fiscal documents. */
export const isPlainPrinter = (link: PrinterLink): boolean => [escPos, starPrnt].includes(speechOf(link))

/** The printer on a link. What it prints and reports takes its turn there. */
export function printerOn(link: PrinterLink): Printer {
  const alone =
    <Given extends unknown[], Told>(work: (speech: Speech) => (line: Line, ...given: Given) => Promise<Told>) =>
    (...given: Given) =>
      link.alone((line) => work(speechOf(link))(line, ...given))
  return {
    printReceipt: alone((speech) => speech.printReceipt),
    printInvoice: alone((speech) => speech.printInvoice),
    lastNumber: alone((speech) => speech.lastNumber),
    wasPrinted: alone((speech) => speech.wasPrinted),
    printDailyReport: alone((speech) => speech.printDailyReport),
    printMonthlyReport: alone((speech) => speech.printMonthlyReport),
    printNonFiscal: alone((speech) => speech.printNonFiscal),
    openDrawer: alone((speech) => speech.openDrawer),
    cancelTransaction: alone((speech) => speech.cancelTransaction),
    getStatus: alone((speech) => speech.getStatus),
  }
}
