const marks: [language: string, letters: RegExp][] = [
  ['uk', /[іїєґ]/i],
  ['ru', /[ыэёъ]/i],
  ['uk', /[а-я]/i],
  ['pl', /[ąćęłńśźż]/i],
]
const words: [language: string, words: RegExp][] = [
  ['pl', /\b(w|na|jest|nie|bardzo|dobre|polecam|pizza pyszna|jedzenie|miejsce|smacznie)\b/i],
  ['en', /\b(the|and|was|were|very|good|great|food|place|service|with)\b/i],
  // in English, too, but seldom by itself
  ['pl', /\bsuper\b/i],
]

/** Google does not say in which language a review is. What is not plain stays unknown. */
export function languageOf(text: string | null): string | null {
  if (!text) return null
  const known = [...marks, ...words].find(([, sign]) => sign.test(text))
  return known ? known[0] : null
}
