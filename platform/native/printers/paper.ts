export interface PaperLine {
  text: string
  bold?: boolean
  centered?: boolean
  wide?: boolean
  tall?: boolean
}

/** What came out of a printer between two cuts. */
export interface Paper {
  columns: number
  lines: PaperLine[]
}

export const formatAmount = (grosze: number) => (grosze / 100).toFixed(2).replace('.', ',')

/** A text at the left and an amount at the right; a text that is too long takes lines of its own. */
export function inColumns(left: string, right: string, columns: number): PaperLine[] {
  const lines: PaperLine[] = []
  let rest = left
  while (rest.length + right.length + 1 > columns && rest.length > 0) {
    lines.push({ text: rest.slice(0, columns) })
    rest = rest.slice(columns)
  }
  return [...lines, { text: rest + right.padStart(columns - rest.length) }]
}

export const asText = (paper: Paper): string => paper.lines.map(({ text }) => text.trimEnd()).join('\n')

const LETTER = { width: 9, height: 20 }
const MARGIN = 24
const escaped = (text: string) =>
  text
    .replace(/[&<>"]/g, (letter) => `&#${letter.charCodeAt(0)};`)
    .replace(/[^\u0020-\uffff]/g, '\ufffd')
    // a picture may join several blanks to one
    .replaceAll(' ', '\u00a0')

/** The paper as an SVG picture, on which every letter stands in its column whatever font is there. */
export function asPicture({ columns, lines }: Paper): string {
  const width = columns * LETTER.width + 2 * MARGIN
  let top = MARGIN
  const drawn = lines.map(({ text, bold, centered, wide, tall }) => {
    const across = wide ? 2 : 1
    const down = tall ? 2 : 1
    const length = text.length * LETTER.width
    const left = MARGIN + (centered ? Math.max(0, (columns * LETTER.width - length * across) / 2) : 0)
    top += LETTER.height * down
    if (!text.trim()) return ''
    const place = `matrix(${across} 0 0 ${down} ${left} ${top - 5 * down})`
    return `<text transform="${place}" textLength="${length}"${bold ? ' font-weight="700"' : ''}>${escaped(text)}</text>`
  })
  const height = top + 2 * MARGIN
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}"><rect width="100%" height="100%" fill="#fff"/><g font-family="ui-monospace, 'Cascadia Mono', 'Liberation Mono', monospace" font-size="15" fill="#1c1b18">${drawn.join('')}</g></svg>`
}
