import type { RoomTexts } from '@/core/texts'

export default {
  cashierReport: {
    title: ['Rozliczenia zmian', 'Shift settlements', 'Розрахунки змін'],
    from: ['Od:', 'From:', 'Від:'],
    to: ['Do:', 'To:', 'До:'],
    selectBranch: ['Wybierz lokal', 'Choose a branch', 'Оберіть заклад'],
    noBranch: [
      'Wybierz lokal, aby zobaczyć rozliczenia zmian',
      'Choose a branch to see its shifts',
      'Оберіть заклад, щоб побачити розрахунки змін',
    ],
    fiscal: ['Raporty fiskalne', 'Fiscal reports', 'Фіскальні звіти'],
    receipts: ['Niewydrukowane paragony', 'Unprinted receipts', 'Ненадруковані чеки'],
  },
} satisfies RoomTexts
