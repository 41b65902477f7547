import type { TerminalResult } from './eServiceTerminal'

const [MOST_LINES, LONGEST_LINE] = [200, 48]

/** What a terminal wants on paper, as a receipt printer can take it. */
export const sanitizePrintoutLines = (lines: readonly string[] | null | undefined): string[] =>
  (lines ?? []).slice(0, MOST_LINES).map((line) =>
    line
      // eslint-disable-next-line no-control-regex -- they would be commands to the printer
      .replace(/[\u0000-\u001f\u007f]/g, '')
      .slice(0, LONGEST_LINE),
  )

/** The receipts that the terminal leaves to the till's printer; nothing when it has printed them itself. */
export function buildTerminalPrintoutLines({
  terminalMadePrintout,
  merchantPrintout,
  customerPrintout,
}: TerminalResult): string[] | undefined {
  const copies = [merchantPrintout ?? [], customerPrintout ?? []].filter(({ length }) => length > 0)
  if (terminalMadePrintout || copies.length === 0) return undefined
  return copies.flatMap((copy, index) => (index > 0 ? ['', '', ...copy] : copy))
}
