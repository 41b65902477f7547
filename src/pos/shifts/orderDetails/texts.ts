/*
 * Supplies the wording for the details of a POS order, from the heading down to the notes, in
 * Polish, English and Ukrainian. Every text is a tuple read by position in that order, so two
 * translations that swap places still type-check and only show up on screen in the wrong language.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape but keeps the exact keys in the exported type. The {{count}}
 * placeholder has to stand in all three languages of a text: with a count of 3, the English
 * heading reads "Lines of the order (3)".
 */
export default {
  posOrderDetails: {
    title: ['Szczegóły zamówienia POS', 'Details of the POS order', 'Деталі замовлення POS'],
    notFound: ['Nie znaleziono zamówienia', 'The order was not found', 'Замовлення не знайдено'],
    number: ['Numer zamówienia', 'Order number', 'Номер замовлення'],
    status: ['Status', 'Status', 'Статус'],
    statuses: {
      completed: ['Zakończone', 'Completed', 'Завершено'],
      pending: ['W trakcie', 'In progress', 'У процесі'],
      cancelled: ['Anulowane', 'Cancelled', 'Скасовано'],
      voided: ['Anulowane po zapłacie', 'Voided after payment', 'Скасовано після оплати'],
    },
    date: ['Data', 'Date', 'Дата'],
    branch: ['Lokal', 'Branch', 'Заклад'],
    customer: ['Klient', 'Customer', 'Клієнт'],
    payment: ['Płatność', 'Payment', 'Оплата'],
    payments: {
      cash: ['Gotówka', 'Cash', 'Готівка'],
      card: ['Karta', 'Card', 'Картка'],
      transfer: ['Przelew', 'Transfer', 'Переказ'],
      mixed: ['Mieszana', 'Mixed', 'Змішана'],
    },
    lines: ['Pozycje zamówienia ({{count}})', 'Lines of the order ({{count}})', 'Позиції замовлення ({{count}})'],
    product: ['Produkt', 'Product', 'Товар'],
    quantity: ['Ilość', 'Quantity', 'Кількість'],
    unitPrice: ['Cena jedn.', 'Unit price', 'Ціна за од.'],
    value: ['Wartość', 'Value', 'Вартість'],
    subtotal: ['Suma częściowa:', 'Subtotal:', 'Проміжна сума:'],
    discount: ['Rabat:', 'Discount:', 'Знижка:'],
    vat: ['VAT:', 'VAT:', 'ПДВ:'],
    total: ['Razem:', 'Total:', 'Разом:'],
    receipt: ['Nr paragonu:', 'Receipt no.:', '№ чека:'],
    notes: ['Notatki', 'Notes', 'Нотатки'],
  },
} satisfies RoomTexts
