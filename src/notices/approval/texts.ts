/*
 * Holds the words for approving messages, each as a row in the order Polish, English, Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The names in double braces have to match what the components pass along, in all three languages.
 * With chosen at 3, the English button reads "Reject (3)"; sent is filled from the server's
 * answer.
 */
export default {
  notices: {
    approval: {
      none: ['Brak wiadomości do zatwierdzenia', 'No messages to approve', 'Немає повідомлень на затвердження'],
      willCome: [
        'Pojawią się tu, gdy ktoś zacznie zmianę. Nic nie wyjdzie bez Twojej zgody.',
        'They appear here when somebody begins a shift. Nothing goes out without your approval.',
        'Вони з’являться тут, коли хтось почне зміну. Ніщо не піде без вашої згоди.',
      ],
      byHand: ['Wiadomość', 'Message', 'Повідомлення'],
      day: ['Dzienna', 'Day', 'Денна'],
      night: ['Nocna', 'Night', 'Нічна'],
      selectAll: ['Zaznacz wszystkie', 'Select all', 'Вибрати всі'],
      deselectAll: ['Odznacz wszystkie', 'Deselect all', 'Зняти вибір'],
      reject: ['Odrzuć ({{chosen}})', 'Reject ({{chosen}})', 'Відхилити ({{chosen}})'],
      send: ['Wyślij ({{chosen}})', 'Send ({{chosen}})', 'Надіслати ({{chosen}})'],
      sent: ['Wysłano {{sent}} wiadomości', 'Messages sent: {{sent}}', 'Надіслано повідомлень: {{sent}}'],
      rejected: ['Wiadomości odrzucone', 'Messages rejected', 'Повідомлення відхилено'],
    },
  },
} satisfies RoomTexts
