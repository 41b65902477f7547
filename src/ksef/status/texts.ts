/*
 * Holds the badge's wording in Polish, English and Ukrainian, in that order, under the keys that
 * the looks in KsefStatusBadge name as their text.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  ksefStatus: {
    notSent: ['Nie w KSeF', 'Not in KSeF', 'Не в KSeF'],
    pending: ['Czeka na wysłanie', 'Waiting to be sent', 'Чекає на надсилання'],
    sending: ['Wysyłanie', 'Being sent', 'Надсилається'],
    sent: ['Czeka na numer KSeF', 'Waiting for its KSeF number', 'Чекає на номер KSeF'],
    confirmed: ['W KSeF', 'In KSeF', 'У KSeF'],
    rejected: ['Odrzucona przez KSeF', 'Rejected by KSeF', 'Відхилено KSeF'],
    error: ['Błąd KSeF', 'KSeF error', 'Помилка KSeF'],
  },
} satisfies RoomTexts
