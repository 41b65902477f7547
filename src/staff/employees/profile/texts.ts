/*
 * Holds the texts of the employee profile: the tab names, the page's headings and buttons, and the
 * messages for loading and saving. Each entry is a list in the fixed order Polish, English,
 * Ukrainian, and code reaches it by its dotted path, as tabs.tsx does with 'employee.tabs.zus'.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order within a list carries the language, so a swapped pair would still compile and show the
 * wrong one. A renamed key must be changed wherever its path is used. The update error has no full
 * stop, because saving.ts appends a colon and the cause.
 */
export default {
  employee: {
    tabs: {
      personal: ['Dane osobowe', 'Personal data', 'Особисті дані'],
      employment: ['Zatrudnienie', 'Employment', 'Працевлаштування'],
      workHours: ['Czas pracy', 'Work hours', 'Робочий час'],
      zus: ['ZUS i US', 'Social insurance and tax', 'ZUS і податкова'],
      sanepid: ['SANEPID', 'Health certificate', 'САНЕПІД'],
      permissions: ['Uprawnienia', 'Permissions', 'Права доступу'],
      equipment: ['Sprzęt', 'Equipment', 'Обладнання'],
      vehicles: ['Samochód', 'Vehicle', 'Автомобіль'],
      documents: ['Dokumenty', 'Documents', 'Документи'],
      deleteData: ['Usuń dane', 'Delete data', 'Видалити дані'],
    },
    title: ['Pracownik', 'Employee', 'Працівник'],
    contact: ['Kontakt', 'Contact', 'Контакти'],
    backToList: ['Wróć do pracowników', 'Back to employees', 'Назад до працівників'],
    update: ['Zaktualizuj', 'Update', 'Оновити'],
    errorFetchingEmployee: [
      'Nie udało się pobrać danych pracownika',
      'Employee data could not be loaded',
      'Не вдалося завантажити дані працівника',
    ],
    noPermissionToUpdate: [
      'Nie masz uprawnień do zmiany danych tego pracownika',
      'You may not change the data of this employee',
      'У вас немає дозволу змінювати дані цього працівника',
    ],
    invalidPaymentType: ['Nieprawidłowy typ wynagrodzenia', 'Invalid payment type', 'Неправильний вид оплати'],
    errorUpdatingData: [
      'Nie udało się zaktualizować danych',
      'The data could not be updated',
      'Не вдалося оновити дані',
    ],
    notFound: ['Nie znaleziono pracownika', 'Employee not found', 'Працівника не знайдено'],
  },
} satisfies RoomTexts
