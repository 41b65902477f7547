/*
 * Wording of the list of sent messages, kept as one nested object whose branches become dotted
 * keys under notices.history. Each leaf lists its strings in one fixed order, Polish, English,
 * Ukrainian, so a new entry has to follow that order. Names in double braces are slots filled when
 * the text is shown.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Slot names have to be spelled alike in the three languages: page uses total, page and pages,
 * reset uses phone and files. The quarter of an hour named in stuck repeats the limit in isStuck,
 * 15 * 60_000 ms, so the two change together. The satisfies check tests the shape yet keeps the
 * exact keys in the exported type.
 */
export default {
  notices: {
    history: {
      title: ['Historia wysyłek', 'Sent messages', 'Історія надсилань'],
      search: ['Szukaj po nazwisku lub numerze...', 'Search by name or number...', 'Пошук за прізвищем або номером...'],
      filter: {
        all: ['Wszystkie', 'All', 'Усі'],
        sent: ['Wysłane', 'Sent', 'Надіслані'],
        failed: ['Błędne', 'Failed', 'З помилкою'],
      },
      legend: {
        sent: ['Wysłana do WA', 'Sent to WA', 'Надіслано до WA'],
        delivered: ['Dostarczona', 'Delivered', 'Доставлено'],
        read: ['Odczytana', 'Read', 'Прочитано'],
      },
      states: {
        failed: ['Błąd wysyłki', 'Not sent', 'Помилка надсилання'],
        read: ['Odczytana', 'Read', 'Прочитано'],
        delivered: ['Dostarczona', 'Delivered', 'Доставлено'],
        sent: ['Wysłana', 'Sent', 'Надіслано'],
        unknown: ['Brak statusu', 'No status', 'Немає статусу'],
      },
      none: ['Brak wiadomości w historii.', 'No messages in the history.', 'В історії немає повідомлень.'],
      pages: ['Strony', 'Pages', 'Сторінки'],
      page: [
        '{{total}} wiadomości • Strona {{page}} z {{pages}}',
        'Messages: {{total}} • Page {{page}} of {{pages}}',
        'Повідомлень: {{total}} • Сторінка {{page}} з {{pages}}',
      ],
      previous: ['Poprzednia strona', 'Previous page', 'Попередня сторінка'],
      next: ['Następna strona', 'Next page', 'Наступна сторінка'],
      stuck: [
        'Utknęło >15 min na „Wysłana” — prawdopodobny zepsuty klucz E2E.',
        'Stuck at “Sent” for over 15 min: the keys shared with this phone probably no longer fit.',
        'Застрягло понад 15 хв на «Надіслано»: імовірно, зіпсований ключ E2E.',
      ],
      resetSession: ['Resetuj sesję', 'Reset the session', 'Скинути сеанс'],
      reset: [
        'Zresetowano sesję dla {{phone}} (usunięto {{files}} plików sesji)',
        'Session of {{phone}} reset (files removed: {{files}})',
        'Сеанс для {{phone}} скинуто (видалено файлів: {{files}})',
      ],
    },
  },
} satisfies RoomTexts
