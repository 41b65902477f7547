/*
 * Words for BranchMultiSelect in Polish, English and Ukrainian; `chosen` needs both `count` and
 * `all` passed in to fill its placeholders.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  branchMultiSelect: {
    none: ['Brak dostępnych oddziałów', 'There are no branches', 'Немає доступних філій'],
    all: ['Zaznacz wszystkie', 'Select all', 'Позначити всі'],
    clear: ['Odznacz', 'Clear', 'Зняти позначки'],
    chosen: [
      'Wybrano: {{count}} z {{all}} oddziałów',
      'Selected: {{count}} of {{all}}',
      'Вибрано: {{count}} з {{all}}',
    ],
  },
} satisfies RoomTexts
