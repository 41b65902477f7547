/** Between the wordings of a rule, of which each reply takes another. */
export const REPLY_VARIANT_SEPARATOR = '\n---\n'

export const parseVariants = (template: string): string[] =>
  template
    .split(REPLY_VARIANT_SEPARATOR)
    .map((variant) => variant.trim())
    .filter(Boolean)

export const joinVariants = (variants: readonly string[]): string =>
  variants.filter((variant) => variant.trim()).join(REPLY_VARIANT_SEPARATOR)

interface Answered {
  /** the guest's whole name; many have none */
  reviewer: string | null
  place: string
  rating: number
}

/** Writes the guest's first name, the place and the stars into a reply. Who has no name is not addressed. */
export function fillPlaceholders(text: string, { reviewer, place, rating }: Answered): string {
  const name = reviewer?.trim().split(/\s+/)[0]
  const addressed = name
    ? text.replace(/\{imię\}/gi, () => name)
    : text
        .split(/\{imię\}/i)
        .map((part, place, parts) => (place < parts.length - 1 ? part.trimEnd() : part))
        .join('')
        .replace(/^[\s,!.]+/, '')
        .replace(/^\p{Ll}/u, (letter) => letter.toUpperCase())
  return addressed.replace(/\{lokal\}/gi, () => place).replace(/\{ocena\}/gi, String(rating))
}
