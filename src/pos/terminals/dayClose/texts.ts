/*
 * Holds the wording for closing the day on a card terminal, for the settlement report that
 * follows, and for a summary report that leaves the day open. Each entry is a list of three
 * strings in a fixed order, Polish, English and Ukrainian, so the language is picked by position
 * and not by name. The entries sit under `terminalDay`; the one that goes a step deeper is
 * `running`, which has separate words for `eservice` and `gptom` because the two are waited for
 * differently. Words in double braces are gaps that the caller fills, such as the reason of a
 * failure or the name of a terminal.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A gap has to carry the same name in all three strings, or one language would show it unfilled.
 * In `differs` the currency is part of the sentence, so `amount` has to come without one: 12,50
 * gives “12,50 zł”. Keep the outcomes apart when editing: `noAppBatch` and `noServerBatch` say
 * that the day was settled and just the summary is absent, `drained` and `notRead` ask for another
 * close, and `noAnswer` leaves open whether the day was closed, so it sends the cashier to look at
 * the device. `satisfies` checks the shape against `RoomTexts` while the export keeps its own
 * exact keys.
 */
export default {
  terminalDay: {
    closeDay: ['Zamknij dzień', 'Close the day', 'Закрити день'],
    onTablet: [
      'Zamknięcie dnia w tym torze działa tylko w aplikacji POS na tablecie',
      'Only the POS application on a tablet closes the day of such a terminal',
      'Закриття дня цим способом працює лише в застосунку POS на планшеті',
    ],
    meaning: [
      'Rozliczenie transakcji z terminalem',
      'Settles the terminal’s transactions',
      'Розрахунок транзакцій із терміналом',
    ],
    running: {
      eservice: [
        'Rozliczenie dnia w toku — terminal łączy się z centrum…',
        'Closing the day: the terminal is connecting to its host…',
        'Триває розрахунок дня — термінал з’єднується з центром…',
      ],
      gptom: [
        'Zamknięcie dnia wysłane do terminala — czekam na wynik…',
        'Day close sent to the terminal: waiting for the result…',
        'Закриття дня надіслано до термінала — очікую результату…',
      ],
    },
    closed: ['Rozliczenie dnia wykonane', 'Day closed', 'Розрахунок дня виконано'],
    failed: [
      'Rozliczenie nieudane: {{reason}}',
      'The settlement failed: {{reason}}',
      'Розрахунок не вдався: {{reason}}',
    ],
    report: ['Raport rozliczenia — {{name}}', 'Settlement report — {{name}}', 'Звіт розрахунку — {{name}}'],
    pendingReport: [
      'Zaległe rozliczenie — {{name}}',
      'Pending settlement — {{name}}',
      'Незавершений розрахунок — {{name}}',
    ],
    drained: [
      'Zaległe rozliczenie odczytane — terminal gotowy. Uruchom zamknięcie dnia jeszcze raz.',
      'The pending settlement was read and the terminal is ready. Close the day once more.',
      'Незавершений розрахунок зчитано — термінал готовий. Запустіть закриття дня ще раз.',
    ],
    notRead: [
      'Rozliczenie nie zostało w pełni odczytane z terminala — użyj ponownie „Zamknięcia dnia”, inaczej terminal nie przyjmie transakcji.',
      'The settlement was not fully read from the terminal. Use “Close the day” again, or the terminal takes no transactions.',
      'Розрахунок не повністю зчитано з термінала — скористайтеся «Закриттям дня» знову, інакше термінал не прийматиме транзакцій.',
    ],
    noAddress: [
      'Terminal nie ma skonfigurowanego adresu IP/portu',
      'The terminal has no IP address and port set',
      'Для термінала не налаштовано IP-адресу/порт',
    ],
    noApp: [
      'Na tym urządzeniu nie ma aplikacji płatniczej',
      'There is no payment app on this device',
      'На цьому пристрої немає платіжного застосунку',
    ],
    noAppBatch: [
      'Rozliczenie wykonane. Aplikacja płatnicza nie przekazała podsumowania partii — potwierdzenie znajdziesz na wydruku.',
      'Settled. The payment app didn’t return a batch summary: see its printout.',
      'Розрахунок виконано. Платіжний застосунок не передав підсумку партії — підтвердження на роздруківці.',
    ],
    noServerBatch: [
      'Rozliczenie wykonane. GP tom nie zwrócił podsumowania partii — dane zobaczysz w portalu eService.',
      'Settled. GP tom gave no summary of the batch: the eService portal shows it.',
      'Розрахунок виконано. GP tom не повернув підсумку партії — дані побачите на порталі eService.',
    ],
    notSent: [
      'Nie udało się wysłać zamknięcia dnia do terminala',
      'The day close could not be sent to the terminal',
      'Не вдалося надіслати закриття дня до термінала',
    ],
    cancelled: [
      'Zamknięcie dnia zostało anulowane na terminalu',
      'The day close was canceled on the terminal',
      'Закриття дня скасовано на терміналі',
    ],
    notDone: [
      'Terminal nie wykonał zamknięcia dnia',
      'The terminal did not close the day',
      'Термінал не виконав закриття дня',
    ],
    noAnswer: [
      'Terminal nie odpowiedział w wyznaczonym czasie — sprawdź na urządzeniu, czy dzień został zamknięty',
      'The terminal didn’t answer in time: check on the device whether the day was closed',
      'Термінал не відповів у визначений час — перевірте на пристрої, чи день закрито',
    ],
    notOffered: [
      'Zamknięcie dnia nie jest dostępne dla dostawcy „{{provider}}”',
      'The day cannot be closed for the provider “{{provider}}”',
      'Закриття дня недоступне для постачальника «{{provider}}»',
    ],

    summary: [
      'Raport podsumowania (bez zamykania dnia)',
      'Summary report (without closing the day)',
      'Підсумковий звіт (без закриття дня)',
    ],
    summaryOf: ['Raport podsumowania — {{name}}', 'Summary report — {{name}}', 'Підсумковий звіт — {{name}}'],
    summaryFailed: ['Raport nieudany: {{reason}}', 'The report failed: {{reason}}', 'Звіт не вдався: {{reason}}'],
    differs: [
      'Rozbieżność {{amount}} zł między terminalem a systemem — sprawdź raport.',
      'Terminal and system differ by {{amount}} zł: check the report.',
      'Розбіжність {{amount}} zł між терміналом і системою — перевірте звіт.',
    ],

    print: ['Drukuj', 'Print', 'Друкувати'],
    close: ['Zamknij', 'Close', 'Закрити'],
    printed: ['Raport wydrukowany', 'The report was printed', 'Звіт надруковано'],
    notPrinted: ['Wydruk nieudany: {{reason}}', 'The print failed: {{reason}}', 'Друк не вдався: {{reason}}'],
  },
} satisfies RoomTexts
