import { plainWords, polishStem } from '@/core/polishWords'

/** A line of a text that can be found, and how much it says about what the text is about. */
export interface Line {
  text: string
  weight: number
  words: ReadonlyMap<string, string>
}

export const lineOf = (text: string, weight = 1): Line => ({
  text,
  weight,
  words: new Map(plainWords(text).map((word) => [word, polishStem(word)])),
})

// "jak zmienić hasło" asks for two words
const fillers = new Set('a i o u w z co czy do dla gdzie ile jak jest lub mam moge na od po sie to za ze'.split(' '))

function wordsOf(query: string) {
  const words = [...new Set(plainWords(query))]
  const telling = words.filter((word) => !fillers.has(word))
  return telling.length > 0 ? telling : words
}

/** How well a line answers a word: as it is, with another ending, still being typed, or as the beginning of a longer one. */
function likeness(line: Line, asked: string, stem: string) {
  let best = 0
  for (const [word, itsStem] of line.words) {
    if (word === asked) return 1
    if (itsStem === stem) best = 0.9
    else if (best < 0.4 && (word.startsWith(asked) || (stem.length > 4 && word.startsWith(stem)))) best = 0.4
  }
  return best
}

/** The places of the texts that answer most of the query, the one that is most about it first. */
export function bestFirst(texts: readonly (readonly Line[])[], query: string): number[] {
  const found = texts.map((_, place) => ({ place, answered: 0, score: 0 }))
  for (const asked of wordsOf(query)) {
    const stem = polishStem(asked)
    const scores = texts.map((lines) => {
      const answers = lines.map((line) => line.weight * likeness(line, asked, stem))
      // a title says more than any number of lines below it
      return Math.max(0, ...answers) + Math.log1p(answers.reduce((sum, answer) => sum + answer, 0))
    })
    const rarity = Math.log(1 + texts.length / scores.filter(Boolean).length)
    for (const [place, score] of scores.entries())
      if (score > 0) {
        found[place]!.answered += rarity
        found[place]!.score += rarity * score
      }
  }
  const most = Math.max(0, ...found.map(({ answered }) => answered))
  return found
    .filter(({ answered }) => answered > 0 && answered === most)
    .sort((a, b) => b.score - a.score)
    .map(({ place }) => place)
}
