import type { RoomTexts } from '@/core/texts'

export default {
  b2b: {
    noAccess: ['Brak dostępu', 'No access', 'Немає доступу'],
    noAccessNote: [
      'Nie masz uprawnień do modułu Zamówień B2B. Skontaktuj się z administratorem.',
      'You have no right to B2B orders. Contact your administrator.',
      'У вас немає прав на замовлення B2B. Зверніться до адміністратора.',
    ],
    backToWarehouse: ['Wróć do magazynu', 'Back to the warehouse', 'Повернутися до складу'],
    noOrders: ['Brak zamówień', 'No orders', 'Немає замовлень'],
    noOrdersNote: [
      'Zamówienia między firmami i lokalami pojawią się tutaj.',
      'Orders between companies and branches will appear here.',
      'Замовлення між компаніями та філіями з’являться тут.',
    ],
  },
} satisfies RoomTexts
