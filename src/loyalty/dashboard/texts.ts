/*
 * Holds the dashboard's wording, merged under the loyalty key. Each entry lists the same text in
 * Polish, English and Ukrainian, and that order must be kept because the position alone tells the
 * languages apart. The {{count}} mark is filled in by the caller, so it has to stay in each
 * translation.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  loyalty: {
    begin: {
      invite: ['Zaproś gości kodem QR', 'Invite guests by a QR code', 'Запросіть гостей QR-кодом'],
      title: ['Rozpocznij program lojalnościowy', 'Start a loyalty program', 'Почніть програму лояльності'],
      text: [
        'Stwórz program pieczątkowy lub punktowy dla swoich gości. Zwiększ lojalność klientów i częstotliwość wizyt.',
        'Give your guests a stamp card or points. Those who collect come back more often.',
        'Створіть для гостей картку зі штампами або бали. Хто збирає, той частіше повертається.',
      ],
    },
    thisWeek: ['+{{count}} w tym tygodniu', '+{{count}} this week', '+{{count}} цього тижня'],
    stampsOfWeek: ['Pieczątki (tydzień)', 'Stamps (this week)', 'Штампи (тиждень)'],
    pointsOfWeek: ['Punkty (tydzień)', 'Points (this week)', 'Бали (тиждень)'],
    rewardsUsed: ['Zrealizowane nagrody', 'Rewards used', 'Використані винагороди'],
  },
} satisfies RoomTexts
