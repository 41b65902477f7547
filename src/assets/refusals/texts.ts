import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Ten pojazd sprzedano {{day}}. Wybierz wcześniejszy dzień.': [
      undefined,
      'This vehicle was sold on {{day}}. Choose an earlier day.',
      'Цей транспортний засіб продано {{day}}. Виберіть раніший день.',
    ],
    'Data zwrotu jest wcześniejsza niż data wydania.': [
      undefined,
      'The day of return is before the day of the handover.',
      'Дата повернення раніша за дату видачі.',
    ],
    'Data zwrotu jest wcześniejsza niż data zgłoszenia.': [
      undefined,
      'The day of return is before the day of the report.',
      'Дата повернення раніша за дату повідомлення.',
    ],
  },
} satisfies RoomTexts
