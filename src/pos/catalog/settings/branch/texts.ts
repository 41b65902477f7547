/*
 * Words the notices about reading and saving a branch's POS settings, in Polish, English and
 * Ukrainian; notAllowed becomes the message of the error thrown when an update changes no row.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  posConfig: {
    branch: {
      notRead: [
        'Nie udało się pobrać ustawień POS',
        'The POS settings could not be loaded',
        'Не вдалося отримати налаштування POS',
      ],
      notAllowed: [
        'Brak uprawnień do edycji ustawień POS',
        'You may not change the POS settings',
        'Немає дозволу змінювати налаштування POS',
      ],
      updated: ['Ustawienia zostały zaktualizowane', 'The settings were updated', 'Налаштування оновлено'],
      settingsNotSaved: [
        'Nie udało się zapisać ustawień',
        'The settings could not be saved',
        'Не вдалося зберегти налаштування',
      ],
    },
  },
} satisfies RoomTexts
