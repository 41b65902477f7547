/*
 * Holds the wording for card terminals and payment apps under the one key cardTerminal. A text is
 * a triple in the order Polish, English, Ukrainian, so swapping two entries shows the wrong
 * language without a type error. The groups status, result and appResult are keyed by the codes
 * themselves: known in words.ts looks a code up there and gets an empty string when it has no
 * entry. The functions in words.ts then fall back to the general texts at the top, which carry the
 * raw code or status into the message.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A key in the three code groups has to match the incoming code letter for letter,
 * STATUS_WAITING_FOR_SINGATURE included, or the user sees the bare code. Results are looked up
 * before the STATUS_ prefix is tested, so STATUS_UNKNOWN_CONFIRM_MANUALLY gets its own advice,
 * while STATUS_BUSY, absent from result, becomes "The terminal is not ready: The terminal is
 * busy". For apps, UNKNOWN_-7 has no entry and gives "Unknown result code (-7)". DECLINED and
 * PARAMETER_INVALID stand in both result and appResult and are worded separately. Placeholders
 * such as {{code}} must stay in all three languages.
 */
export default {
  cardTerminal: {
    unknownFailure: ['Nieznany błąd terminala', 'Unknown terminal error', 'Невідома помилка термінала'],
    notReady: [
      'Terminal nie jest gotowy: {{status}}',
      'The terminal is not ready: {{status}}',
      'Термінал не готовий: {{status}}',
    ],
    failure: ['Błąd terminala ({{code}})', 'Terminal error ({{code}})', 'Помилка термінала ({{code}})'],
    unknownAppResult: ['Nieznany wynik płatności', 'Unknown payment result', 'Невідомий результат оплати'],
    unknownAppCode: [
      'Nieznany kod wyniku ({{code}})',
      'Unknown result code ({{code}})',
      'Невідомий код результату ({{code}})',
    ],
    appFailure: ['Błąd płatności ({{code}})', 'Payment error ({{code}})', 'Помилка оплати ({{code}})'],
    scanInShell: [
      'Skanowanie sieci działa tylko w aplikacji na tablecie',
      'Only the application on a tablet can search the network',
      'Сканування мережі працює лише в застосунку на планшеті',
    ],
    scanning: ['Skanowanie sieci…', 'Searching the network…', 'Сканування мережі…'],
    verifying: ['Weryfikacja {{ip}}…', 'Checking {{ip}}…', 'Перевірка {{ip}}…'],
    brand: {
      eservice: ['eService tom', 'eService tom', 'eService tom'],
      gptom: ['GP tom', 'GP tom', 'GP tom'],
    },
    environment: {
      prod: ['wersja produkcyjna', 'production version', 'робоча версія'],
      dev: ['wersja testowa (symulator)', 'test version (simulator)', 'тестова версія (симулятор)'],
      stage: ['wersja stage', 'stage version', 'версія stage'],
    },
    status: {
      STATUS_READY_FOR_NEW_TRAN: ['Terminal gotowy', 'The terminal is ready', 'Термінал готовий'],
      STATUS_IN_PROGRESS: ['Transakcja w toku…', 'Transaction under way…', 'Транзакція триває…'],
      STATUS_WAITING_FOR_CARD: ['Przyłóż / włóż kartę', 'Tap or insert the card', 'Прикладіть / вставте картку'],
      STATUS_WAITING_FOR_PIN: ['Klient wpisuje PIN…', 'The guest is entering the PIN…', 'Клієнт вводить PIN…'],
      STATUS_WAITING_FOR_EMV_CHOICE: [
        'Wybór aplikacji na karcie…',
        'Choosing the card application…',
        'Вибір застосунку на картці…',
      ],
      STATUS_WAITING_FOR_HOST: ['Autoryzacja w centrum…', 'Waiting for the bank…', 'Авторизація в центрі…'],
      STATUS_WAITING_FOR_SINGATURE: ['Weryfikacja podpisu…', 'Checking the signature…', 'Перевірка підпису…'],
      STATUS_WAITING_FOR_TRAN_END: ['Kończenie transakcji…', 'Finishing the transaction…', 'Завершення транзакції…'],
      STATUS_WAITING_FOR_CARD_REMOVAL: ['Wyjmij kartę', 'Remove the card', 'Вийміть картку'],
      STATUS_WAITING_FOR_COPY: ['Pytanie o kopię wydruku…', 'Asking about a copy…', 'Запит про копію чека…'],
      STATUS_WAITING_FOR_CASHBACK: ['Pytanie o cashback…', 'Asking about cashback…', 'Запит про кешбек…'],
      STATUS_WAITING_FOR_AMOUNT: ['Oczekiwanie na kwotę…', 'Waiting for the amount…', 'Очікування суми…'],
      STATUS_WAITING_FOR_AUTH_CODE: [
        'Oczekiwanie na kod autoryzacji…',
        'Waiting for the authorization code…',
        'Очікування коду авторизації…',
      ],
      STATUS_WAITING_FOR_USER_ACTION: ['Oczekiwanie na działanie…', 'Waiting for an action…', 'Очікування дії…'],
      STATUS_WAITING_FOR_SELECTION: ['Oczekiwanie na wybór…', 'Waiting for a choice…', 'Очікування вибору…'],
      STATUS_SELECTING_CURRENCY: ['Wybór waluty (DCC)…', 'Choosing the currency (DCC)…', 'Вибір валюти (DCC)…'],
      STATUS_TRAN_ACCEPTED: ['Płatność zaakceptowana', 'Payment accepted', 'Оплату прийнято'],
      STATUS_BUSY: ['Terminal zajęty', 'The terminal is busy', 'Термінал зайнятий'],
      STATUS_BATCH_COMPLETED: [
        'Do odczytu rozliczenie',
        'A settlement waits to be read',
        'Розрахунок чекає на зчитування',
      ],
      STATUS_RECON_NEEDED: ['Wymagane rozliczenie dnia', 'The day has to be settled', 'Потрібен розрахунок дня'],
      STATUS_APP_ERROR: [
        'Błąd terminala — wezwij serwis',
        'Terminal error. Call for service.',
        'Помилка термінала — викличте сервіс',
      ],
      STATUS_UNKNOWN: ['Status nieznany', 'Unknown status', 'Статус невідомий'],
    },
    result: {
      INTERRUPTED: ['Przerwano na terminalu', 'Canceled on the terminal', 'Перервано на терміналі'],
      DECLINED: ['Płatność odrzucona', 'Payment declined', 'Оплату відхилено'],
      REFUSED: ['Terminal odmówił', 'The terminal refused', 'Термінал відмовив'],
      UNKNOWN: [
        'Terminal nie podał wyniku. Sprawdź jego ekran lub wydruk.',
        'The terminal gave no result. Check its screen or printout.',
        'Термінал не повідомив результату. Перевірте його екран або чек.',
      ],
      NO_CONNECTION: [
        'Nie ma łączności z terminalem. Sprawdź, czy jest włączony i w tej samej sieci.',
        'The terminal cannot be reached. See that it is switched on and in the same network.',
        'Немає зв’язку з терміналом. Перевірте, чи він увімкнений і в тій самій мережі.',
      ],
      EMERGENCY_FAILED: [
        'Nie udało się ustalić, jak skończyła się przerwana operacja. Sprawdź ją na terminalu.',
        'We couldn’t confirm how the interrupted operation ended. Check the terminal.',
        'Не вдалося дізнатися, чим закінчилася перервана операція. Перевірте її на терміналі.',
      ],
      STATUS_UNKNOWN_CONFIRM_MANUALLY: [
        'Terminal nie zna wyniku. Sprawdź wydruk i potwierdź ręcznie.',
        'The terminal doesn’t know the result. Check the printout and confirm manually.',
        'Термінал не знає результату. Перевірте чек і підтвердьте вручну.',
      ],
      CONTINUE_FAILED: [
        'Terminal nie dokończył operacji. Sprawdź na nim jej wynik.',
        'The terminal didn’t finish. Check the result on it.',
        'Термінал не завершив операцію. Перевірте на ньому її результат.',
      ],
      PARAMETER_INVALID: [
        'Terminal nie przyjął danych operacji',
        'The terminal rejected the request',
        'Термінал не прийняв даних операції',
      ],
      BATCH_DRAIN_FAILED: [
        'Nie odczytano z terminala całego rozliczenia. Spróbuj ponownie.',
        'The settlement wasn’t read completely. Try again.',
        'Розрахунок не зчитано до кінця. Спробуйте ще раз.',
      ],
    },
    appResult: {
      SUCCESS: ['Płatność zaakceptowana', 'Payment accepted', 'Оплату прийнято'],
      FAILED: ['Płatność nieudana', 'The payment failed', 'Оплата не вдалася'],
      TRANSACTION_ID_INVALID: [
        'Nieprawidłowy identyfikator transakcji',
        'Wrong transaction number',
        'Неправильний ідентифікатор транзакції',
      ],
      TRANSACTION_NOT_FOUND: [
        'Transakcja nie znaleziona — można ponowić płatność',
        'No such transaction: the payment can be repeated',
        'Транзакцію не знайдено — оплату можна повторити',
      ],
      DECLINED: ['Płatność odrzucona', 'Payment declined', 'Оплату відхилено'],
      ALREADY_VOIDED: [
        'Transakcja została już cofnięta',
        'The transaction was reversed before',
        'Транзакцію вже скасовано',
      ],
      PARAMETER_INVALID: ['Nieprawidłowe dane płatności', 'Wrong payment data', 'Неправильні дані оплати'],
      UNAUTHORIZED: [
        'Brak autoryzacji — zaloguj się w aplikacji płatniczej eService tom',
        'Not authorized: sign in to the payment app eService tom',
        'Немає авторизації — увійдіть у платіжний застосунок eService tom',
      ],
      NOT_ALLOWED: [
        'Operacja niedozwolona dla tego konta',
        'This account may not do that',
        'Операція не дозволена для цього облікового запису',
      ],
      WRONG_STATUS: [
        'Aplikacja płatnicza czeka na działanie użytkownika — dokończ operację na ekranie terminala',
        'The payment app waits for its user: finish on the screen of the terminal',
        'Платіжний застосунок чекає на дію користувача — завершіть операцію на екрані термінала',
      ],
    },
  },
} satisfies RoomTexts
