import type { RoomTexts } from '@/core/texts/roomTexts'

export default {
  organization: {
    allInactive: [
      'Wszystkie Twoje organizacje są nieaktywne. Skontaktuj się z administratorem.',
      'All your organizations are inactive. Contact your administrator.',
      'Усі ваші організації неактивні. Зверніться до адміністратора.',
    ],
    failedToLoad: [
      'Nie można załadować organizacji',
      'The organization could not be loaded',
      'Не вдалося завантажити організацію',
    ],
    switchedTo: ['Przełączono na: {name}', 'Switched to {name}', 'Перемкнено на: {name}'],
  },
} satisfies RoomTexts
