const [MOST_LINES, LONGEST_LINE] = [200, 48]

/** What a terminal wants on paper, as a receipt printer can take it. */
export const sanitizePrintoutLines = (lines: readonly string[] | null | undefined): string[] =>
  (lines ?? []).slice(0, MOST_LINES).map((line) => line.replace(/\p{Cc}/gu, '').slice(0, LONGEST_LINE))
