/*
 * Texts for renaming, downloading and deleting files and for refusing those that are too large.
 * Each entry holds Polish, English and Ukrainian in that order; nothing but the position tells the
 * language. Names in double braces are filled in by the caller.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The `size` in `tooLarge` is the limit in megabytes that `smallEnough` passes, not the size of
 * the file. `satisfies` checks the shape and still keeps the exact keys in the type.
 */
export default {
  files: {
    rename: ['Zmień nazwę', 'Rename', 'Змінити назву'],
    saveName: ['Zapisz nazwę', 'Save the name', 'Зберегти назву'],
    nameEmpty: ['Nazwa nie może być pusta', 'The name cannot be empty', 'Назва не може бути порожньою'],
    renamed: ['Nazwa zaktualizowana', 'Name changed', 'Назву змінено'],
    tooLarge: [
      'Plik {{name}} jest za duży. Może mieć najwyżej {{size}} MB.',
      '{{name}} is too large. It can have up to {{size}} MB.',
      'Файл {{name}} завеликий. Він може мати щонайбільше {{size}} МБ.',
    ],
    renameFailed: ['Błąd aktualizacji nazwy', 'The name was not changed', 'Не вдалося змінити назву'],
    downloadFailed: ['Błąd pobierania pliku', 'The file was not downloaded', 'Не вдалося завантажити файл'],
    deleteAttachment: ['Usuń załącznik', 'Delete the attachment', 'Видалити вкладення'],
    deleteDocument: ['Usuń dokument', 'Delete the document', 'Видалити документ'],
    deleteQuestion: [
      'Czy na pewno chcesz usunąć „{{title}}”? Tej operacji nie można cofnąć.',
      'Do you really want to delete "{{title}}"? This cannot be undone.',
      'Справді видалити «{{title}}»? Цю дію неможливо скасувати.',
    ],
    deleted: ['Plik został usunięty', 'The file was deleted', 'Файл видалено'],
    deleteFailed: ['Błąd usuwania pliku', 'The file was not deleted', 'Не вдалося видалити файл'],
  },
} satisfies RoomTexts
