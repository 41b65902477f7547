import type { RoomTexts } from '@/core/texts'

export default {
  workHoursPage: {
    earningsSummary: ['Zarobki', 'Earnings', 'Заробіток'],
    monthlyBreakdown: ['Miesiąc po miesiącu', 'Month by month', 'За місяцями'],
    month: ['Miesiąc', 'Month', 'Місяць'],
    avgHourlyRate: ['Średnia stawka', 'Average rate', 'Середня ставка'],
    otherPayment: ['Inaczej', 'Otherwise', 'Інакше'],
    peoplePaid: ['osoba|osoby|osób', 'person|people', 'особа|особи|осіб'],
    noData: [
      'Nikt jeszcze nie zarobił w tym miesiącu',
      'Nobody has earned anything in this month yet',
      'У цьому місяці ще ніхто не заробив',
    ],
  },
} satisfies RoomTexts
