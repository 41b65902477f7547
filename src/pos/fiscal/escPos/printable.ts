import { nearestLetters } from '../link/letters'

export const polish = 'ąćęłńóśźżĄĆĘŁŃÓŚŹŻ'

/** What the paper cannot show becomes the nearest that it can; nothing of a text is a command. */
export const printable = (text: string) =>
  nearestLetters(
    text
      .replace(/\p{Cc}/gu, ' ')
      .replace(/[„“”«»]/g, '"')
      .replace(/[‘’]/g, "'")
      .replace(/[–—]/g, '-'),
    (letter) => polish.includes(letter) || /[ -~]/.test(letter),
  )
