/*
 * Holds the words of the picture menu, its question and its notices, which EmployeeAvatarUpload
 * asks for by keys such as employee.addPhoto. Each entry gives Polish, English and Ukrainian in
 * this order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * With satisfies the entries are checked against RoomTexts while the exported type keeps the exact
 * keys written here; a plain annotation would leave only the general type.
 */
export default {
  employee: {
    addPhoto: ['Dodaj zdjęcie', 'Add a photo', 'Додати фото'],
    changePhoto: ['Zmień zdjęcie', 'Change the photo', 'Змінити фото'],
    deletePhoto: ['Usuń zdjęcie', 'Delete the photo', 'Видалити фото'],
    invalidImageType: [
      'Wybierz zdjęcie. Ten plik nim nie jest.',
      'This file is not a picture. Choose a picture.',
      'Виберіть зображення. Цей файл ним не є.',
    ],
    imageTooLarge: [
      'Wybierz mniejsze zdjęcie, najwyżej 10 MB.',
      'Choose a smaller picture, 10 MB at most.',
      'Виберіть менше зображення, щонайбільше 10 МБ.',
    ],
    avatarUploaded: ['Zdjęcie zostało zapisane', 'The photo has been saved', 'Фото збережено'],
    avatarUploadError: ['Nie udało się zapisać zdjęcia', 'The photo could not be saved', 'Не вдалося зберегти фото'],
    confirmDeleteAvatar: ['Usunąć zdjęcie pracownika?', 'Delete the employee’s photo?', 'Видалити фото працівника?'],
    avatarDeleted: ['Zdjęcie zostało usunięte', 'The photo has been deleted', 'Фото видалено'],
    avatarDeleteError: ['Nie udało się usunąć zdjęcia', 'The photo could not be deleted', 'Не вдалося видалити фото'],
  },
} satisfies RoomTexts
