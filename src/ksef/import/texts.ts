import type { RoomTexts } from '@/core/texts'

export default {
  ksefImport: {
    back: ['Wróć do faktur', 'Back to invoices', 'Назад до фактур'],
    title: ['Pobierz faktury z KSeF', 'Import invoices from KSeF', 'Отримати фактури з KSeF'],
    description: [
      'Sprawdź czy w KSeF są faktury wystawione z Twojego NIP, których nie ma w systemie.',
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
      'Znaleziono {{total}} faktur w KSeF, {{known}} już w systemie, {{missing}} brakujących.',
      'KSeF has {{total}}, {{known}} of them are here, {{missing}} are missing.',
      'У KSeF знайдено {{total}}, {{known}} вже в системі, бракує {{missing}}.',
    ],
    allHere: [
      'Wszystkie faktury z KSeF są w systemie ({{total}} sprawdzonych)',
      'All invoices of KSeF are here ({{total}} checked)',
      'Усі фактури з KSeF є в системі (перевірено: {{total}})',
    ],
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
    done: [
      'Zaimportowano {{done}} z {{asked}} faktur',
      '{{done}} of {{asked}} invoices imported',
      'Імпортовано {{done}} з {{asked}} фактур',
    ],
    failed: ['Tych faktur nie udało się zaimportować:', 'These were not imported:', 'Ці фактури не імпортовано:'],
    noneFound: ['Nie ma takich faktur.', 'There are no such invoices.', 'Таких фактур немає.'],
  },
} satisfies RoomTexts
