/*
 * Holds the wording of the sale tab in Polish, English and Ukrainian, told apart by their position
 * in each list. SaleTab reads these texts under posConfig.sale, but takes the heading of its
 * payment section from posConfig.payments.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Most texts come in pairs, a label and a longer one whose key ends in “Note”. The prices and the
 * locator have two such pairs each: prices and locator head the section, while pricesAllowed and
 * locatorOn label the switch inside it. The keys methods and displaySetup name rows that open a
 * dialog, and setUp is the button of the latter. A new key needs all three languages in the same
 * order.
 */
export default {
  posConfig: {
    sale: {
      prices: ['Edycja cen w koszyku', 'Prices in the cart', 'Зміна цін у кошику'],
      pricesNote: [
        'Zezwól na ręczną zmianę cen produktów w koszyku',
        'Whether a cashier may change prices in the cart',
        'Дозволити вручну змінювати ціни товарів у кошику',
      ],
      pricesAllowed: ['Zezwól na edycję cen', 'Allow changing prices', 'Дозволити зміну цін'],
      pricesAllowedNote: [
        'Kasjer może zmieniać ceny produktów bezpośrednio w koszyku',
        'A cashier can change a product’s price right in the cart',
        'Касир може змінювати ціни товарів просто в кошику',
      ],
      locator: ['Lokalizator klienta', 'Guest pagers', 'Пейджер гостя'],
      locatorNote: [
        'Numer lokalizatora (buzzer) widoczny w kasie i na ekranie kuchni',
        'The pager’s number shows on the till and in the kitchen',
        'Номер пейджера видно на касі та на екрані кухні',
      ],
      locatorOn: ['Włącz lokalizator', 'Turn pagers on', 'Увімкнути пейджери'],
      locatorOnNote: [
        'Pole na numer lokalizatora przy płatności',
        'A field for the pager’s number when paying',
        'Поле для номера пейджера під час оплати',
      ],
      methods: ['Dostępne metody', 'Available methods', 'Доступні способи'],
      methodsNote: [
        'Gotówka, karta, BLIK, przelew i inne metody płatności',
        'Cash, card, BLIK, bank transfer and others',
        'Готівка, картка, BLIK, переказ та інші способи',
      ],
      display: ['Ekran klienta', 'The customer’s screen', 'Екран гостя'],
      displayNote: [
        'Drugi wyświetlacz przy kasie — pokazuje skład zamówienia, reklamy i informacje',
        'A second screen at the till with the order, adverts and news',
        'Другий екран біля каси: показує замовлення, рекламу та інформацію',
      ],
      displaySetup: ['Konfiguracja wyświetlacza', 'Setting up the screen', 'Налаштування екрана'],
      displaySetupNote: [
        'Tryb bezczynności, slideshow, logo, tekst powitalny',
        'What it shows while idle, slides, logo, welcome text',
        'Режим очікування, слайди, логотип, вітальний текст',
      ],
      setUp: ['Konfiguruj', 'Set up', 'Налаштувати'],
    },
  },
} satisfies RoomTexts
