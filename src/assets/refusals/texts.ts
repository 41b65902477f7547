import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Data zwrotu jest wcześniejsza niż data wydania.': [
      undefined,
      'The day of return is before the day of the hand-over.',
      'Дата повернення раніша за дату видачі.',
    ],
    'Data zwrotu jest wcześniejsza niż data zgłoszenia.': [
      undefined,
      'The day of return is before the day of the report.',
      'Дата повернення раніша за дату повідомлення.',
    ],
  },
} satisfies RoomTexts
