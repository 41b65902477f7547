import type { RoomTexts } from '@/core/texts'

export default {
  haccp: {
    productsFromInventory: ['Produkty z magazynu', 'Products in stock', 'Продукти зі складу'],
    recentInvoices: ['Ostatnie faktury', 'Recent invoices', 'Останні рахунки'],
  },
} satisfies RoomTexts
