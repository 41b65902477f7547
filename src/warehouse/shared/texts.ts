/*
 * Holds the texts of the product form and the unit names below the key "warehouse", each as a
 * triple of Polish, English and Ukrainian. Components ask for them by path, such as
 * warehouse.priceNet.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The position in a triple decides the language, so a new text needs all three in the same order.
 * The names under units are reached through WAREHOUSE_UNITS, where "units.pieces" becomes
 * warehouse.units.pieces; a key renamed here has to be renamed there too.
 */
export default {
  warehouse: {
    units: {
      pieces: ['sztuki', 'pieces', 'штуки'],
      kilograms: ['kilogramy', 'kilograms', 'кілограми'],
      grams: ['gramy', 'grams', 'грами'],
      liters: ['litry', 'litres', 'літри'],
      milliliters: ['mililitry', 'millilitres', 'мілілітри'],
      packages: ['opakowania', 'packages', 'упаковки'],
      cartons: ['kartony', 'cartons', 'картони'],
      pallets: ['palety', 'pallets', 'палети'],
    },
    productName: ['Nazwa produktu', 'Product name', 'Назва товару'],
    sku: ['Kod (SKU)', 'Code (SKU)', 'Код (SKU)'],
    unit: ['Jednostka', 'Unit', 'Одиниця'],
    currentStock: ['Stan', 'Stock', 'Залишок'],
    category: ['Kategoria', 'Category', 'Категорія'],
    noCategoryOption: ['Bez kategorii', 'No category', 'Без категорії'],
    minQuantity: ['Minimum', 'Minimum', 'Мінімум'],
    minQuantityHint: [
      'Gdy stan spadnie do tej ilości, produkt trafi do kupienia.',
      'Once the stock is down to this, the product is one to buy.',
      'Коли залишок зменшиться до цієї кількості, товар потрібно купити.',
    ],
    maxQuantity: ['Maksimum', 'Maximum', 'Максимум'],
    purchasePrices: ['Cena zakupu', 'Purchase price', 'Ціна закупівлі'],
    sellPrices: ['Cena sprzedaży', 'Selling price', 'Ціна продажу'],
    priceNet: ['Netto', 'Net', 'Нетто'],
    vatRatePercent: ['VAT', 'VAT', 'ПДВ'],
    priceGross: ['Brutto', 'Gross', 'Брутто'],
    vatExempt: ['zw.', 'exempt', 'звільн.'],
    vatNotSubject: ['np.', 'not subject', 'не підл.'],
    defaultSupplier: ['Stały dostawca', 'Usual supplier', 'Постійний постачальник'],
    notesLabel: ['Notatki', 'Notes', 'Нотатки'],
  },
} satisfies RoomTexts
