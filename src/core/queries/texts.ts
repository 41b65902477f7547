/*
 * Holds the wording for known backend failures, each in Polish, English and Ukrainian in that
 * order. The phrases begin with a small letter because `failureOf` puts them behind the word for
 * an error and a colon.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  failures: {
    gone: [
      'tego już nie ma, ktoś to usunął',
      'this no longer exists; somebody deleted it',
      'цього вже немає, хтось це видалив',
    ],
    noRight: ['nie masz uprawnień do tej zmiany', 'you have no right to this change', 'у вас немає прав на цю зміну'],
    tooLarge: ['jedna z liczb jest za duża', 'one of the numbers is too large', 'одне з чисел завелике'],
    noNetwork: [
      'nie ma połączenia z siecią, spróbuj za chwilę',
      'there is no network, try again in a moment',
      'немає мережі, спробуйте за хвилину',
    ],
  },
} satisfies RoomTexts
