/*
 * Holds the wording for the social insurance and tax office tab, along with the hint shown for an
 * employee who has not been saved yet. Each entry lists the same text in Polish, English and
 * Ukrainian, in that order. Components name an entry by its group and key, so 'zusTab.city' stands
 * for 'Miasto', 'Town' or 'Місто', depending on the language.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the object against `RoomTexts` without widening it, so the exact group and
 * key names stay in its type. The position in each array decides the language, and all three
 * entries are plain strings, so two swapped translations would still compile. A renamed key has to
 * be renamed wherever it is used too, for example 'zusTab.selectCityFirst', the placeholder of the
 * office field while no town is chosen. The two `First` texts tell the user which step is missing,
 * while their counterparts without it invite the choice itself.
 */
export default {
  employee: {
    saveEmployeeToManageZus: [
      'Zapisz pracownika, a potem uzupełnisz ZUS i urząd skarbowy.',
      'Save the employee first, then fill in social insurance and the tax office.',
      'Спершу збережіть працівника, а потім заповніть ZUS і податкову.',
    ],
  },
  zusTab: {
    zusStatus: ['Status ZUS', 'Social insurance status', 'Статус ZUS'],
    fullZus: ['Pełny ZUS', 'Full contributions', 'Повні внески ZUS'],
    student: ['Student', 'Student', 'Студент'],
    noZus: ['Bez ZUS', 'No contributions', 'Без внесків ZUS'],
    notStudent: ['Nie jest studentem', 'Not a student', 'Не студент'],
    notStudentNotWorking: [
      'Nie jest studentem, nie pracuje gdzie indziej',
      'Not a student, no job elsewhere',
      'Не студент, не працює деінде',
    ],
    otherJob: ['Ma inną pracę', 'Has another job', 'Має іншу роботу'],
    businessActivity: ['Prowadzi działalność', 'Runs a business', 'Веде підприємницьку діяльність'],
    studentUntil: ['Student do', 'Student until', 'Студент до'],
    studentCard: ['Legitymacja studencka', 'Student card', 'Студентський квиток'],
    addStudentCard: ['Dodaj legitymację', 'Add a student card', 'Додати студентський квиток'],
    supportedFormats: ['PDF, JPG lub PNG', 'PDF, JPG or PNG', 'PDF, JPG або PNG'],
    uploading: ['Wysyłanie', 'Uploading', 'Надсилання'],
    documentsUploaded: ['Legitymacja została dodana', 'The student card has been added', 'Студентський квиток додано'],
    errorUploadingDocuments: [
      'Nie udało się dodać legitymacji',
      'The student card could not be added',
      'Не вдалося додати студентський квиток',
    ],
    taxOffice: ['Urząd skarbowy', 'Tax office', 'Податкова інспекція'],
    voivodeship: ['Województwo', 'Voivodeship', 'Воєводство'],
    selectVoivodeship: ['Wybierz województwo', 'Select a voivodeship', 'Оберіть воєводство'],
    selectVoivodeshipFirst: [
      'Najpierw wybierz województwo',
      'Select a voivodeship first',
      'Спочатку оберіть воєводство',
    ],
    city: ['Miasto', 'Town', 'Місто'],
    selectCity: ['Wybierz miasto', 'Select a town', 'Виберіть місто'],
    selectCityFirst: ['Najpierw wybierz miasto', 'Select a town first', 'Спочатку виберіть місто'],
    taxOfficeName: ['Urząd', 'Office', 'Інспекція'],
    selectTaxOffice: ['Wybierz urząd', 'Select an office', 'Виберіть інспекцію'],
    errorSavingZus: [
      'Nie udało się zapisać danych ZUS',
      'The social insurance data could not be saved',
      'Не вдалося зберегти дані ZUS',
    ],
    errorUpdatingZus: [
      'Nie udało się zmienić danych ZUS',
      'The social insurance data could not be changed',
      'Не вдалося змінити дані ZUS',
    ],
  },
} satisfies RoomTexts
