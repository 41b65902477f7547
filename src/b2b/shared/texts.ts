import type { RoomTexts } from '@/core/texts'

export default {
  b2b: {
    title: ['Zamówienia B2B', 'B2B orders', 'Замовлення B2B'],
    statusDraft: ['Szkic', 'Draft', 'Чернетка'],
    statusSent: ['Wysłane', 'Sent', 'Надіслано'],
    statusConfirmed: ['Potwierdzone', 'Confirmed', 'Підтверджено'],
    statusShipped: ['W drodze', 'On the way', 'У дорозі'],
    statusDelivered: ['Dostarczone', 'Delivered', 'Доставлено'],
    statusCompleted: ['Przyjęte', 'Received', 'Прийнято'],
    statusCancelled: ['Anulowane', 'Cancelled', 'Скасовано'],
  },
} satisfies RoomTexts
