/*
 * Holds the wording for the payments of an invoice in three languages, as plain data without
 * logic. The `satisfies` check holds it to the shape of RoomTexts while the exact keys stay known
 * to the type system.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Position alone tells the languages apart: Polish, English, Ukrainian. Slots such as `{{day}}`
 * are filled by name, so a slot must be spelt alike in all three texts. usePaymentWrites puts a
 * colon and the reason behind the `…Failed` texts, which is why they end without a full stop: "The
 * payment is not added: …". It names its texts by full key, so a key renamed here has to be
 * renamed there too.
 */
export default {
  invoicePayments: {
    title: ['Płatność', 'Payment', 'Оплата'],
    gross: ['Brutto', 'Gross', 'Брутто'],
    deposits: ['Kaucja', 'Deposits', 'Застава'],
    corrections: ['Korekty', 'Corrections', 'Коригування'],
    left: ['Pozostało', 'Left to pay', 'Залишилося'],
    until: ['do {{day}}', 'due {{day}}', 'до {{day}}'],
    overpaid: ['Nadpłata', 'Overpaid', 'Переплата'],
    takenOff: ['Kwota zmniejszenia', 'Taken off', 'Сума зменшення'],
    takenOffNote: [
      'O tyle mniej jest do zapłaty z faktury {{number}}.',
      'Invoice {{number}} is lower by this amount.',
      'На стільки менше до сплати за фактурою {{number}}.',
    ],
    toGiveBack: ['Do zwrotu', 'To refund', 'До повернення'],

    status: ['Status płatności', 'Payment status', 'Статус оплати'],
    method: ['Metoda płatności', 'Method of payment', 'Спосіб оплати'],
    day: ['Data płatności', 'Date of payment', 'Дата оплати'],
    save: ['Zapisz płatność', 'Save the payment', 'Зберегти оплату'],
    saved: ['Zapisano dane płatności', 'The payment is saved', 'Дані оплати збережено'],
    saveFailed: ['Błąd zapisu płatności', 'The payment is not saved', 'Помилка збереження оплати'],
    amount: ['Kwota', 'Amount', 'Сума'],
    add: ['Dodaj wpłatę', 'Add the payment', 'Додати оплату'],
    added: ['Dodano wpłatę', 'The payment is added', 'Оплату додано'],
    addFailed: ['Błąd dodawania wpłaty', 'The payment is not added', 'Помилка додавання оплати'],
    remove: ['Usuń wpłatę z {{day}}', 'Delete the payment of {{day}}', 'Видалити оплату за {{day}}'],
    removed: ['Usunięto wpłatę', 'The payment is deleted', 'Оплату видалено'],
    removeFailed: ['Błąd usuwania wpłaty', 'The payment is not deleted', 'Помилка видалення оплати'],
    followsPayments: [
      'Status i kwota zapłacona przeliczają się automatycznie z sumy wpłat.',
      'Status and amount paid follow from the payments.',
      'Статус і сплачена сума перераховуються автоматично із суми оплат.',
    ],
  },
} satisfies RoomTexts
