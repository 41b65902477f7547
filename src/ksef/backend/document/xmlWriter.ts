/** Lone halves of pairs, and characters that KSeF refuses or that no document may hold. Programs of old leave them in pasted texts. */
const REFUSED = /(?![\t\n\r\u0085])\p{Cc}|\p{Cs}|[\ufdd0-\ufdef\ufffe\uffff]/gu

const REFERENCES: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;' }

/** A text in one line, no longer than its element takes. */
export const tidy = (text: string | null | undefined, longest = 256): string =>
  Array.from((text ?? '').replace(REFUSED, ' ').replace(/\s+/g, ' ').trim())
    .slice(0, longest)
    .join('')
    .trim()

type Content = string | number | null | undefined | false

/** An element with a text; none without one. */
export function text(name: string, content: Content, longest?: number): string {
  const written = content === false ? '' : tidy(content?.toString(), longest)
  return written && `<${name}>${written.replace(/[&<>]/g, (character) => REFERENCES[character]!)}</${name}>`
}

/** An element around others; none around nothing. */
export function group(name: string, ...parts: (string | false | undefined | null | readonly string[])[]): string {
  const inner = parts.flatMap((part) => part || []).join('')
  return inner && `<${name}>${inner}</${name}>`
}

export const amount = (name: string, value: number): string =>
  text(name, (value + 0).toFixed(2).replace(/^-(?=0\.00$)/, ''))

/** A price or a quantity with as many decimals as it has. */
export const decimal = (name: string, value: number | null | undefined, decimals: number): string =>
  value === null || value === undefined
    ? ''
    : text(
        name,
        value
          .toFixed(decimals)
          .replace(/(\.\d*?)0+$/, '$1')
          .replace(/\.$/, '')
          .replace(/^-0$/, '0'),
      )

/** The form's "yes" is 1 and its "no" is 2. */
export const flag = (name: string, isOn: boolean): string => text(name, isOn ? 1 : 2)
