import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Zbyt wiele wyszukiwań. Spróbuj ponownie za godzinę.': [
      undefined,
      'Too many searches. Try again in an hour.',
      'Забагато пошуків. Спробуйте ще раз за годину.',
    ],
    'Tych produktów dostawca teraz nie oferuje: {{products}}': [
      undefined,
      'The supplier does not offer these products now: {{products}}',
      'Постачальник зараз не пропонує цих продуктів: {{products}}',
    ],
    'Ta firma nie przyjmuje już zamówień.': [
      undefined,
      'This company takes no more orders.',
      'Ця компанія більше не приймає замовлень.',
    ],
    'Sprzedawca zmienił tę dostawę. Sprawdź ilości i potwierdź odbiór jeszcze raz.': [
      undefined,
      'The seller has changed this delivery. Check the quantities and confirm the receipt again.',
      'Продавець змінив цю поставку. Перевірте кількості й підтвердьте отримання ще раз.',
    ],
    'Dodaj do zamówienia produkty.': [undefined, 'Add products to the order.', 'Додайте до замовлення продукти.'],
    'To zamówienie zostało już wysłane. Otwórz je, żeby zobaczyć, co zawiera.': [
      undefined,
      'This order has been sent already. Open it to see what it holds.',
      'Це замовлення вже надіслано. Відкрийте його, щоб побачити, що воно містить.',
    ],
    'Stan zamówienia zmienił się w międzyczasie. Otwórz je jeszcze raz.': [
      undefined,
      'The order has changed in the meantime. Open it again.',
      'Стан замовлення тим часом змінився. Відкрийте його ще раз.',
    ],
    'Wybierz lokal, z którego wyjeżdża towar.': [
      undefined,
      'Choose the branch that the goods leave from.',
      'Виберіть філію, з якої виїжджає товар.',
    ],
    'Towar wyjeżdża z tego samego lokalu. Wybierz inny lokal dostawy.': [
      undefined,
      'The goods leave from the same branch. Choose another one for the delivery.',
      'Товар виїжджає з тієї самої філії. Виберіть іншу філію доставки.',
    ],
    'Podaj, ile przyszło każdego produktu.': [
      undefined,
      'Enter how much of each product has arrived.',
      'Укажіть, скільки прибуло кожного продукту.',
    ],
    'Towar jest już przyjęty po cenach z zamówienia. Zmienić można tylko ilości.': [
      undefined,
      'The goods have been taken in at the prices of the order. Only quantities can be changed.',
      'Товар уже прийнято за цінами замовлення. Змінити можна лише кількість.',
    ],
    'Sprzedawca zmienił tę korektę. Sprawdź nową.': [
      undefined,
      'The seller has changed this correction. Look at the new one.',
      'Продавець змінив це коригування. Перегляньте нове.',
    ],
    'Ta korekta jest już rozpatrzona.': [
      undefined,
      'This correction has been decided already.',
      'Це коригування вже розглянуто.',
    ],
    'Zamówienie {{order}} ma już fakturę {{invoice}}.': [
      undefined,
      'Order {{order}} already has invoice {{invoice}}.',
      'Замовлення {{order}} вже має фактуру {{invoice}}.',
    ],
    'Te zamówienia mają różnych nabywców. Wystaw każdemu osobną fakturę.': [
      undefined,
      'These orders have different buyers. Issue an invoice for each of them.',
      'Ці замовлення мають різних покупців. Виставте кожному окрему фактуру.',
    ],
    'Nabywca nie ma nazwy albo numeru NIP.': [
      undefined,
      'The buyer has no name or no NIP.',
      'Покупець не має назви або податкового номера.',
    ],
    'Ten lokal należy do firmy nabywcy. Wybierz lokal, który sprzedał towar.': [
      undefined,
      'This branch belongs to the buying company. Choose the branch that sold the goods.',
      'Ця філія належить компанії покупця. Виберіть філію, яка продала товар.',
    ],
  },
} satisfies RoomTexts
