/*
 * Draws an order number in large digits made of the letter X and turns it into centred lines for a
 * printer's non-fiscal printout. `buildOrderNumberBanner` gives bare rows of text, and
 * `orderNumberLines` drops the blank ones and enlarges the title and the closing line with the
 * number. `footerOf` makes centred lines of a receipt's footer in the same way, without enlarging
 * any.
 */
import type { NonFiscalLine } from './printer'

const title = 'NUMER ZAMOWIENIA'
const rule = '='.repeat(24)
const gap = '  '

/** Seven rows of nine columns for each digit. */
export const BIG_DIGIT_FONT: readonly (readonly string[])[] = [
  ['  XXXXX  ', 'XX     XX', 'XX     XX', 'XX     XX', 'XX     XX', 'XX     XX', '  XXXXX  '],
  ['    XX   ', '  XXXX   ', '    XX   ', '    XX   ', '    XX   ', '    XX   ', '  XXXXXX '],
  ['  XXXXX  ', 'XX     XX', '       XX', '    XXX  ', '  XX     ', 'XX       ', 'XXXXXXXXX'],
  ['  XXXXX  ', 'XX     XX', '       XX', '   XXXX  ', '       XX', 'XX     XX', '  XXXXX  '],
  ['XX    XX ', 'XX    XX ', 'XX    XX ', 'XXXXXXXXX', '      XX ', '      XX ', '      XX '],
  ['XXXXXXXXX', 'XX       ', 'XXXXXXXX ', '       XX', '       XX', 'XX     XX', '  XXXXX  '],
  ['  XXXXX  ', 'XX       ', 'XXXXXXXX ', 'XX     XX', 'XX     XX', 'XX     XX', '  XXXXX  '],
  ['XXXXXXXXX', '       XX', '      XX ', '     XX  ', '    XX   ', '    XX   ', '    XX   '],
  ['  XXXXX  ', 'XX     XX', 'XX     XX', '  XXXXX  ', 'XX     XX', 'XX     XX', '  XXXXX  '],
  ['  XXXXX  ', 'XX     XX', 'XX     XX', ' XXXXXXXX', '       XX', '       XX', '  XXXXX  '],
]

/**
 * Stands in for a character that is no digit, and sets how many rows are drawn.
 */
const blank = Array<string>(7).fill(' '.repeat(9))

/**
 * An order's number in digits that can be read from across the kitchen. All rows of a digit are equally long: printers centre
 * each row by itself.
 */
export function buildOrderNumberBanner(orderNumber: string, columns = 40): string[] {
  // A digit takes 9 columns and a gap 2, but the last digit has no gap, hence the added 2. 40
  // columns hold three digits, 31 wide; narrow paper still gets one.
  const inRow = Math.max(1, Math.floor((columns + 2) / 11))
  const chunks = Array.from({ length: Math.ceil(orderNumber.length / inRow) }, (_, index) =>
    orderNumber.slice(index * inRow, (index + 1) * inRow).split(''),
  )
  // "12345" on 40 columns gives 123, a dashed line, then 45.
  const digits = chunks.flatMap((chunk, index) => [
    ...(index > 0 ? ['- - - - -'] : []),
    ...blank.map((_, row) =>
      chunk.map((digit) => (BIG_DIGIT_FONT['0123456789'.indexOf(digit)] ?? blank)[row]!).join(gap),
    ),
  ])
  return [title, rule, ...digits, rule, `# ${orderNumber}`]
}

export const orderNumberLines = (orderNumber: string, columns?: number): NonFiscalLine[] =>
  buildOrderNumberBanner(orderNumber, columns)
    .filter((text) => text.trim() !== '')
    .map((text) => {
      // Rows of digits hold only X and spaces, so neither test can match them.
      const isLarge = text === title || text.startsWith('# ')
      return { text, center: true, doubleWidth: isLarge, doubleHeight: isLarge }
    })

/** What stands below the fiscal part of a receipt. */
export const footerOf = (footerLines: readonly string[] = []): NonFiscalLine[] =>
  footerLines.filter((text) => text.trim() !== '').map((text) => ({ text, center: true }))
