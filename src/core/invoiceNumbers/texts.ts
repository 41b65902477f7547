/*
 * The words of the invoice number field in Polish, English and Ukrainian, in that order;
 * `{{text}}` takes the typed number.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  invoiceNumbers: {
    choose: ['Wpisz lub wybierz', 'Type or choose', 'Введіть або виберіть'],
    recent: ['Ostatnie faktury', 'Recent invoices', 'Останні фактури'],
    none: ['Nie ma faktur tej firmy', 'No invoices of this company', 'Немає фактур цієї компанії'],
    use: ['Użyj „{{text}}”', 'Use "{{text}}"', 'Використати «{{text}}»'],
  },
} satisfies RoomTexts
