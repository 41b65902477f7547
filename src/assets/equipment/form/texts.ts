/*
 * Holds the wording of the equipment form, each entry in Polish, English and Ukrainian, in that
 * order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `{{name}}` in `savedWithout` takes the name of the file that failed and must stay in all three
 * languages. That text ends without a full stop because the form adds a colon and the reason;
 * `expenseOf` likewise ends open, as a day follows it. `satisfies` checks the shape against
 * RoomTexts and still keeps the exact keys in the inferred type.
 */
export default {
  equipmentForm: {
    codeStays: [
      'Znajdzie się na etykiecie. Po zapisaniu nie da się go zmienić.',
      'It will be printed on the label. Once saved, it can’t be changed.',
      'Він буде на етикетці. Після збереження його не змінити.',
    ],
    codeStands: ['Jest na etykiecie.', 'It’s printed on the label.', 'Він є на етикетці.'],
    codeTaken: [
      'Ten kod ma już inny sprzęt. Wpisz inny.',
      'Another item already has this code. Enter a different one.',
      'Цей код уже має інше обладнання. Введіть інший.',
    ],
    savedWithout: [
      'Sprzęt jest zapisany, ale bez pliku {{name}}. Spróbuj jeszcze raz albo usuń plik',
      'The equipment is saved, but without the file {{name}}. Try again or remove the file',
      'Обладнання збережено, але без файлу {{name}}. Спробуйте ще раз або приберіть файл',
    ],
    chooseExpense: ['Wybierz wydatek...', 'Choose an expense...', 'Виберіть витрату...'],
    contractorFirst: ['Najpierw wybierz kontrahenta', 'Choose a contractor first', 'Спершу виберіть контрагента'],
    searchExpense: [
      'Szukaj po numerze faktury, dacie...',
      'Search by invoice number, date...',
      'Шукати за номером фактури, датою...',
    ],
    noExpenses: [
      'Brak wydatków dla wybranego kontrahenta',
      'No expenses of this contractor',
      'Немає витрат цього контрагента',
    ],
    expenseNotFound: ['Nie znaleziono wydatku', 'No expense found', 'Витрату не знайдено'],
    noNumber: ['Brak numeru', 'No number', 'Без номера'],
    expenseOf: ['Wydatek z', 'Expense of', 'Витрата від'],
  },
} satisfies RoomTexts
