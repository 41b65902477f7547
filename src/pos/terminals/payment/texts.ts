/*
 * Keeps the wording for card and BLIK payments, grouped under cardPayment. Every text is a list of
 * three strings in a fixed order: Polish, English, Ukrainian. Texts under `on` are filed by the
 * kind of terminal and those under `state` by the stage of the payment, while the rest are
 * messages for single outcomes, failures and hints to the cashier. Names in double braces are
 * places for values, spelled the same way in all three languages of a text.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The place in the list decides the language, so a new text needs all three strings in the same
 * order, and a renamed placeholder has to change in all three. The amount texts carry "zł"
 * themselves, so the value is a bare figure in zloty and not in grosze: a tip of 1250 grosze goes
 * in as 12.5, or it would read as a hundred times more. Several texts tell the cashier that the
 * outcome is uncertain (lanTimeout, notWaiting, recoveredCheck); softening them into a plain
 * failure would invite charging the guest twice. `satisfies` checks the shape and still leaves the
 * exact keys known to the type checker.
 */
export default {
  cardPayment: {
    byCard: ['Płatność kartą', 'Payment by card', 'Оплата карткою'],
    byBlik: ['Płatność BLIK', 'Payment by BLIK', 'Оплата BLIK'],
    toPay: ['Kwota do zapłaty', 'To pay', 'До сплати'],
    on: {
      eservice: ['Terminal eService (LAN)', 'eService terminal (LAN)', 'Термінал eService (LAN)'],
      app2app: [
        'Aplikacja płatnicza na tym urządzeniu',
        'Payment app on this device',
        'Платіжний застосунок на цьому пристрої',
      ],
      gptom: [
        'Wysyłanie żądania płatności na terminal…',
        'Sending the payment to the terminal…',
        'Надсилання запиту на оплату до термінала…',
      ],
      ingenico: [
        'Wysyłanie żądania płatności na terminal…',
        'Sending the payment to the terminal…',
        'Надсилання запиту на оплату до термінала…',
      ],
    },
    state: {
      idle: ['Gotowy', 'Ready', 'Готовий'],
      sending: ['Wysyłanie…', 'Sending…', 'Надсилання…'],
      waiting: ['Oczekiwanie na terminal…', 'Waiting for the terminal…', 'Очікування термінала…'],
      confirmed: ['Zaakceptowano', 'Accepted', 'Прийнято'],
    },
    failed: ['Błąd', 'Failure', 'Помилка'],
    tap: ['Przyłóż kartę', 'Tap the card', 'Прикладіть картку'],
    terminalWaitsForCard: [
      'Terminal oczekuje na kartę klienta.',
      'The terminal is waiting for the guest’s card.',
      'Термінал очікує на картку клієнта.',
    ],
    blikOnTerminal: [
      'Klient wpisuje kod BLIK na terminalu',
      'The guest enters the BLIK code on the terminal',
      'Клієнт вводить код BLIK на терміналі',
    ],
    cancelling: ['Anulowanie…', 'Canceling…', 'Скасування…'],
    waitForCancel: [
      'Czekam na potwierdzenie przerwania z terminala.',
      'Waiting for the terminal to confirm the cancellation.',
      'Очікую підтвердження переривання від термінала.',
    ],
    accepted: ['Płatność zaakceptowana', 'Payment accepted', 'Оплату прийнято'],
    acceptedWithTip: [
      'Płatność zaakceptowana (w tym napiwek {{amount}} zł)',
      'Payment accepted (with a tip of {{amount}} zł)',
      'Оплату прийнято (у тому числі чайові {{amount}} zł)',
    ],
    acceptedRecovered: [
      'Płatność zaakceptowana (odzyskana po zakłóceniu — zweryfikuj wydruk)',
      'Payment accepted (recovered after a connection problem: check the printout)',
      'Оплату прийнято (відновлено після збою — перевірте чек)',
    ],
    withTip: ['napiwek {{amount}} zł', 'tip {{amount}} zł', 'чайові {{amount}} zł'],
    withCashback: [
      'cashback {{amount}} zł — WYDAJ GOTÓWKĘ',
      'cashback {{amount}} zł: HAND OUT THE CASH',
      'кешбек {{amount}} zł — ВИДАЙТЕ ГОТІВКУ',
    ],
    inCurrency: ['rozliczono w {{currency}}', 'charged in {{currency}}', 'розраховано в {{currency}}'],
    card: ['Karta {{number}}', 'Card {{number}}', 'Картка {{number}}'],
    recoveredCheck: [
      'Płatność odzyskana po zakłóceniu łączności — zweryfikuj wydruk/ekran terminala.',
      'The payment was recovered after a lost connection: check the terminal’s printout or screen.',
      'Оплату відновлено після збою зв’язку — перевірте чек або екран термінала.',
    ],
    notPaid: ['Płatność nieudana', 'The payment failed', 'Оплата не вдалася'],
    tryAgain: [
      'Spróbuj ponownie lub inną metodą.',
      'Try again or in another way.',
      'Спробуйте ще раз або іншим способом.',
    ],
    cancelOnTerminal: ['Anuluj na terminalu', 'Cancel on the terminal', 'Скасувати на терміналі'],
    isSending: ['Wysyłam…', 'Sending…', 'Надсилаю…'],
    isWaiting: ['Czekam…', 'Waiting…', 'Чекаю…'],
    typeAnswer: ['Wpisz odpowiedź…', 'Type the answer…', 'Введіть відповідь…'],

    incomplete: [
      'Brak terminala, kwoty lub klucza idempotencji',
      'The terminal, the amount or the key of the payment is missing',
      'Немає термінала, суми або ключа оплати',
    ],
    notSupported: [
      'Ten provider terminala nie jest jeszcze obsługiwany',
      'Terminals of this provider are not supported yet',
      'Термінали цього провайдера ще не підтримуються',
    ],
    unknownFailure: ['Nieznany błąd', 'Unknown error', 'Невідома помилка'],
    cancelSent: [
      'Wysłano żądanie anulowania do terminala…',
      'The terminal was asked to cancel…',
      'Терміналу надіслано запит на скасування…',
    ],
    notWaiting: [
      'Anulowano oczekiwanie (transakcja może być nadal na terminalu)',
      'No longer waiting (the transaction may still be on the terminal)',
      'Очікування скасовано (транзакція може ще бути на терміналі)',
    ],

    notSent: ['Nie udało się wysłać płatności', 'The payment could not be sent', 'Не вдалося надіслати оплату'],
    sentToTerminal: [
      'Wysłano na terminal. Poproś o przyłożenie karty…',
      'Sent to the terminal. Ask for the card…',
      'Надіслано на термінал. Попросіть прикласти картку…',
    ],
    cancelledOnTerminal: [
      'Płatność anulowana na terminalu',
      'The payment was canceled on the terminal',
      'Оплату скасовано на терміналі',
    ],
    declined: ['Płatność odrzucona', 'Payment declined', 'Оплату відхилено'],
    serverTimeout: [
      'Przekroczono czas oczekiwania na terminal. Sprawdź status transakcji.',
      'The terminal took too long. Check how the transaction ended.',
      'Перевищено час очікування термінала. Перевірте статус транзакції.',
    ],

    lanInShell: [
      'Terminal eService działa tylko w aplikacji POS na tablecie (Android)',
      'An eService terminal works only with the POS application on a tablet (Android)',
      'Термінал eService працює лише в застосунку POS на планшеті (Android)',
    ],
    noAddress: [
      'Terminal eService nie ma skonfigurowanego adresu IP/portu — uzupełnij w Ustawieniach POS',
      'The eService terminal has no IP address or port: enter them in the POS settings',
      'Термінал eService не має IP-адреси або порту — вкажіть їх у налаштуваннях POS',
    ],
    otherTerminal: [
      'Pod adresem terminala odpowiada INNE urządzenie (TID {{reported}} zamiast {{expected}}). Sprzedaż wstrzymana — zgłoś to przełożonemu i sprawdź konfigurację terminala.',
      'ANOTHER device answers at the address of the terminal (TID {{reported}} instead of {{expected}}). Nothing was charged: tell your manager and check the settings of the terminal.',
      'За адресою термінала відповідає ІНШИЙ пристрій (TID {{reported}} замість {{expected}}). Продаж призупинено — повідомте менеджера й перевірте налаштування термінала.',
    ],
    sendingToTerminal: ['Wysyłanie na terminal…', 'Sending to the terminal…', 'Надсилання на термінал…'],
    lanTimeout: [
      'Przekroczono czas oczekiwania na terminal. Sprawdź wynik transakcji na terminalu i rozlicz ręcznie.',
      'The terminal took too long. Look up the result on the terminal and settle it by hand.',
      'Перевищено час очікування термінала. Перевірте результат на терміналі й розрахуйте вручну.',
    ],
    lanFailure: [
      'Błąd komunikacji z terminalem: {{text}}',
      'Couldn’t communicate with the terminal: {{text}}',
      'Помилка зв’язку з терміналом: {{text}}',
    ],
    noCashback: [
      'Terminal NIE pobrał wypłaty {{amount}} zł — NIE wydawaj gotówki klientowi.',
      'The terminal has NOT charged the cashback of {{amount}} zł: do NOT hand out cash.',
      'Термінал НЕ списав кешбек {{amount}} zł — НЕ видавайте готівку клієнтові.',
    ],
    questionsSeen: [
      'Pytania terminala: {{questions}}',
      'Questions of the terminal: {{questions}}',
      'Запитання термінала: {{questions}}',
    ],
    notAskedForCashback: [
      'Terminal nie zapytał o wypłatę.',
      'The terminal did not ask about cashback.',
      'Термінал не запитав про кешбек.',
    ],

    appInShell: [
      'Płatność app2app działa tylko w aplikacji POS na urządzeniu z aplikacją płatniczą',
      'Such a payment works only with the POS application on a device with a payment app',
      'Така оплата працює лише в застосунку POS на пристрої з платіжним застосунком',
    ],
    appMissing: [
      'Na tym urządzeniu nie ma aplikacji płatniczej eService tom. Zainstaluj ją i zaloguj się kontem kupca.',
      'This device has no payment app eService tom. Install it and sign in with the account of the merchant.',
      'На цьому пристрої немає платіжного застосунку eService tom. Встановіть його й увійдіть з обліковим записом продавця.',
    ],
    appUnreachable: [
      'Nie udało się połączyć z aplikacją płatniczą ({{name}}). Otwórz ją, zaloguj się i spróbuj ponownie. Szczegóły: {{text}}',
      'The payment app could not be reached ({{name}}). Open it, sign in and try again. Details: {{text}}',
      'Не вдалося з’єднатися з платіжним застосунком ({{name}}). Відкрийте його, увійдіть і спробуйте ще раз. Деталі: {{text}}',
    ],
    appSignIn: [
      'Aplikacja płatnicza nie jest zalogowana — otwórz eService tom i zaloguj się danymi z Welcome Letter, potem ponów płatność.',
      'Nobody is signed in to the payment app: open eService tom, sign in with the data of the Welcome Letter, then pay again.',
      'У платіжний застосунок не виконано вхід — відкрийте eService tom, увійдіть з даними з Welcome Letter і повторіть оплату.',
    ],
    appBusy: [
      'Aplikacja płatnicza czeka na działanie użytkownika — otwórz ją, dokończ operację i ponów płatność.',
      'The payment app waits for its user: open it, finish there and pay again.',
      'Платіжний застосунок чекає на дію користувача — відкрийте його, завершіть операцію й повторіть оплату.',
    ],
    preparing: ['Przygotowanie płatności…', 'Preparing the payment…', 'Підготовка оплати…'],
    guestTaps: [
      'Klient przykłada kartę do urządzenia…',
      'The guest taps the card on this device…',
      'Клієнт прикладає картку до пристрою…',
    ],
    appFailure: [
      'Błąd aplikacji płatniczej: {{text}}',
      'Payment app error: {{text}}',
      'Помилка платіжного застосунку: {{text}}',
    ],
  },
} satisfies RoomTexts
