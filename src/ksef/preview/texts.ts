/*
 * Holds the wording of the preview dialog, each text in Polish, English and Ukrainian, in that
 * order. The dialog asks for them by keys such as 'ksefPreview.title', and {{number}} is filled
 * from the value passed along with the key.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape without widening the type, so the exact keys stay known to the
 * compiler.
 */
export default {
  ksefPreview: {
    title: ['Faktura {{number}}', 'Invoice {{number}}', 'Фактура {{number}}'],
    details: ['Szczegóły', 'Details', 'Деталі'],
    loading: ['Pobieranie danych faktury...', 'Fetching the invoice...', 'Завантаження даних фактури...'],
    drawing: ['Generowanie podglądu PDF...', 'Drawing the PDF...', 'Створення PDF...'],
    notDrawn: [
      'Nie udało się wygenerować podglądu PDF. Sprawdź zakładkę „Szczegóły” lub „XML”.',
      'The PDF could not be drawn. See the tab “Details” or “XML”.',
      'Не вдалося створити PDF. Перегляньте вкладку «Деталі» або «XML».',
    ],
    seeXml: [
      'Przejdź do zakładki „XML”, aby zobaczyć surowe dane.',
      'Open the tab “XML” to see the raw data.',
      'Відкрийте вкладку «XML», щоб побачити вихідні дані.',
    ],
    getPdf: ['Pobierz PDF', 'Download PDF', 'Завантажити PDF'],
    getXml: ['Pobierz XML', 'Download XML', 'Завантажити XML'],
    copied: ['XML skopiowany do schowka', 'The XML was copied', 'XML скопійовано'],
  },
} satisfies RoomTexts
