/*
 * Holds the labels of the tasks screens, each as three wordings in the fixed order Polish,
 * English, Ukrainian. The position alone tells the language, so swapping two entries shows readers
 * the wrong one.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Components ask for a label by its path, such as `t('tasks.done')`, so renaming a key means
 * changing its callers too. `satisfies` checks the object against `RoomTexts` while keeping its
 * exact keys in the type.
 */
export default {
  tasks: {
    title: ['Zadania', 'Tasks', 'Завдання'],
    documentation: ['Dokumentacja modułu Zadania', 'Documentation of the tasks', 'Документація модуля Завдання'],
    views: ['Widok', 'View', 'Вигляд'],
    tabTasks: ['Zadania', 'Tasks', 'Завдання'],
    allBranches: ['Wszystkie Lokale', 'All branches', 'Усі філії'],
    todo: ['Do zrobienia', 'To do', 'До виконання'],
    inProgress: ['W trakcie', 'In progress', 'Виконується'],
    done: ['Wykonane', 'Done', 'Виконано'],
    newTask: ['Nowe zadanie', 'New task', 'Нове завдання'],
    edit: ['Edytuj', 'Edit', 'Редагувати'],
    delete: ['Usuń', 'Delete', 'Видалити'],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    confirmDeleteTitle: ['Usunąć zadanie?', 'Delete the task?', 'Видалити завдання?'],
    confirmDeleteDescription: [
      'Znikną też wszystkie odpowiedzi i zdjęcia. Tego nie da się cofnąć.',
      'All its answers and photos will be deleted too. This can’t be undone.',
      'Зникнуть також усі відповіді та фото. Це неможливо скасувати.',
    ],
    taskDeleted: ['Zadanie usunięte', 'The task is deleted', 'Завдання видалено'],
    deleteError: ['Nie udało się usunąć zadania', 'The task could not be deleted', 'Не вдалося видалити завдання'],
  },
} satisfies RoomTexts
