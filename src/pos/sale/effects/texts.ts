import type { RoomTexts } from '@/core/texts'

export default {
  till: {
    partlyPaid: [
      '{{left}} nieopłaconych, {{paid}} już opłaconych',
      'To pay: {{left}}, paid already: {{paid}}',
      'Не оплачено: {{left}}, уже оплачено: {{paid}}',
    ],
    linesOnBill: ['{{count}} pozycji w koszyku', 'Lines on the bill: {{count}}', 'Позицій у рахунку: {{count}}'],
    openOrderNotLoaded: [
      'Nie udało się wczytać otwartego zamówienia. Rachunek nie pokazuje jeszcze wszystkich pozycji.',
      'The open bill could not be read. Not all of its lines are shown yet.',
      'Не вдалося завантажити відкрите замовлення. Рахунок показує ще не всі позиції.',
    ],
    openOrderLoaded: ['Wczytano otwarte zamówienie', 'The open bill is here', 'Відкрите замовлення завантажено'],
    printerMovedTo: [
      'Drukarka znaleziona na nowym adresie {{address}} — zapisano automatycznie',
      'The printer was found at its new address {{address}}, which is saved',
      'Принтер знайдено за новою адресою {{address}}, її збережено',
    ],
  },
} satisfies RoomTexts
