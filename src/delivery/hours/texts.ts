/*
 * Holds the wording of the opening hours and the status control, each text as Polish, English and
 * Ukrainian in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The names under `days` and `status` are put together at run time, as in
 * `deliveryHours.days.${day}`, so searching for a whole key may find nothing. `{{minutes}}` has to
 * stay in all three languages: with 15 extra minutes the English badge reads "Busy +15min".
 */
export default {
  deliveryHours: {
    title: ['Godziny otwarcia platform', 'Opening hours at the platforms', 'Години роботи на платформах'],
    description: [
      'Godziny przyjmowania zamówień z platform delivery',
      'When orders of the delivery platforms are taken',
      'Години приймання замовлень із платформ доставки',
    ],
    save: ['Zapisz', 'Save', 'Зберегти'],
    days: {
      monday: ['Poniedziałek', 'Monday', 'Понеділок'],
      tuesday: ['Wtorek', 'Tuesday', 'Вівторок'],
      wednesday: ['Środa', 'Wednesday', 'Середа'],
      thursday: ['Czwartek', 'Thursday', 'Четвер'],
      friday: ['Piątek', 'Friday', 'П’ятниця'],
      saturday: ['Sobota', 'Saturday', 'Субота'],
      sunday: ['Niedziela', 'Sunday', 'Неділя'],
    },
    status: {
      open: ['Otwarta', 'Open', 'Відкрито'],
      busy: ['Busy +{{minutes}}min', 'Busy +{{minutes}}min', 'Busy +{{minutes}}хв'],
      paused: ['Wstrzymano', 'Paused', 'Призупинено'],
      setBusy: ['+15min', '+15min', '+15хв'],
      clearBusy: ['Wyłącz busy', 'Busy off', 'Вимкнути busy'],
      pause: ['Pauza', 'Pause', 'Пауза'],
      resume: ['Wznów', 'Resume', 'Відновити'],
    },
  },
} satisfies RoomTexts
