/*
 * Holds the texts for deleting a branch, each in Polish, English and Ukrainian, in that order. The
 * panel reads the branchRemoval group, while useDeleteBranch takes its question and failure text
 * from branch and its success text from toasts.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A language is known by its place in the array, so a new text needs all three in the same order.
 * The keys under contents are the kinds that the panel passes to t, so a new kind needs an entry
 * here. In entries a bar parts the plural forms: two for English, three for Polish and Ukrainian,
 * so 1 reads "entry" and 5 "entries". The {{name}} in confirmDeleteBranch is filled by the caller
 * and has to stay in each language.
 */
export default {
  branchRemoval: {
    title: ['Usuń dane', 'Delete data', 'Видалити дані'],
    description: [
      'Usuniętego lokalu nie da się odzyskać. Lokal, który tylko się zamyka, ustaw jako nieaktywny: zniknie z list, a jego dokumenty zostaną.',
      'A deleted branch can’t be restored. If it’s only closing, make it inactive: it disappears from lists, and its documents stay.',
      'Видалену філію не можна відновити. Якщо вона лише закривається, зробіть її неактивною: вона зникне зі списків, а документи залишаться.',
    ],
    goesWithIt: ['Razem z lokalem znikną', 'Deleted with the branch', 'Разом із філією зникнуть'],
    empty: [
      'Lokal nie ma jeszcze sprzedaży, dokumentów ani magazynu.',
      'The branch has no sales, documents or stock yet.',
      'Філія ще не має продажів, документів чи складу.',
    ],
    contents: {
      pos_orders: ['Rachunki z kasy', 'Bills of the till', 'Рахунки з каси'],
      invoices: ['Faktury sprzedaży', 'Sales invoices', 'Фактури продажу'],
      expenses: ['Wydatki', 'Expenses', 'Витрати'],
      cash: [
        'Kasy z wpłatami i wypłatami',
        'Cash registers with what went in and out',
        'Каси з внесеннями та видачами',
      ],
      daily_reports: ['Raporty dzienne', 'Daily reports', 'Щоденні звіти'],
      inventory_products: ['Produkty w magazynie', 'Products in stock', 'Товари на складі'],
      pos_products: ['Pozycje menu', 'Dishes of the menu', 'Позиції меню'],
      timesheets: ['Godziny pracy', 'Working hours', 'Робочі години'],
      schedules: ['Grafiki', 'Schedules', 'Графіки'],
      tasks: ['Zadania i checklisty', 'Tasks and checklists', 'Завдання та чеклісти'],
      haccp: ['Rejestry HACCP', 'HACCP registers', 'Реєстри HACCP'],
      contracts: ['Umowy', 'Contracts', 'Договори'],
    },
    entries: ['wpis|wpisy|wpisów', 'entry|entries', 'запис|записи|записів'],
    many: ['ponad 10 000 wpisów', 'more than 10,000 entries', 'понад 10 000 записів'],
    delete: ['Usuń lokal', 'Delete the branch', 'Видалити філію'],
  },
  branch: {
    confirmDeleteBranch: [
      'Usunąć lokal {{name}} ze wszystkimi danymi? Nie da się tego cofnąć.',
      'Delete the branch {{name}} with all of its data? This cannot be undone.',
      'Видалити філію {{name}} з усіма даними? Це неможливо скасувати.',
    ],
    errorDeletingBranch: [
      'Nie udało się usunąć lokalu',
      'The branch could not be deleted',
      'Не вдалося видалити філію',
    ],
  },
  toasts: {
    branchDeleted: ['Lokal został usunięty', 'The branch has been deleted', 'Філію видалено'],
  },
} satisfies RoomTexts
