/*
 * Holds the words of the checkout, each as a list in the order Polish, English, Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The place in the list is all that tells the languages apart, so a new text has to keep the
 * order. Using satisfies checks the shape against RoomTexts while the exact keys stay known to the
 * type checker.
 */
export default {
  pos: {
    checkoutDescription: [
      'Wybierz, jak gość płaci, i przyjmij zapłatę.',
      'Choose how the guest pays and take the payment.',
      'Виберіть, як гість платить, і прийміть оплату.',
    ],
    discount: ['Rabat', 'Discount', 'Знижка'],
    noDiscount: ['Bez rabatu', 'No discount', 'Без знижки'],
    discountApplied: ['Rabat', 'Discount', 'Знижка'],
    nipReceipt: ['NIP', 'Tax number', 'NIP'],
    totalToPay: ['Do zapłaty', 'To pay', 'До сплати'],
    cash: ['Gotówka', 'Cash', 'Готівка'],
    card: ['Karta', 'Card', 'Картка'],
    receivedAmount: ['Od gościa', 'From the guest', 'Від гостя'],
    change: ['Reszta', 'Change', 'Решта'],
    confirmSale: ['Przyjmij zapłatę', 'Take the payment', 'Прийняти оплату'],
    saleCompleted: ['Sprzedaż zapisana', 'Sale saved', 'Продаж збережено'],
    emptyCart: ['Na rachunku nic nie ma', 'There is nothing on the bill', 'У рахунку нічого немає'],
    insufficientPayment: [
      'Gość dał za mało. Sprawdź kwotę.',
      'The guest gave too little. Check the amount.',
      'Гість дав замало. Перевірте суму.',
    ],
  },
} satisfies RoomTexts
