/*
 * Wording for the settings of sales stations and their receipt printers, as plain data without
 * logic. An entry is a tuple of three strings whose position fixes the language: Polish, English,
 * Ukrainian. Code reaches an entry by its dotted path, such as `pos.terminalAdded` in
 * useSaveStation or `posConfig.stations.noAddress` in usePrinterChecks, so renaming a key means
 * changing its callers too. Names in double braces are filled in by the caller, which passes an
 * object with the same names.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    terminals: ['Stanowiska i drukarki', 'Stations and printers', 'Робочі місця та принтери'],
    terminalsDesc: [
      'Każde stanowisko sprzedaży ma swoją drukarkę paragonów',
      'Each till has its own receipt printer',
      'Кожна каса має свій принтер чеків',
    ],
    addTerminal: ['Dodaj stanowisko', 'Add station', 'Додати робоче місце'],
    editTerminal: ['Edytuj stanowisko', 'Edit station', 'Редагувати робоче місце'],
    noTerminals: [
      'Nie ma jeszcze żadnego stanowiska. Dodaj pierwsze, żeby zacząć sprzedawać.',
      'No tills yet. Add the first one to start selling.',
      'Ще немає жодної каси. Додайте першу, щоб почати продавати.',
    ],
    noPrinterConfigured: ['Bez drukarki', 'No printer', 'Без принтера'],
    testPrint: ['Wydruk testowy', 'Test print', 'Тестовий друк'],
    terminalName: ['Nazwa stanowiska', 'Name', 'Назва робочого місця'],
    terminalNamePlaceholder: ['np. Bar', 'e.g. Bar', 'напр. Бар'],
    printerModel: ['Drukarka', 'Printer', 'Принтер'],
    printerIp: ['Adres IP drukarki', 'Printer’s IP address', 'IP-адреса принтера'],
    printerIpInvalid: [
      'Wpisz cztery liczby z kropkami, na przykład 192.168.1.100.',
      'Enter four numbers with dots, for example 192.168.1.100.',
      'Введіть чотири числа через крапки, наприклад 192.168.1.100.',
    ],
    printerPort: ['Port', 'Port', 'Порт'],
    scanNetwork: ['Szukaj drukarek w sieci', 'Find printers', 'Шукати принтери в мережі'],
    scanningNetwork: ['Szukam drukarek w sieci...', 'Looking for printers...', 'Шукаю принтери в мережі...'],
    noPrintersFound: [
      'Nie znaleziono drukarki. Sprawdź, czy jest włączona i w tej samej sieci.',
      'No printer found. Check that it is on and connected to the same network.',
      'Принтер не знайдено. Перевірте, чи він увімкнений і в тій самій мережі.',
    ],
    foundPrinters: ['Znalezione drukarki', 'Printers found', 'Знайдено принтерів'],
    selected: ['Wybrano', 'Chosen', 'Вибрано'],
    autoPrintReceipts: [
      'Drukuj paragon od razu po płatności',
      'Print the receipt right after payment',
      'Друкувати чек одразу після оплати',
    ],
    terminalAdded: ['Stanowisko dodane', 'Station added', 'Робоче місце додано'],
    terminalUpdated: ['Stanowisko zaktualizowane', 'Station updated', 'Робоче місце оновлено'],
    terminalDeleted: ['Stanowisko usunięte', 'Station deleted', 'Робоче місце видалено'],
    noPrinterIp: ['To stanowisko nie ma drukarki', 'This station has no printer', 'Це робоче місце не має принтера'],
    printerConnectionFailed: [
      'Nie udało się połączyć z drukarką',
      'The printer could not be reached',
      'Не вдалося з’єднатися з принтером',
    ],
    testPrintSuccess: ['Strona testowa wydrukowana', 'Test page printed', 'Тестову сторінку надруковано'],
    testPrintFailed: [
      'Strona testowa się nie wydrukowała',
      'The test page was not printed',
      'Тестову сторінку не надруковано',
    ],
  },
  posConfig: {
    stations: {
      noAnswer: ['BRAK', 'NONE', 'НЕМАЄ'],
      answer: ['Odpowiedź: {{answer}}', 'Answer: {{answer}}', 'Відповідь: {{answer}}'],
      otherPorts: ['Inne otwarte porty: {{ports}}', 'Other open ports: {{ports}}', 'Інші відкриті порти: {{ports}}'],
      deleteQuestion: ['Usuń terminal?', 'Delete the terminal?', 'Видалити термінал?'],
      deleteNote: [
        'Terminal to tutaj stanowisko kasy „{{name}}” z jego drukarką. Usunięcie terminala spowoduje błąd na kasie, jeśli jest aktualnie w użyciu — kasjerzy będą musieli odświeżyć aplikację. Czy na pewno chcesz usunąć ten terminal?',
        'Here a terminal is the till “{{name}}” with its printer. If it is in use, the till will fail until the cashiers reload the application. Delete it all the same?',
        'Термінал тут — це каса «{{name}}» з її принтером. Якщо вона зараз працює, на ній виникне помилка, і касирам доведеться оновити застосунок. Видалити цей термінал?',
      ],
      diagnosis: ['Diagnostyka połączenia', 'Check the connection', 'Діагностика з’єднання'],
      orderNumber: ['Nr zam.', 'Order no.', '№ зам.'],
      scanning: [
        'Skanowanie podsieci {{subnet}}.0/24...',
        'Searching the network {{subnet}}.0/24...',
        'Сканування мережі {{subnet}}.0/24...',
      ],
      subnet: ['Podsieć (opcjonalnie)', 'Network (optional)', 'Підмережа (необов’язково)'],
      orderNumberNote: [
        'Dla klientów korzystających z ekranu zamówień - drukuje numer zamówienia na osobnym wydruku',
        'For guests who watch the order screen: prints the order’s number on a slip of its own',
        'Для гостей, які стежать за екраном замовлень: друкує номер замовлення на окремому чеку',
      ],
      orderNumberAfter: [
        'Drukuj numer zamówienia po paragonie',
        'Print the order’s number after the receipt',
        'Друкувати номер замовлення після чека',
      ],
      noAddress: ['Brak IP drukarki', 'The printer has no IP address', 'Немає IP-адреси принтера'],
      diagnosisSays: ['Diagnostyka: {{message}}', 'Connection: {{message}}', 'Діагностика: {{message}}'],
    },
  },
} satisfies RoomTexts
