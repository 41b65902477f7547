/*
 * Holds the wording of the list of unprinted and voided receipts and of a single receipt's
 * details, each text in Polish, English and Ukrainian. Nothing but the place in the array marks
 * the language, so the sequence has to stay the same throughout.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled in later and must be spelt alike in all three languages. The
 * cashier label also stands in for a missing name in useShiftNames.
 */
export default {
  unprintedReceipts: {
    empty: [
      'Brak niewydrukowanych lub anulowanych paragonów w wybranym okresie.',
      'No unprinted or voided receipts in this period.',
      'Немає ненадрукованих або скасованих чеків за цей період.',
    ],
    number: ['Nr', 'No.', '№'],
    date: ['Data', 'Date', 'Дата'],
    cashier: ['Kasjer', 'Cashier', 'Касир'],
    amount: ['Kwota', 'Amount', 'Сума'],
    payment: ['Płatność', 'Payment', 'Оплата'],
    status: ['Status', 'Status', 'Статус'],
    voided: ['Anulowany', 'Voided', 'Скасований'],
    unprinted: ['Niewydrukowany', 'Not printed', 'Не надрукований'],
    printed: ['Paragon #{{number}}', 'Receipt #{{number}}', 'Чек #{{number}}'],

    order: ['Zamówienie #{{number}}', 'Order #{{number}}', 'Замовлення #{{number}}'],
    reason: ['Powód: {{reason}}', 'Reason: {{reason}}', 'Причина: {{reason}}'],
    soldBy: ['Kasjer: {{name}}', 'Cashier: {{name}}', 'Касир: {{name}}'],
    vat: ['VAT {{rate}}', 'VAT {{rate}}', 'ПДВ {{rate}}'],
    discount: ['Rabat', 'Discount', 'Знижка'],
    total: ['Razem', 'Total', 'Разом'],
    notes: ['Notatki: {{notes}}', 'Notes: {{notes}}', 'Нотатки: {{notes}}'],
  },
} satisfies RoomTexts
