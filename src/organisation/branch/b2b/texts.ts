/*
 * Gives the wording for the B2B settings of a branch in Polish, English and Ukrainian, in this
 * order for every key. The components and hooks beside it reach a text by its path, such as
 * `t('branchB2B.receipt')`. The paths stand there as plain strings, some of them picked by a
 * condition, as with `switchedOn` and `switchedOff` or `fold` and `unfold`, so renaming a key
 * means changing its callers too. `switchFailed`, `mappingFailed` and `deletionFailed` are shown
 * only when the error brings no message of its own.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled in by the caller and must be spelled alike in all three
 * languages: `incomplete` gets `count` and `total`, `complete` gets `total`, `targetOf` and
 * `removeMapping` get `name`. With a count of 2 and a total of 9, the English text begins '2 of 9
 * products are not mapped'. `unmapped`, `mapped` and `mapSuggested` have no such place, because
 * the component puts the number in brackets after them. `satisfies` checks the shape without
 * widening the type, so the exact keys stay known to whoever imports them.
 */
export default {
  branchB2B: {
    receipt: [
      'Automatyczne przyjęcie towaru B2B',
      'Automatic receipt of B2B goods',
      'Автоматичне приймання товару B2B',
    ],
    receiptText: [
      'Gdy włączone, towar jest automatycznie przyjmowany na magazyn po wysłaniu przez sprzedawcę. Działa tylko, gdy wszystkie produkty w zamówieniu mają mapowanie na produkty tego lokalu.',
      'When on, goods enter the stock as soon as the seller ships them. It works only when every product of the order is mapped to a product of this branch.',
      'Коли увімкнено, товар автоматично приймається на склад після відправлення продавцем. Працює лише тоді, коли всі продукти замовлення зіставлені з продуктами цієї філії.',
    ],
    autoReceipt: ['Auto-przyjęcie towaru', 'Receive goods automatically', 'Автоприймання товару'],
    autoReceiptText: [
      'Zamówienia z pełnym mapowaniem produktów będą automatycznie przyjmowane na stan',
      'Orders whose products are all mapped enter the stock automatically',
      'Замовлення з повним зіставленням продуктів прийматимуться автоматично',
    ],
    switchedOn: ['Auto-przyjęcie włączone', 'Automatic receipt is on', 'Автоприймання увімкнено'],
    switchedOff: ['Auto-przyjęcie wyłączone', 'Automatic receipt is off', 'Автоприймання вимкнено'],
    switchFailed: ['Błąd zapisu', 'Not saved', 'Помилка збереження'],
    incomplete: [
      '{{count}} z {{total}} produktów nie ma mapowania. Zamówienia z tymi produktami wymagają ręcznego przyjęcia.',
      '{{count}} of {{total}} products are not mapped. Orders with them have to be received by hand.',
      '{{count}} з {{total}} продуктів не мають зіставлення. Замовлення з ними потрібно приймати вручну.',
    ],
    complete: [
      'Wszystkie produkty ({{total}}) mają poprawne mapowanie. Auto-przyjęcie będzie działać.',
      'All {{total}} products are mapped. Automatic receipt will work.',
      'Усі продукти ({{total}}) зіставлені. Автоприймання працюватиме.',
    ],
    mappings: ['Mapowanie produktów', 'Product mappings', 'Зіставлення продуктів'],
    mappingsText: [
      'Powiązania produktów sprzedawcy z produktami magazynowymi tego lokalu.',
      "What the sellers' products are in the stock of this branch.",
      'Зв’язки продуктів продавця з продуктами складу цієї філії.',
    ],
    fold: ['Zwiń', 'Fold', 'Згорнути'],
    unfold: ['Rozwiń', 'Unfold', 'Розгорнути'],
    unmapped: ['Niezmapowane', 'Not mapped', 'Незіставлені'],
    mapped: ['Zmapowane', 'Mapped', 'Зіставлені'],
    mapSuggested: ['Zmapuj sugerowane', 'Map as suggested', 'Зіставити запропоновані'],
    noSuggestions: [
      'Brak sugestii do zapisania',
      'There are no suggestions to save',
      'Немає пропозицій для збереження',
    ],
    noOrders: [
      'Brak zamówień B2B dla tego lokalu — mapowania pojawią się po pierwszym zamówieniu.',
      'No B2B orders for this branch yet. Mappings appear after the first one.',
      'Немає замовлень B2B для цієї філії — зіставлення з’являться після першого замовлення.',
    ],
    choose: ['Wybierz produkt...', 'Choose a product...', 'Виберіть продукт...'],
    targetOf: ['Produkt lokalu: {{name}}', 'Product of the branch: {{name}}', 'Продукт філії: {{name}}'],
    removeMapping: ['Usuń mapowanie: {{name}}', 'Delete the mapping: {{name}}', 'Видалити зіставлення: {{name}}'],
    mappingSaved: ['Mapowanie zapisane', 'The mapping was saved', 'Зіставлення збережено'],
    mappingFailed: ['Błąd zapisu mapowania', 'The mapping could not be saved', 'Помилка збереження зіставлення'],
    mappingDeleted: ['Mapowanie usunięte', 'The mapping was deleted', 'Зіставлення видалено'],
    deletionFailed: ['Błąd usuwania', 'Not deleted', 'Помилка видалення'],
  },
} satisfies RoomTexts
