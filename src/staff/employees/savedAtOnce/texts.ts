/*
 * Holds what people read when a change saved at once is refused, in Polish, English and Ukrainian,
 * plus the hint about such saving. `dbErrorMessageKey` picks the `dbErrors` key.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys under `dbErrors` are named in the pattern table of `dbErrors.ts`, so both have to be
 * renamed together.
 */
export default {
  dbErrors: {
    invalidDate: ['Wpisz prawidłową datę.', 'Enter a valid date.', 'Введіть правильну дату.'],
    invalidNumber: ['Wpisz prawidłową liczbę.', 'Enter a valid number.', 'Введіть правильне число.'],
    noPermission: [
      'Nie masz uprawnień do tej zmiany.',
      'You have no permission to make this change.',
      'У вас немає дозволу на цю зміну.',
    ],
    duplicate: ['Taki wpis już istnieje.', 'Such an entry already exists.', 'Такий запис уже існує.'],
    requiredMissing: ['Uzupełnij wymagane pola.', 'Fill in the required fields.', 'Заповніть обов’язкові поля.'],
    network: [
      'Nie ma połączenia z siecią. Zmiana nie została zapisana, spróbuj za chwilę.',
      'There is no network. The change was not saved, try again in a moment.',
      'Немає з’єднання з мережею. Зміну не збережено, спробуйте за мить.',
    ],
  },
  savedAtOnce: {
    hint: ['Zmiany zapisują się od razu.', 'Changes are saved at once.', 'Зміни зберігаються одразу.'],
  },
} satisfies RoomTexts
