/*
 * Holds what the contractor picker says, from its placeholder to the messages after an attempt to
 * add a company. Each text is a triple, Polish, English, Ukrainian, and is asked for by its path,
 * such as `contractorCombobox.choose`. The picker, the line on who may add a contractor and the
 * adding itself share this one group.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled by the caller and must be spelt alike in the three languages:
 * `name`, `nip`, `people` and `error`. The two characters named in `search` and `typeMore` repeat
 * FEWEST_LETTERS of the search, so they change together. The picker's tests look for the Polish
 * placeholder beginning with "Szukaj" and for the link "Wpisz firmę ręcznie", and fail when these
 * are reworded. `unknownCompany` and `unknownError` are fallbacks, shown when the answer brings no
 * words of its own.
 */
export default {
  contractorCombobox: {
    choose: ['Wybierz kontrahenta...', 'Choose a contractor...', 'Виберіть контрагента...'],
    clear: ['Usuń: {{name}}', 'Remove: {{name}}', 'Прибрати: {{name}}'],
    search: [
      'Szukaj po nazwie lub NIP (min. 2 znaki)...',
      'Search by name or NIP (at least 2 characters)...',
      'Шукайте за назвою або NIP (мін. 2 символи)...',
    ],
    searching: ['Szukam...', 'Searching...', 'Шукаю...'],
    typeMore: [
      'Wpisz min. 2 znaki, aby wyszukać kontrahenta...',
      'Type at least 2 characters to find a contractor...',
      'Введіть мін. 2 символи, щоб знайти контрагента...',
    ],
    notFound: ['Nie znaleziono kontrahenta', 'No contractor found', 'Контрагента не знайдено'],
    fetch: [
      'Pobierz dane z GUS (NIP: {{nip}})',
      'Get the data from the register (NIP: {{nip}})',
      'Отримати дані з реєстру (NIP: {{nip}})',
    ],
    fetching: ['Pobieranie z GUS...', 'Asking the register...', 'Запит до реєстру...'],
    byHand: ['Wpisz firmę ręcznie', 'Enter the company by hand', 'Ввести компанію вручну'],
    typeNip: [
      'Wpisz poprawny 10-cyfrowy NIP, aby pobrać z GUS',
      'Type a ten-digit NIP to ask the register',
      'Введіть 10-значний NIP, щоб отримати дані з реєстру',
    ],
    addedElsewhere: [
      'Nową firmę dodaje się na stronie Kontrahenci',
      'A new company is added on the page Contractors',
      'Нову компанію додають на сторінці Контрагенти',
    ],
    addedBy: ['Dodać może: {{people}}', 'It can be added by: {{people}}', 'Додати може: {{people}}'],
    addedByOthers: [
      'Dodać może ją administrator firmy',
      'An administrator of the company can add it',
      'Додати її може адміністратор компанії',
    ],
    known: [
      'Kontrahent o tym NIP już istnieje',
      'There is a contractor with this NIP already',
      'Контрагент із цим NIP уже існує',
    ],
    functionError: ['Błąd funkcji GUS: {{error}}', 'The register failed: {{error}}', 'Помилка реєстру: {{error}}'],
    unknownCompany: [
      'Nie znaleziono firmy o podanym NIP',
      'The register knows no company with this NIP',
      'Реєстр не знає компанії з цим NIP',
    ],
    added: ['Kontrahent dodany pomyślnie', 'Contractor added', 'Контрагента додано'],
    mayNotAdd: [
      'Dodawanie kontrahentów wymaga odpowiednich uprawnień',
      'Adding contractors needs a right that you do not have',
      'Щоб додавати контрагентів, потрібен відповідний дозвіл',
    ],
    error: [
      'Błąd podczas pobierania danych z GUS: {{error}}',
      'The data could not be fetched: {{error}}',
      'Не вдалося отримати дані: {{error}}',
    ],
    unknownError: ['nieznany błąd', 'unknown error', 'невідома помилка'],
  },
} satisfies RoomTexts
