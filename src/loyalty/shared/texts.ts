/*
 * Holds the interface wording that the loyalty pages share: headings, state labels, hints for a
 * guest programme that nobody can join yet, and short notes with numbers in them. Every text is a
 * list in fixed order, Polish, English, Ukrainian, so a translation put in the wrong place shows
 * up in the wrong language without a type error. Names in double braces are slots for values and
 * must be spelled alike in all three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape while keeping the exact keys in the inferred type. With count 120
 * and fresh 7, `notes.members` reads "120, this week +7". Bars in `notes.active` part the plural
 * forms: three for Polish and Ukrainian, two for English.
 */
export default {
  loyalty: {
    programFirst: [
      'Najpierw utwórz program lojalnościowy.',
      'Create the loyalty program first.',
      'Спершу створіть програму лояльності.',
    ],
    noGuestsApp: [
      'Aplikacji, w której goście zbierają pieczątki i punkty, jeszcze nie ma. Zanim się pojawi, nikt nie dołączy do programu.',
      'The app in which guests collect stamps and points is not out yet. Until it is, nobody can join the program.',
      'Застосунку, у якому гості збирають штампи та бали, ще немає. Доки він не з’явиться, ніхто не долучиться до програми.',
    ],
    createProgram: ['Utwórz program', 'Create the program', 'Створити програму'],
    stampsProgram: ['Program pieczątkowy', 'Stamp program', 'Програма зі штампами'],
    pointsProgram: ['Program punktowy', 'Points program', 'Програма з балами'],
    active: ['Aktywny', 'Active', 'Активна'],
    inactive: ['Nieaktywny', 'Inactive', 'Неактивна'],
    stampsToReward: ['Pieczątki do nagrody', 'Stamps for a reward', 'Штампів до винагороди'],
    pointsPerZloty: ['Punkty za 1 zł', 'Points for 1 zł', 'Балів за 1 zł'],
    inPool: ['{{count}} w puli', '{{count}} in the pool', '{{count}} у пулі'],
    parts: {
      customers: ['Klienci', 'Guests', 'Клієнти'],
      rewards: ['Nagrody', 'Rewards', 'Винагороди'],
      deals: ['Okazje', 'Deals', 'Акції'],
      rotation: ['Rotacja', 'Rotation', 'Ротація'],
      coupons: ['Kupony', 'Coupons', 'Купони'],
      campaigns: ['Kampanie', 'Campaigns', 'Кампанії'],
      qrCodes: ['QR kody', 'QR codes', 'QR-коди'],
      program: ['Konfiguracja', 'Set-up', 'Конфігурація'],
      settings: ['Ustawienia', 'Settings', 'Налаштування'],
    },
    notes: {
      members: [
        '{{count}}, w tym tygodniu +{{fresh}}',
        '{{count}}, this week +{{fresh}}',
        '{{count}}, цього тижня +{{fresh}}',
      ],
      active: ['aktywna|aktywne|aktywnych', 'active|active', 'активна|активні|активних'],
      noRewards: ['Dodaj pierwszą nagrodę', 'Add the first reward', 'Додайте першу винагороду'],
      none: ['Jeszcze żadnych', 'None yet', 'Ще немає'],
      coupons: [
        '{{active}} z {{count}} do użycia',
        '{{active}} of {{count}} can be used',
        '{{active}} з {{count}} чинні',
      ],
    },
  },
} satisfies RoomTexts
