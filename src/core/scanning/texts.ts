/*
 * Holds the notice for a camera that does not start, in Polish, English and Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  scanning: {
    noCamera: ['Nie można uruchomić kamery', 'The camera cannot be started', 'Не вдалося ввімкнути камеру'],
  },
} satisfies RoomTexts
