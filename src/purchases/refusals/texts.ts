import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Rejestr firm nie odpowiada. Spróbuj za chwilę.': [
      undefined,
      'The register of companies does not answer. Try again in a moment.',
      'Реєстр компаній не відповідає. Спробуйте за хвилину.',
    ],
    'Kontrahent o NIP {{nip}} już istnieje': [
      undefined,
      'There is a contractor with NIP {{nip}} already',
      'Контрагент із NIP {{nip}} уже існує',
    ],
  },
} satisfies RoomTexts
