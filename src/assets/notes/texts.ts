/*
 * Holds the words of the notes drawer in three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position in each list decides the language: Polish, then English, then Ukrainian. A new
 * entry has to keep that order. satisfies checks the shape without widening it, so the keys stay
 * known to the compiler by name, as in 'assetNotes.title'.
 */
export default {
  assetNotes: {
    title: ['Notatki', 'Notes', 'Нотатки'],
    none: ['Nie ma notatek.', 'No notes.', 'Нотаток немає.'],
    new: ['Nowa notatka', 'New note', 'Нова нотатка'],
    add: ['Dodaj notatkę', 'Add the note', 'Додати нотатку'],
    placeholder: [
      'Np. część przyjdzie we wtorek',
      'E.g. the part arrives on Tuesday',
      'Напр. деталь прийде у вівторок',
    ],
    delete: ['Usuń notatkę', 'Delete the note', 'Видалити нотатку'],
    deleteConfirm: ['Usunąć tę notatkę?', 'Delete this note?', 'Видалити цю нотатку?'],
    added: ['Dodano notatkę', 'The note has been added', 'Нотатку додано'],
    deleted: ['Usunięto notatkę', 'The note has been deleted', 'Нотатку видалено'],
    notAdded: ['Nie dodano notatki', 'The note was not added', 'Нотатку не додано'],
    notDeleted: ['Nie usunięto notatki', 'The note was not deleted', 'Нотатку не видалено'],
  },
} satisfies RoomTexts
