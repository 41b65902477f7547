/*
 * Holds the wording for a branch's company data and its KSeF account, plus the messages about
 * looking a company up by its NIP. Each entry is a list of three strings in a fixed order: Polish,
 * English, Ukrainian. Other code reaches an entry by its dotted path: useCompanyLookup shows the
 * messages under branch, and findFault builds its error from labels under branchCompany. Renaming
 * a key here therefore means changing those paths too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The satisfies check holds the object to the shape of RoomTexts while keeping its exact keys in
 * the type. The {{nip}} mark in unknownToKsef is a placeholder and has to stay spelled the same in
 * all three languages. The incomplete entry ends without a full stop because findFault appends a
 * colon and the labels of the empty fields: with city and postal code missing, the English message
 * reads "To use KSeF, complete the company’s data: City, Postal code". The noDataFoundInGUS entry
 * is a fallback, shown when the lookup finds no company and gives no reason of its own.
 */
export default {
  branchCompany: {
    title: ['Dane firmy', 'Company', 'Дані компанії'],
    nip: ['NIP', 'NIP', 'NIP'],
    nipHelp: [
      'Dziesięć cyfr bez kresek: resztę danych znajdziemy w rejestrze.',
      'Ten digits without dashes: the register tells the rest.',
      'Десять цифр без дефісів: решту даних знайдемо в реєстрі.',
    ],
    searching: ['Szukamy danych firmy…', 'Looking for the company…', 'Шукаємо дані компанії…'],
    legalName: ['Nazwa prawna', 'Legal name', 'Юридична назва'],
    address: ['Adres firmy', 'Address', 'Адреса компанії'],
    city: ['Miasto', 'City', 'Місто'],
    postalCode: ['Kod pocztowy', 'Postal code', 'Поштовий індекс'],
    regon: ['REGON', 'REGON', 'REGON'],
    krs: ['KRS', 'KRS', 'KRS'],
    defaults: ['Ustawienia domyślne', 'Defaults', 'Налаштування за замовчуванням'],
    paymentDays: ['Termin płatności (dni)', 'Days to pay', 'Термін оплати (дні)'],
    paymentMethod: ['Sposób płatności', 'Paid by', 'Спосіб оплати'],
    methods: {
      transfer: ['Przelew', 'Transfer', 'Переказ'],
      cash: ['Gotówka', 'Cash', 'Готівка'],
      card: ['Karta', 'Card', 'Картка'],
    },
    bankAccount: ['Numer konta', 'Account number', 'Номер рахунку'],
    bankName: ['Nazwa banku', 'Bank', 'Назва банку'],
    ksef: ['Integracja KSeF', 'KSeF integration', 'Інтеграція KSeF'],
    ksefCredential: ['Konto w KSeF', 'KSeF account', 'Обліковий запис KSeF'],
    ksefHelp: [
      'Pod tym kontem faktury lokalu trafiają do KSeF.',
      'The branch’s invoices go to KSeF under this account.',
      'Під цим записом фактури філії потрапляють до KSeF.',
    ],
    noKsef: ['Bez KSeF', 'Without KSeF', 'Без KSeF'],
    production: ['produkcja', 'production', 'робоче середовище'],
    test: ['test', 'test', 'тест'],
    filledFromKsef: [
      'Dane firmy uzupełnione z integracji KSeF. Możesz je tu zmienić.',
      'The company’s data were taken from the KSeF integration. You can change them here.',
      'Дані компанії взято з інтеграції KSeF. Ви можете їх змінити.',
    ],
    unknownToKsef: [
      'To konto należy do firmy o NIP {{nip}}, ale nie ma jej nazwy i adresu, więc dane firmy zostały bez zmian. Wpisz ten NIP powyżej: resztę znajdziemy w rejestrze.',
      'This account belongs to the company with the NIP {{nip}}, but lacks its name and address, so the company’s data stay as they were. Enter this NIP above: the register tells the rest.',
      'Цей запис належить компанії з NIP {{nip}}, але не містить її назви й адреси, тому дані компанії не змінено. Введіть цей NIP вище: решту знайдемо в реєстрі.',
    ],
    incomplete: [
      'Aby włączyć integrację KSeF, uzupełnij dane firmy',
      'To use KSeF, complete the company’s data',
      'Щоб увімкнути інтеграцію KSeF, доповніть дані компанії',
    ],
    neededForKsef: ['Tego wymaga KSeF', 'KSeF needs it', 'Цього вимагає KSeF'],
  },
  branch: {
    dataFetchedFromContractors: [
      'Dane pobrane z kontrahentów',
      'The data were taken from your contractors',
      'Дані взято з контрагентів',
    ],
    dataFetchedFromGUS: [
      'Dane pobrane z rejestru firm',
      'The data were taken from the register',
      'Дані взято з реєстру',
    ],
    noDataFoundInGUS: [
      'Rejestr nie zna firmy o tym numerze NIP',
      'The register knows no company with this NIP',
      'Реєстр не знає компанії з цим NIP',
    ],
    failedToFetchCompanyData: [
      'Nie udało się pobrać danych firmy. Wpisz je ręcznie.',
      'The company’s data could not be found. Type them in.',
      'Не вдалося отримати дані компанії. Введіть їх вручну.',
    ],
  },
} satisfies RoomTexts
