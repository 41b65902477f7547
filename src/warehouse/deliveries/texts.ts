/*
 * Holds the wording for receiving deliveries, for the question about goods already counted and for
 * the delivery history. Components reach an entry by its path, such as
 * 'warehouse.receiptHistory.page', so renaming a key here means changing its callers too. Entries
 * with a number in them are read through `count`, the others through `t` or `translate`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The texts of an entry stand in the order Polish, English, Ukrainian; swapped ones are still
 * strings, so the mistake would show only on the screen. A name in double braces must be the one
 * the caller passes: `page` comes from the history dialog, `products` from askWhetherCounted. In
 * counted texts `#` is the place of the number and `|` parts the plural forms, three for Polish
 * and Ukrainian, two for English: 1 produkt, 2 produkty, 5 produktów. The answers `yes` and `no`
 * under countedSince decide what receive_stock is told in `p_was_counted`, so their meaning must
 * not be turned round.
 */
export default {
  warehouse: {
    bulkReceipt: {
      open: ['Przyjmij dostawę', 'Receive a delivery', 'Прийняти поставку'],
      note: [
        'Zapisz, co przywiózł dostawca.',
        'Record what a supplier delivered.',
        'Запишіть, що привіз постачальник.',
      ],
      title: ['Masowe przyjęcie towaru', 'Receive a delivery', 'Приймання поставки'],
      branch: ['Magazyn lokalu', 'Stock of the branch', 'Склад філії'],
      chooseBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
      products: ['Produkty', 'Products', 'Товари'],
      addProduct: ['Dodaj produkt', 'Add a product', 'Додати товар'],
      chooseProduct: ['Wybierz produkt', 'Choose a product', 'Виберіть товар'],
      searchProduct: ['Szukaj produktu', 'Find a product', 'Знайти товар'],
      noProduct: ['Nie znaleziono produktu', 'Product not found', 'Товар не знайдено'],
      stock: ['stan: {{stock}}', 'stock: {{stock}}', 'залишок: {{stock}}'],
      productsToReceive: [
        'Produktów do przyjęcia: {{number}}',
        'Products to receive: {{number}}',
        'Товарів до приймання: {{number}}',
      ],
      receive: ['Przyjmij', 'Receive', 'Прийняти'],
      received: [
        'Przyjęto # produkt|Przyjęto # produkty|Przyjęto # produktów',
        '# product received|# products received',
        'Прийнято # товар|Прийнято # товари|Прийнято # товарів',
      ],
      soldMeanwhile: [
        'Część tej dostawy już wydano. Popraw ją w historii ruchów produktu.',
        'Some of this delivery has been issued already. Correct it among the movements of the product.',
        'Частину цієї поставки вже видано. Виправте її в історії рухів товару.',
      ],
    },
    countedSince: {
      title: [
        'Czy ten towar był już na miejscu przy liczeniu?',
        'Were these goods there when the stock was counted?',
        'Чи був цей товар уже на місці під час підрахунку?',
      ],
      text: [
        'Od dnia dostawy policzono: {{products}}. Jeśli towar był już wtedy na półce, stan się nie zmieni.',
        'Counted since the day of the delivery: {{products}}. If the goods were on the shelf then, the stock stays as it is.',
        'Від дня поставки підраховано: {{products}}. Якщо товар уже був на полиці, залишок не зміниться.',
      ],
      yes: ['Tak, był policzony', 'Yes, they were counted', 'Так, його пораховано'],
      no: ['Nie, przyszedł później', 'No, they came later', 'Ні, прийшов пізніше'],
    },
    receiptHistory: {
      open: ['Historia przyjęć', 'Deliveries received', 'Історія приймань'],
      note: ['Sprawdź, co i kiedy przyjechało.', 'See what came, and when.', 'Перегляньте, що й коли приїхало.'],
      title: ['Historia przyjęć towaru', 'Deliveries received', 'Історія приймань товару'],
      none: ['Brak przyjęć dla tego lokalu', 'This branch has received nothing', 'Ця філія ще нічого не приймала'],
      bulk: ['masowe', 'delivery', 'поставка'],
      single: ['pojedyncze', 'single', 'окреме'],
      products: ['# produkt|# produkty|# produktów', '# product|# products', '# товар|# товари|# товарів'],
      previous: ['Poprzednia', 'Previous', 'Попередня'],
      page: ['Strona {{page}}', 'Page {{page}}', 'Сторінка {{page}}'],
      next: ['Następna', 'Next', 'Наступна'],
    },
  },
} satisfies RoomTexts
