/*
 * Holds the wording of the earnings summary, each text in Polish, English and Ukrainian in that
 * order. Forms divided by "|" belong to counted words: three in Polish and Ukrainian, two in
 * English.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  workHoursPage: {
    earningsSummary: ['Zarobki', 'Earnings', 'Заробіток'],
    monthlyBreakdown: ['Miesiąc po miesiącu', 'Month by month', 'За місяцями'],
    month: ['Miesiąc', 'Month', 'Місяць'],
    avgHourlyRate: ['Średnia stawka', 'Average rate', 'Середня ставка'],
    otherPayment: ['Inaczej', 'Other', 'Інакше'],
    peoplePaid: ['osoba|osoby|osób', 'person|people', 'особа|особи|осіб'],
    withoutSalaries: ['bez pensji miesięcznych', 'without monthly salaries', 'без місячних зарплат'],
    noData: [
      'W wybranych miesiącach nikt jeszcze nic nie zarobił',
      'No earnings in these months yet',
      'У вибрані місяці ще ніхто не заробив',
    ],
  },
} satisfies RoomTexts
