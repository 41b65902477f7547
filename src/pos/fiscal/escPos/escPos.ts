import type { Line } from '../link/PrinterLink'
import { textOf } from '@/core/waiting'
import type { Answer, Speech } from '../printer'
import {
  buildEscPosPrintout,
  buildEscPosReceipt,
  encodeEscPos,
  ESC_POS,
  type PlainPrinterCommands,
  STAR,
} from './stream'

/** By then a printer has read all that it was sent. */
const IDLE = 15_000
const lastSent = new WeakMap<Line, number>()

/**
 * Such a printer answers nothing: what was sent counts as printed, and nothing is sent twice. An idle connection may have died
 * unnoticed and would swallow what is sent, so a new one takes its place.
 */
async function send(line: Line, hex: string): Promise<Answer & { isUnsure?: boolean }> {
  const isFresh = line.isOpen() && Date.now() - (lastSent.get(line) ?? 0) < IDLE
  if (!isFresh && !(await line.reopen('New connection'))) return { success: false }
  try {
    lastSent.set(line, Date.now())
    await line.sendFireAndForget(hex, 'hex')
    return { success: true }
  } catch (failure) {
    return { success: false, error: textOf(failure), isUnsure: true }
  }
}

const refuse = async () => ({ success: false, error: 'Raporty fiskalne niedostępne dla drukarek ESC/POS' })

const plainPrinter = (commands: PlainPrinterCommands): Speech => ({
  async printReceipt(line, { items, payments, headerLines = [], footerLines, cashier, systemNo }) {
    const [companyName, companyAddress] = headerLines
    const header = { companyName, companyAddress, headerLines, footerLines, cashier }
    const { success, error, isUnsure } = await send(
      line,
      encodeEscPos(buildEscPosReceipt(items, payments, header, commands)),
    )
    if (success) return { outcome: 'printed', isWhole: !systemNo }
    return isUnsure ? { outcome: 'unsure', error, numberBefore: null } : { outcome: 'refused' }
  },
  printInvoice: async () => ({ outcome: 'refused', error: 'Ta drukarka nie drukuje faktur' }),
  lastNumber: async () => null,
  wasPrinted: async (_, before) => ({ outcome: 'unsure', ...before }),
  printDailyReport: refuse,
  printMonthlyReport: refuse,
  printNonFiscal: (line, lines) => send(line, encodeEscPos(buildEscPosPrintout(lines, commands))),
  openDrawer: (line) => send(line, commands.drawer),
  cancelTransaction: async () => ({ success: true }),
  getStatus: async (line) => ({
    online: line.isOpen(),
    paperPresent: true,
    paperLow: false,
    fiscalMode: false,
    transactionOpen: false,
    errorCode: 0,
  }),
})

/** Plain receipt printers. */
export const escPos = plainPrinter(ESC_POS)
export const starPrnt = plainPrinter(STAR)
