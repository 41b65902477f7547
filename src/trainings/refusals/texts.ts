import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Tego szkolenia nie masz już na swojej liście.': [
      undefined,
      'This training is no longer on your list.',
      'Цього навчання вже немає у вашому списку.',
    ],
    'Wszystkie podejścia do tego testu są wykorzystane.': [
      undefined,
      'All tries at this quiz are used up.',
      'Усі спроби пройти цей тест використано.',
    ],
    'Test się zmienił albo brakuje w nim odpowiedzi. Odpowiedz na wszystkie pytania.': [
      undefined,
      'The quiz has changed, or answers are missing. Answer all questions.',
      'Тест змінився або бракує відповідей. Дайте відповідь на всі запитання.',
    ],
    'Dodaj co najmniej dwie odpowiedzi.': [undefined, 'Add at least two answers.', 'Додайте щонайменше дві відповіді.'],
    'Zaznacz poprawną odpowiedź.': [undefined, 'Mark the right answer.', 'Позначте правильну відповідь.'],
  },
} satisfies RoomTexts
