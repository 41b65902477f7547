/*
 * Holds the wording of the shift report page in Polish, English and Ukrainian, always in that
 * sequence, as the place in the array is all that tells the languages apart. One group serves the
 * page itself, one the reader's own open shift, and one the closing of a shift without figures.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some of these texts replace missing data: useBranchShifts shows cashierReport.me when a
 * cashier's own profile has no name, and cashierReport.unknown when the seller of an open shift
 * has none. Both therefore have to read well in the place of a name. The wording of closeEmpty
 * makes promises about what the closing does, namely no counting, no cash operations and untouched
 * orders, so it has to change together with that behaviour. The satisfies check compares the shape
 * with RoomTexts and still keeps the exact keys in the type.
 */
export default {
  cashierReport: {
    lastMonth: ['Pokaż ostatnie 30 dni', 'Show the last 30 days', 'Показати останні 30 днів'],
    openTill: ['Otwórz kasę', 'Open the till', 'Відкрити касу'],
    title: ['Rozliczenia zmian', 'Shift settlements', 'Розрахунки змін'],
    cashier: ['Kasjer:', 'Cashier:', 'Касир:'],
    everybody: ['Wszyscy kasjerzy', 'All cashiers', 'Усі касири'],
    me: ['Ja', 'Me', 'Я'],
    unknown: ['Nieznany', 'Unknown', 'Невідомий'],
    noBranch: [
      'Wybierz lokal, aby zobaczyć rozliczenia zmian',
      'Choose a branch to see its shifts',
      'Виберіть філію, щоб побачити розрахунки змін',
    ],
    fiscal: ['Raporty fiskalne', 'Fiscal reports', 'Фіскальні звіти'],
    receipts: ['Niewydrukowane paragony', 'Unprinted receipts', 'Ненадруковані чеки'],
  },
  ownShift: {
    title: ['Podgląd aktywnej zmiany', 'Your open shift', 'Перегляд активної зміни'],
    drawer: ['Stan kasy', 'Drawer', 'Стан каси'],
    recount: ['Przelicz kasę', 'Count the drawer', 'Перерахувати касу'],
    close: ['Zamknij zmianę', 'Close the shift', 'Закрити зміну'],
    reason: ['Na co?', 'What for?', 'На що?'],
    reasonSuch: ['np. cytryny ze sklepu obok', 'e.g. lemons from next door', 'напр. лимони з сусіднього магазину'],
  },
  closeEmpty: {
    title: ['Zamknąć zmianę bez danych?', 'Close the shift without figures?', 'Закрити зміну без даних?'],
    text: [
      'Zmiana zostanie oznaczona jako zamknięta administracyjnie. Nie zostanie policzony utarg ani różnice kasowe i nie powstaną żadne operacje kasowe. Zamówienia z tej zmiany pozostają bez zmian.',
      'Nothing is counted or compared, and no cash is booked. The orders of this shift stay as they are.',
      'Зміну буде закрито адміністративно: без підрахунку виручки, різниць і касових операцій. Замовлення цієї зміни залишаться без змін.',
    ],
    reason: ['Powód (opcjonalnie)', 'Reason (optional)', 'Причина (необов’язково)'],
    example: [
      'np. kasjer zapomniał zamknąć zmianę',
      'for instance, the cashier forgot to close it',
      'напр. касир забув закрити зміну',
    ],
    done: ['Zmiana zamknięta', 'Shift closed', 'Зміну закрито'],
    doneText: [
      'Zmiana została zamknięta administracyjnie (bez danych)',
      'It was closed without figures',
      'Зміну закрито адміністративно (без даних)',
    ],
    failed: ['Nie udało się zamknąć zmiany', 'The shift could not be closed', 'Не вдалося закрити зміну'],
  },
} satisfies RoomTexts
