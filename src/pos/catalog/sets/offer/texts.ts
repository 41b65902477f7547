/*
 * Holds the wording for the form parts that limit a step's products and set their extra charges.
 * Each entry lists the same text in Polish, English and Ukrainian, in that order, so a new text
 * needs all three in the same places. Components reach an entry by its path, such as
 * `posConfig.offer.charges`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled in by the caller and must be spelled alike in each language:
 * `chosen` gets `number`, so three ticked products read "3 chosen", and `chargeOf` gets the
 * product's `name`. `satisfies` checks the shape without widening the type of the object.
 */
export default {
  posConfig: {
    offer: {
      none: ['Brak kategorii produktów', 'No product categories', 'Немає категорій товарів'],
      noneNote: [
        'Najpierw dodaj kategorie w konfiguracji POS',
        'First add categories in the POS configuration',
        'Спершу додайте категорії в налаштуваннях POS',
      ],
      withSub: ['z podkategoriami', 'with subcategories', 'з підкатегоріями'],
      off: ['Kategoria wyłączona', 'Category is off', 'Категорію вимкнено'],
      charges: ['Ceny dopłat za produkty', 'Extra charges of products', 'Доплати за товари'],
      chargesNote: [
        'Ustal cenę dopłaty dla każdego produktu (0 = gratis w zestawie)',
        'What each product adds to the price (0 = included)',
        'Задайте доплату за кожен товар (0 = входить у набір)',
      ],
      chargeOf: ['Dopłata: {{name}}', 'Extra charge: {{name}}', 'Доплата: {{name}}'],
      noProducts: [
        'Brak produktów w wybranych kategoriach',
        'No products in the chosen categories',
        'Немає товарів у вибраних категоріях',
      ],
      products: ['Wybór produktów z kategorii', 'Products of the categories', 'Вибір товарів із категорій'],
      productsNote: [
        'Domyślnie wszystkie produkty z kategorii są dostępne. Możesz ograniczyć do konkretnych.',
        'All products of a category are offered. You can choose some of them.',
        'Зазвичай доступні всі товари категорії. Можна вибрати лише деякі.',
      ],
      chosen: ['{{number}} wyb.', '{{number}} chosen', 'Вибрано: {{number}}'],
      all: ['Wszyst.', 'All', 'Усі'],
      noVariants: ['Brak wariantów', 'No variants', 'Немає варіантів'],
      noneHere: ['Brak produktów w tej kategorii', 'No products in this category', 'Немає товарів у цій категорії'],
      variants: ['Konfiguruj warianty i dodatki', 'Variants and extras', 'Варіанти й додатки'],
    },
  },
} satisfies RoomTexts
