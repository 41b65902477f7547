/*
 * Names and messages of the operator's page, each in Polish, English and Ukrainian, in that order.
 * The nesting gives the key: `operator.tabs.invoices` in tabs.ts leads to the three words for the
 * invoices tab here.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  operator: {
    title: ['Panel Administracyjny SaaS', 'SaaS administration panel', 'Панель адміністрування SaaS'],
    noAccess: ['Brak dostępu', 'No access', 'Немає доступу'],
    noAccessToAdmin: [
      'Nie masz uprawnień do panelu administracyjnego SaaS',
      'You have no right to the SaaS administration panel',
      'Ви не маєте права на панель адміністрування SaaS',
    ],
    tabs: {
      organizations: ['Organizacje', 'Organizations', 'Організації'],
      invoices: ['Faktury', 'Invoices', 'Фактури'],
      settings: ['Ustawienia', 'Settings', 'Налаштування'],
      delivery: ['Delivery', 'Delivery', 'Доставка'],
    },
  },
} satisfies RoomTexts
