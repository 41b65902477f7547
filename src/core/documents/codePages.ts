import { drawCode, writeSvg } from './codeDrawing'

const signs: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#039;' }
export const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (sign) => signs[sign]!)

export interface CodeCard {
  address: string
  /** which table it is for */
  label?: string
  /** writes the address under the code, for whoever has no camera */
  spelled?: boolean
}

interface Words {
  heading: string
  /** what stands under each code */
  text: string
}

const line = (name: string, text: string | undefined) => (text ? `<p class="${name}">${escapeHtml(text)}</p>` : '')

const cardOf = ({ address, label, spelled }: CodeCard, { heading, text }: Words, margin: number, width: number) =>
  `<section>${line('heading', heading)}${line('label', label)}${writeSvg(drawCode(address, margin), width)}${line('text', text)}${line('address', spelled ? address : undefined)}</section>`

const page = (title: string, style: string, content: string) =>
  `<!doctype html><html lang="pl"><head><meta charset="utf-8"><title>${escapeHtml(title)}</title><style>
  body{margin:0;font-family:Roboto,Arial,sans-serif;color:#000;-webkit-print-color-adjust:exact}
  p{margin:0}section{display:flex;flex-direction:column;align-items:center;text-align:center;gap:8px}
  .label{font-weight:700}${style}</style></head><body>${content}</body></html>`

/** One code in the middle of a page. */
export const singlePage = (card: CodeCard, words: Words, title = 'QR Menu') =>
  page(
    title,
    `body{display:grid;place-items:center;min-height:100vh}.heading{font-size:24px}
     .label{font-size:18px;color:#444}:is(.text,.address){font-size:14px;color:#666}`,
    cardOf(card, words, 4, 200),
  )

/** Cards for all tables, to be cut apart. */
export const sheetOfCards = (cards: readonly CodeCard[], words: Words) =>
  page(
    'QR Kody - Wszystkie stoliki',
    `body{display:grid;grid-template-columns:repeat(auto-fill,minmax(200px,1fr));gap:16px;padding:16px}
     section{padding:16px;border:1px solid #ddd;break-inside:avoid}.heading{font-size:16px}
     .label{font-size:14px;color:#444}.text{font-size:12px;color:#666}
     @media print{body{grid-template-columns:repeat(3,1fr);padding:0}}`,
    cards.map((card) => cardOf(card, words, 1, 160)).join(''),
  )

/** A window of its own for the page, and the printer's dialog over it; nothing when the browser allows none. */
export function printPage(html: string): void {
  const opened = window.open('', '_blank')
  if (!opened) return
  opened.document.write(html)
  opened.document.close()
  opened.focus()
  opened.print()
}
