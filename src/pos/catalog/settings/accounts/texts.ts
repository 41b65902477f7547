/*
 * Holds the wording for the accounts of shared tills and for the switch that asks for a manager's
 * PIN when a receipt is voided. Each entry gives the same text in Polish, English and Ukrainian,
 * in that order. Code reaches an entry by its dotted path, as the hooks beside it do with
 * 'posConfig.accounts.notCreated'. Those hooks use the failure texts only when the error itself
 * yields no text.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position in a list decides the language, and since the entries are all strings, the type
 * check cannot notice two that were swapped. A name in double braces is a placeholder and has to
 * be spelled alike in the three languages: with the label 'Login (email)', copyOne reads 'Copy:
 * Login (email)' in English. Some texts promise behaviour and must change along with it, such as
 * newPasswordNote, which says that the tablet is signed out and the old password stops working.
 * Renaming a key means changing the paths that callers pass to translate.
 */
export default {
  posConfig: {
    accounts: {
      writeDown: [
        'Zapisz dane teraz — hasło NIE będzie pokazane ponownie. Wpisz je na tablecie.',
        'Write them down now: the password will NOT be shown again. Enter them on the tablet.',
        'Запишіть дані зараз: пароль БІЛЬШЕ не буде показано. Введіть їх на планшеті.',
      ],
      login: ['Login (email)', 'Login (email)', 'Логін (email)'],
      written: ['Zapisałem, zamknij', 'Written down, close', 'Записано, закрити'],
      copied: ['Skopiowano', 'Copied', 'Скопійовано'],
      copyOne: ['Kopiuj: {{label}}', 'Copy: {{label}}', 'Копіювати: {{label}}'],
      newPasswordQuestion: [
        'Nadać nowe hasło: {{name}}?',
        'Set a new password: {{name}}?',
        'Задати новий пароль: {{name}}?',
      ],
      newPasswordNote: [
        'Dotychczasowe przestanie działać. Tablet z tym kontem wyloguje się i trzeba na nim wpisać nowe hasło, więc nie rób tego w trakcie sprzedaży.',
        'The old one stops working. The tablet with this account signs out and needs the new password, so do not do this while selling.',
        'Попередній перестане діяти. Планшет із цим обліковим записом вийде з системи, і на ньому треба буде ввести новий пароль, тож не робіть цього під час продажу.',
      ],
      setPassword: ['Nadaj nowe hasło', 'Set a new password', 'Задати новий пароль'],
      accounts: ['Konta logowania terminala (multikasjer)', 'Accounts of shared tills', 'Облікові записи спільних кас'],
      accountsNote: [
        'Dedykowane konto na współdzielony tablet. Po zalogowaniu kelnerzy nabijają na siebie PIN-em — bez wylogowywania. Konto ma dostęp tylko do POS (bez HR i wynagrodzeń). To nie terminal płatniczy: te dodasz na stronie eService.',
        'An account for a tablet that several people use. Once it is signed in, waiters ring up under their own PIN without signing out. It opens the POS only, no staff or wages. This is no card terminal: those are added on the eService page.',
        'Окремий обліковий запис для спільного планшета. Після входу офіціанти пробивають замовлення за своїм PIN-кодом, не виходячи з системи. Запис має доступ лише до POS, без персоналу й зарплат. Це не платіжний термінал: їх додають на сторінці eService.',
      ],
      terminal: ['Terminal POS', 'POS terminal', 'Термінал POS'],
      newPassword: ['Nowe hasło', 'New password', 'Новий пароль'],
      noTerminals: [
        'Brak terminali — dodaj pierwszy.',
        'No terminals yet. Add the first one.',
        'Терміналів ще немає. Додайте перший.',
      ],
      creating: ['Tworzę…', 'Creating…', 'Створення…'],
      addTerminal: ['Dodaj terminal POS', 'Add a POS terminal', 'Додати термінал POS'],
      terminalMade: ['Terminal POS utworzony', 'POS terminal created', 'Термінал POS створено'],
      terminalPassword: ['Nowe hasło terminala', 'New password of the terminal', 'Новий пароль термінала'],
      voidPin: [
        'PIN menedżera do anulowania paragonu',
        'Manager’s PIN to void a receipt',
        'PIN менеджера для скасування чека',
      ],
      voidPinNote: [
        'Gdy włączone, anulowanie paragonu w tym lokalu wymaga PIN-u menedżera.',
        'When on, voiding a receipt in this branch takes a manager’s PIN.',
        'Якщо ввімкнено, для скасування чека в цій філії потрібен PIN менеджера.',
      ],
      notCreated: [
        'Nie udało się utworzyć terminala',
        'The terminal could not be created',
        'Не вдалося створити термінал',
      ],
      passwordNotChanged: [
        'Nie udało się zmienić hasła',
        'The password could not be changed',
        'Не вдалося змінити пароль',
      ],
      notSaved: ['Nie udało się zapisać', 'It could not be saved', 'Не вдалося зберегти'],
    },
  },
} satisfies RoomTexts
