/*
 * Holds the words of the POS start page in three languages. Every entry is a triple in the order
 * Polish, English, Ukrainian, and the place in the triple is the only sign of its language, so a
 * swapped pair would still compile and show the wrong language. The start page asks for most
 * entries by a fixed path such as `posHub.choose`, while those of the tiles are found by a path
 * put together from the tile's id.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys under `tiles` are more than labels: `HubTile` takes its `id` type from them, so a tile
 * can be listed only if its texts exist here, and renaming a key breaks the build until the list
 * follows. For the id `qr-menu` the page looks up `posHub.tiles.qr-menu.title` and
 * `posHub.tiles.qr-menu.description`, so each tile needs both. `satisfies` checks the shape but
 * keeps the exact keys; a plain annotation with `RoomTexts` could widen them and lose that check.
 * The order of the keys has no effect on the page, since `visibleTiles` sets the order there.
 */
export default {
  posHub: {
    choose: [
      'Wybierz moduł, który chcesz uruchomić',
      'Choose the module you want to open',
      'Виберіть модуль, який хочете запустити',
    ],
    start: ['Uruchom', 'Start', 'Запустити'],
    openWindow: ['Otwórz w nowym oknie', 'Open in a new window', 'Відкрити в новому вікні'],
    configuration: [
      'Konfiguracja produktów i terminali POS',
      'Set up products and POS terminals',
      'Налаштування товарів і терміналів POS',
    ],
    noRights: [
      'Nie masz uprawnień do żadnego modułu POS. Skontaktuj się z administratorem.',
      'You have no access to any POS module. Contact your administrator.',
      'У вас немає доступу до жодного модуля POS. Зверніться до адміністратора.',
    ],
    tiles: {
      terminal: {
        title: ['Terminal POS', 'POS terminal', 'Термінал POS'],
        description: [
          'Sprzedaż, kasa, obsługa zamówień klientów',
          'Sales, the till and guests’ orders',
          'Продаж, каса, обслуговування замовлень',
        ],
      },
      kitchen: {
        title: ['Kuchnia', 'Kitchen', 'Кухня'],
        description: [
          'Podgląd zamówień do przygotowania, oznaczanie gotowych',
          'Orders to prepare, and marking them as ready',
          'Замовлення до приготування, позначення готових',
        ],
      },
      customer: {
        title: ['Wyświetlacz dla Klientów', 'Order status display', 'Екран для гостей'],
        description: [
          'Status zamówień widoczny dla klientów na ekranie',
          'Guests follow their orders on a screen',
          'Гості бачать на екрані стан своїх замовлень',
        ],
      },
      'customer-facing': {
        title: ['Ekran Klienta', 'Customer screen', 'Екран клієнта'],
        description: [
          'Drugi wyświetlacz przy kasie – pokazuje skład zamówienia i reklamy',
          'A second display at the till, with the order and ads',
          'Другий дисплей біля каси: показує замовлення та рекламу',
        ],
      },
      delivery: {
        title: ['Dostawcy', 'Delivery platforms', 'Служби доставки'],
        description: [
          'Zamówienia, menu i ustawienia platform delivery',
          'Orders, menus and settings of the delivery platforms',
          'Замовлення, меню та налаштування платформ доставки',
        ],
      },
      tables: {
        title: ['Kelner i Stoliki', 'Waiters and tables', 'Офіціант і столики'],
        description: [
          'Widok sali, zarządzanie stolikami i statusami',
          'The floor plan with tables and their status',
          'План зали, столики та їхній стан',
        ],
      },
      reservations: {
        title: ['Rezerwacje', 'Reservations', 'Бронювання'],
        description: ['Zarządzanie rezerwacjami stolików', 'Table reservations', 'Бронювання столиків'],
      },
      'qr-menu': {
        title: ['QR Menu', 'QR menu', 'QR-меню'],
        description: [
          'Publiczne menu dostępne przez kod QR dla klientów',
          'The public menu that guests open with a QR code',
          'Публічне меню, яке гості відкривають за QR-кодом',
        ],
      },
      'white-label-app': {
        title: ['Aplikacja klienta', 'Guest app', 'Застосунок для гостей'],
        description: [
          'Własna aplikacja white-label dla gości: menu, konto, lojalność',
          'Your own branded app for guests: menu, account, loyalty',
          'Власний застосунок для гостей: меню, акаунт, лояльність',
        ],
      },
      'cashier-report': {
        title: ['Raport Kasjera', 'Cashier report', 'Звіт касира'],
        description: [
          'Dzienny raport rozliczeniowy kasjera',
          'The cashier’s daily settlement',
          'Денний розрахунковий звіт касира',
        ],
      },
      eservice: {
        title: ['eService', 'eService', 'eService'],
        description: [
          'Terminale płatnicze: konfiguracja, zamknięcie dnia, raporty płatności',
          'Card terminals: setup, end of day, payment reports',
          'Платіжні термінали: налаштування, закриття дня, звіти',
        ],
      },
    },
  },
} satisfies RoomTexts
