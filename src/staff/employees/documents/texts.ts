/*
 * Holds the texts of the documents tab, each in Polish, English and Ukrainian in that order. The
 * entry for counted files keeps its plural forms in one string, split by bars: three forms in
 * Polish and Ukrainian, two in English. The satisfies check holds the object to RoomTexts without
 * widening its keys.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  employee: {
    saveEmployeeToAddDocuments: [
      'Zapisz pracownika, a potem dodasz dokumenty.',
      'Save the employee first, then add documents.',
      'Спершу збережіть працівника, а потім додайте документи.',
    ],
    noDocuments: [
      'Dodane dokumenty pojawią się tutaj.',
      'The documents you add will appear here.',
      'Додані документи з’являться тут.',
    ],
    nothingThere: ['Nie ma', 'None', 'Немає'],
    files: ['plik|pliki|plików', 'file|files', 'файл|файли|файлів'],
    addDocument: ['Dodaj dokument', 'Add a document', 'Додати документ'],
    supportedFormats: ['PDF, DOC, DOCX, JPG lub PNG', 'PDF, DOC, DOCX, JPG or PNG', 'PDF, DOC, DOCX, JPG або PNG'],
    uploading: ['Wysyłanie', 'Uploading', 'Надсилання'],
    documentsUploaded: ['Dokumenty zostały dodane', 'The documents have been added', 'Документи додано'],
    errorUploadingDocuments: [
      'Nie udało się dodać dokumentów',
      'The documents could not be added',
      'Не вдалося додати документи',
    ],
  },
} satisfies RoomTexts
