/*
 * Holds the wording for the NFC tags of a branch and for the rules on entering hours. Each entry
 * is a list of three strings in a fixed order: Polish, English, Ukrainian. The hooks and rows look
 * the entries up by their path, such as branchNfcTags.tagAdded, so a renamed key has to be renamed
 * at its callers too. The entries fall into three groups at the top level, one for the list of
 * tags and its messages, one for the settings about clocking in, and a small one with the message
 * for a setting that could not be saved.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order of the three strings carries the language, so a new entry needs all three in the same
 * places. A name in double braces is a slot that the caller fills: TagRow passes tag, and for the
 * number 04A23B1C the English removeNamed reads "Delete: 04A23B1C". The slot keeps the same
 * spelling in all three languages. The messages known, refused and error are the three outcomes
 * that useTagChanges picks from when a change fails. The check with satisfies holds the object to
 * the shape of RoomTexts and still leaves its own key names in the exported type.
 */
export default {
  branchNfcTags: {
    manageNfcTags: ['Zarządzaj tagami NFC', 'Manage NFC tags', 'Керувати мітками NFC'],
    title: ['Tagi NFC lokalu', 'NFC tags of the branch', 'Мітки NFC філії'],
    description: [
      'Pracownik przykłada telefon do taga, gdy przychodzi i gdy wychodzi.',
      'Employees hold their phones to a tag to clock in and out.',
      'Працівник прикладає телефон до мітки, коли приходить і коли йде.',
    ],
    addNewTag: ['Dodaj tag', 'Add a tag', 'Додати мітку'],
    scan: ['Skanuj tag', 'Scan a tag', 'Сканувати мітку'],
    cancelScan: ['Anuluj skanowanie', 'Cancel the scan', 'Скасувати сканування'],
    tagId: ['Numer taga', 'Tag number', 'Номер мітки'],
    form: [
      'Wielkimi literami i bez dwukropków, np. 04A23B1C',
      'In capitals and without colons, such as 04A23B1C',
      'Великими літерами й без двокрапок, напр. 04A23B1C',
    ],
    enterOrScan: ['Wpisz lub zeskanuj', 'Enter or scan', 'Введіть або зіскануйте'],
    descriptionOptional: ['Opis (opcjonalnie)', 'Description (optional)', 'Опис (необов’язково)'],
    descriptionPlaceholder: ['np. przy wejściu od zaplecza', 'e.g. at the back door', 'напр. біля службового входу'],
    addTag: ['Dodaj tag', 'Add tag', 'Додати мітку'],
    adding: ['Dodaję…', 'Adding…', 'Додаю…'],
    existingTags: ['Tagi tego lokalu', 'Tags of this branch', 'Мітки цієї філії'],
    loading: ['Ładowanie…', 'Loading…', 'Завантаження…'],
    noTags: [
      'Jeszcze żadnego. Zeskanuj tag, który wisi przy wejściu dla pracowników.',
      'None yet. Scan the tag at the entrance for employees.',
      'Ще жодної. Зіскануйте мітку біля входу для працівників.',
    ],
    noDescription: ['Bez opisu', 'No description', 'Без опису'],
    addDescription: ['Dodaj opis', 'Add a description', 'Додати опис'],
    describe: ['Zmień opis: {{tag}}', 'Change the description: {{tag}}', 'Змінити опис: {{tag}}'],
    remove: ['Usuń tag', 'Delete tag', 'Видалити мітку'],
    removeNamed: ['Usuń: {{tag}}', 'Delete: {{tag}}', 'Видалити: {{tag}}'],
    confirmDelete: [
      'Usunąć ten tag? Zegar czasu pracy przestanie go przyjmować.',
      'Delete this tag? The time clock will no longer accept it.',
      'Видалити цю мітку? Облік часу більше її не прийматиме.',
    ],
    tagAdded: ['Tag dodany', 'The tag was added', 'Мітку додано'],
    descriptionUpdated: ['Opis zapisany', 'The description was saved', 'Опис збережено'],
    tagDeleted: ['Tag usunięty', 'The tag was deleted', 'Мітку видалено'],
    known: [
      'Ten lokal ma już tag o tym numerze',
      'This branch has a tag with this number already',
      'Ця філія вже має мітку з цим номером',
    ],
    refused: ['Brak uprawnień', 'You have no right to do this', 'Немає прав'],
    error: ['Nie udało się zapisać taga', 'The tag could not be saved', 'Не вдалося зберегти мітку'],
  },
  branchNfcSecurity: {
    nfcTagsTitle: ['Tagi NFC', 'NFC tags', 'Мітки NFC'],
    nfcTagsDescription: [
      'Tylko te tagi rejestrują przyjście i wyjście w tym lokalu.',
      'Employees can clock in and out at this branch only with these tags.',
      'Лише ці мітки реєструють прихід і вихід у цій філії.',
    ],
    securityTitle: ['Wpisywanie godzin', 'Entering hours', 'Введення годин'],
    securityDescription: [
      'Czy czas pracy można wpisać bez taga i czy sam tag wystarczy.',
      'Whether working time can be entered without a tag, and whether the tag is enough.',
      'Чи можна вписати робочий час без мітки та чи досить самої мітки.',
    ],
    allowManual: [
      'Zezwalaj na ręczną edycję czasu pracy',
      'Allow working time to be edited by hand',
      'Дозволити ручне редагування робочого часу',
    ],
    allowManualText: [
      'Gdy wyłączone, pracownicy mogą rejestrować czas tylko przez NFC. Ręczna edycja będzie zablokowana (przydatne do zapobiegania oszustwom).',
      'When off, employees can register time by NFC only. Editing by hand is blocked, which helps to prevent fraud.',
      'Коли вимкнено, працівники можуть реєструвати час лише через NFC. Ручне редагування буде заблоковано (корисно для запобігання шахрайству).',
    ],
    requirePresence: [
      'Wymagaj odcisku palca lub twarzy',
      'Require a fingerprint or face',
      'Вимагати відбиток пальця або обличчя',
    ],
    requirePresenceText: [
      'Telefon sprawdza, czy przychodzi i wychodzi jego właściciel. Kto ma telefon bez tej funkcji, nie zarejestruje się przez NFC.',
      'The phone checks that its owner is the one who clocks in and out. Phones that cannot do this are not accepted.',
      'Телефон перевіряє, чи приходить і йде саме його власник. Телефони без цієї функції не підійдуть.',
    ],
    saveSettings: ['Zapisz ustawienie', 'Save the setting', 'Зберегти налаштування'],
    settingsUpdated: ['Ustawienie zapisane', 'The setting was saved', 'Налаштування збережено'],
  },
  branchNfcConfig: {
    error: ['Nie udało się zapisać ustawienia', 'The setting could not be saved', 'Не вдалося зберегти налаштування'],
  },
} satisfies RoomTexts
