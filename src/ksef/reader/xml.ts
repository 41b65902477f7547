/**
 * Finds elements of a document by their local names, whatever its prefixes and capitals are. It takes the first match and
 * knows no errors, so that documents of every version yield what they hold.
 */

const CHARACTERS: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"', apos: "'" }

export const decodeXmlEntities = (text: string): string =>
  text.replace(
    /&(?:(amp|lt|gt|quot|apos)|#(\d+)|#x([\da-f]+));/gi,
    (reference, name?: string, ten?: string, hex?: string) => {
      if (name) return CHARACTERS[name.toLowerCase()]!
      const code = ten ? parseInt(ten, 10) : parseInt(hex!, 16)
      return code <= 0x10ffff ? String.fromCodePoint(code) : reference
    },
  )

interface Element {
  attributes: string
  inner: string
}

/** A name ends where the tag's name ends, so "Fa" is neither "Faktura" nor "FaWiersz". */
function* elementsOf(markup: string, name: string): Generator<Element> {
  const opening = new RegExp(`<(?:\\w+:)?${name}(\\s[^<>]*)?>`, 'gi')
  const closing = new RegExp(`</(?:\\w+:)?${name}>`, 'gi')
  for (let start = opening.exec(markup); start; start = opening.exec(markup)) {
    const attributes = start[1] ?? ''
    if (attributes.endsWith('/')) continue
    closing.lastIndex = opening.lastIndex
    const end = closing.exec(markup)
    if (!end) return
    yield { attributes, inner: markup.slice(opening.lastIndex, end.index) }
    opening.lastIndex = closing.lastIndex
  }
}

const textElement = (markup: string, name: string): Element | undefined => {
  for (const element of elementsOf(markup, name)) if (!element.inner.includes('<')) return element
  return undefined
}

export const readXmlText = (markup: string, name: string): string =>
  decodeXmlEntities(textElement(markup, name)?.inner ?? '').trim()

export function readXmlTextWithAttributes(
  markup: string,
  name: string,
): { text: string; attributes: Record<string, string> } {
  const { inner = '', attributes = '' } = textElement(markup, name) ?? {}
  const pairs = [...attributes.matchAll(/\b(\w+)\s*=\s*"([^"]*)"/g)]
  return {
    text: decodeXmlEntities(inner).trim(),
    attributes: Object.fromEntries(pairs.map(([, key, value]) => [key!, decodeXmlEntities(value!)])),
  }
}

export const readXmlBlock = (markup: string, name: string): string => {
  for (const { inner } of elementsOf(markup, name)) return inner
  return ''
}

export const readXmlBlocks = (markup: string, name: string): string[] =>
  Array.from(elementsOf(markup, name), ({ inner }) => inner)
