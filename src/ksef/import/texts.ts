/*
 * Holds the wordings of the import page and of the messages that useOwnInvoices shows. Every key
 * has three of them, in the order Polish, English, Ukrainian, and a swapped pair would show the
 * wrong language without an error. Names in double braces are filled in by the caller, so they
 * must stay the same in all three wordings and in the code that passes them. Texts with # are
 * asked for through count, which puts the number there.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Forms of a counted text are parted by |: Polish and Ukrainian have three, as for 1, 2 and 5, and
 * English two. Two forms may read alike, as in asked, where Polish says "z 2 faktur" and "z 5
 * faktur"; both are still written out to keep the places. The satisfies check tests the shape and
 * keeps the exact keys in the type.
 */
export default {
  ksefImport: {
    back: ['Wróć do faktur', 'Back to invoices', 'Назад до фактур'],
    title: ['Pobierz faktury z KSeF', 'Import invoices from KSeF', 'Отримати фактури з KSeF'],
    description: [
      'Sprawdź, czy w KSeF są faktury wystawione z Twojego NIP, których nie ma w systemie.',
      'See whether KSeF has invoices issued under your NIP that are not here.',
      'Перевірте, чи є в KSeF фактури, виставлені з вашого NIP, яких немає в системі.',
    ],
    account: ['Konto KSeF', 'KSeF account', 'Обліковий запис KSeF'],
    chooseAccount: ['Wybierz konto KSeF...', 'Choose a KSeF account...', 'Виберіть обліковий запис KSeF...'],
    noAccount: ['Wybierz konto KSeF', 'Choose a KSeF account', 'Виберіть обліковий запис KSeF'],
    from: ['Od', 'From', 'Від'],
    to: ['Do', 'To', 'До'],
    noDates: ['Podaj zakres dat', 'Enter both days', 'Вкажіть обидві дати'],
    check: ['Sprawdź w KSeF', 'Check in KSeF', 'Перевірити в KSeF'],
    found: [
      'Znaleziono # fakturę w KSeF|Znaleziono # faktury w KSeF|Znaleziono # faktur w KSeF',
      'KSeF has # invoice|KSeF has # invoices',
      'У KSeF знайдено # фактуру|У KSeF знайдено # фактури|У KSeF знайдено # фактур',
    ],
    known: ['{{known}} już w systemie', '{{known}} already here', '{{known}} вже в системі'],
    lacking: ['# brakująca|# brakujące|# brakujących', '# missing', 'бракує #'],
    allHere: [
      'Wszystkie faktury z KSeF są w systemie ({{checked}})',
      'All invoices of KSeF are here ({{checked}})',
      'Усі фактури з KSeF є в системі ({{checked}})',
    ],
    checked: ['# sprawdzona|# sprawdzone|# sprawdzonych', '# checked', 'перевірено: #'],
    missing: [
      'Faktury nieobecne w systemie ({{count}})',
      'Missing invoices ({{count}})',
      'Відсутні фактури ({{count}})',
    ],
    search: [
      'Szukaj po numerze faktury, kontrahencie, NIP...',
      'Search by number, buyer, NIP...',
      'Пошук за номером, покупцем, NIP...',
    ],
    importChosen: [
      'Importuj wybrane ({{count}})',
      'Import the chosen ones ({{count}})',
      'Імпортувати вибрані ({{count}})',
    ],
    importAll: ['Importuj wszystkie ({{count}})', 'Import all ({{count}})', 'Імпортувати всі ({{count}})'],
    importing: ['Importowanie...', 'Importing...', 'Імпортування...'],
    number: ['Nr faktury', 'Number', 'Номер'],
    date: ['Data', 'Date', 'Дата'],
    buyer: ['Nabywca', 'Buyer', 'Покупець'],
    gross: ['Brutto', 'Gross', 'Брутто'],
    ksefNumber: ['Nr KSeF', 'KSeF number', 'Номер KSeF'],
    done: ['Zaimportowano {{done}} z {{asked}}', '{{done}} of {{asked}} imported', 'Імпортовано {{done}} з {{asked}}'],
    asked: ['# faktury|# faktur|# faktur', '# invoice|# invoices', '# фактури|# фактур|# фактур'],
    failed: ['Tych faktur nie udało się zaimportować:', 'These were not imported:', 'Ці фактури не імпортовано:'],
    noneFound: ['Nie znaleziono faktur', 'No invoices found', 'Таких фактур немає.'],
  },
} satisfies RoomTexts
