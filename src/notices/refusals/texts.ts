/*
 * Translates refusals, with each Polish sentence serving as its own key. That is why its Polish
 * slot is undefined and only English and Ukrainian follow; rewording a key changes which sentence
 * it translates.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  refused: {
    'Bramka WhatsApp nie odpowiada. Zatwierdzone wiadomości wyjdą same, gdy odpowie.': [
      undefined,
      'The WhatsApp gateway does not answer. Approved messages go out automatically once it does.',
      'Шлюз WhatsApp не відповідає. Затверджені повідомлення надішлються самі, коли він відповість.',
    ],
    'Ta firma nie ma jeszcze bramki WhatsApp.': [
      undefined,
      'This company has no WhatsApp gateway yet.',
      'Ця компанія ще не має шлюзу WhatsApp.',
    ],
    'Zaznacz wiadomości': [undefined, 'Choose messages', 'Виберіть повідомлення'],
  },
} satisfies RoomTexts
