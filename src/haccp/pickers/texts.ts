import type { RoomTexts } from '@/core/texts'

export default {
  haccp: {
    productsFromInventory: ['Produkty z magazynu', 'Products in stock', 'Продукти зі складу'],
    noResults: ['Nie ma produktów w magazynie', 'No products in stock', 'Немає продуктів на складі'],
    useAsName: ['Użyj "{{text}}" jako nazwy', 'Use "{{text}}" as the name', 'Використати "{{text}}" як назву'],
    invoiceNumber: ['Numer faktury', 'Invoice number', 'Номер рахунка'],
    searchInvoice: ['Wpisz lub wybierz', 'Type or choose', 'Введіть або виберіть'],
    noInvoices: ['Nie ma faktur tej firmy', 'No invoices of this company', 'Немає рахунків цієї компанії'],
    useText: ['Użyj "{{text}}"', 'Use "{{text}}"', 'Використати "{{text}}"'],
    recentInvoices: ['Ostatnie faktury', 'Recent invoices', 'Останні рахунки'],
  },
} satisfies RoomTexts
