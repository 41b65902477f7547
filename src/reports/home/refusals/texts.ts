import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Ta zmiana ma już inne godziny. Sprawdź je i odpowiedz jeszcze raz.': [
      undefined,
      'The hours of this shift have changed. Check them and answer again.',
      'Години цієї зміни вже інші. Перевірте їх і дайте відповідь ще раз.',
    ],
    'Masz w tym czasie inny wpis w grafiku': [
      undefined,
      'You have another entry in the schedule at that time',
      'У цей час у вас є інший запис у графіку',
    ],
    'Tej zmiany nie można już przejąć': [
      undefined,
      'This shift can no longer be taken over',
      'Цю зміну вже не можна перейняти',
    ],
  },
} satisfies RoomTexts
