const [TRANSLATED, ORIGINAL] = ['(Translated by Google)', '(Original)']

/** What somebody wrote, without the translation that Google puts before or after it. */
export function originalOf(text: string | undefined): string | undefined {
  const [before = '', ...after] = text?.split(TRANSLATED) ?? []
  if (after.length === 0 || before.trim()) return text && before.trim()
  const [translation = '', ...original] = after.join(TRANSLATED).split(ORIGINAL)
  return (original.length > 0 ? original.join(ORIGINAL) : translation).trim()
}
