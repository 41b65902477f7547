import type { Line } from '../link/PrinterLink'
import { textOf } from '../link/time'
import type { Answer, Speech } from '../printer'
import { buildEscPosPrintout, buildEscPosReceipt, encodeEscPos, ESC_POS_DRAWER_PULSE } from './stream'

/** Such a printer answers nothing: what was sent counts as printed. */
async function send(line: Line, hex: string): Promise<Answer> {
  let error = ''
  for (let tries = 0; tries < 2; tries++)
    try {
      await line.sendFireAndForget(hex, 'hex')
      return { success: true }
    } catch (failure) {
      error = textOf(failure)
      if (line.isOpen() || !(await line.reopen())) break
    }
  return { success: false, error }
}

const refuse = async () => ({ success: false, error: 'Raporty fiskalne niedostępne dla drukarek ESC/POS' })

/** Plain receipt printers. */
export const escPos: Speech = {
  async printReceipt(line, { items, payments, headerLines = [], footerLines, cashier, systemNo }) {
    const [companyName, companyAddress] = headerLines
    const header = { companyName, companyAddress, headerLines, footerLines, cashier }
    const { success, error } = await send(line, encodeEscPos(buildEscPosReceipt(items, payments, header)))
    return success ? { outcome: 'printed', isWhole: !systemNo } : { outcome: 'refused', error }
  },
  printInvoice: async () => ({ outcome: 'refused', error: 'Ta drukarka nie drukuje faktur' }),
  lastNumber: async () => null,
  wasPrinted: async (_, numberBefore) => ({ outcome: 'unsure', numberBefore }),
  printDailyReport: refuse,
  printMonthlyReport: refuse,
  printNonFiscal: (line, lines) => send(line, encodeEscPos(buildEscPosPrintout(lines))),
  openDrawer: (line) => send(line, ESC_POS_DRAWER_PULSE),
  cancelTransaction: async () => ({ success: true }),
  getStatus: async (line) => ({
    online: line.isOpen(),
    paperPresent: true,
    paperLow: false,
    fiscalMode: false,
    transactionOpen: false,
    errorCode: 0,
  }),
}
