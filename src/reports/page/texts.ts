/*
 * Holds the texts of the reports, each as a list in the order Polish, English, Ukrainian. The keys
 * under tabs must match the names in REPORT_TABS, because the page builds `reports.tabs.${name}`
 * from them. The placeholder {{amount}} has to stay the same in all three languages. `satisfies`
 * checks the shape and still keeps the exact keys in the type.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  reports: {
    title: ['Raporty', 'Reports', 'Звіти'],
    noAccess: ['Brak dostępu', 'No access', 'Немає доступу'],
    noAccessText: [
      'Nie masz uprawnień do przeglądania raportów. Skontaktuj się z administratorem.',
      'You’re not allowed to see the reports. Ask your administrator.',
      'У вас немає прав на перегляд звітів. Зверніться до адміністратора.',
    ],
    tabs: {
      today: ['Dziś', 'Today', 'Сьогодні'],
      cashiers: ['Kasjerzy', 'Cashiers', 'Касири'],
      discounts: ['Zniżki', 'Discounts', 'Знижки'],
      trends: ['Trendy', 'Trends', 'Тренди'],
      finance: ['Finanse', 'Finance', 'Фінанси'],
      deposits: ['Kaucje', 'Deposits', 'Застави'],
      sup: ['SUP', 'SUP', 'SUP'],
      upselling: ['Upselling', 'Upselling', 'Апселинг'],
    },
    noData: ['Brak danych do wyświetlenia', 'Nothing to show', 'Немає даних для показу'],
    refreshed: [
      'Dane odświeżane automatycznie co minutę',
      'Figures are renewed every minute',
      'Дані оновлюються щохвилини',
    ],
    netGross: ['brutto: {{amount}}', 'gross: {{amount}}', 'брутто: {{amount}}'],
  },
} satisfies RoomTexts
