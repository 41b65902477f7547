/*
 * Holds the wording for refunds to a card, from choosing the payment and the kind of refund to the
 * error messages, the question whether to void the order too, and the follow-up on refunds that
 * the terminal never confirmed. Other code reads a text by its path, as in `cardRefund.noAddress`,
 * so renaming a key means changing its callers too. The entries are grouped by the moment at which
 * a cashier meets them.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists Polish, English and Ukrainian in that order, and the three must use the same
 * placeholders. Amounts come in two forms: `payment` writes 'zł' after `{{amount}}` and needs the
 * bare number, whereas `underWay`, `unheard` and `takeCashBack` write no currency, so the value
 * must bring its own. The groups `annulment`, `reversal` and `refund` share the keys `name`,
 * `note`, `amountNote` and `action`; those under `manual` have only a name and a note. `satisfies`
 * checks the shape without widening the type of the object.
 */
export default {
  cardRefund: {
    open: ['Zwrot na kartę', 'Refund to card', 'Повернення на картку'],
    title: [
      'Zwrot płatności — zamówienie #{{number}}',
      'Refund of the payment — order #{{number}}',
      'Повернення оплати — замовлення #{{number}}',
    ],
    payment: [
      'Płatność: {{amount}} zł ({{means}})',
      'Payment: {{amount}} zł ({{means}})',
      'Оплата: {{amount}} zł ({{means}})',
    ],
    card: ['karta', 'card', 'картка'],
    terminal: ['Terminal: {{name}}', 'Terminal: {{name}}', 'Термінал: {{name}}'],
    transaction: ['transakcja nr {{number}}', 'transaction no. {{number}}', 'транзакція № {{number}}'],
    returnedSoFar: [
      'Z tej płatności zwrócono już {{amount}} zł.',
      '{{amount}} zł of this payment has already been refunded.',
      'З цієї оплати вже повернено {{amount}} zł.',
    ],
    which: ['Którą płatność zwrócić', 'Which payment to refund', 'Яку оплату повернути'],
    leftOfIt: [
      '{{time}}, do zwrotu zostało {{left}}',
      '{{time}}, {{left}} left to refund',
      '{{time}}, залишилося повернути {{left}}',
    ],
    kind: ['Rodzaj operacji', 'Operation', 'Вид операції'],
    annulment: {
      name: [
        'Anulowanie płatności — bez karty klienta (do 93 dni)',
        'Annul the payment — without the guest’s card (up to 93 days)',
        'Анулювання оплати — без картки клієнта (до 93 днів)',
      ],
      note: [
        'Środki wracają na kartę użytą przy płatności. Klient nie musi być obecny. Zadanie trafia na terminal, na którym zapłacono.',
        'The money goes back to the card that was used. The guest doesn’t have to be there. The request goes to the terminal that took the payment.',
        'Кошти повертаються на картку, якою платили. Клієнт не мусить бути присутнім. Завдання надходить на термінал, на якому заплачено.',
      ],
      amountNote: [
        'Anulowanie zwraca pełną kwotę pierwotnej płatności.',
        'The full payment is refunded.',
        'Анулювання повертає повну суму початкової оплати.',
      ],
      action: ['Anuluj płatność', 'Annul the payment', 'Анулювати оплату'],
    },
    reversal: {
      name: [
        'Cofnięcie transakcji — bez karty klienta (do zamknięcia dnia)',
        'Reverse the transaction — without the guest’s card (until the day is closed)',
        'Скасування транзакції — без картки клієнта (до закриття дня)',
      ],
      note: [
        'Anuluje pierwotną płatność. Działa tylko przed rozliczeniem dnia na terminalu.',
        'Undoes the original payment. Works only before the day is settled on the terminal.',
        'Анулює початкову оплату. Діє лише до розрахунку дня на терміналі.',
      ],
      amountNote: [
        'Cofnięcie zwraca pełną kwotę pierwotnej płatności.',
        'The full payment is refunded.',
        'Скасування повертає повну суму початкової оплати.',
      ],
      action: ['Cofnij transakcję', 'Reverse the transaction', 'Скасувати транзакцію'],
    },
    refund: {
      name: [
        'Zwrot (refund) — klient przykłada kartę na terminalu',
        'Refund — the guest taps the card on the terminal',
        'Повернення (refund) — клієнт прикладає картку до термінала',
      ],
      note: [
        'Zwrot środków na kartę — działa zawsze, także po rozliczeniu dnia. Klient musi przyłożyć kartę.',
        'Refunds a card at any time, even after the day was closed. The guest has to tap the card.',
        'Повернення коштів на картку — діє завжди, також після розрахунку дня. Клієнт має прикласти картку.',
      ],
      amountNote: [
        'Serwer nie pozwoli zwrócić więcej, niż zapłacono za to zamówienie.',
        'You can’t refund more than was paid for this order.',
        'Сервер не дозволить повернути більше, ніж заплачено за це замовлення.',
      ],
      action: ['Wykonaj zwrot', 'Refund', 'Виконати повернення'],
    },
    takeCashBack: [
      'Na kartę wróci razem {{total}}: także {{cash}}, które gość dostał w gotówce. Odbierz od niego te {{cash}} i włóż do kasy.',
      'The card will be refunded {{total}}, including the {{cash}} the guest got in cash. Take the {{cash}} back and put it in the drawer.',
      'На картку повернеться разом {{total}}: також {{cash}}, які гість отримав готівкою. Візьміть у нього ці {{cash}} і покладіть до каси.',
    ],
    amount: ['Kwota zwrotu (zł)', 'Amount to refund (zł)', 'Сума повернення (zł)'],
    pin: ['PIN menedżera', 'Manager’s PIN', 'PIN менеджера'],
    pinHere: [
      'Wymagany do zwrotu w tym lokalu',
      'Needed for refunds in this branch',
      'Потрібен для повернення в цій філії',
    ],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],

    inShell: [
      'Zwrot na terminal działa tylko w aplikacji POS na tablecie',
      'Refunds on a terminal work only in the POS application on a tablet',
      'Повернення на термінал працює лише в застосунку POS на планшеті',
    ],
    badAmount: ['Podaj poprawną kwotę zwrotu', 'Enter a correct amount to refund', 'Введіть правильну суму повернення'],
    pinNeeded: [
      'Ten lokal wymaga PIN-u menedżera do zwrotu',
      'This branch asks for a manager’s PIN for refunds',
      'Ця філія вимагає PIN менеджера для повернення',
    ],
    wrongPin: ['Nieprawidłowy PIN menedżera', 'The manager’s PIN is wrong', 'Неправильний PIN менеджера'],
    noRight: [
      'Brak uprawnień do zwrotów w tym lokalu',
      'You’re not allowed to give refunds in this branch',
      'Немає прав на повернення в цій філії',
    ],
    notPaidByTerminal: [
      'To zamówienie nie ma zaksięgowanej płatności terminalem — zwrot niemożliwy',
      'No payment by terminal is booked for this order: it cannot be refunded',
      'Це замовлення не має проведеної оплати терміналом — повернення неможливе',
    ],
    notAuthorised: [
      'Autoryzacja zwrotu odrzucona',
      'The refund was not authorized',
      'Авторизацію повернення відхилено',
    ],
    offline: [
      'Brak połączenia z serwerem — zwrot wymaga internetu (operacja musi zostać zapisana)',
      'No connection to the server: a refund has to be recorded, so it needs the internet',
      'Немає з’єднання із сервером — повернення потребує інтернету (операцію має бути записано)',
    ],
    refused: ['Zwrot odrzucony', 'The refund was refused', 'Повернення відхилено'],
    failed: ['Zwrot nieudany: {{reason}}', 'The refund failed: {{reason}}', 'Повернення не вдалося: {{reason}}'],
    afterDayClose: [
      'Jeśli dzień został już rozliczony, wykonaj „Zwrot (refund)”.',
      'If the day has been settled already, make a “Refund”.',
      'Якщо день уже розраховано, виконайте «Повернення (refund)».',
    ],

    noAddress: [
      'Terminal nie ma skonfigurowanego adresu IP/portu',
      'The terminal has no IP address and port set',
      'Для термінала не налаштовано IP-адресу/порт',
    ],
    noApp: [
      'Na tym urządzeniu nie ma aplikacji płatniczej — zwrot niemożliwy',
      'There is no payment app on this device: it cannot give a refund',
      'На цьому пристрої немає платіжного застосунку — повернення неможливе',
    ],
    appNoNumber: [
      'Cofnięcie wymaga identyfikatora pierwotnej transakcji — użyj zwrotu (refund)',
      'A reversal needs the number of the original transaction: make a refund',
      'Скасування потребує ідентифікатора початкової транзакції — скористайтеся поверненням (refund)',
    ],
    appNoRefunds: [
      'Konto w aplikacji płatniczej nie ma włączonych zwrotów (refund). Poproś eService o ich udostępnienie albo użyj cofnięcia transakcji.',
      'The payment app’s account may not give refunds. Ask eService to allow them, or reverse the transaction.',
      'Для облікового запису в платіжному застосунку не ввімкнено повернення (refund). Попросіть eService їх надати або скасуйте транзакцію.',
    ],
    appNotAllowed: [
      'Operacja niedozwolona dla tego konta w aplikacji płatniczej.',
      'The payment app’s account may not do this.',
      'Операція недозволена для цього облікового запису в платіжному застосунку.',
    ],
    appUnknown: [
      'Aplikacja płatnicza nie zna tej transakcji (mogła zostać już rozliczona). Użyj zwrotu (refund) zamiast cofnięcia.',
      'The payment app does not know this transaction, which may have been settled already. Make a refund instead.',
      'Платіжний застосунок не знає цієї транзакції (її могли вже розрахувати). Скористайтеся поверненням (refund) замість скасування.',
    ],
    noKey: [
      'Brak autoryzacji zwrotu — odśwież stronę i spróbuj ponownie',
      'The refund is not authorized: reload the page and try again',
      'Немає авторизації повернення — оновіть сторінку та спробуйте ще раз',
    ],
    noServiceNumber: [
      'Ta płatność nie ma identyfikatora transakcji GP tom — anulowanie niemożliwe',
      'This payment has no GP tom transaction number: it cannot be annulled',
      'Ця оплата не має ідентифікатора транзакції GP tom — анулювання неможливе',
    ],
    notSent: [
      'Nie udało się wysłać anulowania do terminala',
      'The annulment could not be sent to the terminal',
      'Не вдалося надіслати анулювання до термінала',
    ],
    annulled: ['Anulowanie przyjęte', 'Annulled', 'Анулювання прийнято'],
    brokenOff: [
      'Anulowanie przerwane na terminalu',
      'The annulment was canceled on the terminal',
      'Анулювання перервано на терміналі',
    ],
    refundDeclined: ['Terminal odrzucił zwrot', 'The terminal declined the refund', 'Термінал відхилив повернення'],
    declined: ['Terminal odrzucił anulowanie', 'The terminal refused the annulment', 'Термінал відхилив анулювання'],
    noAnswer: [
      'Terminal nie odpowiedział w wyznaczonym czasie — sprawdź na urządzeniu, czy anulowanie przeszło, zanim spróbujesz ponownie',
      'The terminal did not answer in time: look at the device whether the annulment went through before you try again',
      'Термінал не відповів у визначений час — перевірте на пристрої, чи анулювання пройшло, перш ніж пробувати знову',
    ],

    done: [
      'Zwrot {{amount}} zł dla zamówienia #{{number}} wykonany.',
      '{{amount}} zł was refunded for order #{{number}}.',
      'Повернення {{amount}} zł за замовлення #{{number}} виконано.',
    ],
    voidToo: [
      'Anulować też zamówienie #{{number}}?',
      'Void order #{{number}}, too?',
      'Анулювати також замовлення #{{number}}?',
    ],
    voidMeaning: [
      'Zwrot {{amount}} zł został wykonany na terminalu — klient odzyskał pieniądze. Samo anulowanie zamówienia to osobna operacja: zdejmuje paragon ze sprzedaży i zwraca składniki na magazyn.',
      '{{amount}} zł was refunded on the terminal: the guest has the money back. Voiding the order is a step of its own: it takes the receipt out of the sales and puts the ingredients back into stock.',
      'Повернення {{amount}} zł виконано на терміналі — клієнт отримав гроші назад. Саме анулювання замовлення — окрема операція: вона знімає чек із продажу та повертає складники на склад.',
    ],
    voidWithRest: [
      'Zwrot {{amount}} zł został wykonany na terminalu. Za to zamówienie zostało jeszcze {{left}} zł z płatności kartą, których klient nie odzyskał. Samo anulowanie zamówienia to osobna operacja: zdejmuje paragon ze sprzedaży i zwraca składniki na magazyn.',
      '{{amount}} zł was refunded on the terminal. The guest has not got back another {{left}} zł that was paid by card for this order. Voiding the order is a step of its own: it takes the receipt out of the sales and puts the ingredients back into stock.',
      'Повернення {{amount}} zł виконано на терміналі. За це замовлення залишилося ще {{left}} zł з оплати карткою, які клієнт не отримав назад. Саме анулювання замовлення — окрема операція: вона знімає чек із продажу та повертає складники на склад.',
    ],
    voidWhenNot: [
      'Zostaw zamówienie tylko wtedy, gdy zwrot dotyczył części rachunku albo zamówienie zostało już anulowane wcześniej.',
      'Keep the order only if the refund was for a part of the bill, or the order had been voided before.',
      'Залиште замовлення лише тоді, коли повернення стосувалося частини рахунку або замовлення вже було анульовано раніше.',
    ],
    keepOrder: ['Zostaw zamówienie', 'Keep the order', 'Залишити замовлення'],
    voidOrder: ['Anuluj zamówienie', 'Void the order', 'Анулювати замовлення'],

    underWay: [
      'Zwrot {{amount}} ({{time}}) jest w toku. Poczekaj na jego wynik.',
      'A refund of {{amount}} ({{time}}) is under way. Wait for its outcome.',
      'Повернення {{amount}} ({{time}}) триває. Зачекайте на його результат.',
    ],
    unheard: [
      'Terminal nie potwierdził zwrotu {{amount}} ({{time}}).',
      'The terminal has not confirmed the refund of {{amount}} ({{time}}).',
      'Термінал не підтвердив повернення {{amount}} ({{time}}).',
    ],
    lookAtTerminal: [
      'Sprawdź w raporcie terminala „{{name}}”, czy klient dostał pieniądze.',
      'Check in the report of the terminal “{{name}}” whether the guest got the money.',
      'Перевірте у звіті термінала «{{name}}», чи клієнт отримав гроші.',
    ],
    returned: ['Dostał', 'Yes', 'Отримав'],
    notReturned: ['Nie dostał', 'No', 'Не отримав'],
    notReturnedTitle: [
      'Klient nie dostał {{amount}}?',
      'The guest did not get {{amount}}?',
      'Клієнт не отримав {{amount}}?',
    ],
    notReturnedText: [
      'Tę kwotę będzie można zwrócić jeszcze raz. Upewnij się na terminalu, że zwrotu tam nie ma.',
      'This amount can then be refunded once more. Make sure that the terminal does not show the refund.',
      'Цю суму можна буде повернути ще раз. Переконайтеся на терміналі, що повернення там немає.',
    ],

    manual: {
      open: ['Zwrot / cofnięcie transakcji', 'Refund / reverse a transaction', 'Повернення / скасування транзакції'],
      title: ['Zwrot na terminal — {{name}}', 'Refund on the terminal — {{name}}', 'Повернення на термінал — {{name}}'],
      refund: {
        name: [
          'Zwrot (refund) — dowolna kwota, klient przykłada kartę',
          'Refund — any amount, the guest taps the card',
          'Повернення (refund) — будь-яка сума, клієнт прикладає картку',
        ],
        note: [
          'Zwrot środków na kartę klienta — niezależny od pierwotnej transakcji.',
          'Gives money to the guest’s card, whatever the original transaction was.',
          'Повернення коштів на картку клієнта — незалежне від початкової транзакції.',
        ],
      },
      reversal: {
        name: [
          'Cofnięcie transakcji (reversal) — tylko z bieżącego dnia',
          'Reverse a transaction — of the current day only',
          'Скасування транзакції (reversal) — лише за поточний день',
        ],
        note: [
          'Anuluje transakcję sprzed rozliczenia dnia. Numer znajdziesz na potwierdzeniu płatności lub w raporcie płatności poniżej.',
          'Reverses a transaction before the day is closed. Its number is on the payment confirmation.',
          'Анулює транзакцію до розрахунку дня. Номер знайдете на підтвердженні оплати.',
        ],
      },
      amount: ['Kwota (zł)', 'Amount (zł)', 'Сума (zł)'],
      amountSuch: ['np. 8,54', 'e.g. 8.54', 'напр. 8,54'],
      number: ['Numer transakcji z terminala', 'The terminal’s transaction number', 'Номер транзакції з термінала'],
      numberSuch: ['np. 15', 'e.g. 15', 'напр. 15'],
      badNumber: [
        'Podaj numer transakcji z terminala (z potwierdzenia lub raportu płatności)',
        'Enter the terminal’s transaction number (from the confirmation or the payment report)',
        'Введіть номер транзакції з термінала (з підтвердження або звіту про оплати)',
      ],
      given: [
        'Zwrot {{amount}} zł zaakceptowany',
        'The refund of {{amount}} zł was accepted',
        'Повернення {{amount}} zł прийнято',
      ],
      reversed: [
        'Transakcja nr {{number}} cofnięta',
        'Transaction no. {{number}} was reversed',
        'Транзакцію № {{number}} скасовано',
      ],
      receipt: [
        'Potwierdzenie zwrotu — {{name}}',
        'Confirmation of the refund — {{name}}',
        'Підтвердження повернення — {{name}}',
      ],
    },
  },
} satisfies RoomTexts
