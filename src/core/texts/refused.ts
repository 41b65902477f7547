/** Sentences by the backend's Polish ones, whose changing parts are written {{name}}. */
export type Refusals = Readonly<Record<string, string>>

type Saying = [words: RegExp, text: string]

const sayings = new WeakMap<Refusals, Saying[]>()

const plain = (text: string) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&')

const part = /\{\{(\w+)\}\}/

function sayingsOf(refusals: Refusals): Saying[] {
  const known = sayings.get(refusals)
  if (known) return known
  const made = Object.entries(refusals)
    .filter(([words]) => part.test(words))
    .map(([words, text]): Saying => {
      const pieces = words.split(part).map((piece, index) => (index % 2 ? `(?<${piece}>.+?)` : plain(piece)))
      return [new RegExp(`^${pieces.join('')}$`, 's'), text]
    })
  sayings.set(refusals, made)
  return made
}

/** What the backend has said, in the words that are given for it; as it was said when there are none. */
export function inWordsOf(refusals: Refusals, said: string): string {
  const text = refusals[said]
  if (text) return text
  for (const [words, wording] of sayingsOf(refusals)) {
    const parts = words.exec(said)?.groups
    if (parts) return wording.replace(/\{\{(\w+)\}\}/g, (_, name: string) => parts[name] ?? '')
  }
  return said
}
