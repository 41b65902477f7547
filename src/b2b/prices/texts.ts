/*
 * Holds the wording around single prices and discounts in Polish, English and Ukrainian. It fills
 * the same `b2b` group as the texts of the price lists, and components such as `PriceListProducts`
 * read from both. Labels, messages after a change and longer help texts stand side by side, and
 * the component that reads an entry decides where it shows.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Punctuation depends on how an entry is put together. `withoutDiscount` has no full stop, because
 * `DiscountField` adds one before `applyAgain`, which brings its own. `resetToStandard` and
 * `removeFromPriceList` have none either, as a colon and the product's name follow them. The forms
 * between upright bars are chosen by number, three for Polish and Ukrainian and two for English,
 * and here the verb changes along with the noun, so each form has to be a full phrase. The limit
 * named in `atMostHundred` is the one that `DiscountField` checks, so the two must change
 * together.
 */
export default {
  b2b: {
    price: ['Cena netto', 'Net price', 'Ціна нетто'],
    packageSizeShort: ['Opak.', 'Pack', 'Упак.'],
    discounts: ['Rabat', 'Discount', 'Знижка'],
    actions: ['Czynności', 'Actions', 'Дії'],
    custom: ['Własna cena', 'Own price', 'Власна ціна'],
    resetToStandard: ['Przywróć cenę z cennika', 'Back to the list price', 'Повернути ціну з прайс-листа'],
    removeFromPriceList: ['Usuń z cennika', 'Remove from the price list', 'Видалити з прайс-листа'],

    overallDiscount: ['Rabat na wszystko', 'Discount on everything', 'Знижка на все'],
    overallDiscountDesc: [
      'Obniża ceny w całym cenniku. Wpisane ręcznie zostają.',
      'Lowers all prices of the list. Those typed by hand stay.',
      'Знижує ціни в усьому прайс-листі. Вписані вручну залишаються.',
    ],
    applyDiscount: ['Zastosuj', 'Apply', 'Застосувати'],
    withoutDiscount: [
      'produkt nie ma jeszcze tego rabatu|produkty nie mają jeszcze tego rabatu|produktów nie ma jeszcze tego rabatu',
      'product does not have this discount yet|products do not have this discount yet',
      'продукт ще не має цієї знижки|продукти ще не мають цієї знижки|продуктів ще не мають цієї знижки',
    ],
    applyAgain: ['Naciśnij „Zastosuj”.', 'Press “Apply”.', 'Натисніть «Застосувати».'],
    noPrice: ['Wpisz cenę', 'Enter a price', 'Введіть ціну'],
    removeDiscount: ['Usuń rabat', 'Remove the discount', 'Прибрати знижку'],
    atMostHundred: ['Wpisz najwyżej 100%.', 'Enter 100% at most.', 'Введіть не більше 100%.'],
    discountApplied: ['Rabat zastosowany', 'Discount applied', 'Знижку застосовано'],
    discountRemoved: ['Rabat usunięty', 'Discount removed', 'Знижку прибрано'],

    priceUpdated: ['Cena zmieniona', 'Price changed', 'Ціну змінено'],
    priceResetToStandard: ['Cena znów z cennika', 'The list price is back', 'Ціна знову з прайс-листа'],
    productAddedToPriceList: ['Produkt jest w cenniku', 'The product is on the price list', 'Продукт у прайс-листі'],
    productAlreadyInPriceList: [
      'Ten produkt jest już w cenniku',
      'This product is on the price list already',
      'Цей продукт уже є в прайс-листі',
    ],
    productRemovedFromPriceList: [
      'Produkt usunięty z cennika',
      'The product is off the price list',
      'Продукт видалено з прайс-листа',
    ],
    allProductsAdded: ['Dodane produkty', 'Products added', 'Додано продуктів'],
    allProductsAlreadyInPriceList: [
      'Wszystkie produkty są już w cenniku',
      'All products are on the price list already',
      'Усі продукти вже є в прайс-листі',
    ],
    noProductsWithPrices: [
      'Żaden produkt tego lokalu nie ma ceny sprzedaży. Wpisz ją w magazynie albo dodaj produkty z ceną ręcznie.',
      'No product of this branch has a selling price. Enter it in the warehouse, or add products with a price by hand.',
      'Жоден продукт цієї філії не має ціни продажу. Введіть її на складі або додайте продукти з ціною вручну.',
    ],
    noPriceListItems: ['Cennik jest pusty', 'The price list is empty', 'Прайс-лист порожній'],
    noPriceListItemsDesc: [
      'Wczytaj produkty w cenach sprzedaży albo dodaj je po jednym.',
      'Take in the products at their selling prices, or add them one by one.',
      'Завантажте продукти за цінами продажу або додайте їх по одному.',
    ],
  },
} satisfies RoomTexts
