import type { RoomTexts } from '@/core/texts'

export default {
  refused: {
    'Ta firma nie ma jeszcze bramki WhatsApp.': [
      undefined,
      'This company has no WhatsApp gateway yet.',
      'Ця компанія ще не має шлюзу WhatsApp.',
    ],
    'Zaznacz wiadomości': [undefined, 'Choose messages', 'Виберіть повідомлення'],
  },
} satisfies RoomTexts
