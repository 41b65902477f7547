/*
 * Holds the wording for access that is refused, still being checked or could not be checked, in
 * three languages. The guards look a text up by its path, such as 'access.noAccess', so renaming a
 * key means changing its callers too.
 */
import type { RoomTexts } from '@/core/texts/roomTexts'

/**
 * The place in each array is the language: Polish, English, Ukrainian. A new text must keep that
 * order, or people read it in the wrong language. `noViewPermission` and `contactAdmin` are shown
 * one after the other with a space between, so each has to stay a whole sentence.
 */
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
    taskCheckFailed: [
      'Błąd sprawdzania dostępu do zadania',
      'Access to the task could not be checked',
      'Не вдалося перевірити доступ до завдання',
    ],
    checkFailed: ['Błąd sprawdzania dostępu', 'Access could not be checked', 'Не вдалося перевірити доступ'],
    noTask: ['Brak dostępu do tego zadania', 'You have no access to this task', 'Немає доступу до цього завдання'],
    noRecord: ['Brak dostępu do tego zasobu', 'You have no access to this record', 'Немає доступу до цього запису'],
    otherOrganization: [
      'Brak dostępu do tego zasobu - nie należy do Twojej organizacji',
      'You have no access to this record - it does not belong to your organization',
      'Немає доступу до цього запису - він не належить вашій організації',
    ],
    ownRecordsOnly: [
      'Brak dostępu - możesz przeglądać tylko rekordy dodane przez siebie',
      'No access - you may only view records that you added yourself',
      'Немає доступу - ви можете переглядати лише додані вами записи',
    ],
    moduleUnavailable: ['Ten moduł jest niedostępny', 'This module is not available', 'Цей модуль недоступний'],
  },
} satisfies RoomTexts
