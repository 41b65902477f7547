import { plainLetters } from './slug'

const endings =
  /(?:iego|iemu|iami|iach|ego|emu|ami|ach|ymi|imi|iom|iem|iej|ych|ich|om|em|ej|ow|ie|ia|ii|io|iu|ym|im|a|e|i|o|u|y)$/

/**
 * What stays of a Polish word whatever its ending: "drukarka", "drukarce" and "drukarek" have one stem, "hasło" and "haseł",
 * too. It is there to compare words with, not to be read.
 */
export function polishStem(word: string): string {
  const plain = plainLetters(word)
  const stem = plain
    .replace(endings, (ending, place: number) => (place < 3 ? ending : ''))
    // faktura and fakturze, kelner and kelnerzy
    .replace(/rz$/, 'r')
    // drukarek and haseł have an e where no ending follows
    .replace(/(?<=..[^aeiouy])e(?=[^aeiouyjw]$)/, '')
  // karta and karcie, drukarka and drukarce
  return stem.length < 4 ? stem : stem.replace(/[ct]$/, 'k')
}

/** The words of a text in plain letters. */
export const plainWords = (text: string): string[] => plainLetters(text).match(/[a-z\d]+/g) ?? []
