/*
 * Texts for the operator's delivery screen, nested so that a dotted path such as
 * operator.delivery.done.linked leads to one entry. An entry is a tuple in a fixed order, Polish,
 * English, Ukrainian, so swapping two strings shows a user the wrong language without a type
 * error. Words in double braces are filled in by the caller and must be spelled alike in the three
 * languages. The hooks in useLinks.ts build some of the paths from action names, so renaming a key
 * here means renaming the matching string there.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The entry "items" holds plural forms divided by a bar: three for Polish and Ukrainian, two for
 * English, so the number of forms follows the language. Under "done", the keys repair_callback and
 * disconnect equal the actions sent to hubrise-oauth; under "failed", repair, disconnect, import
 * and sync equal the names passed to useAct. The failed texts take {{reason}}, the imported text
 * takes {{items}} and {{categories}}, and disconnectTitle takes {{name}} and {{company}}. The
 * closing "satisfies" checks the shape against RoomTexts while the object keeps its own inferred
 * type, with its exact keys.
 */
export default {
  operator: {
    delivery: {
      title: [
        'Delivery (HubRise) — podłączanie klientów',
        'Delivery (HubRise) — linking customers',
        'Delivery (HubRise) — підключення клієнтів',
      ],
      description: [
        'Onboarding: wybierz organizację → lokal → Połącz (lokalizacja klienta na koncie partnerskim) → Importuj menu → Synchronizuj → podepnij platformy w panelu HubRise.',
        'Choose an organization → a branch → Connect (the customer’s location on the partner account) → Import the menu → Synchronize → attach the platforms in HubRise’s console.',
        'Виберіть організацію → філія → Підключити (локація клієнта на партнерському акаунті) → Імпортувати меню → Синхронізувати → підключіть платформи в панелі HubRise.',
      ],
      panel: ['Panel HubRise', 'HubRise console', 'Панель HubRise'],
      search: ['Szukaj organizacji...', 'Search organizations…', 'Пошук організацій…'],
      noMatch: [
        'Brak organizacji pasujących do wyszukiwania',
        'No organization matches the search',
        'Немає організацій, що відповідають пошуку',
      ],
      branches: ['Lokale', 'Branches', 'Філії'],
      branch: ['Lokal', 'Branch', 'Філія'],
      connected: ['Połączone z platformami', 'Linked to platforms', 'Підключено до платформ'],
      none: ['brak', 'none', 'немає'],
      status: ['Status', 'Status', 'Статус'],
      isConnected: ['Połączono', 'Linked', 'Підключено'],
      isDisconnected: ['Rozłączono', 'Not linked', 'Відключено'],
      tokenError: ['Błąd tokena', 'Token error', 'Помилка токена'],
      noCallback: ['Brak odbioru zamówień!', 'No orders arrive!', 'Замовлення не надходять!'],
      noCallbackHint: [
        'Zamówienia NIE spływają — kliknij Napraw callback',
        'Orders do NOT arrive — press Repair the call-back',
        'Замовлення НЕ надходять — натисніть «Виправити callback»',
      ],
      location: ['Lokalizacja HubRise', 'HubRise location', 'Локація HubRise'],
      menu: ['Menu', 'Menu', 'Меню'],
      items: ['pozycja|pozycje|pozycji', 'item|items', 'позиція|позиції|позицій'],
      noMenu: ['brak — zaimportuj', 'none — import it', 'немає — імпортуйте'],
      lastOrder: ['Ostatnie zamówienie', 'Last order', 'Останнє замовлення'],
      noOrder: ['jeszcze brak', 'none yet', 'ще немає'],
      connect: ['Połącz', 'Connect', 'Підключити'],
      chooseLocation: [
        'Wybierz lokalizację klienta w oknie HubRise i kliknij Allow',
        'Choose the customer’s location in HubRise’s window and press Allow',
        'Виберіть локацію клієнта у вікні HubRise і натисніть Allow',
      ],
      import: ['Importuj menu', 'Import the menu', 'Імпортувати меню'],
      importHint: [
        'Zaimportuj menu z POS klienta do menu delivery',
        'Take the menu of the customer’s till over',
        'Імпортувати меню з каси клієнта до меню доставки',
      ],
      sync: ['Synchronizuj', 'Synchronize', 'Синхронізувати'],
      syncHint: [
        'Wyślij menu delivery do HubRise (na platformy)',
        'Send the menu to HubRise, which passes it on to the platforms',
        'Надіслати меню доставки до HubRise (на платформи)',
      ],
      repair: ['Napraw callback', 'Repair the call-back', 'Виправити callback'],
      repairHint: [
        'Zarejestruj ponownie odbiór zamówień (callback w HubRise) — użyj, gdy zamówienia nie spływają',
        'Register the call-back at HubRise again, when no orders arrive',
        'Зареєструвати отримання замовлень знову (callback у HubRise), якщо замовлення не надходять',
      ],
      disconnect: ['Rozłącz', 'Disconnect', 'Відключити'],
      disconnectTitle: [
        'Rozłączyć lokal „{{name}}” ({{company}})?',
        'Disconnect “{{name}}” ({{company}})?',
        'Відключити філію «{{name}}» ({{company}})?',
      ],
      disconnectText: [
        'Zamówienia z platform przestaną wpływać do POS klienta.',
        'Orders of the platforms no longer reach the customer’s till.',
        'Замовлення з платформ більше не надходитимуть до каси клієнта.',
      ],
      done: {
        linked: [
          'Lokal połączony z platformami delivery',
          'The branch is linked to the delivery platforms',
          'Філію підключено до платформ доставки',
        ],
        repair_callback: [
          'Callback zarejestrowany ponownie — zamówienia będą spływać',
          'The call-back is registered again — orders will arrive',
          'Callback зареєстровано знову — замовлення надходитимуть',
        ],
        disconnect: ['Rozłączono', 'Disconnected', 'Відключено'],
        imported: [
          'Zaimportowano {{items}} pozycji z {{categories}} kategorii',
          'Imported {{items}} items of {{categories}} categories',
          'Імпортовано {{items}} позицій із {{categories}} категорій',
        ],
      },
      failed: {
        connect: ['Błąd: {{reason}}', 'Error: {{reason}}', 'Помилка: {{reason}}'],
        repair: [
          'Błąd naprawy callbacku: {{reason}}',
          'Not repaired: {{reason}}',
          'Помилка виправлення callback: {{reason}}',
        ],
        disconnect: ['Błąd rozłączania: {{reason}}', 'Not disconnected: {{reason}}', 'Помилка відключення: {{reason}}'],
        import: ['Błąd importu menu: {{reason}}', 'Menu not imported: {{reason}}', 'Помилка імпорту меню: {{reason}}'],
        sync: ['Błąd synchronizacji: {{reason}}', 'Not synchronized: {{reason}}', 'Помилка синхронізації: {{reason}}'],
      },
      guide: [
        'Instrukcje: podpinanie platform do lokalizacji HubRise (po kroku „Synchronizuj”)',
        'Instructions: attaching platforms to a HubRise location (after “Synchronize”; in Polish)',
        'Інструкції: підключення платформ до локації HubRise (після кроку «Синхронізувати»; польською)',
      ],
    },
  },
} satisfies RoomTexts
