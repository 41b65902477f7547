/*
 * Holds the words of the handover drawer in three languages. Each entry lists them in the same
 * order, Polish, English and Ukrainian, so a text in the wrong place would appear in the wrong
 * language without any error. The drawer asks for them by a key of two parts, such as
 * equipmentAssignments.notes. The two error texts have no full stop, because the drawer puts a
 * colon and the reason after them.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * With satisfies the shape is checked while the keys keep their exact names; a plain type
 * annotation would give the object the wider type instead.
 */
export default {
  equipmentAssignments: {
    newAssignment: ['Wydaj sprzęt', 'Hand it over', 'Видати обладнання'],
    editAssignment: ['Edytuj wydanie', 'Edit the handover', 'Редагувати видачу'],
    branch: ['Lokal', 'Branch', 'Філія'],
    selectBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
    branchFromEquipment: [
      'Tu stoi ten sprzęt.',
      'This is where the equipment is kept.',
      'Тут розташоване це обладнання.',
    ],
    employee: ['Pracownik', 'Employee', 'Працівник'],
    selectEmployee: ['Wybierz pracownika', 'Choose an employee', 'Виберіть працівника'],
    selectBranchFirst: ['Najpierw wybierz lokal', 'Choose a branch first', 'Спершу виберіть філію'],
    noEmployeesInBranch: [
      'W tym lokalu nikt nie pracuje.',
      'Nobody works in this branch.',
      'У цій філії ніхто не працює.',
    ],
    assignedDate: ['Wydano', 'Handed over', 'Видано'],
    returnDate: ['Wróciło', 'Came back', 'Повернулося'],
    notes: ['Notatki', 'Notes', 'Нотатки'],
    delete: ['Usuń wydanie', 'Delete the handover', 'Видалити видачу'],
    deleteNote: [
      'Zniknie z historii. Jeśli sprzęt wrócił, wpisz datę zwrotu.',
      'It will be removed from the history. If the equipment came back, enter the return date instead.',
      'Вона зникне з історії. Якщо обладнання повернулося, введіть дату повернення.',
    ],
    deleteConfirm: ['Usunąć to wydanie?', 'Delete this handover?', 'Видалити цю видачу?'],
    assignmentAdded: ['Wydano sprzęt', 'The equipment has been handed over', 'Обладнання видано'],
    assignmentUpdated: ['Zapisano wydanie', 'The handover has been saved', 'Видачу збережено'],
    assignmentDeleted: ['Usunięto wydanie', 'The handover has been deleted', 'Видачу видалено'],
    errorSaving: ['Nie zapisano wydania', 'The handover was not saved', 'Видачу не збережено'],
    errorDeleting: ['Nie usunięto wydania', 'The handover was not deleted', 'Видачу не видалено'],
  },
} satisfies RoomTexts
