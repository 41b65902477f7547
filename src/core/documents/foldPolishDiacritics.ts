const plainOf = (letter: string) => ({ ł: 'l', Ł: 'L' })[letter] ?? letter.normalize('NFD').charAt(0)

/** Writes Polish letters without their marks, for papers that do without them; all else stays. */
export const foldPolishDiacritics = (text: string | null | undefined): string =>
  (text ?? '').replace(/[ąćęłńóśźż]/gi, plainOf)
