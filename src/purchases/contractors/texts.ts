/*
 * Holds the wording of the contractor screens, looked up by dotted keys such as
 * contractors.deleteError. Each entry is a triple in the fixed order Polish, English, Ukrainian,
 * so a new text needs all three in that order, even where they are alike, as with NIP. Groups such
 * as tabs, countries and delivery only add a step to the key.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Placeholders come in two forms that must stay as they are: single braces in shown, double braces
 * in texts such as duplicateNipError, whose names match what the caller passes. A bar parts plural
 * forms: three for Polish and Ukrainian, two for English, as in expense|expenses. The deletion
 * passes its number through contractors.expenses and puts the result into {{count}}. Texts such as
 * deleteError and gusLookupError end without a full stop because the caller adds a colon and the
 * reason. The satisfies check tests the shape and still keeps the exact keys in the type.
 */
export default {
  contractors: {
    title: ['Kontrahenci', 'Contractors', 'Контрагенти'],
    documentation: ['Dokumentacja modułu Kontrahenci', 'Documentation: Contractors', 'Документація модуля Контрагенти'],
    searchPlaceholder: ['Szukaj po nazwie lub NIP', 'Search by name or NIP', 'Шукайте за назвою або NIP'],
    newContractor: ['Nowy kontrahent', 'New contractor', 'Новий контрагент'],
    noContractors: ['Nie ma kontrahentów', 'No contractors', 'Немає контрагентів'],
    noContractorsDescription: [
      'Tu zobaczysz dostawców i odbiorców firmy. Wystarczy NIP, resztę danych zna rejestr.',
      'Suppliers and customers will stand here. The NIP is enough, the register knows the rest.',
      'Тут будуть постачальники та покупці. Досить NIP, решту даних знає реєстр.',
    ],
    noneFound: [
      'Nikt nie pasuje do szukanych słów.',
      'Nobody fits the words you are looking for.',
      'Ніхто не відповідає пошуку.',
    ],
    shown: [
      'Wyświetlanie {from}-{to} z {total} kontrahentów',
      'Contractors {from}-{to} of {total}',
      'Показано {from}-{to} з {total} контрагентів',
    ],
    documents: ['Dokumenty', 'Documents', 'Документи'],
    expenses: ['wydatek|wydatki|wydatków', 'expense|expenses', 'витрата|витрати|витрат'],
    invoices: ['faktura|faktury|faktur', 'invoice|invoices', 'рахунок|рахунки|рахунків'],

    back: ['Wszyscy kontrahenci', 'All contractors', 'Усі контрагенти'],
    addNewContractor: ['Nowy kontrahent', 'New contractor', 'Новий контрагент'],
    fillNewContractorData: ['zacznij od NIP', 'begin with the NIP', 'почніть з NIP'],
    noNip: ['bez NIP', 'without a NIP', 'без NIP'],
    tabs: {
      details: ['Dane', 'Details', 'Дані'],
      danger: ['Usuwanie', 'Deletion', 'Видалення'],
    },

    nip: ['NIP', 'NIP', 'NIP'],
    fetchFromGus: ['Pobierz z GUS', 'Get from the register', 'Отримати з реєстру'],
    companyName: ['Nazwa firmy', 'Company name', 'Назва компанії'],
    regon: ['REGON', 'REGON', 'REGON'],
    bankAccount: ['Nr konta bankowego', 'Bank account', 'Номер банківського рахунку'],
    bankAccountExample: [
      'np. 12345678901234567890123456',
      'e.g. 12345678901234567890123456',
      'напр. 12345678901234567890123456',
    ],
    address: ['Ulica i numer', 'Street and number', 'Вулиця та номер'],
    city: ['Miasto', 'City', 'Місто'],
    postal_code: ['Kod pocztowy', 'Postal code', 'Поштовий індекс'],
    countryType: ['Kraj', 'Country', 'Країна'],
    countries: {
      krajowy: ['Krajowy', 'Domestic', 'Вітчизняний'],
      zagraniczny: ['Zagraniczny', 'Foreign', 'Закордонний'],
    },
    email: ['E-mail', 'E-mail', 'E-mail'],
    phone: ['Telefon', 'Phone', 'Телефон'],
    category: ['Kategoria', 'Category', 'Категорія'],
    categories: {
      dostawca: ['Dostawca', 'Supplier', 'Постачальник'],
      odbiorca: ['Odbiorca', 'Customer', 'Покупець'],
      inny: ['Inny', 'Other', 'Інший'],
    },
    notes: ['Notatki', 'Notes', 'Нотатки'],
    delivery: {
      title: ['Adresy dostawy', 'Delivery addresses', 'Адреси доставки'],
      none: ['Brak zdefiniowanych adresów dostawy.', 'There are no delivery addresses.', 'Адрес доставки ще немає.'],
      new: ['Nowy adres', 'New address', 'Нова адреса'],
      add: ['Dodaj adres', 'Add an address', 'Додати адресу'],
      name: ['Nazwa', 'Name', 'Назва'],
      country: ['Kraj', 'Country', 'Країна'],
      address_l1: ['Adres linia 1', 'Address line 1', 'Адреса, рядок 1'],
      address_l2: ['Adres linia 2', 'Address line 2', 'Адреса, рядок 2'],
      examples: {
        name: ['np. Magazyn główny', 'e.g. main warehouse', 'напр. головний склад'],
        country: ['PL', 'PL', 'PL'],
        address_l1: [
          'ul. Przykładowa 1, 00-001 Warszawa',
          'ul. Przykładowa 1, 00-001 Warszawa',
          'ul. Przykładowa 1, 00-001 Warszawa',
        ],
        address_l2: ['Opcjonalne', 'Optional', 'Необовʼязково'],
      },
    },

    enterValidNip: ['Wpisz NIP: dziesięć cyfr', 'Type the NIP: ten digits', 'Введіть NIP: десять цифр'],
    gusFunctionError: ['Rejestr firm nie odpowiada', 'The register does not answer', 'Реєстр не відповідає'],
    noGusResponse: ['Rejestr firm nie odpowiedział', 'The register gave no answer', 'Реєстр не відповів'],
    companyNotFound: [
      'Rejestr nie zna firmy o tym numerze NIP',
      'The register knows no company with this NIP',
      'Реєстр не знає компанії з цим NIP',
    ],
    gusLookupError: [
      'Nie udało się pobrać danych z rejestru',
      'The register’s data could not be fetched',
      'Не вдалося отримати дані з реєстру',
    ],
    dataFetchedFromGus: [
      'Dane pobrane z rejestru. Zapisz, żeby zostały.',
      'The register’s data are filled in. Save to keep them.',
      'Дані з реєстру заповнено. Збережіть, щоб вони залишилися.',
    ],
    duplicateNipError: [
      'Ten NIP ma już inny kontrahent: {{name}} ({{nip}}).',
      'Another contractor has this NIP: {{name}} ({{nip}}).',
      'Цей NIP уже має інший контрагент: {{name}} ({{nip}}).',
    ],

    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    addContractorButton: ['Dodaj kontrahenta', 'Add contractor', 'Додати контрагента'],
    saveChanges: ['Zapisz zmiany', 'Save changes', 'Зберегти зміни'],
    contractorAdded: ['Kontrahent dodany', 'Contractor added', 'Контрагента додано'],
    contractorUpdated: ['Zmiany zapisane', 'Changes saved', 'Зміни збережено'],
    addError: ['Nie udało się dodać kontrahenta', 'The contractor was not added', 'Не вдалося додати контрагента'],
    updateError: ['Nie udało się zapisać zmian', 'The changes were not saved', 'Не вдалося зберегти зміни'],

    dangerZone: ['Usuwanie kontrahenta', 'Deleting the contractor', 'Видалення контрагента'],
    dangerZoneDescription: [
      'Tego, co tu usuniesz, nie da się przywrócić.',
      'What you delete here cannot be brought back.',
      'Те, що ви тут видалите, не можна відновити.',
    ],
    noDeletePermission: [
      'Nie masz uprawnień do usuwania kontrahentów.',
      'You have no right to delete contractors.',
      'Ви не маєте дозволу видаляти контрагентів.',
    ],
    deleteContractor: ['Usuń kontrahenta', 'Delete contractor', 'Видалити контрагента'],
    deleteContractorDescription: [
      'Kontrahent zniknie z list i formularzy. Kto ma wydatki lub faktury, musi zostać.',
      'The contractor will vanish from lists and forms. Whoever has expenses or invoices has to stay.',
      'Контрагент зникне зі списків і форм. Хто має витрати або рахунки, мусить залишитися.',
    ],
    deleteConfirmTitle: ['Usunąć kontrahenta?', 'Delete the contractor?', 'Видалити контрагента?'],
    deleteConfirmDescription: [
      '{{name}} i wszystkie jego dane znikną na zawsze.',
      '{{name}} and all that is known of him will be gone for good.',
      '{{name}} та всі його дані зникнуть назавжди.',
    ],
    cannotDeleteWithExpenses: [
      'Tego kontrahenta nie można usunąć, ma {{count}}.',
      'This contractor cannot be deleted: he has {{count}}.',
      'Цього контрагента не можна видалити: він має {{count}}.',
    ],
    cannotDeleteInUse: [
      'Tego kontrahenta nie można usunąć, stoi na wydatkach albo fakturach.',
      'This contractor cannot be deleted: he stands on expenses or invoices.',
      'Цього контрагента не можна видалити: він є у витратах або рахунках.',
    ],
    contractorDeleted: ['Kontrahent usunięty', 'Contractor deleted', 'Контрагента видалено'],
    deleteError: [
      'Nie udało się usunąć kontrahenta',
      'The contractor was not deleted',
      'Не вдалося видалити контрагента',
    ],
  },
} satisfies RoomTexts
