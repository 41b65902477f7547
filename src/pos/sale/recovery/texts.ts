/*
 * Supplies the wording for the recovery dialogs and notices, in Polish, English and Ukrainian. The
 * code looks a message up by its path, such as till.voidOrder, through t or translate, and passes
 * the values that go into the double braces. Several messages differ only in how far the work got,
 * so each belongs to one order of steps. addressNotSaved is for a printer that is connected but
 * could not be saved, ipNotSaved for an address refused before any connection was tried, and
 * ipSavedOnly for one that was saved but did not answer.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry holds its three wordings in the same order, Polish, then English, then Ukrainian, so
 * a swapped pair would show the wrong language without a type error. The names in braces must be
 * the same in all three and match what the caller passes: voidOrder with number 12 reads “Void
 * order #12” in English. notSavedText, for one, passes its ip under the name address. A renamed
 * placeholder therefore has to change here and at its callers together. The satisfies clause
 * checks the shape against RoomTexts while the exact keys stay in the inferred type.
 */
export default {
  till: {
    begunElsewhere: [
      'Drukowało go stanowisko „{{station}}” i nie wiadomo, czy wyszedł. Najpierw zajrzyj do tamtej drukarki.',
      'The station “{{station}}” was printing it, and we couldn’t confirm that it finished. Check its printer first.',
      'Його друкувало робоче місце «{{station}}», і невідомо, чи він вийшов. Спершу погляньте на той принтер.',
    ],
    orderMarkedPrinted: [
      'Zamówienie oznaczone jako wydrukowane.',
      'The order is marked as printed.',
      'Замовлення позначено як надруковане.',
    ],
    voidOrder: ['Anulacja zamówienia #{{number}}', 'Void order #{{number}}', 'Скасування замовлення №{{number}}'],
    managerVoids: [
      'W tym lokalu anulowanie zatwierdza menedżer.',
      'In this branch, a manager has to approve a void.',
      'У цій філії скасування підтверджує менеджер.',
    ],
    managerPin: ['PIN menedżera', 'Manager’s PIN', 'PIN менеджера'],
    return: ['Wróć', 'Go back', 'Повернутися'],
    sureToVoid: ['Anulować zamówienie #{{number}}?', 'Void order #{{number}}?', 'Скасувати замовлення №{{number}}?'],
    voidMeans: [
      'Sprzedaż za {{amount}} zostanie cofnięta. Gość musi dostać pieniądze z powrotem.',
      'The sale of {{amount}} will be reversed. Refund the guest.',
      'Продаж на {{amount}} буде скасовано. Гість має отримати гроші назад.',
    ],
    keepSale: ['Zostaw sprzedaż', 'Keep the sale', 'Залишити продаж'],
    printedNotSaved: [
      'Nie zapisano, że paragon wyszedł: {{reason}}',
      'Couldn’t mark the receipt as printed: {{reason}}',
      'Не вдалося позначити чек як надрукований: {{reason}}',
    ],
    markedPrinted: [
      'Zamówienie #{{number}} oznaczone jako wydrukowane',
      'Order #{{number}} is marked as printed',
      'Замовлення №{{number}} позначено як надруковане',
    ],
    notVoided: ['Nie udało się anulować: {{reason}}', 'Not voided: {{reason}}', 'Не вдалося скасувати: {{reason}}'],
    isVoided: ['Zamówienie #{{number}} anulowane', 'Order #{{number}} is voided', 'Замовлення №{{number}} скасовано'],
    printerNoAnswer: [
      'Nie udało się połączyć z drukarką. Sprawdź połączenie i spróbuj ponownie.',
      'The printer could not be reached. Check the connection and try again.',
      'Не вдалося підключитися до принтера. Перевірте з’єднання та спробуйте знову.',
    ],
    unknownError: ['Nieznany błąd', 'Unknown error', 'Невідома помилка'],
    printedNotSavedYet: [
      'Nie zapisano, że paragon wyszedł. Spróbuj jeszcze raz.',
      'Couldn’t mark the receipt as printed. Try again.',
      'Не вдалося позначити чек як надрукований. Спробуйте ще раз.',
    ],
    addressNotSaved: [
      'Drukarka połączona na {{address}}, ale nie zapisano w bazie: {{reason}}',
      'The printer is connected at {{address}}, but this was not saved: {{reason}}',
      'Принтер підключено за адресою {{address}}, але це не збережено: {{reason}}',
    ],
    ipNotSaved: [
      'Nie można zapisać IP drukarki: {{reason}}',
      'The printer’s address could not be saved: {{reason}}',
      'Не вдалося зберегти IP принтера: {{reason}}',
    ],
    printerFound: [
      'Drukarka znaleziona na {{address}}:{{port}} — połączono',
      'Printer found at {{address}}:{{port}} and connected',
      'Принтер знайдено за адресою {{address}}:{{port}} і підключено',
    ],
    ipSavedOnly: [
      'Zapisano nowe IP, ale nie udało się połączyć. Spróbuj ponownie.',
      'The new address is saved, but the printer does not answer. Try again.',
      'Нове IP збережено, але підключитися не вдалося. Спробуйте знову.',
    ],
    notConnected: [
      'Nie udało się połączyć z {{address}}',
      '{{address}} does not answer',
      'Не вдалося підключитися до {{address}}',
    ],
    printerSaved: [
      'Drukarka zapisana na {{address}}',
      'The printer is saved at {{address}}',
      'Принтер збережено за адресою {{address}}',
    ],
  },
} satisfies RoomTexts
