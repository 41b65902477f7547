/**
 * Replaces each letter that `isKnown` refuses: Cyrillic by Polish spelling, others by their parts
 * without accents, and what is left by question marks.
 */
const cyrillic: Partial<Record<string, string>> = {
  ...Object.fromEntries(
    'а-a б-b в-w г-h ґ-g д-d е-e є-je ж-ż з-z и-y і-i ї-ji й-j к-k л-l м-m н-n о-o п-p р-r с-s т-t у-u ф-f х-ch ц-c ч-cz ш-sz щ-szcz ю-ju я-ja ё-jo ы-y э-e'
      .split(' ')
      .map((pair) => pair.split('-')),
  ),
  ь: '',
  ъ: '',
}
const others: Partial<Record<string, string>> = { ø: 'o', Ø: 'O', æ: 'ae', Æ: 'AE', œ: 'oe', Œ: 'OE', ı: 'i', '⁄': '/' }

/**
 * Undefined means not Cyrillic, while an empty string drops the letter. Only the first Latin
 * letter becomes a capital: "Щ" gives "Szcz".
 */
function latinOf(letter: string): string | undefined {
  const small = letter.toLowerCase()
  const latin = cyrillic[small]
  return latin === undefined || small === letter ? latin : latin.charAt(0).toUpperCase() + latin.slice(1)
}

/** What a printer's letters cannot show becomes the nearest that they can: without its accent, or in Latin letters. */
export function nearestLetters(text: string, isKnown: (letter: string) => boolean): string {
  const nearest = (letter: string): string =>
    (isKnown(letter) ? letter : (latinOf(letter) ?? others[letter])) ?? (letter.length > 1 ? '??' : '?')
  // The space keeps "1½" from becoming "11/2".
  return Array.from(text.normalize('NFC').replace(/(\d)(?=[¼-¾⅐-⅞])/g, '$1 '), (letter) => {
    // Cyrillic goes before the decomposition, which would split "й" into "и" and a mark and give
    // "i" instead of "j".
    if (isKnown(letter) || latinOf(letter) !== undefined) return nearest(letter)
    return Array.from(letter.normalize('NFKD').replace(/\p{M}/gu, ''), nearest).join('')
  }).join('')
}
