/*
 * Holds the words for guest orders under the till key, where translate and t find them by names
 * such as till.qrWaiting. Each entry lists Polish, English and Ukrainian in this order, and a
 * swapped pair would still fit the type.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A placeholder's name must be the same in all three languages and match what the caller passes:
 * count from the strip, reason from answerOrder. With a count of 3, qrWaiting reads "QR orders
 * (3)" in English.
 */
export default {
  till: {
    acceptOrder: ['Przyjmij', 'Accept', 'Прийняти'],
    rejectOrder: ['Odrzuć', 'Reject', 'Відхилити'],
    qrOrders: ['Zamówienia QR', 'QR orders', 'Замовлення за QR'],
    newQrOrder: ['Nowe zamówienie QR!', 'New QR order!', 'Нове замовлення за QR!'],
    qrWaiting: ['QR zamówienia ({{count}})', 'QR orders ({{count}})', 'Замовлення за QR ({{count}})'],
    qrUnpaid: ['QR do zapłaty ({{count}})', 'QR to pay ({{count}})', 'QR до сплати ({{count}})'],
    openQrBill: ['Otwórz rachunek', 'Open the bill', 'Відкрити рахунок'],
    finishBillFirst: [
      'Dokończ najpierw rachunek, który jest na kasie.',
      'Finish the bill on the till first.',
      'Спершу завершіть рахунок, відкритий на касі.',
    ],
    qrUnaccepted: [
      'Zamówienie z telefonu czeka na przyjęcie. Kuchnia dostanie je, gdy je wyślesz albo przyjmiesz zapłatę.',
      'An order from a phone waits to be accepted. The kitchen gets it once you send it or take the payment.',
      'Замовлення з телефона чекає на прийняття. Кухня отримає його, коли ви його надішлете або приймете оплату.',
    ],
    paidOnline: ['opłacone online', 'paid online', 'оплачено онлайн'],
    stillDue: ['do zapłaty', 'to pay', 'до сплати'],
    qrStillWaits: [
      'Zamówienie QR czeka dalej: {{reason}}',
      'The QR order still waits: {{reason}}',
      'Замовлення за QR досі чекає: {{reason}}',
    ],
  },
} satisfies RoomTexts
