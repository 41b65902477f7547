/*
 * Holds the words for the logo section, its crop dialog and the messages after saving or removing,
 * each in Polish, English and Ukrainian in that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some texts serve twice: title is also the preview's alternative text, and cropHelp both
 * describes the dialog and labels the frame. The file types named in unreadable repeat what the
 * file input accepts, so the two change together. The text notSaved appears only when the upload
 * error brings no text of its own, notRemoved after any failed removal.
 */
export default {
  branchLogo: {
    title: ['Logo na fakturze', 'Logo on the invoice', 'Логотип на фактурі'],
    add: ['Dodaj logo', 'Add a logo', 'Додати логотип'],
    change: ['Zmień logo', 'Change the logo', 'Змінити логотип'],
    remove: ['Usuń logo', 'Remove the logo', 'Видалити логотип'],
    crop: ['Wykadruj logo', 'Crop the logo', 'Обріжте логотип'],
    cropHelp: [
      'Przesuń obraz i powiększ go tak, żeby w ramce zostało samo logo.',
      'Move and enlarge the picture until the frame holds only the logo.',
      'Пересуньте та збільште зображення так, щоб у рамці лишився тільки логотип.',
    ],
    aspect: ['Proporcje', 'Proportions', 'Пропорції'],
    zoom: ['Powiększenie', 'Zoom', 'Збільшення'],
    save: ['Zapisz logo', 'Save the logo', 'Зберегти логотип'],
    saved: ['Logo zapisane', 'The logo has been saved', 'Логотип збережено'],
    notSaved: ['Błąd uploadu logo', 'The logo could not be uploaded', 'Не вдалося завантажити логотип'],
    removed: ['Logo usunięte', 'The logo has been removed', 'Логотип видалено'],
    notRemoved: ['Błąd usuwania logo', 'The logo could not be removed', 'Не вдалося видалити логотип'],
    unreadable: [
      'Tego obrazu nie da się otworzyć. Wybierz plik PNG, JPEG albo WebP.',
      'This picture cannot be opened. Choose a PNG, JPEG or WebP file.',
      'Це зображення неможливо відкрити. Виберіть файл PNG, JPEG або WebP.',
    ],
  },
} satisfies RoomTexts
