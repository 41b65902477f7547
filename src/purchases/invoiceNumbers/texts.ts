/*
 * Holds the words for choosing or typing an invoice number, in Polish, English and Ukrainian; text
 * is the number offered for use.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  invoiceNumbers: {
    choose: ['Wpisz lub wybierz', 'Type or choose', 'Введіть або виберіть'],
    recent: ['Ostatnie faktury', 'Recent invoices', 'Останні рахунки'],
    none: ['Nie ma faktur tej firmy', 'No invoices of this company', 'Немає рахунків цієї компанії'],
    use: ['Użyj "{{text}}"', 'Use "{{text}}"', 'Використати "{{text}}"'],
  },
} satisfies RoomTexts
