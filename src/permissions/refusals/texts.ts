import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Tylko właściciel organizacji może odebrać uprawnienia administratora': [
      undefined,
      "Only the organization's owner can take the administrator's rights away",
      'Лише власник організації може забрати права адміністратора',
    ],
    'Organizacja musi mieć co najmniej jednego administratora': [
      undefined,
      'An organization needs at least one administrator',
      'Організація повинна мати щонайменше одного адміністратора',
    ],
  },
} satisfies RoomTexts
