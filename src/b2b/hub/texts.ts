/*
 * Holds the words for the B2B orders page: its tabs, filters and columns, the buttons for the next
 * step of an order, the empty lists, the invoices to pay and the warnings about missing mappings.
 * Entries are triples of Polish, English and Ukrainian, read through paths such as
 * t('b2b.overdue'). They share the b2b group with the partner texts, so a new key must not repeat
 * one from there. The invoicing tab also borrows from here, for instance colOrderNumber,
 * colValueNet and allBranches, so a change of wording shows in more than one place.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys confirm, ship and receive are more than labels: nextStepOf returns them as paths like
 * 'b2b.ship', and its tests compare those, so renaming one means changing both.
 * AutoReceiptWarnings fills unmappedProducts with a branch, a number and a total: Centrum, 3 and
 * 40 give 'Centrum: 3 of 40 products without a mapping'. The word for overdue serves twice, as a
 * badge on a row and before the count in the folded title, as in 'Overdue: 2', so it has to read
 * well alone and before a colon. The same words under salesOrders and orders are separate keys and
 * can change separately.
 */
export default {
  b2b: {
    noAccess: ['Brak dostępu', 'No access', 'Немає доступу'],
    noAccessNote: [
      'Nie masz uprawnień do modułu Zamówień B2B. Skontaktuj się z administratorem.',
      'You have no right to B2B orders. Contact your administrator.',
      'У вас немає прав на замовлення B2B. Зверніться до адміністратора.',
    ],
    backToWarehouse: ['Wróć do magazynu', 'Back to the warehouse', 'Повернутися до складу'],
    side: ['Strona zamówień', 'Side of the orders', 'Сторона замовлень'],
    salesOrders: ['Zamówienia', 'Orders', 'Замовлення'],
    packingReport: ['Raport pakowania', 'Packing report', 'Звіт пакування'],
    mySales: ['Moje sprzedaże', 'My sales', 'Мої продажі'],
    myPurchases: ['Moje zakupy', 'My purchases', 'Мої закупівлі'],
    orders: ['Zamówienia', 'Orders', 'Замовлення'],
    newPurchaseOrder: ['Nowe zamówienie', 'New order', 'Нове замовлення'],
    salesPriceLists: ['Cenniki sprzedaży', 'Sales price lists', 'Прайс-листи продажу'],

    clearFilters: ['Wyczyść filtry', 'Clear filters', 'Очистити фільтри'],
    filterStatus: ['Status', 'Status', 'Статус'],
    filterDateFrom: ['Złożone od', 'Ordered from', 'Замовлено від'],
    filterDateTo: ['do', 'to', 'до'],
    allBranches: ['Wszystkie lokale', 'All branches', 'Усі філії'],
    allStatuses: ['Wszystkie statusy', 'All statuses', 'Усі статуси'],
    shown: ['Zamówienia {from}–{to} z {total}', 'Orders {from}–{to} of {total}', 'Замовлення {from}–{to} з {total}'],

    colDate: ['Data', 'Date', 'Дата'],
    colBranch: ['Lokal', 'Branch', 'Філія'],
    colOrderNumber: ['Numer', 'Number', 'Номер'],
    colDeliveryDate: ['Dostawa', 'Delivery', 'Доставка'],
    colValueNet: ['Wartość netto', 'Net value', 'Вартість нетто'],
    colStatus: ['Stan', 'Status', 'Стан'],
    internalShort: ['Wewn.', 'Internal', 'Внутр.'],
    message: ['Wiadomość', 'Message', 'Повідомлення'],
    changed: ['Zmieniono', 'Changed', 'Змінено'],
    confirm: ['Potwierdź', 'Confirm', 'Підтвердити'],
    ship: ['Wydaj', 'Ship', 'Відправити'],
    receive: ['Przyjmij', 'Receive', 'Прийняти'],
    finish: ['Dokończ', 'Finish', 'Закінчити'],

    noSalesOrders: [
      'Nikt jeszcze u Ciebie nie zamówił',
      'Nobody has ordered from you yet',
      'У вас ще ніхто не замовляв',
    ],
    noSalesOrdersDesc: [
      'Zaproś odbiorcę i przygotuj mu cennik. Jego zamówienia pojawią się tutaj.',
      'Invite a customer and write a price list. Their orders will appear here.',
      'Запросіть покупця й підготуйте йому прайс-лист. Його замовлення з’являться тут.',
    ],
    noPurchaseOrders: ['Nie ma jeszcze zamówień', 'There are no orders yet', 'Замовлень ще немає'],
    noPurchaseOrdersDesc: [
      'Zamów towar u partnera albo w innym swoim lokalu. Zobaczysz tu, co jest w drodze.',
      'Order goods from a partner or from another branch of yours. You will see here what is on the way.',
      'Замовте товар у партнера або в іншій своїй філії. Тут буде видно, що вже в дорозі.',
    ],
    nothingFound: ['Nic nie znaleziono', 'Nothing found', 'Нічого не знайдено'],
    nothingFoundDesc: [
      'Wybierz inny lokal, stan albo daty.',
      'Choose another branch, status or dates.',
      'Виберіть іншу філію, стан або дати.',
    ],
    findSupplier: ['Znajdź dostawcę', 'Find a supplier', 'Знайти постачальника'],
    findCustomer: ['Znajdź odbiorcę', 'Find a customer', 'Знайти покупця'],

    invoicesToPay: ['Faktury do zapłaty', 'Invoices to pay', 'Фактури до сплати'],
    invoiceNumber: ['Nr faktury', 'Invoice', 'Фактура'],
    dueDate: ['Termin', 'Due', 'Термін'],
    payment: ['Płatność', 'Payment', 'Оплата'],
    remaining: ['Do zapłaty', 'To pay', 'До сплати'],
    overdue: ['Po terminie', 'Overdue', 'Прострочено'],
    partiallyPaid: ['Częściowo opłacona', 'Partly paid', 'Частково сплачено'],
    notPaid: ['Nieopłacona', 'Not paid', 'Не сплачено'],

    missingMappings: [
      'Brakujące mapowania produktów — auto-przyjęcie nie zadziała',
      'Product mappings are missing — automatic receipt will not work',
      'Бракує зіставлень продуктів — автоприймання не спрацює',
    ],
    unmappedProducts: [
      '{{branch}}: {{number}} z {{total}} produktów bez mapowania',
      '{{branch}}: {{number}} of {{total}} products without a mapping',
      '{{branch}}: {{number}} з {{total}} продуктів без зіставлення',
    ],
    map: ['Zmapuj', 'Map them', 'Зіставити'],
  },
} satisfies RoomTexts
