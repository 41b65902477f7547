import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    selectBranch: ['Wybierz lokal', 'Select a branch', 'Оберіть заклад'],
    noConfigAccess: [
      'Nie masz uprawnień do konfiguracji POS. Skontaktuj się z administratorem.',
      'You are not allowed to configure the POS. Ask your administrator.',
      'У вас немає прав налаштовувати POS. Зверніться до адміністратора.',
    ],
  },
} satisfies RoomTexts
