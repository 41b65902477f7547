/*
 * Holds the wording of the booklet tab in Polish, English and Ukrainian, in that order within each
 * entry. The keys under `state` have to match those of `BookletState`, because `useBookletWords`
 * builds the text key from the state's key; a state added there needs its text here. The two
 * SANEPID error texts go through `useSanepidInfo` to the saving hook: the "saving" one for a first
 * change, when no row is known yet, the "updating" one for later changes.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `{{day}}` and `{{days}}` are filled in by `useBookletWords`, so their names must stay the same
 * in all three languages. `days` lists the forms of the counted noun, divided by "|": three in
 * Polish and Ukrainian, two in English. With 12 days left, `expiring` reads "Orzeczenie wygasa za
 * 12 dni".
 */
export default {
  employee: {
    saveEmployeeToManageSanepid: [
      'Zapisz pracownika, a potem uzupełnisz książeczkę.',
      'Save the employee first, then fill in the health certificate.',
      'Спершу збережіть працівника, а потім заповніть санітарну книжку.',
    ],
  },
  sanepidTab: {
    isRequired: [
      'Książeczka sanepidowska jest wymagana',
      'Health certificate required',
      'Санітарна книжка обов’язкова',
    ],
    hasCertificate: ['Orzeczenie', 'Certificate', 'Висновок'],
    yes: ['Ma', 'Yes', 'Має'],
    inProgress: ['W trakcie', 'In progress', 'Оформлює'],
    no: ['Nie ma', 'Does not have it', 'Не має'],
    certificateFrom: ['Ważne od', 'Valid from', 'Дійсний з'],
    certificateTo: ['Ważne do', 'Valid until', 'Дійсний до'],
    progressUntil: ['Będzie do', 'Expected by', 'Очікується до'],
    days: ['dzień|dni|dni', 'day|days', 'день|дні|днів'],
    state: {
      notNeeded: ['Niewymagana', 'Not required', 'Не потрібна'],
      missing: ['Brak orzeczenia', 'No certificate', 'Немає висновку'],
      inProgress: ['Orzeczenie w trakcie', 'Certificate in progress', 'Висновок оформлюється'],
      overdue: ['Orzeczenie miało już być', 'The certificate is overdue', 'Висновок уже мав бути'],
      held: ['Ma orzeczenie', 'Has a certificate', 'Має висновок'],
      validUntil: ['Orzeczenie do {{day}}', 'Certificate until {{day}}', 'Висновок до {{day}}'],
      expiring: [
        'Orzeczenie wygasa za {{days}}',
        'The certificate expires in {{days}}',
        'Висновок закінчується через {{days}}',
      ],
      expiresToday: ['Orzeczenie wygasa dziś', 'The certificate expires today', 'Висновок закінчується сьогодні'],
      expired: ['Orzeczenie wygasło', 'The certificate has expired', 'Висновок закінчився'],
    },
    attachments: ['Skany', 'Scans', 'Скани'],
    addAttachments: ['Dodaj skan orzeczenia', 'Add a scan of the certificate', 'Додати скан висновку'],
    supportedFormats: ['PDF, JPG lub PNG', 'PDF, JPG or PNG', 'PDF, JPG або PNG'],
    uploading: ['Wysyłanie', 'Uploading', 'Надсилання'],
    documentsUploaded: ['Skany zostały dodane', 'The scans have been added', 'Скани додано'],
    errorUploadingDocuments: ['Nie udało się dodać skanów', 'The scans could not be added', 'Не вдалося додати скани'],
    errorSavingSanepid: [
      'Nie udało się zapisać danych SANEPID',
      'The health certificate data could not be saved',
      'Не вдалося зберегти дані санітарної книжки',
    ],
    errorUpdatingSanepid: [
      'Nie udało się zmienić danych SANEPID',
      'The health certificate data could not be changed',
      'Не вдалося змінити дані санітарної книжки',
    ],
  },
} satisfies RoomTexts
