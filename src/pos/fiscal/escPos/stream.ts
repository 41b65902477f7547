import { toHexString } from '../link/bytes'
import type { NonFiscalLine } from '../printer'
import type { ReceiptLine, ReceiptPayment } from '../receipt'
import { buildReceiptPreviewLines, type ReceiptHeader, type ReceiptLayout } from './receiptText'

const ESC = '\x1b'
const GS = '\x1d'
const LF = '\n'

const LATIN_2 = 18
const START = `${ESC}@${ESC}t${String.fromCharCode(LATIN_2)}`
const CUT = `${GS}V\x01`

// code page 852, which all makers number alike
const polish = 'ąćęłńóśźżĄĆĘŁŃÓŚŹŻ'
const latin2 = [
  0xa5, 0x86, 0xa9, 0x88, 0xe4, 0xa2, 0x98, 0xab, 0xbe, 0xa4, 0x8f, 0xa8, 0x9d, 0xe3, 0xe0, 0x97, 0x8d, 0xbd,
]

/** Opens the drawer on the printer's first pin; bytes in hex. */
export const ESC_POS_DRAWER_PULSE = '1b700019fa'

/** What the paper cannot show becomes the nearest that it can; nothing of a text is a command. */
const printable = (text: string) =>
  text
    .replace(/\p{Cc}/gu, ' ')
    .replace(/[„“”«»]/g, '"')
    .replace(/[‘’]/g, "'")
    .replace(/[–—]/g, '-')
    .replace(/[^ -~]/g, (sign) => {
      const [plain = '?'] = polish.includes(sign) ? sign : sign.normalize('NFD')
      return polish.includes(plain) || /[ -~]/.test(plain) ? plain : '?'
    })

/** In hex, as it goes to the printer. */
export const encodeEscPos = (stream: string): string =>
  toHexString(Uint8Array.from(stream.split(''), (sign) => latin2[polish.indexOf(sign)] ?? sign.charCodeAt(0)))

function lineStream({ text, bold, center, enlarged, doubleWidth, doubleHeight }: NonFiscalLine): string {
  const size = (enlarged || doubleWidth ? 0x10 : 0) + (enlarged || doubleHeight ? 0x01 : 0)
  return [
    `${ESC}a${center ? '\x01' : '\x00'}`,
    `${GS}!${String.fromCharCode(size)}`,
    `${ESC}E${bold ? '\x01' : '\x00'}`,
    printable(text),
    LF,
  ].join('')
}

export const buildEscPosPrintout = (lines: readonly NonFiscalLine[]): string =>
  `${START}${lines.map(lineStream).join('')}${GS}!\x00${ESC}E\x00${ESC}a\x00${LF.repeat(3)}${CUT}`

/** The receipt that the preview shows; what stands in columns grows in height alone. */
export const buildEscPosReceipt = (
  items: readonly ReceiptLine[],
  payments: readonly ReceiptPayment[],
  header: ReceiptHeader,
  layout?: Partial<ReceiptLayout>,
): string =>
  buildEscPosPrintout(
    buildReceiptPreviewLines(items, payments, header, layout)
      .slice(1)
      .map(({ text, bold, centered, enlarged }) => ({
        text,
        bold,
        center: centered,
        doubleWidth: enlarged && centered,
        doubleHeight: enlarged,
      })),
  )
