import { toHexString } from '../link/bytes'
import type { NonFiscalLine } from '../printer'
import type { ReceiptLine, ReceiptPayment } from '../receipt'
import { polish, printable } from './printable'
import { buildReceiptPreviewLines, type ReceiptHeader } from './receiptText'

const ESC = '\x1b'
const GS = '\x1d'
const LF = '\n'

const flag = (isOn = false) => (isOn ? '\x01' : '\x00')

/** How a plain printer is told what to do with the letters. */
export interface PlainPrinterCommands {
  start: string
  /** after feeding what is still above the knife */
  cut: string
  centre: (isOn?: boolean) => string
  size: (isWide?: boolean, isTall?: boolean) => string
  bold: (isOn?: boolean) => string
  /** on the printer's first pin; bytes in hex */
  drawer: string
}

export const ESC_POS: PlainPrinterCommands = {
  // cheap ones start in Chinese; 18 is code page 852
  start: `${ESC}@\x1c.${ESC}t\x12`,
  cut: `${GS}VB\x00`,
  centre: (isOn) => `${ESC}a${flag(isOn)}`,
  size: (isWide = false, isTall = false) => GS + '!' + String.fromCharCode((isWide ? 0x10 : 0) + (isTall ? 0x01 : 0)),
  bold: (isOn) => `${ESC}E${flag(isOn)}`,
  drawer: '1b700019fa',
}

export const STAR: PlainPrinterCommands = {
  start: `${ESC}@${ESC}${GS}t\x05`,
  cut: `${ESC}d\x03`,
  centre: (isOn) => `${ESC}${GS}a${flag(isOn)}`,
  size: (isWide, isTall) => `${ESC}i${flag(isTall)}${flag(isWide)}`,
  bold: (isOn) => ESC + (isOn ? 'E' : 'F'),
  drawer: '07',
}

// code page 852, which all makers number alike
const latin2 = [
  0xa5, 0x86, 0xa9, 0x88, 0xe4, 0xa2, 0x98, 0xab, 0xbe, 0xa4, 0x8f, 0xa8, 0x9d, 0xe3, 0xe0, 0x97, 0x8d, 0xbd,
]

/** In hex, as it goes to the printer. */
export const encodeEscPos = (stream: string): string =>
  toHexString(Uint8Array.from(stream.split(''), (sign) => latin2[polish.indexOf(sign)] ?? sign.charCodeAt(0)))

const lineStream =
  ({ centre, size, bold }: PlainPrinterCommands) =>
  (line: NonFiscalLine): string =>
    centre(line.center) +
    size(line.enlarged || line.doubleWidth, line.enlarged || line.doubleHeight) +
    bold(line.bold) +
    printable(line.text) +
    LF

export function buildEscPosPrintout(lines: readonly NonFiscalLine[], commands = ESC_POS): string {
  const { start, size, bold, centre, cut } = commands
  return start + lines.map(lineStream(commands)).join('') + size() + bold() + centre() + cut
}

/** The receipt that the preview shows; what stands in columns grows in height alone. */
export const buildEscPosReceipt = (
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  header: ReceiptHeader,
  commands?: PlainPrinterCommands,
): string =>
  buildEscPosPrintout(
    buildReceiptPreviewLines(items, payments, header)
      .slice(1)
      .map(({ text, bold, centered, enlarged }) => ({
        text,
        bold,
        center: centered,
        doubleWidth: enlarged && centered,
        doubleHeight: enlarged,
      })),
    commands,
  )
