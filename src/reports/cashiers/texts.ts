/*
 * Holds the words of the cashiers' reports, each as Polish, English and Ukrainian in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position in each list selects the language, so the order must not change. Names in braces
 * are filled in when the text is shown and must be the same in all three, as {from}, {to} and
 * {total} are in the line about the shown shifts.
 */
export default {
  cashiersReport: {
    parts: ['Raporty kasjerów', 'Cashiers’ reports', 'Звіти касирів'],
    shifts: ['Rozliczenia zmian', 'Shift settlements', 'Розрахунки змін'],
    fiscal: ['Raporty fiskalne', 'Fiscal reports', 'Фіскальні звіти'],
    allBranches: ['Wszystkie lokale', 'All branches', 'Усі філії'],
    cashier: ['Pracownik', 'Employee', 'Працівник'],
    everybody: ['Wszyscy pracownicy', 'All employees', 'Усі працівники'],
    none: ['Brak zmian w wybranym okresie', 'No shifts in this period', 'Немає змін за вибраний період'],
    shown: ['Zmiany {from}–{to} z {total}', 'Shifts {from}–{to} of {total}', 'Зміни {from}–{to} з {total}'],
    noBranches: ['Brak lokali', 'No branches', 'Немає філій'],
    openUnread: [
      'Otwartych zmian nie udało się odczytać.',
      'The open shifts could not be read.',
      'Не вдалося прочитати відкриті зміни.',
    ],
    add: ['Dodaj raport fiskalny', 'Add a fiscal report', 'Додати фіскальний звіт'],
    chooseDay: ['Wybierz datę raportu', 'Choose the day of the report', 'Виберіть дату звіту'],
    day: ['Data raportu', 'Day of the report', 'Дата звіту'],
    next: ['Dalej', 'Next', 'Далі'],
  },
} satisfies RoomTexts
