/** Small letters without accents: "Żółta" → "zolta". */
export const plainLetters = (text: string): string =>
  text
    .toLowerCase()
    .replaceAll('ł', 'l')
    .normalize('NFD')
    .replace(/\p{Mark}/gu, '')

/** A name as a piece of an address: "Kawiarnia Żółta" → "kawiarnia-zolta". */
export const toSlug = (name: string): string =>
  plainLetters(name)
    .replace(/[^a-z0-9]+/g, '-')
    .replace(/^-|-$/g, '')
