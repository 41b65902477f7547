import type { PaperColumn } from './paper'
import { mm, type PdfFont } from './pdfDocument'

/** Bold figures take somewhat more room than their size says. */
const [HEAD, BOLD] = [7, 8.5]

/** Gives figures the room that the longest of them takes, and names the rest. */
export const fitted = (font: PdfFont, columns: PaperColumn[], lines: string[][]): PaperColumn[] =>
  columns.map((column, place) => {
    if (!column.money) return column
    const widths = lines.map((line) => font.widthOfString(line[place] ?? '', BOLD))
    return { ...column, width: Math.max(font.widthOfString(column.title, HEAD), ...widths) / mm(1) + 0.3 }
  })
