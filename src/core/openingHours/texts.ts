/*
 * Holds the words that DayHoursRow shows around opening hours, each in Polish, English and
 * Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  openingHours: {
    closed: ['Zamknięte', 'Closed', 'Зачинено'],
    from: ['od', 'from', 'від'],
    to: ['do', 'to', 'до'],
    addSlot: ['Dodaj slot', 'Add hours', 'Додати години'],
    removeSlot: ['Usuń slot', 'Remove these hours', 'Видалити ці години'],
  },
} satisfies RoomTexts
