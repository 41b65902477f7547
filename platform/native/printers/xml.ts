/**
 * Reads a small subset of XML, elements with double-quoted attributes and text, into a tree.
 * `parseXml` keeps the elements still open on a stack, and `unescaped` turns entities into
 * characters; whatever does not fit ends the whole reading with null.
 */
export interface XmlElement {
  name: string
  given: Record<string, string>
  inside: XmlElement[]
  text: string
}

const entities: Record<string, string> = { amp: '&', lt: '<', gt: '>', quot: '"' }

/**
 * One pass only, so `&amp;lt;` becomes `&lt;` and not `<`.
 */
function unescaped(text: string): string | null {
  // oxlint-disable-next-line no-control-regex -- XML knows no control characters, and no printer prints them
  if (/&(?!(amp|lt|gt|quot);)|[\u0000-\u0008\u000b\u000c\u000e-\u001f]/.test(text)) return null
  return text.replace(/&(\w+);/g, (_, name: string) => entities[name]!)
}

/** The only element of a text; null when it is no XML. */
export function parseXml(xml: string): XmlElement | null {
  const root: XmlElement = { name: '', given: {}, inside: [], text: '' }
  const open = [root]
  // Sticky: each match must start where the last one ended, so a stray `<` is not skipped but
  // gives null.
  const tags = /<(\/?)(\w+)((?:\s+\w+="[^"<]*")*)\s*(\/?)>|([^<]+)/y
  while (tags.lastIndex < xml.length) {
    const found = tags.exec(xml)
    const inner = open.at(-1)
    if (!found || !inner) return null
    const [, isEnd, name = '', attributes = '', isEmpty, between] = found
    if (between !== undefined) {
      const text = unescaped(between)
      if (text === null) return null
      inner.text += text
    } else if (isEnd) {
      // The root has an empty name, which no end tag can carry, so one end tag too many gives null
      // as well.
      if (open.pop()!.name !== name) return null
    } else {
      const element: XmlElement = { name, given: {}, inside: [], text: '' }
      for (const [, attribute = '', value = ''] of attributes.matchAll(/(\w+)="([^"]*)"/g)) {
        const text = unescaped(value)
        if (text === null || attribute in element.given) return null
        element.given[attribute] = text
      }
      inner.inside.push(element)
      if (!isEmpty) open.push(element)
    }
  }
  return open.length === 1 && root.inside.length === 1 ? root.inside[0]! : null
}
