/*
 * Holds the wording of the trainings list, its cards and the dialog for a new training. Each entry
 * is a triple in the fixed order Polish, English, Ukrainian. Nothing but the position tells the
 * languages apart, so a swapped pair would show the wrong language without any type error.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The components ask for these as "trainings." and the key, so renaming a key means changing its
 * callers too. A placeholder such as {{day}} has to be spelled alike in all three languages and
 * match the name the caller passes: the card gives { day }, and "Until: {{day}}" is filled with
 * the written deadline. The satisfies clause checks the shape while the exact keys stay in the
 * type.
 */
export default {
  trainings: {
    documentation: ['Dokumentacja', 'Documentation', 'Документація'],
    newTraining: ['Nowe szkolenie', 'New training', 'Нове навчання'],
    myTrainings: ['Moje szkolenia', 'My trainings', 'Мої навчання'],
    management: ['Zarządzanie', 'Management', 'Керування'],
    state: ['Stan', 'Status', 'Стан'],
    noAssignedTrainings: ['Nie masz szkoleń', 'You have no trainings', 'У вас немає навчань'],
    noAssignedTrainingsDesc: [
      'Gdy kierownik przydzieli Ci szkolenie, pojawi się tutaj.',
      'When your manager gives you a training, it appears here.',
      'Коли менеджер призначить вам навчання, воно з’явиться тут.',
    ],
    progress: ['Postęp', 'Progress', 'Прогрес'],
    until: ['Do: {{day}}', 'Until: {{day}}', 'До: {{day}}'],
    viewDetails: ['Zobacz szkolenie', 'See the training', 'Переглянути навчання'],
    continue: ['Kontynuuj', 'Continue', 'Продовжити'],
    start: ['Rozpocznij', 'Start', 'Почати'],
    noTrainings: ['Nie ma jeszcze szkoleń', 'There are no trainings yet', 'Навчань ще немає'],
    createFirstTraining: [
      'Napisz pierwsze: lekcje ze zdjęciami i filmami, a na końcu test.',
      'Write the first one: lessons with pictures and films, and a quiz at the end.',
      'Напишіть перше: уроки з фото та відео, а наприкінці тест.',
    ],
    createTraining: ['Utwórz szkolenie', 'Create training', 'Створити навчання'],
    createNewTraining: ['Nowe szkolenie', 'New training', 'Нове навчання'],
    createTrainingDesc: [
      'Lekcje i test dodasz potem. Pracownicy zobaczą szkolenie, gdy je opublikujesz.',
      'You add lessons and the quiz afterwards. Employees see the training once you publish it.',
      'Уроки й тест додасте потім. Працівники побачать навчання, коли ви його опублікуєте.',
    ],
    assignedCount: ['Uczestnicy', 'Participants', 'Учасники'],
    trainingCreated: ['Szkolenie utworzone', 'The training is created', 'Навчання створено'],
    publishStatusChanged: ['Zmieniono publikację', 'Publication changed', 'Публікацію змінено'],
  },
} satisfies RoomTexts
