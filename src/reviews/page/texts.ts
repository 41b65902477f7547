/*
 * Labels for the reviews page, each a list in the order Polish, English, Ukrainian; `satisfies`
 * checks them against RoomTexts while the object keeps its own exact type.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  googleReviews: {
    title: ['Opinie', 'Reviews', 'Відгуки'],
    documentation: ['Dokumentacja', 'Documentation', 'Документація'],
    more: ['Więcej o opiniach', 'More about reviews', 'Більше про відгуки'],
    place: ['Lokal', 'Branch', 'Філія'],
    googleTab: ['Opinie Google', 'Google reviews', 'Відгуки Google'],
    queueTab: ['Oczekujące', 'Waiting', 'Очікують'],
    settingsButton: ['Ustawienia', 'Settings', 'Налаштування'],
  },
} satisfies RoomTexts
