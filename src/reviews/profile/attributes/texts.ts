/*
 * Texts of the attributes tab in Polish, English and Ukrainian, in that order. They sit under
 * googleProfile.attribute, the path by which the tab asks for them, so a renamed key has to change
 * there as well.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  googleProfile: {
    attribute: {
      saved: ['Atrybuty zaktualizowane', 'Attributes updated', 'Атрибути оновлено'],
      none: [
        'Brak dostępnych atrybutów dla tej lokalizacji.',
        'There are no attributes for this location.',
        'Для цієї локації немає атрибутів.',
      ],
      noneHint: [
        'Google podaje je według kategorii lokalu.',
        'Google offers them by the category of the place.',
        'Google пропонує їх за категорією філії.',
      ],
      other: ['Inne', 'Other', 'Інші'],
      notSet: ['Nie ustawiono', 'Not set', 'Не вказано'],
      save: ['Zapisz atrybuty', 'Save the attributes', 'Зберегти атрибути'],
    },
  },
} satisfies RoomTexts
