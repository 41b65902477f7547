/*
 * Holds the words of the task list, each entry in the order Polish, English, Ukrainian. Code
 * reaches them by dotted keys such as 'tasks.new', and a placeholder like {{name}} takes the value
 * passed under that name. Entries with bars list plural forms for `count`: three in Polish and
 * Ukrainian, two in English, as in 'branch|branches'. The photo texts add to the same `tasks`
 * group, so its keys are spread over more than one file.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * TaskRow puts some keys together from its state: needsResponse, waitsForBranch and
 * waitsForCreator. Searching for the full key does not find that use, so rename them along with
 * the state names. `satisfies` checks the shape but keeps the exact keys in the type of the
 * export.
 */
export default {
  tasks: {
    searchTasks: ['Szukaj zadania', 'Search tasks', 'Шукати завдання'],
    answers: ['Odpowiedzi', 'Answers', 'Відповіді'],
    needsResponse: ['Wymaga odpowiedzi', 'To answer', 'Чекає відповіді'],
    waiting: ['Oczekuje odpowiedzi', 'Waiting', 'Очікує на інших'],
    archived: ['Archiwalne', 'Archive', 'Архів'],
    severalBranches: ['Wiele oddziałów', 'Several branches', 'Кілька філій'],
    noBranch: ['Bez oddziału', 'No branch', 'Без філії'],
    tasksCount: ['zadanie|zadania|zadań', 'task|tasks', 'завдання|завдання|завдань'],
    branchesCount: ['oddział|oddziały|oddziałów', 'branch|branches', 'філія|філії|філій'],
    from: ['Od: {{name}}', 'From: {{name}}', 'Від: {{name}}'],
    new: ['Nowe', 'New', 'Нове'],
    waitsForBranch: ['Czeka na lokal', 'Waiting for the branch', 'Чекає на філію'],
    waitsForCreator: ['Czeka na twórcę', 'Waiting for the author', 'Чекає на автора'],
    hasPhotos: ['Ma zdjęcia', 'Has photos', 'Має фото'],
    overdue: ['po terminie', 'overdue', 'прострочено'],
    dueToday: ['dziś', 'today', 'сьогодні'],
    actionsFor: ['Czynności: {{name}}', 'Actions: {{name}}', 'Дії: {{name}}'],
    changeStatus: ['Zmień stan', 'Change status', 'Змінити стан'],
    statusUpdated: ['Stan zadania zmieniony', 'Status changed', 'Стан завдання змінено'],
    statusUpdateError: [
      'Nie udało się zmienić stanu zadania',
      'Couldn’t change the status',
      'Не вдалося змінити стан завдання',
    ],
    emptyNeedsResponse: [
      'Brak zadań wymagających Twojej odpowiedzi',
      'No task needs your answer',
      'Немає завдань, що чекають вашої відповіді',
    ],
    emptyWaiting: [
      'Brak zadań oczekujących na odpowiedź',
      'No task waits for an answer',
      'Немає завдань, що очікують відповіді',
    ],
    emptyArchived: ['Brak archiwalnych zadań', 'No task in the archive', 'Немає архівних завдань'],
    otherPages: [
      'Są na innych stronach tej listy.',
      'They are on other pages of this list.',
      'Вони на інших сторінках цього списку.',
    ],
    emptyPage: ['Na tej stronie nie ma takich zadań', 'There are none on this page', 'На цій сторінці таких немає'],
    removedLater: [
      'Zakończone zadania i checklisty są automatycznie usuwane po 60 dniach wraz ze wszystkimi załącznikami (zdjęciami).',
      'Finished tasks and checklists are deleted after 60 days with all their photos.',
      'Завершені завдання та чеклісти автоматично видаляються через 60 днів разом з усіма фото.',
    ],
    chooseOne: ['Wybierz zadanie z listy.', 'Choose a task from the list.', 'Виберіть завдання зі списку.'],
  },
} satisfies RoomTexts
