/*
 * The list's own texts, each in Polish, English and Ukrainian order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  expenses: {
    title: ['Faktury zakupowe', 'Purchase invoices', 'Закупівельні фактури'],
    addExpense: ['Dodaj wydatek', 'Add an expense', 'Додати витрату'],
  },
} satisfies RoomTexts
