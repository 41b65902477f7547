/*
 * Words for picking and previewing task photos, in Polish, English and Ukrainian, added to the
 * `tasks` group.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  tasks: {
    photoPreview: ['Podgląd zdjęcia', 'Photo', 'Перегляд фото'],
    camera: ['Aparat', 'Camera', 'Камера'],
    gallery: ['Galeria', 'Gallery', 'Галерея'],
    chosenPhoto: ['Podgląd {{number}}', 'Photo {{number}}', 'Фото {{number}}'],
  },
} satisfies RoomTexts
