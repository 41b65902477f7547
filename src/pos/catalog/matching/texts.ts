/*
 * Holds the wording for matching the menu to stock: the filters, the column names, the form for a
 * new stock product and the notices after saving. The texts sit under `pos`, so `useMatchRows`
 * asks for one as `pos.singleLinkSaved`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists its wording in the order Polish, English, Ukrainian; a swapped pair would still
 * be three strings, yet show the wrong language. `{{name}}` has to stay the same in all three,
 * because `createStock` passes the product's name under that key. The description of a new stock
 * product promises a quantity of 0 counted in pieces, so it must change together with how such
 * products are made. `satisfies` checks the shape without widening the type of the object.
 */
export default {
  pos: {
    autoMatchTitle: ['Powiąż menu z magazynem', 'Link the menu to stock', 'Пов’язати меню зі складом'],
    autoMatchDesc: [
      'Przy każdej sprzedaży z magazynu zejdzie to, co tu zapiszesz. Propozycje pochodzą z nazw i z innych lokali: sprawdź je i zapisz.',
      'Each sale takes what you save here out of stock. Suggestions come from product names and other branches: check and save them.',
      'Кожен продаж спише зі складу те, що ви тут збережете. Пропозиції взято з назв та з інших філій: перевірте їх і збережіть.',
    ],
    noWarehouseProducts: [
      'Ten lokal nie ma jeszcze produktów w magazynie. Dodaj je w magazynie, a pojawią się tu do wyboru.',
      'This branch has no stock products yet. Add them in the warehouse and you can choose them here.',
      'Ця філія ще не має товарів на складі. Додайте їх на складі, і їх можна буде вибрати тут.',
    ],
    matchAll: ['Wszystkie', 'All', 'Усі'],
    autoMatched: ['Do zapisania', 'To save', 'До збереження'],
    matchUnmatched: ['Bez produktu', 'No product', 'Без товару'],
    alreadyLinked: ['Powiązane', 'Linked', 'Пов’язані'],
    posCategory: ['Kategoria', 'Category', 'Категорія'],
    posProduct: ['Pozycja w menu', 'Menu item', 'Позиція меню'],
    warehouseProduct: ['Produkt w magazynie', 'Stock product', 'Товар на складі'],
    deductionQty: ['Ilość', 'Quantity', 'Кількість'],
    addComponent: ['Dodaj składnik', 'Add a component', 'Додати складник'],
    saveSingleLink: ['Zapisz powiązanie', 'Save the link', 'Зберегти зв’язок'],
    createWarehouseProduct: ['Utwórz produkt w magazynie', 'Create a stock product', 'Створити товар на складі'],
    createWarehouseProductDesc: [
      'Produkt pojawi się w magazynie tego lokalu z zerowym stanem, liczony w sztukach.',
      'It will appear in this branch’s stock with a quantity of 0, counted in pieces.',
      'Товар з’явиться на складі цієї філії з нульовим залишком, у штуках.',
    ],
    warehouseProductName: ['Nazwa produktu', 'Product name', 'Назва товару'],
    createProduct: ['Utwórz produkt', 'Create product', 'Створити товар'],
    selectWarehouseProduct: ['Wybierz produkt', 'Choose a product', 'Виберіть товар'],
    singleLinkSaved: ['Powiązanie zapisane', 'Link saved', 'Зв’язок збережено'],
    warehouseProductCreated: ['Utworzono produkt: {{name}}', 'Product created: {{name}}', 'Товар створено: {{name}}'],
  },
} satisfies RoomTexts
