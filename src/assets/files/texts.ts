/*
 * Words for the attachments in Polish, English and Ukrainian. The order within each array must be
 * kept, since only the position tells the languages apart.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  assetFiles: {
    title: ['Załączniki', 'Attachments', 'Вкладення'],
    none: ['Brak załączników', 'No attachments', 'Немає вкладень'],
    store: ['Dodaj załączniki', 'Add attachments', 'Додати вкладення'],
    stored: ['Załączniki zostały dodane', 'Attachments have been added', 'Вкладення додано'],
    notStored: ['Nie udało się dodać załączników', 'Failed to add attachments', 'Не вдалося додати вкладення'],
  },
} satisfies RoomTexts
