/*
 * Holds the wording of the QR menu settings as plain data, with no logic of its own. Each entry is
 * an array of the same sentence in Polish, English and Ukrainian, in that order, so a text is told
 * apart by its position and not by a language key. The groups follow the parts of the settings,
 * from the look and the opening hours to payments and the preview. Several keys repeat column
 * names or stored values of qr_menu_configs, which ties this tree to the table as well as to the
 * screens.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys under switches are boolean columns of qr_menu_configs, and three under colours are its
 * colour columns, while button and accent have no column there. The autopay and montonio groups
 * are named like the two values of payment_provider and hold the same eight keys, so one form can
 * serve both; a key added to one belongs in the other too. Keep {{host}} unchanged in each
 * language, since it is a placeholder. The bar in a switch splits label from consequence: "Require
 * a table" comes before it, the rule about the table's code after it. The satisfies check keeps
 * the exact keys in the type.
 */
export default {
  qrMenu: {
    back: ['Powrót do POS', 'Back to the POS', 'Назад до POS'],
    chooseBranch: [
      'Wybierz lokal, aby skonfigurować QR Menu',
      'Choose a branch to set up its QR menu',
      'Виберіть філію, щоб налаштувати QR-меню',
    ],
    parts: {
      settings: ['Ustawienia', 'Settings', 'Налаштування'],
      branding: ['Wygląd', 'Look', 'Вигляд'],
      payments: ['Płatności', 'Payments', 'Оплата'],
      qrcodes: ['Kody QR', 'QR codes', 'QR-коди'],
      preview: ['Podgląd', 'Preview', 'Перегляд'],
    },
    notes: {
      off: ['Menu wyłączone', 'The menu is off', 'Меню вимкнене'],
      menuOnly: ['Menu aktywne, bez zamówień', 'The menu is on, without orders', 'Меню активне, без замовлень'],
      orders: ['Menu aktywne, goście zamawiają', 'The menu is on, guests order', 'Меню активне, гості замовляють'],
      atTable: ['Przy stoliku', 'At the table', 'За столиком'],
      online: ['Online', 'Online', 'Онлайн'],
      both: ['Online i przy stoliku', 'Online and at the table', 'Онлайн і за столиком'],
    },
    saveSettings: ['Zapisz ustawienia', 'Save the settings', 'Зберегти налаштування'],
    saveBranding: ['Zapisz wygląd', 'Save the look', 'Зберегти вигляд'],
    savePayments: ['Zapisz ustawienia płatności', 'Save the payment settings', 'Зберегти налаштування оплати'],
    status: {
      title: ['Status menu', 'Menu status', 'Стан меню'],
      note: [
        'Włącz lub wyłącz publiczne menu QR',
        'Turn the public QR menu on or off',
        'Увімкніть або вимкніть публічне QR-меню',
      ],
    },
    orders: {
      title: ['Zamówienia', 'Orders', 'Замовлення'],
      note: [
        'Ustawienia składania zamówień przez QR',
        'How guests order by QR code',
        'Налаштування замовлень за QR-кодом',
      ],
    },
    display: {
      title: ['Wyświetlanie', 'Display', 'Відображення'],
      note: ['Co goście widzą w menu', 'What guests see on the menu', 'Що гості бачать у меню'],
    },
    // after the bar: what follows from it
    switches: {
      is_active: ['Menu aktywne', 'Menu on', 'Меню активне'],
      orders_enabled: ['Zamówienia włączone', 'Orders on', 'Замовлення увімкнені'],
      require_table_for_order: [
        'Wymagaj stolika|Zamówienie możliwe tylko z QR kodu ze stolika',
        'Require a table|Guests can order only by the QR code on a table',
        'Вимагати столик|Замовити можна лише за QR-кодом зі столика',
      ],
      auto_send_to_kitchen: [
        'Auto-wysyłka do kuchni|Zamówienie trafia do kuchni bez potwierdzenia obsługi',
        'Send to the kitchen automatically|Orders reach the kitchen without the staff’s confirmation',
        'Автовідправка на кухню|Замовлення потрапляє на кухню без підтвердження персоналу',
      ],
      order_notes_enabled: ['Uwagi do zamówienia', 'Notes on the order', 'Примітки до замовлення'],
      show_product_images: ['Pokaż zdjęcia produktów', 'Show pictures of products', 'Показувати фото товарів'],
      show_product_descriptions: ['Pokaż opisy produktów', 'Show descriptions of products', 'Показувати описи товарів'],
      show_product_videos: [
        'Pokaż filmy produktów|Filmy YouTube, Vimeo lub MP4 dodane do produktów',
        'Show videos of products|YouTube, Vimeo or MP4 videos added to products',
        'Показувати відео товарів|Відео YouTube, Vimeo або MP4, додані до товарів',
      ],
      show_allergens: [
        'Pokaż alergeny|Lista alergenów przypisanych do produktów (wg UE 1169/2011)',
        'Show allergens|The allergens assigned to products (by EU 1169/2011)',
        'Показувати алергени|Список алергенів товарів (за ЄС 1169/2011)',
      ],
      show_prices: ['Pokaż ceny', 'Show prices', 'Показувати ціни'],
    },
    categories: {
      title: ['Widoczne kategorie', 'Visible categories', 'Видимі категорії'],
      note: [
        'Wybierz, które kategorie produktów mają być widoczne w QR Menu. Puste = wszystkie aktywne kategorie.',
        'Choose which product categories the QR menu shows. None = all active categories.',
        'Виберіть, які категорії товарів видно в QR-меню. Порожньо = усі активні категорії.',
      ],
      all: ['Wszystkie kategorie', 'All categories', 'Усі категорії'],
      none: [
        'Brak aktywnych kategorii w tym lokalu',
        'This branch has no active categories',
        'У цій філії немає активних категорій',
      ],
    },
    about: {
      title: ['Informacje o restauracji', 'About the restaurant', 'Про ресторан'],
      note: [
        'Jeśli puste, zostanie użyta nazwa lokalu z systemu',
        'Left empty, the branch’s own name is used',
        'Якщо порожньо, буде використано назву філії із системи',
      ],
      name: ['Nazwa restauracji', 'Name of the restaurant', 'Назва ресторану'],
      nameExample: ['np. Pizzeria Pod Lipą', 'e.g. Pizzeria Pod Lipą', 'напр. Pizzeria Pod Lipą'],
      description: ['Opis', 'Description', 'Опис'],
      descriptionExample: [
        'np. Najlepsza pizza w mieście od 1998 roku',
        'e.g. The best pizza in town since 1998',
        'напр. Найкраща піца в місті з 1998 року',
      ],
    },
    pictures: {
      title: ['Zdjęcia', 'Pictures', 'Зображення'],
      note: [
        'Podaj URL do logo i zdjęcia w tle. Jeśli puste, logo lokalu zostanie użyte.',
        'Give the addresses of the logo and the cover picture. Left empty, the branch’s logo is used.',
        'Вкажіть URL логотипа та фонового зображення. Якщо порожньо, буде використано логотип філії.',
      ],
      logo: ['URL logo', 'Logo URL', 'URL логотипа'],
      cover: ['URL zdjęcia w tle', 'Cover picture URL', 'URL фонового зображення'],
    },
    colours: {
      title: ['Kolory', 'Colors', 'Кольори'],
      primary_color: ['Główny', 'Main', 'Основний'],
      secondary_color: ['Drugorzędny', 'Second', 'Другорядний'],
      background_color: ['Tło', 'Background', 'Тло'],
      button: ['Przycisk', 'Button', 'Кнопка'],
      accent: ['Akcent', 'Accent', 'Акцент'],
    },
    hours: {
      title: ['Godziny otwarcia', 'Opening hours', 'Години роботи'],
      note: [
        'Wyświetlane klientom na stronie menu',
        'Shown to guests on the menu page',
        'Показуються гостям на сторінці меню',
      ],
      closed: ['Zamknięte', 'Closed', 'Зачинено'],
      from: ['od', 'from', 'від'],
      to: ['do', 'to', 'до'],
    },
    methods: {
      title: ['Metody płatności', 'Payment methods', 'Способи оплати'],
      note: [
        'Wybierz, które metody płatności są dostępne dla klientów zamawiających przez QR Menu',
        'Choose how guests who order by the QR menu can pay',
        'Виберіть, як можуть платити гості, що замовляють через QR-меню',
      ],
      online: ['Płatność online', 'Online payment', 'Онлайн-оплата'],
      onlineNote: [
        'BLIK, karty płatnicze, przelewy online',
        'BLIK, cards, online transfers',
        'BLIK, платіжні картки, онлайн-перекази',
      ],
      atTable: ['Płatność przy stoliku', 'Payment at the table', 'Оплата за столиком'],
      atTableNote: [
        'Klient płaci u obsługi po złożeniu zamówienia',
        'Guests pay the staff after ordering',
        'Гість платить персоналу після замовлення',
      ],
      none: [
        'Co najmniej jedna metoda płatności musi być włączona',
        'At least one payment method has to be on',
        'Принаймні один спосіб оплати має бути увімкнений',
      ],
    },
    kitchen: {
      title: ['Zachowanie kuchni', 'The kitchen', 'Кухня'],
      note: [
        'Kontroluj, kiedy zamówienie trafia do kuchni',
        'When an order reaches the kitchen',
        'Коли замовлення потрапляє на кухню',
      ],
      payFirst: [
        'Wymagaj płatności przed wysłaniem do kuchni',
        'Require payment before the kitchen gets the order',
        'Вимагати оплату перед відправкою на кухню',
      ],
      payFirstNote: [
        'Zamówienie trafi do kuchni dopiero po potwierdzeniu płatności online. Dotyczy tylko zamówień z płatnością online.',
        'The order reaches the kitchen only once its online payment is confirmed. Concerns only orders paid online.',
        'Замовлення потрапить на кухню лише після підтвердження онлайн-оплати. Стосується лише замовлень з онлайн-оплатою.',
      ],
    },
    provider: {
      title: ['Dostawca płatności online', 'Provider of online payments', 'Провайдер онлайн-оплати'],
      note: [
        'Wybierz, z jakim dostawcą płatności chcesz się zintegrować',
        'Choose the payment provider that you work with',
        'Виберіть провайдера оплати, з яким хочете працювати',
      ],
      autopay: [
        'Popularna polska bramka płatności. BLIK, karty, przelewy.',
        'A popular Polish payment gateway. BLIK, cards, transfers.',
        'Популярний польський платіжний шлюз. BLIK, картки, перекази.',
      ],
      montonio: [
        'Bramka płatności z obsługą banków w Polsce i krajach bałtyckich.',
        'A payment gateway with the banks of Poland and the Baltic states.',
        'Платіжний шлюз із банками Польщі та країн Балтії.',
      ],
      manual: ['Dokumentacja', 'Documentation', 'Документація'],
      kept: ['Klucz jest zapisany', 'The key is stored', 'Ключ збережено'],
      tries: [
        'Używa {{host}} (bez prawdziwych płatności)',
        'Uses {{host}} (no real payments)',
        'Використовує {{host}} (без справжніх платежів)',
      ],
      real: ['Używa {{host}} (produkcja)', 'Uses {{host}} (real payments)', 'Використовує {{host}} (справжні платежі)'],
    },
    autopay: {
      title: ['Konfiguracja Autopay', 'Autopay account', 'Налаштування Autopay'],
      note: [
        'Dane dostępowe do bramki płatności Autopay.',
        'What your account at Autopay is opened with.',
        'Дані доступу до платіжного шлюзу Autopay.',
      ],
      id: ['Service ID', 'Service ID', 'Service ID'],
      idFrom: [
        'Identyfikator serwisu z panelu Autopay',
        'The service’s ID from the Autopay panel',
        'Ідентифікатор сервісу з панелі Autopay',
      ],
      secret: ['Shared Key (klucz współdzielony)', 'Shared Key', 'Shared Key (спільний ключ)'],
      secretFrom: ['Klucz do weryfikacji podpisów', 'The key that checks signatures', 'Ключ для перевірки підписів'],
      test: ['Tryb testowy', 'Test mode', 'Тестовий режим'],
      lacks: [
        'Uzupełnij Service ID i Shared Key, aby włączyć płatności online',
        'Fill in Service ID and Shared Key to turn on online payments',
        'Заповніть Service ID і Shared Key, щоб увімкнути онлайн-оплату',
      ],
    },
    montonio: {
      title: ['Konfiguracja Montonio', 'Montonio account', 'Налаштування Montonio'],
      note: [
        'Dane dostępowe do bramki płatności Montonio.',
        'What your account at Montonio is opened with.',
        'Дані доступу до платіжного шлюзу Montonio.',
      ],
      id: ['Access Key', 'Access Key', 'Access Key'],
      idFrom: [
        'Klucz dostępu z panelu Montonio',
        'The access key from the Montonio panel',
        'Ключ доступу з панелі Montonio',
      ],
      secret: ['Secret Key', 'Secret Key', 'Secret Key'],
      secretFrom: ['Klucz tajny do podpisywania JWT', 'The secret key that signs JWT', 'Таємний ключ для підпису JWT'],
      test: ['Tryb testowy (sandbox)', 'Test mode (sandbox)', 'Тестовий режим (sandbox)'],
      lacks: [
        'Uzupełnij Access Key i Secret Key, aby włączyć płatności online',
        'Fill in Access Key and Secret Key to turn on online payments',
        'Заповніть Access Key і Secret Key, щоб увімкнути онлайн-оплату',
      ],
    },
    preview: {
      title: ['Podgląd menu', 'The menu', 'Перегляд меню'],
      note: [
        'Tak wygląda Twoje menu publiczne na telefonie klienta',
        'Your public menu on a guest’s phone',
        'Так виглядає ваше публічне меню на телефоні гостя',
      ],
      off: [
        'Goście jeszcze nie widzą menu. Włącz je w ustawieniach.',
        'Guests do not see the menu yet. Turn it on in the settings.',
        'Гості ще не бачать меню. Увімкніть його в налаштуваннях.',
      ],
      open: ['Otwórz w nowym oknie', 'Open in a new window', 'Відкрити в новому вікні'],
    },
  },
} satisfies RoomTexts
