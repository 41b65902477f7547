/*
 * Holds the messages for a malformed NIP and a missing name, each in Polish, English and
 * Ukrainian, in that order.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  ksefSettings: {
    nipValidation: [
      'NIP to dokładnie 10 cyfr, bez spacji i kresek',
      'A NIP has exactly 10 digits, without spaces or dashes',
      'NIP — це рівно 10 цифр без пробілів і дефісів',
    ],
    nameRequired: ['Nazwa jest wymagana', 'Enter a name', "Назва обов'язкова"],
  },
} satisfies RoomTexts
