/*
 * Names a new expense in Polish, English and Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  expenses: {
    newExpense: ['Nowy wydatek', 'New expense', 'Нова витрата'],
  },
} satisfies RoomTexts
