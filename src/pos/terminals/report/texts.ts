/*
 * Holds the wording of the terminal payments report and of the monthly statement dialog, in
 * Polish, English and Ukrainian. Other code asks for a text by its dotted path, as the terminal
 * row does with terminalPayments.statement, so a renamed key has to be changed in its callers too.
 * Parts in double braces, such as {{amount}}, {{count}}, {{name}} and {{reason}}, are placeholders
 * for values that are known only at run time.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order within an array carries the language: Polish first, then English, then Ukrainian, so a
 * swapped pair would show the wrong language without any type error. Bars part the plural forms of
 * one text: the Polish total has three, as for 1 próba, 2 próby and 5 prób, the English one two,
 * and the Ukrainian one puts the number after a colon and needs a single form. A placeholder must
 * be spelled alike in all three languages. The satisfies check tests the shape but keeps the exact
 * keys in the type.
 */
export default {
  terminalPayments: {
    title: ['Raport płatności terminalowych', 'Report of terminal payments', 'Звіт про оплати через термінали'],
    about: [
      'Zaksięgowane próby płatności z terminali (eService / GP tom) wg danych systemu — per dzień i terminal',
      'Booked attempts to pay on terminals (eService / GP tom) as the system has them, by day and terminal',
      'Проведені спроби оплати з терміналів (eService / GP tom) за даними системи — за днем і терміналом',
    ],
    from: ['Od', 'From', 'Від'],
    to: ['Do', 'To', 'До'],
    none: [
      'Brak płatności terminalowych w wybranym okresie.',
      'No terminal payments in this period.',
      'Немає оплат через термінали за вибраний період.',
    ],
    day: ['Dzień', 'Day', 'День'],
    terminal: ['Terminal', 'Terminal', 'Термінал'],
    removed: ['Usunięty terminal', 'Deleted terminal', 'Видалений термінал'],
    accepted: ['Zaakceptowane', 'Accepted', 'Прийняті'],
    amount: ['Kwota', 'Amount', 'Сума'],
    returned: ['zwroty −{{amount}}', 'refunds −{{amount}}', 'повернення −{{amount}}'],
    declined: ['Odrzucone', 'Declined', 'Відхилені'],
    cancelled: ['Anulowane', 'Canceled', 'Скасовані'],
    total: [
      'Razem ({{count}} próba)|Razem ({{count}} próby)|Razem ({{count}} prób)',
      'Total ({{count}} attempt)|Total ({{count}} attempts)',
      'Разом (спроб: {{count}})',
    ],
    meaning: [
      'Kwota = suma płatności zaakceptowanych. Rozliczenie środków na konto następuje po zamknięciu dnia na terminalu (lub automatycznie w nocy — wg konfiguracji eService).',
      'Amount = the sum of the accepted payments. The money is settled to the account once the day is closed on the terminal (or automatically at night, as eService has set it up).',
      'Сума = сума прийнятих оплат. Розрахунок коштів на рахунок відбувається після закриття дня на терміналі (або автоматично вночі — за налаштуваннями eService).',
    ],

    statement: ['Zestawienie miesięczne (PDF)', 'Monthly statement (PDF)', 'Місячний звіт (PDF)'],
    statementOf: ['Zestawienie miesięczne — {{name}}', 'Monthly statement — {{name}}', 'Місячний звіт — {{name}}'],
    month: ['Miesiąc', 'Month', 'Місяць'],
    statementNote: [
      'Sprzedaż, zwroty i kwota netto dzień po dniu — z danych systemu POS (terminal pamięta tylko bieżącą partię).',
      'Sales, refunds and what is left of them, day by day, from the POS system (the terminal remembers only its current batch).',
      'Продаж, повернення та сума нетто день за днем — з даних системи POS (термінал пам’ятає лише поточну партію).',
    ],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    download: ['Pobierz PDF', 'Download PDF', 'Завантажити PDF'],
    chooseMonth: ['Wybierz miesiąc zestawienia', 'Choose the month of the statement', 'Виберіть місяць звіту'],
    downloaded: ['Zestawienie pobrane', 'The statement was downloaded', 'Звіт завантажено'],
    notMade: [
      'Nie udało się wygenerować zestawienia: {{reason}}',
      'The statement could not be made: {{reason}}',
      'Не вдалося створити звіт: {{reason}}',
    ],
  },
} satisfies RoomTexts
