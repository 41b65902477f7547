/*
 * Holds the wording of the page of a single branch: its title, the names of its parts, the labels
 * of its fields and the messages after saving. Every entry lists Polish, English and Ukrainian in
 * that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys under tabs are also the keys of the notes that useNotes builds, from basic to staffing;
 * only removal has no note there. A part that is renamed here needs the same new name there. Words
 * that are alike in all languages, such as B2B, are still written three times, since the place in
 * the list tells the language.
 */
export default {
  branch: {
    title: ['Lokal', 'Branch', 'Філія'],
    back: ['Wróć do lokali', 'Back to branches', 'Назад до філій'],
    tabs: {
      basic: ['Podstawowe', 'Basics', 'Основне'],
      invoice: ['Faktura', 'Invoice', 'Рахунок-фактура'],
      categories: ['Kategorie wydatków', 'Expense categories', 'Категорії витрат'],
      nfc: ['Rejestracja NFC', 'NFC time clock', 'Реєстрація NFC'],
      devices: ['Zaufane urządzenia', 'Trusted devices', 'Довірені пристрої'],
      b2b: ['B2B', 'B2B', 'B2B'],
      employees: ['Pracownicy', 'Employees', 'Працівники'],
      hours: ['Godziny otwarcia', 'Opening hours', 'Години роботи'],
      staffing: ['Wymagania kadrowe', 'Staffing requirements', 'Потреба в персоналі'],
      removal: ['Usuń dane', 'Delete data', 'Видалити дані'],
    },
    unsaved: ['Niezapisane zmiany', 'Unsaved changes', 'Незбережені зміни'],
    add: ['Dodaj lokal', 'Add branch', 'Додати філію'],
    update: ['Zaktualizuj', 'Update', 'Оновити'],
    nameRequired: ['Wpisz nazwę lokalu', 'Enter the name of the branch', 'Введіть назву філії'],
    name: ['Nazwa lokalu', 'Name', 'Назва філії'],
    status: ['Status', 'Status', 'Статус'],
    active: ['Aktywny', 'Active', 'Активна'],
    inactive: ['Nieaktywny', 'Inactive', 'Неактивна'],
    street: ['Ulica i numer', 'Street and number', 'Вулиця і номер'],
    postalCode: ['Kod pocztowy', 'Postal code', 'Поштовий індекс'],
    city: ['Miasto', 'City', 'Місто'],
    phone: ['Telefon', 'Phone', 'Телефон'],
    email: ['Email', 'Email', 'Email'],
    notes: ['Notatki', 'Notes', 'Нотатки'],
  },
  toasts: {
    branchAdded: ['Lokal został dodany', 'The branch has been added', 'Філію додано'],
    branchUpdated: ['Lokal został zaktualizowany', 'The branch has been updated', 'Дані філії оновлено'],
    error: ['Nie udało się zapisać zmian', 'The changes could not be saved', 'Не вдалося зберегти зміни'],
  },
} satisfies RoomTexts
