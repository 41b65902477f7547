/*
 * Wording for the import history in three languages, each entry in the order Polish, English,
 * Ukrainian. Keys are read as importHistory followed by the entry's name, and saveFailedRows takes
 * noFailures, prepared and failed from here for its notices.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The name in {{number}} must stay the same in all three languages, since saveFailedRows passes
 * the count under it: 3 failed rows give "Records prepared for another import: 3".
 */
export default {
  importHistory: {
    title: ['Historia Importu', 'Import history', 'Історія імпорту'],
    text: [
      'Przeglądaj historię importów pracowników z plików CSV',
      'Results of employee imports from CSV files',
      'Переглядайте історію імпорту працівників із файлів CSV',
    ],
    by: ['Zaimportował', 'Imported by', 'Імпортував'],
    toEmployees: ['Przejdź do listy pracowników', 'Go to the employees', 'До списку працівників'],
    again: ['Powtórz niepowodzenia', 'Retry the failed ones', 'Повторити невдалі'],
    noFailures: [
      'Brak błędnych rekordów do powtórzenia',
      'There are no failed records to repeat',
      'Немає невдалих записів для повторення',
    ],
    prepared: [
      'Rekordy przygotowane do ponownego importu: {{number}}',
      'Records prepared for another import: {{number}}',
      'Підготовлено записів для повторного імпорту: {{number}}',
    ],
    failed: [
      'Błąd podczas ładowania historii importu',
      'The import history could not be loaded',
      'Помилка завантаження історії імпорту',
    ],
  },
} satisfies RoomTexts
