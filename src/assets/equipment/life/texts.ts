/*
 * Names the rows and the today mark of the timeline, in Polish, English and Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  equipmentLife: {
    title: ['Od zakupu do dziś', 'From the purchase until today', 'Від купівлі до сьогодні'],
    held: ['Miał go', 'Had it', 'Мав його'],
    broken: ['Naprawy', 'Repairs', 'Ремонти'],
    covered: ['Gwarancja', 'Warranty', 'Гарантія'],
    today: ['dziś', 'today', 'сьогодні'],
  },
} satisfies RoomTexts
