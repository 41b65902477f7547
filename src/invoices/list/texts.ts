/*
 * Holds the texts of the invoice list under the key invoices, which the components read as paths
 * such as invoices.states.paid. An entry is an array in a fixed order: Polish, English, Ukrainian.
 * A new text therefore needs its translations in that order, or a reader would get the wrong
 * language.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled from the values given to t, so they must match the callers:
 * added expects name, remaining expects amount. The text shown uses single braces, because the
 * page fetches it without values and hands it to Pages as a label. The entry late holds plural
 * forms divided by bars, three in Polish and Ukrainian but two in English, and is read through
 * count; that is why it stands outside states. satisfies checks the shape while keeping the exact
 * keys in the type.
 */
export default {
  invoices: {
    title: ['Faktury sprzedaży', 'Sales invoices', 'Фактури продажу'],
    documentation: ['Dokumentacja modułu Faktury', 'How invoices work', 'Документація модуля фактур'],
    newInvoice: ['Wystaw fakturę', 'Issue an invoice', 'Виставити фактуру'],
    recurring: ['Cykliczne', 'Recurring', 'Повторювані'],
    searchPlaceholder: [
      'Numer, nabywca, NIP, kwota',
      'Number, buyer, tax number, amount',
      'Номер, покупець, NIP, сума',
    ],
    type: ['Rodzaj faktury', 'Type of invoice', 'Тип фактури'],
    allTypes: ['Wszystkie rodzaje', 'All types', 'Усі типи'],
    number: ['Numer', 'Number', 'Номер'],
    contractor: ['Nabywca', 'Buyer', 'Покупець'],
    issueDate: ['Wystawiona', 'Issued', 'Виставлена'],
    dueDate: ['Termin', 'Due', 'Термін'],
    until: ['do', 'due', 'до'],
    branch: ['Lokal / Dane', 'Branch / details', 'Заклад / дані'],
    added: ['Dodana: {{name}}', 'Added by {{name}}', 'Додав(-ла): {{name}}'],
    edited: ['Edytowana: {{name}}', 'Edited by {{name}}', 'Змінив(-ла): {{name}}'],
    grossAmount: ['Brutto', 'Gross', 'Брутто'],
    status: ['Stan', 'State', 'Стан'],
    states: {
      paid: ['Opłacona', 'Paid', 'Оплачена'],
      unpaid: ['Do zapłaty', 'To be paid', 'До сплати'],
      partial: ['Częściowo', 'Partly paid', 'Частково'],
      nothing: ['Nic do zapłaty', 'Nothing to pay', 'Нічого сплачувати'],
    },
    late: [
      'dzień po terminie|dni po terminie|dni po terminie',
      'day late|days late',
      'день після терміну|дні після терміну|днів після терміну',
    ],
    remaining: ['pozostało {{amount}}', '{{amount}} left', 'залишилося {{amount}}'],
    overpaid: ['nadpłata {{amount}}', '{{amount}} too much', 'переплата {{amount}}'],
    noInvoices: ['Nie ma tu żadnej faktury', 'There are no invoices here', 'Тут немає жодної фактури'],
    noInvoicesNote: [
      'Każda wystawiona faktura pojawi się tu z tym, co zostało do zapłaty.',
      'Every invoice that is issued appears here with what is left to pay.',
      'Кожна виставлена фактура з’явиться тут із сумою до сплати.',
    ],
    noneFound: ['Zmień szukany tekst albo rodzaj.', 'Change the text or the type.', 'Змініть текст або тип.'],
    shown: [
      'Wyświetlanie {from}-{to} z {total} faktur',
      'Showing {from}-{to} of {total} invoices',
      'Показано {from}-{to} з {total} фактур',
    ],
    accessBlocked: [
      'Nie masz dostępu do historii faktur.',
      'You have no access to earlier invoices.',
      'Ви не маєте доступу до історії фактур.',
    ],
    dateRangeLimitInfo: [
      'Masz dostęp do faktur z ostatnich {{days}} dni.',
      'You have access to the invoices of the last {{days}} days.',
      'Ви маєте доступ до фактур за останні {{days}} дн.',
    ],
  },
} satisfies RoomTexts
