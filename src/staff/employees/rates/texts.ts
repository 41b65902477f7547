/*
 * Supplies the wording for listing, adding, changing and deleting hourly rates. Each key holds the
 * same phrase three times, in Polish, English and Ukrainian, and only the place in the array tells
 * the languages apart, so a new phrase has to keep that order. The check against RoomTexts at the
 * end tests the shape at compile time while the exact keys stay known to the type system.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Several phrases state rules that have to stay true of the backend: a new amount counts for later
 * entries only, a correction also reaches hours already entered since a chosen day, and hours paid
 * out of a register stay as they are even then. The text of rateIsUsed begins in lower case in all
 * three languages, because it reads as the continuation of another phrase and not as a message by
 * itself.
 */
export default {
  hourlyRates: {
    title: ['Stawki za godzinę', 'Hourly rates', 'Погодинні ставки'],
    addRate: ['Dodaj stawkę', 'Add a rate', 'Додати ставку'],
    noRatesDefined: ['Nie ma jeszcze żadnej stawki.', 'There is no rate yet.', 'Ще немає жодної ставки.'],
    name: ['Nazwa', 'Name', 'Назва'],
    rate: ['Za godzinę', 'An hour', 'За годину'],
    status: ['Stan', 'Status', 'Стан'],
    actions: ['Czynności', 'Actions', 'Дії'],
    active: ['Aktywna', 'Active', 'Активна'],
    inactive: ['Nieaktywna', 'Inactive', 'Неактивна'],
    newHourlyRate: ['Nowa stawka', 'New rate', 'Нова ставка'],
    editRate: ['Zmień stawkę', 'Change the rate', 'Змінити ставку'],
    deleteRate: ['Usuń stawkę', 'Delete the rate', 'Видалити ставку'],
    rateName: ['Nazwa stawki', 'Name of the rate', 'Назва ставки'],
    rateNamePlaceholder: ['np. sala, weekend', 'e.g. floor, weekend', 'напр. зала, вихідні'],
    rateAmount: ['Kwota za godzinę', 'Amount an hour', 'Сума за годину'],
    fromNowOn: [
      'Nowa kwota dotyczy wpisów dodanych od teraz. Wcześniejsze zachowują dawną.',
      'A new amount counts for entries made from now on. Earlier ones keep theirs.',
      'Нова сума діє для записів, доданих відтепер. Попередні зберігають свою.',
    ],
    correctsEntries: [
      'To była pomyłka: popraw też zapisane już godziny',
      'Typing mistake: also correct hours already entered',
      'Це була помилка: виправити й уже записані години',
    ],
    correctedSince: ['Od dnia', 'Since', 'Від дня'],
    cashStays: [
      'Godziny wypłacone z kasy zostają bez zmian.',
      'Hours that were paid out of a register stay as they are.',
      'Години, виплачені з каси, залишаються без змін.',
    ],
    isOffered: [
      'Można jej używać w czasie pracy',
      'It can be used for hours worked',
      'Її можна використовувати для робочого часу',
    ],
    rateAdded: ['Stawka została dodana', 'The rate has been added', 'Ставку додано'],
    rateUpdated: ['Stawka została zapisana', 'The rate has been saved', 'Ставку збережено'],
    rateDeleted: ['Stawka została usunięta', 'The rate has been deleted', 'Ставку видалено'],
    rateAddError: ['Nie udało się dodać stawki', 'The rate could not be added', 'Не вдалося додати ставку'],
    rateUpdateError: ['Nie udało się zapisać stawki', 'The rate could not be saved', 'Не вдалося зберегти ставку'],
    rateDeleteError: ['Nie udało się usunąć stawki', 'The rate could not be deleted', 'Не вдалося видалити ставку'],
    rateIsUsed: [
      'rozliczono już według niej czas pracy. Możesz ją wyłączyć.',
      'hours already paid at this rate. You can turn it off instead.',
      'за нею вже обліковано робочий час. Її можна вимкнути.',
    ],
    confirmDeleteRate: ['Usunąć tę stawkę?', 'Delete this rate?', 'Видалити цю ставку?'],
  },
} satisfies RoomTexts
