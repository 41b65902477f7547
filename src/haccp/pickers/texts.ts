/*
 * Holds the pickers' texts in Polish, English and Ukrainian, in that order; `{{text}}` is replaced
 * by what the field holds.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  haccp: {
    productsFromInventory: ['Produkty z magazynu', 'Products in stock', 'Продукти зі складу'],
    noResults: ['Nie ma produktów w magazynie', 'No products in stock', 'Немає продуктів на складі'],
    useAsName: ['Użyj „{{text}}” jako nazwy', 'Use "{{text}}" as the name', 'Використати «{{text}}» як назву'],
    invoiceNumber: ['Numer faktury', 'Invoice number', 'Номер фактури'],
  },
} satisfies RoomTexts
