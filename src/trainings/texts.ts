import type { RoomTexts } from '@/core/texts'

/** What several pages of trainings say. */
export default {
  trainings: {
    title: ['Szkolenia', 'Trainings', 'Навчання'],
    error: ['Błąd', 'Error', 'Помилка'],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    backToList: ['Wróć do szkoleń', 'Back to trainings', 'Назад до навчань'],
    published: ['Opublikowane', 'Published', 'Опубліковано'],
    draft: ['Szkic', 'Draft', 'Чернетка'],
    mandatory: ['Obowiązkowe', 'Mandatory', 'Обов’язкове'],
    blocksSystem: ['Przed pracą', 'Before work', 'Перед роботою'],
    noDescription: ['Bez opisu', 'No description', 'Без опису'],
    modules: ['Moduły', 'Modules', 'Модулі'],
    questions: ['Pytania', 'Questions', 'Питання'],
    assigned: ['Przypisane', 'Assigned', 'Призначено'],
    inProgress: ['W trakcie', 'In progress', 'Триває'],
    completed: ['Ukończone', 'Completed', 'Завершено'],
    failed: ['Niezaliczone', 'Not passed', 'Не складено'],
    expired: ['Wygasło', 'Expired', 'Прострочено'],
    preview: ['Podgląd', 'Preview', 'Перегляд'],
    late: ['Po terminie', 'Late', 'Прострочено'],
    trainingName: ['Nazwa szkolenia', 'Name of the training', 'Назва навчання'],
    description: ['Opis', 'Description', 'Опис'],
    passingScore: ['Próg zaliczenia', 'Pass mark', 'Прохідний бал'],
    maxAttempts: ['Liczba podejść do testu', 'Tries at the quiz', 'Кількість спроб'],
    unlimited: ['Bez limitu', 'Unlimited', 'Без обмежень'],
    dueDays: ['Dni na ukończenie', 'Days to finish', 'Днів на завершення'],
    noLimit: ['Bez terminu', 'No deadline', 'Без терміну'],
    mandatoryLabel: ['Szkolenie obowiązkowe', 'Mandatory training', 'Обов’язкове навчання'],
    mandatoryDesc: [
      'Pracownik widzi, że musi je ukończyć.',
      'Employees see that they have to finish it.',
      'Працівник бачить, що мусить його завершити.',
    ],
    blocksSystemLabel: ['Najpierw szkolenie, potem praca', 'Training before work', 'Спочатку навчання, потім робота'],
    blocksSystemDesc: [
      'Do ukończenia otwiera się zamiast innych stron. Kasa, kuchnia i rejestracja czasu pracy działają.',
      'Until it’s finished, it opens instead of other pages. Tills, the kitchen and the time clock keep working.',
      'До завершення відкривається замість інших сторінок. Каса, кухня та облік робочого часу працюють.',
    ],
  },
} satisfies RoomTexts
