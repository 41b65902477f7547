/*
 * Holds the wording of the leave form, each text as a list in the order Polish, English,
 * Ukrainian. The form looks a text up by its path, such as `leaveForm.back`, and the language
 * decides which item is shown. Names in double braces are filled in by the caller and must be
 * spelled alike in all three languages. The keys under `types` match the values in
 * `ABSENCE_TYPES`, so a new type of absence needs a text here as well.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Texts with # are counted: the number replaces the sign, and | parts the plural forms. English
 * has two, so 1 gives "1 entry was added" and 4 gives "4 entries were added". Polish and Ukrainian
 * have three, as for 1, 2 and 5, and Polish repeats "dni" because the second and third happen to
 * be the same word. `alreadyTaken` and `errorSaving` end without a full stop because the form puts
 * a colon and the days or the reason after them; `shiftsCount` follows the days as a sentence of
 * its own.
 */
export default {
  leaveForm: {
    titleNew: ['Nowa nieobecność', 'New absence', 'Нова відсутність'],
    titleEdit: ['Edytuj nieobecność', 'Change the absence', 'Редагувати відсутність'],
    back: ['Wróć do nieobecności', 'Back to the absences', 'Назад до відсутностей'],
    branch: ['Lokal', 'Branch', 'Філія'],
    selectBranch: ['Wybierz Lokal', 'Choose a branch', 'Виберіть філію'],
    employee: ['Pracownik', 'Employee', 'Працівник'],
    selectEmployee: ['Wybierz pracownika', 'Choose an employee', 'Виберіть працівника'],
    noName: ['Bez nazwy', 'No name', 'Без імені'],
    nobodyThere: [
      'Nie znaleziono pracowników przypisanych do tego Lokalu.',
      'Nobody is assigned to this branch.',
      'Не знайдено працівників, призначених до цієї філії.',
    ],
    startDate: ['Data od', 'From', 'Дата від'],
    endDate: ['Data do', 'To', 'Дата до'],
    type: ['Typ nieobecności', 'Type of absence', 'Тип відсутності'],
    types: {
      vacation: ['Urlop', 'Vacation', 'Відпустка'],
      sick_leave: ['L4 (Zwolnienie lekarskie)', 'Sick leave', 'Лікарняний'],
      child_care: ['Opieka nad dzieckiem', 'Child care', 'Догляд за дитиною'],
      other: ['Inne', 'Other', 'Інше'],
    },
    description: ['Opis typu nieobecności', 'Type of absence', 'Опис типу відсутності'],
    descriptionExample: [
      'np. Urlop bezpłatny, Szkolenie...',
      'e.g. unpaid leave, a training...',
      'напр. відпустка без збереження зарплати, навчання...',
    ],
    notes: ['Notatki', 'Notes', 'Примітки'],
    notesExample: ['Dodatkowe informacje...', 'More about it...', 'Додаткова інформація...'],
    add: ['Dodaj wpis', 'Add the entry', 'Додати запис'],
    save: ['Zapisz zmiany', 'Save the changes', 'Зберегти зміни'],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    endsBefore: [
      'Data końcowa ({{end}}) nie może być wcześniejsza niż data początkowa ({{start}})',
      'The last day ({{end}}) cannot be before the first one ({{start}})',
      'Кінцева дата ({{end}}) не може бути раніше за початкову ({{start}})',
    ],
    isThatLong: [
      'Nieobecność na # dzień?|Nieobecność na # dni?|Nieobecność na # dni?',
      'Away for # day?|Away for # days?',
      'Відсутність на # день?|Відсутність на # дні?|Відсутність на # днів?',
    ],
    describeOther: [
      "Podaj opis dla typu 'Inne' - pole jest wymagane",
      'Enter the type of absence',
      'Вкажіть опис для типу «Інше» — поле обов’язкове',
    ],
    shiftsCount: [
      'Zmiany w grafiku też się liczą: najpierw je stamtąd usuń.',
      'Shifts count as well: remove them from the schedule first.',
      'Зміни в графіку теж враховуються: спершу видаліть їх звідти.',
    ],
    alreadyTaken: [
      'Nieobecność dla tego pracownika już istnieje w następujących dniach',
      'This employee already has an entry on these days',
      'Для цього працівника вже є запис у такі дні',
    ],
    worksElsewhere: [
      'Ma w tych dniach zmiany w innym lokalu, które zostaną w grafiku: {{shifts}}',
      'There are shifts in another branch on these days, which stay in the schedule: {{shifts}}',
      'У ці дні є зміни в іншій філії, які залишаться у графіку: {{shifts}}',
    ],
    added: [
      'Dodano # wpis|Dodano # wpisy|Dodano # wpisów',
      '# entry was added|# entries were added',
      'Додано # запис|Додано # записи|Додано # записів',
    ],
    saved: [
      'Zapisano # wpis|Zapisano # wpisy|Zapisano # wpisów',
      '# entry was saved|# entries were saved',
      'Збережено # запис|Збережено # записи|Збережено # записів',
    ],
    updated: ['Wpis został zaktualizowany', 'The entry was updated', 'Запис оновлено'],
    notFound: ['Nie znaleziono wpisu: brak danych', 'The entry was not found', 'Запис не знайдено'],
    errorSaving: ['Nie udało się zapisać wpisu', 'The entry could not be saved', 'Не вдалося зберегти запис'],
  },
} satisfies RoomTexts
