import type { RoomTexts } from '@/core/texts/roomTexts'

export default {
  access: {
    noAccess: ['Brak dostępu', 'No access', 'Немає доступу'],
    noPermission: [
      'Nie masz uprawnień do tej czynności. Poproś administratora firmy o dostęp.',
      'You are not allowed to do this. Ask your company’s administrator for access.',
      'У вас немає прав на цю дію. Попросіть адміністратора компанії надати доступ.',
    ],
    loading: ['Sprawdzamy uprawnienia', 'Checking your permissions', 'Перевіряємо права доступу'],
    noViewPermission: [
      'Nie możesz przeglądać tego modułu.',
      'You are not allowed to view this module.',
      'Ви не можете переглядати цей модуль.',
    ],
    contactAdmin: [
      'Poproś administratora firmy o dostęp.',
      'Ask your company’s administrator for access.',
      'Попросіть адміністратора компанії надати доступ.',
    ],
    moduleUnavailable: ['Ten moduł jest niedostępny', 'This module is not available', 'Цей модуль недоступний'],
  },
} satisfies RoomTexts
