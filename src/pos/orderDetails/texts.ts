/*
 * Holds the words for the details of one POS order as plain data, each text a tuple in the order
 * Polish, English, Ukrainian. Nothing runs here: a reader picks a text by its path of keys, so the
 * keys are a contract with the code that asks for them. `usePaymentName`, for one, looks up a
 * stored payment method under `posOrderDetails.payments`. Renaming a key there would not fail at
 * that lookup, it would only make the fallback name appear. The groups `statuses`, `payments` and
 * `deviations` are keyed by kinds of value, the other entries are fixed labels.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A placeholder in double braces must be spelled alike in all three languages, as its name is what
 * ties it to a value. With name Zupa, expected 20 and stored 18, `deviations.price` reads in
 * English “Zupa: 20 on the menu, 18 on the bill”. Entries differ in what they need: `price` takes
 * all three values, `total` only the two amounts, `lostCode` none, and `other` has no words, just
 * the values side by side. In `payments`, `card` gives “Karta” in Polish, while `blik` has no
 * entry and is shown as “Blik”. Labels such as `subtotal` carry their own colon, so whoever shows
 * them need not add one. `satisfies` checks the shape yet keeps the exact keys in the type.
 */
export default {
  posOrderDetails: {
    delivery: ['Dostawa:', 'Delivery:', 'Доставка:'],
    title: ['Szczegóły zamówienia POS', 'Details of the POS order', 'Деталі замовлення POS'],
    notFound: ['Nie znaleziono zamówienia', 'The order was not found', 'Замовлення не знайдено'],
    number: ['Numer zamówienia', 'Order number', 'Номер замовлення'],
    status: ['Status', 'Status', 'Статус'],
    statuses: {
      completed: ['Zakończone', 'Completed', 'Завершено'],
      pending: ['W trakcie', 'In progress', 'У процесі'],
      cancelled: ['Anulowane', 'Canceled', 'Скасовано'],
      voided: ['Anulowane po zapłacie', 'Voided after payment', 'Скасовано після оплати'],
    },
    date: ['Data', 'Date', 'Дата'],
    branch: ['Lokal', 'Branch', 'Філія'],
    customer: ['Klient', 'Customer', 'Клієнт'],
    payment: ['Płatność', 'Payment', 'Оплата'],
    payments: {
      cash: ['Gotówka', 'Cash', 'Готівка'],
      card: ['Karta', 'Card', 'Картка'],
      transfer: ['Przelew', 'Transfer', 'Переказ'],
      mixed: ['Mieszana', 'Mixed', 'Змішана'],
    },
    lines: ['Pozycje zamówienia ({{count}})', 'Lines of the order ({{count}})', 'Позиції замовлення ({{count}})'],
    product: ['Produkt', 'Product', 'Товар'],
    quantity: ['Ilość', 'Quantity', 'Кількість'],
    unitPrice: ['Cena jedn.', 'Unit price', 'Ціна за од.'],
    value: ['Wartość', 'Value', 'Вартість'],
    subtotal: ['Suma częściowa:', 'Subtotal:', 'Проміжна сума:'],
    discount: ['Rabat:', 'Discount:', 'Знижка:'],
    vat: ['VAT:', 'VAT:', 'ПДВ:'],
    total: ['Razem:', 'Total:', 'Разом:'],
    buyer: ['Nabywca', 'Buyer', 'Покупець'],
    fiscalNumber: ['Nr fiskalny:', 'Fiscal no.:', 'Фіскальний №:'],
    receipt: ['Nr paragonu:', 'Receipt no.:', '№ чека:'],
    notes: ['Notatki', 'Notes', 'Нотатки'],
    deviations: {
      title: ['Zapisano mimo różnic', 'Saved despite differences', 'Збережено попри розбіжності'],
      price: [
        '{{name}}: w menu {{expected}}, na rachunku {{stored}}',
        '{{name}}: {{expected}} on the menu, {{stored}} on the bill',
        '{{name}}: у меню {{expected}}, у рахунку {{stored}}',
      ],
      unlisted: [
        '{{name}} za {{stored}}: nie ma tego w menu',
        '{{name}} for {{stored}}: not on the menu',
        '{{name}} за {{stored}}: цього немає в меню',
      ],
      total: [
        'Do zapłaty wychodziło {{expected}}, a sprzedano za {{stored}}',
        '{{expected}} was due, but it was sold for {{stored}}',
        'До сплати виходило {{expected}}, а продано за {{stored}}',
      ],
      payments: [
        'Do zapłaty było {{expected}}, a zapłacono {{stored}}',
        '{{expected}} was due, but {{stored}} was paid',
        'До сплати було {{expected}}, а сплачено {{stored}}',
      ],
      discount: [
        'Rabatu „{{name}}” już nie było',
        'The discount “{{name}}” was no longer given',
        'Знижки «{{name}}» вже не було',
      ],
      loyaltyCode: [
        'Kod „{{name}}” był już wykorzystany albo nieważny',
        'The code “{{name}}” had been used already or was not valid',
        'Код «{{name}}» був уже використаний або недійсний',
      ],
      lostCode: [
        'Kodu na nagrodę albo kupon już nie było',
        'The code of the reward or coupon was gone',
        'Коду на нагороду або купон уже не було',
      ],
      lostDiscount: [
        'Wybranego rabatu już nie było',
        'The chosen discount was no longer given',
        'Вибраної знижки вже не було',
      ],
      note: [
        'Rabat „{{name}}” bez wymaganej notatki',
        'The discount “{{name}}” lacks the note that it needs',
        'Знижка «{{name}}» без обов’язкової примітки',
      ],
      method: [
        'Lokal nie przyjmuje tej metody płatności',
        'The branch does not take this payment method',
        'Філія не приймає цього способу оплати',
      ],
      order: [
        'Rachunek {{name}} był już zamknięty, więc to osobna sprzedaż',
        'Bill {{name}} was closed already, so this is a sale of its own',
        'Рахунок {{name}} був уже закритий, тому це окремий продаж',
      ],
      platform_order: [
        'To samo zamówienie z platformy nabito też jako {{name}}',
        'The same platform order was also rung up as {{name}}',
        'Те саме замовлення з платформи пробито також як {{name}}',
      ],
      calledOff: [
        'Platforma anulowała to zamówienie przed zapisem',
        'The platform had canceled this order before it was stored',
        'Платформа скасувала це замовлення до збереження',
      ],
      terminal: [
        'Kasy, na której sprzedano, już nie ma',
        'The till that sold it no longer exists',
        'Каси, на якій продано, вже немає',
      ],
      shift: [
        'Zmiana kasjera była już zamknięta',
        "The cashier's shift was closed already",
        'Зміна касира була вже закрита',
      ],
      noShift: [
        'Sprzedano bez otwartej zmiany, choć sprzedawca nie może jej pomijać',
        'Sold without an open shift by somebody who may not skip opening one',
        'Продано без відкритої зміни, хоча продавець не може її пропускати',
      ],
      other: [
        '{{name}} {{expected}} {{stored}}',
        '{{name}} {{expected}} {{stored}}',
        '{{name}} {{expected}} {{stored}}',
      ],
    },
  },
} satisfies RoomTexts
