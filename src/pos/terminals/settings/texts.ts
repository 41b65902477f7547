/*
 * Holds the wording of the terminal settings in three languages: the list, the dialog, the network
 * search, the app detection and the test logs. It is data alone, looked up by dotted keys such as
 * 'terminalSettings.name'. Some keys are put together in code from a stored value or the name of a
 * fault, so a search for the full key does not find each use. Renaming one means looking at the
 * lists and enums of the form as well.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists Polish, English and Ukrainian, in that order; swapping two would show the wrong
 * language without a type error, as all are strings. Names in double braces, such as {{port}}, are
 * filled in by the caller and must be the same in all three. A bar separates the forms of a
 * counted noun: 'test|testy|testów' has three, the English 'test|tests' two. The keys under
 * `providers`, `models` and `tipModes` are the values that the form stores, so they are not free
 * to change. `satisfies` checks the shape while keeping the exact keys in the type.
 */
export default {
  terminalSettings: {
    back: ['Powrót do POS', 'Back to POS', 'Назад до POS'],
    title: ['eService — terminale płatnicze', 'eService — payment terminals', 'eService — платіжні термінали'],
    about: [
      'Konfiguracja terminali, zamknięcie dnia i raporty płatności',
      'Set up terminals, close the day and read payment reports',
      'Налаштування терміналів, закриття дня та звіти про оплати',
    ],
    enabled: [
      'Płatności terminalem dla tego lokalu',
      'Payments by terminal in this branch',
      'Оплата через термінал у цій філії',
    ],
    enabledNote: [
      'Po włączeniu metody płatności oznaczone „wymaga terminala” (Karta / BLIK) wysyłają kwotę na terminal przed sprzedażą. Wyłączone — kasa działa jak dotąd.',
      'When on, payment methods marked “needs a terminal” (card / BLIK) send the amount to the terminal before the sale. When off, the till works as before.',
      'Коли увімкнено, способи оплати з позначкою «потребує термінала» (картка / BLIK) надсилають суму на термінал перед продажем. Коли вимкнено — каса працює як раніше.',
    ],
    terminals: ['Terminale kartowe', 'Card terminals', 'Карткові термінали'],
    terminalsNote: [
      'Terminale płatnicze (GP tom / eService) dla tego lokalu. GP tom i eService obsługują płatności kartą.',
      'Payment terminals (GP tom / eService) of this branch. GP tom and eService process card payments.',
      'Платіжні термінали (GP tom / eService) цієї філії. GP tom і eService обслуговують оплату карткою.',
    ],
    add: ['Dodaj terminal', 'Add terminal', 'Додати термінал'],
    none: [
      'Brak skonfigurowanych terminali kartowych',
      'No card terminals have been set up',
      'Немає налаштованих карткових терміналів',
    ],
    inactive: ['Nieaktywny', 'Inactive', 'Неактивний'],
    merchant: ['Merchant: {{id}}', 'Merchant: {{id}}', 'Merchant: {{id}}'],
    actions: ['Czynności: {{name}}', 'Actions: {{name}}', 'Дії: {{name}}'],
    edit: ['Edytuj', 'Edit', 'Редагувати'],
    remove: ['Usuń', 'Delete', 'Видалити'],
    removeTitle: ['Usunąć terminal {{name}}?', 'Delete the terminal {{name}}?', 'Видалити термінал {{name}}?'],
    removeText: [
      'Kasy nie wyślą już na niego płatności. Dotychczasowe płatności zostają w raportach.',
      'Tills will send it no more payments. Payments made so far stay in the reports.',
      'Каси більше не надсилатимуть на нього оплати. Попередні оплати залишаться у звітах.',
    ],
    removeKeep: ['Zostaw', 'Keep', 'Залишити'],
    removeAction: ['Usuń terminal', 'Delete terminal', 'Видалити термінал'],
    added: ['Terminal dodany', 'Terminal added', 'Термінал додано'],
    updated: ['Terminal zaktualizowany', 'Terminal updated', 'Термінал оновлено'],
    removed: ['Terminal usunięty', 'Terminal deleted', 'Термінал видалено'],

    addTitle: ['Dodaj terminal kartowy', 'Add a card terminal', 'Додати картковий термінал'],
    editTitle: ['Edytuj terminal kartowy', 'Edit the card terminal', 'Редагувати картковий термінал'],
    name: ['Nazwa', 'Name', 'Назва'],
    nameExample: ['np. Terminal przy kasie 1', 'e.g. Terminal at till 1', 'напр. Термінал біля каси 1'],
    provider: ['Dostawca', 'Provider', 'Постачальник'],
    providers: {
      eservice: [
        'Terminal eService w sieci (PAX A35 / Sunmi P3)',
        'eService terminal in the network (PAX A35 / Sunmi P3)',
        'Термінал eService у мережі (PAX A35 / Sunmi P3)',
      ],
      app2app: [
        'Softpos — aplikacja płatnicza na tym urządzeniu (NFC)',
        'Softpos — a payment app on this device (NFC)',
        'Softpos — платіжний застосунок на цьому пристрої (NFC)',
      ],
      gptom: [
        'Softpos przez chmurę (GP tom Cloud API) — inne urządzenie',
        'Softpos by the cloud (GP tom Cloud API) — another device',
        'Softpos через хмару (GP tom Cloud API) — інший пристрій',
      ],
      ingenico: ['Ingenico (nieużywane)', 'Ingenico (not used)', 'Ingenico (не використовується)'],
    },
    active: ['Aktywny', 'Active', 'Активний'],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    save: ['Zapisz', 'Save', 'Зберегти'],

    tid: ['TID (Terminal ID)', 'TID (terminal ID)', 'TID (ID термінала)'],
    tidExample: ['np. 999888', 'e.g. 999888', 'напр. 999888'],
    apiKey: ['API Key', 'API key', 'API-ключ'],
    apiKeyKept: ['Zostaw puste — bez zmian', 'Leave empty to keep it', 'Залиште порожнім — без змін'],
    apiKeyFrom: [
      'z sekcji Account → Cloud API',
      'from the section Account → Cloud API',
      'з розділу Account → Cloud API',
    ],
    apiKeyNote: [
      'Klucz jest zapisywany tylko po stronie serwera — nie jest pobierany z powrotem do aplikacji.',
      'The key is kept by the server alone and never comes back to the application.',
      'Ключ зберігається лише на сервері й не повертається до застосунку.',
    ],
    tidMissing: ['GP tom wymaga TID', 'GP tom needs a TID', 'GP tom потребує TID'],
    apiKeyMissing: ['GP tom wymaga apiKey', 'GP tom needs an API key', 'GP tom потребує API-ключа'],

    model: ['Model', 'Model', 'Модель'],
    models: {
      pax_a35: [
        'PAX A35 (Ethernet, bez drukarki)',
        'PAX A35 (Ethernet, no printer)',
        'PAX A35 (Ethernet, без принтера)',
      ],
      sunmi_p3: ['Sunmi P3 (WiFi, z drukarką)', 'Sunmi P3 (WiFi, with printer)', 'Sunmi P3 (WiFi, з принтером)'],
      other: ['Inny terminal eService', 'Another eService terminal', 'Інший термінал eService'],
    },
    ip: ['Adres IP terminala', 'Terminal’s IP address', 'IP-адреса термінала'],
    port: ['Port', 'Port', 'Порт'],
    ipWrong: [
      'eService wymaga poprawnego adresu IP terminala',
      'eService needs a correct IP address of the terminal',
      'eService потребує правильної IP-адреси термінала',
    ],
    portNoNumber: ['Port musi być liczbą', 'The port must be a number', 'Порт має бути числом'],
    portWrong: [
      'eService wymaga poprawnego portu (1-65535)',
      'eService needs a correct port (1-65535)',
      'eService потребує правильного порту (1-65535)',
    ],
    register: ['Numer kasy (ID w rozliczeniach)', 'Till number (ID in settlements)', 'Номер каси (ID у розрахунках)'],
    identity: [
      'TID terminala (zabezpieczenie tożsamości)',
      'Terminal’s TID (confirms its identity)',
      'TID термінала (захист ідентичності)',
    ],
    identityLater: [
      'Uzupełni się po teście połączenia',
      'Filled in by the connection test',
      'Заповниться після перевірки з’єднання',
    ],
    identityNote: [
      'Gdy TID jest ustawiony, kasa przed każdą sprzedażą sprawdza, czy pod tym adresem odpowiada ten sam terminal. Chroni przed podstawieniem obcego urządzenia w sieci lokalu.',
      'When the TID is set, the till checks before every sale that the same terminal answers at this address. This guards against a foreign device in the branch’s network.',
      'Коли TID задано, каса перед кожним продажем перевіряє, чи за цією адресою відповідає той самий термінал. Це захищає від підміни чужим пристроєм у мережі філії.',
    ],
    networkNote: [
      'Terminal i tablet muszą być w tej samej sieci lokalnej. IP terminala znajdziesz w jego menu administracyjnym (żółty przycisk). Testowo firewall sieci musi przepuszczać ruch terminala do hosta autoryzacyjnego eService.',
      'The terminal and tablet must be on the same local network. You’ll find the terminal’s IP in its administration menu (yellow button). For tests, the network’s firewall must let the terminal reach eService’s authorization host.',
      'Термінал і планшет мають бути в одній локальній мережі. IP термінала є в його адміністративному меню (жовта кнопка). Для тестів фаєрвол мережі має пропускати трафік термінала до авторизаційного хоста eService.',
    ],

    byHand: [
      'Ustaw ręcznie (gdy wykrywanie nie zadziała)',
      'Set by hand (when detection does not work)',
      'Налаштувати вручну (якщо виявлення не спрацює)',
    ],
    appBrand: ['Aplikacja', 'App', 'Застосунок'],
    appEnvironment: ['Środowisko', 'Environment', 'Середовище'],
    environments: {
      prod: ['Produkcyjne', 'Production', 'Робоче'],
      dev: ['Testowe (symulator)', 'Test (simulator)', 'Тестове (симулятор)'],
      stage: ['Stage', 'Stage', 'Stage'],
    },
    appNote: [
      'Płatność obsługuje aplikacja zainstalowana na TYM urządzeniu — klient przykłada kartę do tego samego sprzętu (wymagane NFC). Aplikacja musi być zalogowana kontem kupca; potwierdzenie drukuje ona sama.',
      'The payment is taken by an app installed on THIS device: the guest taps the card on the same hardware (NFC needed). The app must be signed in with the merchant’s account, and prints the confirmation itself.',
      'Оплату обробляє застосунок, встановлений на ЦЬОМУ пристрої: клієнт прикладає картку до того ж обладнання (потрібен NFC). У застосунку має бути виконано вхід з облікового запису продавця; підтвердження він друкує сам.',
    ],
    merchantId: ['Merchant ID', 'Merchant ID', 'Merchant ID'],
    terminalCode: ['Kod terminala', 'Terminal code', 'Код термінала'],

    tips: ['Napiwki', 'Tips', 'Чайові'],
    tipsNote: [
      'Doliczane do obciążenia karty, poza paragonem fiskalnym',
      'Added to what the card is charged, outside the fiscal receipt',
      'Додаються до списання з картки, поза фіскальним чеком',
    ],
    tipMode: ['Kto podaje napiwek', 'Who enters the tip', 'Хто вводить чайові'],
    tipModes: {
      terminal: [
        'Klient na urządzeniu (ekran napiwku)',
        'The guest on the device (tip screen)',
        'Клієнт на пристрої (екран чайових)',
      ],
      cashier: [
        'Kasjer wpisuje kwotę na kasie',
        'The cashier types the amount at the till',
        'Касир вводить суму на касі',
      ],
    },
    tipOnTerminal: [
      'Terminal w LAN zbiera napiwek na własnym ekranie — kwoty z kasy nie przyjmuje. Funkcję włącza eService po stronie terminala.',
      'A terminal in the network takes the tip on its own screen and accepts no amount from the till. eService turns this on in the terminal.',
      'Термінал у мережі приймає чайові на власному екрані й не приймає суму з каси. Функцію вмикає eService на боці термінала.',
    ],
    tipByCashier: [
      'Przy trybie kasjera kwotę podajesz przed wysłaniem płatności.',
      'When the cashier enters it, you type the amount before the payment is sent.',
      'У режимі касира ви вводите суму перед надсиланням оплати.',
    ],
    cashback: ['Cashback (wypłata gotówki)', 'Cashback (cash withdrawal)', 'Cashback (видача готівки)'],
    cashbackNote: [
      'Klient dostaje gotówkę z szuflady, karta obciążona o tyle więcej',
      'The guest gets cash from the drawer, and the card is charged that much more',
      'Клієнт отримує готівку з шухляди, з картки списується на стільки більше',
    ],
    cashbackMax: ['Maksymalna kwota (zł)', 'Maximum amount (zł)', 'Максимальна сума (zł)'],
    cashbackMaxNote: [
      'Kasa nie pozwoli wydać więcej. Limit banku/terminala obowiązuje niezależnie.',
      'The till allows no more. The limit of the bank or terminal holds besides.',
      'Каса не дозволить видати більше. Ліміт банку/термінала діє незалежно.',
    ],
    cashbackNotInCloud: [
      'Cashback nie jest dostępny w torze chmurowym — softpos nie obsługuje wypłaty gotówki.',
      'Cashback is not available by the cloud: softpos pays out no cash.',
      'Cashback недоступний через хмару: softpos не підтримує видачу готівки.',
    ],

    test: ['Test połączenia z terminalem', 'Test the connection to the terminal', 'Перевірити з’єднання з терміналом'],
    connected: ['Połączono. Status: {{status}}', 'Connected. Status: {{status}}', 'З’єднано. Статус: {{status}}'],
    unreachable: [
      'Brak łączności z terminalem — sprawdź IP/port, kabel ETH lub WiFi',
      'The terminal cannot be reached. Check IP and port, the network cable or WiFi',
      'Немає зв’язку з терміналом — перевірте IP/порт, кабель ETH або WiFi',
    ],
    testFailed: ['Test nieudany: {{reason}}', 'The test failed: {{reason}}', 'Перевірка не вдалася: {{reason}}'],
    noAddress: [
      'Terminal nie ma skonfigurowanego IP/portu',
      'The terminal has no IP and port set',
      'Для термінала не налаштовано IP/порт',
    ],
    otherTerminal: [
      'UWAGA: pod tym adresem odpowiada INNY terminal (TID {{found}} zamiast {{known}}). Sprzedaż będzie blokowana do czasu wyjaśnienia.',
      'ATTENTION: ANOTHER terminal answers at this address (TID {{found}} instead of {{known}}). Sales will be blocked until this is cleared up.',
      'УВАГА: за цією адресою відповідає ІНШИЙ термінал (TID {{found}} замість {{known}}). Продажі буде заблоковано до з’ясування.',
    ],
    identityKept: [
      'Zapisano tożsamość terminala (TID {{tid}})',
      'The terminal’s identity was saved (TID {{tid}})',
      'Збережено ідентичність термінала (TID {{tid}})',
    ],

    search: ['Wyszukaj terminale w sieci', 'Find terminals in the network', 'Знайти термінали в мережі'],
    searching: ['Skanowanie…', 'Searching…', 'Сканування…'],
    searchOnTablet: [
      'Skanowanie sieci działa tylko w aplikacji na tablecie.',
      'Only the application on a tablet can search the network.',
      'Сканування мережі працює лише в застосунку на планшеті.',
    ],
    searchFailed: ['Błąd skanowania sieci', 'The network could not be searched', 'Помилка сканування мережі'],
    nothingFound: [
      'Nie znaleziono urządzeń z otwartym portem {{port}}. Sprawdź, czy terminal jest w tej samej sieci co tablet. Terminal na WiFi (np. Sunmi) może być niewidoczny przy włączonej „izolacji klientów” (AP isolation) na routerze — wtedy wpisz IP ręcznie, a jeśli test też nie przejdzie, wyłącz izolację w ustawieniach WiFi routera.',
      'No device with the open port {{port}} was found. Check that the terminal is in the same network as the tablet. A terminal on WiFi (such as Sunmi) may be hidden by “client isolation” (AP isolation) on the router: then type the IP by hand, and if the test fails too, turn isolation off in the router’s WiFi settings.',
      'Не знайдено пристроїв з відкритим портом {{port}}. Перевірте, чи термінал у тій самій мережі, що й планшет. Термінал на WiFi (напр. Sunmi) може бути невидимим, якщо на роутері ввімкнено «ізоляцію клієнтів» (AP isolation): тоді введіть IP вручну, а якщо й перевірка не вдасться, вимкніть ізоляцію в налаштуваннях WiFi роутера.',
    ],
    found: ['Terminal eService', 'eService terminal', 'Термінал eService'],
    foundWithId: [
      'Terminal eService (TID {{tid}})',
      'eService terminal (TID {{tid}})',
      'Термінал eService (TID {{tid}})',
    ],
    foundOther: ['Urządzenie z otwartym portem', 'Device with an open port', 'Пристрій з відкритим портом'],
    unconfirmed: [
      'niepotwierdzone (kliknij, by użyć)',
      'not confirmed (press to use it)',
      'не підтверджено (натисніть, щоб використати)',
    ],

    detect: [
      'Wykryj aplikację płatniczą na tym urządzeniu',
      'Find the payment app on this device',
      'Виявити платіжний застосунок на цьому пристрої',
    ],
    detecting: ['Sprawdzam…', 'Checking…', 'Перевіряю…'],
    detectOnDevice: [
      'Wykrywanie działa tylko w aplikacji na urządzeniu z NFC.',
      'Only the application on a device with NFC can find it.',
      'Виявлення працює лише в застосунку на пристрої з NFC.',
    ],
    detected: ['Wykryto: {{app}}', 'Found: {{app}}', 'Виявлено: {{app}}'],
    noApp: [
      'Nie znaleziono aplikacji płatniczej na tym urządzeniu. Zainstaluj eService tom i zaloguj się kontem kupca.',
      'No payment app was found on this device. Install eService tom and sign in with the merchant’s account.',
      'На цьому пристрої не знайдено платіжного застосунку. Встановіть eService tom і увійдіть з облікового запису продавця.',
    ],
    severalApps: [
      'Znaleziono kilka aplikacji — wybierz właściwą z listy poniżej',
      'Several apps were found: choose the right one from the list below',
      'Знайдено кілька застосунків — виберіть потрібний зі списку нижче',
    ],
    detectFailed: [
      'Nie udało się sprawdzić aplikacji: {{reason}}',
      'The apps could not be checked: {{reason}}',
      'Не вдалося перевірити застосунки: {{reason}}',
    ],

    logs: {
      title: [
        'Certyfikacja eService — logi testów',
        'eService certification — test logs',
        'Сертифікація eService — журнали тестів',
      ],
      about: [
        'Zbieranie logów biblioteki do wysyłki, po jednym katalogu na test',
        'Collects the library’s logs for sending, a folder for each test',
        'Збирання журналів бібліотеки для надсилання, по одній папці на тест',
      ],
      open: ['Rozwiń', 'Open', 'Розгорнути'],
      close: ['Zwiń', 'Close', 'Згорнути'],
      order: [
        'Kolejność: wykonaj test z terminalem → wpisz jego numer ze skryptu → „Zapisz logi”. Zrzut bierze wyłącznie to, co przybyło od poprzedniego zapisu, więc każdy test ma własny komplet plików dev / bus / comm.',
        'Order: run the test on the terminal → type its number from the script → “Save logs”. Only what is new since the last time is taken, so each test has its own dev / bus / comm files.',
        'Порядок: виконайте тест з терміналом → введіть його номер зі сценарію → «Зберегти журнали». Береться лише те, що додалося з попереднього збереження, тож кожен тест має власний набір файлів dev / bus / comm.',
      ],
      number: ['Numer testu', 'Test number', 'Номер тесту'],
      numberExample: ['np. A1, B7, A13.1', 'e.g. A1, B7, A13.1', 'напр. A1, B7, A13.1'],
      numberMissing: [
        'Wpisz numer testu ze skryptu (np. A1, B7, A13.1)',
        'Type the test’s number from the script (such as A1, B7, A13.1)',
        'Введіть номер тесту зі сценарію (напр. A1, B7, A13.1)',
      ],
      save: ['Zapisz logi', 'Save logs', 'Зберегти журнали'],
      none: [
        'Nie zapisano jeszcze logów żadnego testu.',
        'No test’s logs have been saved yet.',
        'Ще не збережено журналів жодного тесту.',
      ],
      sum: ['{{tests}}, razem {{size}}', '{{tests}}, {{size}} total', '{{tests}}, разом {{size}}'],
      tests: ['test|testy|testów', 'test|tests', 'тест|тести|тестів'],
      files: ['plik|pliki|plików', 'file|files', 'файл|файли|файлів'],
      saved: [
        'Zapisano logi testu {{label}} ({{files}}, {{size}})',
        'The logs of test {{label}} were saved ({{files}}, {{size}})',
        'Збережено журнали тесту {{label}} ({{files}}, {{size}})',
      ],
      nothingNew: [
        'Brak nowych logów — czy transakcja przeszła przez terminal?',
        'There are no new logs. Did the transaction go through the terminal?',
        'Немає нових журналів — чи пройшла транзакція через термінал?',
      ],
      saveFailed: [
        'Zapis logów nieudany: {{reason}}',
        'The logs were not saved: {{reason}}',
        'Журнали не збережено: {{reason}}',
      ],
      share: ['Wyślij paczkę (ZIP)', 'Send the package (ZIP)', 'Надіслати пакет (ZIP)'],
      shared: [
        'Paczka gotowa ({{size}}) — wybierz sposób wysyłki',
        'The package is ready ({{size}}): choose how to send it',
        'Пакет готовий ({{size}}) — виберіть спосіб надсилання',
      ],
      shareFailed: [
        'Nie udało się wysłać: {{reason}}',
        'It could not be sent: {{reason}}',
        'Не вдалося надіслати: {{reason}}',
      ],
      clear: ['Wyczyść', 'Clear', 'Очистити'],
      clearQuestion: [
        'Usunąć wszystkie zebrane logi testów?',
        'Delete all collected test logs?',
        'Видалити всі зібрані журнали тестів?',
      ],
      clearNote: ['Tej operacji nie da się cofnąć.', 'This cannot be undone.', 'Цю дію неможливо скасувати.'],
      clearKeep: ['Zostaw', 'Keep', 'Залишити'],
      clearAction: ['Usuń logi', 'Delete logs', 'Видалити журнали'],
      cleared: ['Zebrane logi wyczyszczone', 'The collected logs were cleared', 'Зібрані журнали очищено'],
      clearFailed: [
        'Nie udało się wyczyścić: {{reason}}',
        'They could not be cleared: {{reason}}',
        'Не вдалося очистити: {{reason}}',
      ],
    },
  },
} satisfies RoomTexts
