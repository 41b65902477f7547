/*
 * Holds the wording for the loyalty panel, its dialogs and the lookup, merged under the key till.
 * Each entry lists Polish, English and Ukrainian in that order, so a text in the wrong place shows
 * up in the wrong language. Names in double braces are filled in by the caller and must be spelt
 * alike in all three. A bar separates the Polish plural forms for one, few and many: 1 wizyta, 3
 * wizyty, 5 wizyt. English and Ukrainian put the number after a colon instead and so need a single
 * form.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The check against RoomTexts at the end tests the shape but keeps the exact keys in the type. The
 * count in points arrives as already formatted text, and its abbreviation fits any number, so it
 * has no plural forms. Several entries tell staff when something takes effect: a code is used up,
 * and points or a stamp are added, only once the order is paid. Should that moment change, these
 * sentences have to change with it in every language. The sample code has eight characters, the
 * most that CodeDialog lets anyone type.
 */
export default {
  till: {
    codeApplied: [
      'Kod zastosowany: {{name}}. Rabat naliczy się przy płatności.',
      'Code applied: {{name}}. It counts when the guest pays.',
      'Код застосовано: {{name}}. Знижка врахується під час оплати.',
    ],
    applyReward: ['Zastosuj nagrodę lub kupon', 'Apply a reward or coupon', 'Застосувати нагороду або купон'],
    applyRewardText: [
      'Kod z aplikacji klienta lub kupon. Rabat pojawi się w podsumowaniu — kod zostanie wykorzystany dopiero po opłaceniu zamówienia.',
      'The code in the guest’s app, or a coupon. You see the discount in the sum; the code is used up only once the order is paid.',
      'Код із застосунку клієнта або купон. Знижка з’явиться в підсумку; код буде використано лише після оплати замовлення.',
    ],
    code: ['Kod', 'Code', 'Код'],
    codeSuch: ['np. K7M2P9XA', 'e.g. K7M2P9XA', 'напр. K7M2P9XA'],
    points: ['{{count}} pkt', '{{count}} pts', '{{count}} б.'],
    findGuest: ['Wyszukaj klienta', 'Find the guest', 'Знайти клієнта'],
    guestSuch: ['Telefon, email lub kod', 'Phone, email or code', 'Телефон, email або код'],
    scanCode: ['Skanuj kod QR', 'Scan a QR code', 'Сканувати QR-код'],
    stampsFollow: [
      'Po dodaniu klienta pieczątka naliczy się automatycznie przy płatności.',
      'Once the guest is added, stamps are counted automatically at payment.',
      'Після додавання клієнта штампи нарахуються автоматично під час оплати.',
    ],
    onAccount: ['na koncie', 'on the account', 'на рахунку'],
    stamps: ['Pieczątki', 'Stamps', 'Штампи'],
    fullCards: [
      '{{count}} pełna karta do odbioru nagrody|{{count}} pełne karty do odbioru nagrody|{{count}} pełnych kart do odbioru nagrody',
      'Full cards to exchange for a reward: {{count}}',
      'Повних карток для отримання нагороди: {{count}}',
    ],
    severalGuests: [
      'Kilku gości ma ten numer. Zeskanuj albo wpisz kod gościa.',
      'Several guests share this number. Scan or enter the guest’s code.',
      'Кілька гостей мають цей номер. Відскануйте або введіть код гостя.',
    ],
    guestsUnreachable: [
      'Bez internetu nie można wyszukać gości. Nabij rachunek bez karty.',
      'Guests can’t be looked up without a network. Ring up the bill without a card.',
      'Без інтернету гостей не знайти. Оформіть рахунок без картки.',
    ],
    visits: [
      '{{phone}} · {{count}} wizyta|{{phone}} · {{count}} wizyty|{{phone}} · {{count}} wizyt',
      '{{phone}} · visits: {{count}}',
      '{{phone}} · візитів: {{count}}',
    ],
    removeGuest: ['Usuń klienta', 'Remove the guest', 'Прибрати клієнта'],
    pointsCounted: [
      'Punkty naliczą się automatycznie po opłaceniu zamówienia.',
      'Points are added automatically once the order is paid.',
      'Бали нарахуються автоматично після оплати замовлення.',
    ],
    stampCounted: [
      'Pieczątka naliczy się automatycznie po opłaceniu zamówienia.',
      'A stamp is added automatically once the order is paid.',
      'Штамп нарахується автоматично після оплати замовлення.',
    ],
    removeCode: ['Usuń kod', 'Remove the code', 'Прибрати код'],
    rewardOrCoupon: ['Zastosuj nagrodę / kupon', 'Apply a reward or coupon', 'Застосувати нагороду / купон'],
    guestNotFound: ['Nie znaleziono klienta', 'Guest not found', 'Клієнта не знайдено'],
    codeNotFound: [
      'Nie znaleziono klienta z tego kodu QR',
      'No guest belongs to this QR code',
      'Клієнта з цього QR-коду не знайдено',
    ],
    scanGuest: ['Skanuj kod QR klienta', 'Scan the guest’s QR code', 'Скануйте QR-код клієнта'],
    pointCamera: [
      'Skieruj kamerę na kod QR w aplikacji klienta',
      'Point the camera at the QR code in the guest’s app',
      'Наведіть камеру на QR-код у застосунку клієнта',
    ],
    codeFailed: ['Błąd walidacji kodu', 'The code could not be checked', 'Не вдалося перевірити код'],
    unknownCode: [
      'Kod nie znaleziony lub już wykorzystany',
      'This code doesn’t exist or has already been used',
      'Код не знайдено або вже використано',
    ],
  },
} satisfies RoomTexts
