/*
 * Gives the B2B order form its wording, from choosing a supplier to the saved draft. Each text is
 * a list of three strings in a fixed order, Polish, English, Ukrainian, so a swapped entry would
 * show the wrong language without a type error. Names in double braces, such as `{{date}}`, are
 * filled in by the caller and have to be spelled alike in all three strings. A bar parts the
 * plural forms of a counted word: three for Polish and Ukrainian, two for English, and a form
 * stays in its place even when it equals its neighbour.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `satisfies` checks the shape but keeps the exact keys in the exported type, which an annotation
 * would widen. The texts in `reason` read as one sum, so their numbering has to follow the
 * calculation: with 12 in stock and 4 used a day the stock lasts 3 days; to cover 7 days takes 28,
 * minus 12 leaves 16 to buy, and packages of 10 round that up to 20. `usual` and `lessUsual` word
 * a shorter way that starts from the usual stock after a delivery. The 90 days in `basis` are
 * plain words, not a placeholder, so another period means editing three strings.
 */
export default {
  b2b: {
    noRightToOrder: [
      'Nie masz uprawnień do składania zamówień B2B.',
      'You have no right to place B2B orders.',
      'У вас немає прав на оформлення замовлень B2B.',
    ],
    autoSaving: ['Zapisuję szkic…', 'Saving the draft…', 'Зберігаю чернетку…'],

    selectSupplier: ['Dostawca', 'Supplier', 'Постачальник'],
    selectDeliveryBranch: ['Lokal dostawy', 'Delivery branch', 'Філія доставки'],
    selectDeliveryDate: ['Termin', 'Date', 'Дата'],
    stepProducts: ['Produkty', 'Products', 'Продукти'],
    orderSummary: ['Podsumowanie', 'Summary', 'Підсумок'],

    noAcceptedPartnersDesc: [
      'Zaproś dostawcę do współpracy. Gdy przyjmie zaproszenie, zamówisz u niego tutaj.',
      'Invite a supplier. Once it accepts, you can order from it here.',
      'Запросіть постачальника. Коли він прийме запрошення, ви зможете замовляти в нього тут.',
    ],
    findNewPartner: ['Znajdź partnera', 'Find a partner', 'Знайти партнера'],
    searchPartners: ['Szukaj partnera', 'Search for a partner', 'Шукати партнера'],
    noPartnersFound: ['Nie znaleziono partnera', 'Partner not found', 'Такого партнера немає.'],
    partnersAvailable: [
      'partner do wyboru|partnerów do wyboru|partnerów do wyboru',
      'partner to choose from|partners to choose from',
      'партнер на вибір|партнери на вибір|партнерів на вибір',
    ],
    partnerSince: ['Partner od {{date}}', 'Partner since {{date}}', 'Партнер з {{date}}'],
    internalSupplier: ['Wewnętrzne', 'Internal', 'Внутрішнє'],
    betweenBranches: [
      'Zamówienia między lokalami Twojej organizacji',
      'Orders between the branches of your organization',
      'Замовлення між філіями вашої організації',
    ],
    changeSupplierTitle: ['Zamówić w {{name}}?', 'Order from {{name}}?', 'Замовити в {{name}}?'],
    changeSupplierText: [
      'Wybrane produkty są od innego dostawcy i znikną z zamówienia.',
      'The chosen products are another supplier’s and will leave the order.',
      'Вибрані продукти — від іншого постачальника, вони зникнуть із замовлення.',
    ],
    changeSupplier: ['Zmień dostawcę', 'Change the supplier', 'Змінити постачальника'],

    noBranchesAvailable: [
      'Nie masz dostępu do żadnego lokalu.',
      'You don’t have access to any branch.',
      'У вас немає доступу до жодної філії.',
    ],
    noOtherBranch: [
      'Towar wyjeżdża z Twojego lokalu. Zamówić może tylko inny.',
      'These goods ship from your branch, so only another branch can order them.',
      'Товар виїжджає з вашої філії. Замовити може лише інша.',
    ],
    selectDate: ['Wybierz datę', 'Choose a date', 'Виберіть дату'],
    skipDeliveryDate: ['Pomiń termin', 'Skip the date', 'Пропустити дату'],

    noPriceList: [
      'Brak przypisanego cennika dla tego lokalu',
      'No price list is assigned to this branch',
      'Для цієї філії не призначено прайс-листа',
    ],
    noPriceListDesc: [
      'Skontaktuj się z dostawcą, aby przypisać cennik do tej lokalizacji. Bez tego nie można wycenić zamówienia.',
      'Ask the supplier to assign a price list to this location. Without it, the order cannot be priced.',
      'Попросіть постачальника призначити прайс-лист цій філії. Без нього не можна порахувати вартість замовлення.',
    ],
    noInternalPriceListDesc: [
      'Utwórz cennik dla swoich lokali i wybierz w nim ten, który zamawia.',
      'Create a price list for your branches and choose in it the one that orders.',
      'Створіть прайс-лист для своїх філій і виберіть у ньому ту, що замовляє.',
    ],
    partnerHasNoProducts: [
      'Dostawca nie dodał jeszcze produktów dla tego lokalu.',
      'The supplier has not added products for this branch yet.',
      'Постачальник ще не додав продуктів для цієї філії.',
    ],
    searchProducts: ['Szukaj produktu', 'Search for a product', 'Шукати продукт'],
    withVat: ['z VAT {{rate}}%', 'with {{rate}}% VAT', 'з ПДВ {{rate}}%'],
    stock: ['Stan', 'Stock', 'Залишок'],
    pack: ['op', 'pk', 'уп'],
    amount: ['Ilość', 'Amount', 'Кількість'],
    colBuyerNote: ['Uwaga dla dostawcy', 'Note to the supplier', 'Примітка для постачальника'],
    notePlaceholder: ['np. krojone, dojrzałe', 'e.g. sliced, ripe', 'напр. нарізане, стигле'],
    colTotalNet: ['Wartość netto', 'Net value', 'Вартість нетто'],
    suggestedQty: ['Sugerowane', 'Suggested', 'Рекомендовано'],
    stockAndCover: [
      'Zapas: {{lasts}} dni · pokrycie do: {{cover}} dni',
      'Stock: {{lasts}} days · to cover: {{cover}} days',
      'Запас: {{lasts}} дн. · потрібно на: {{cover}} дн.',
    ],
    suggestionsFailed: ['Błąd sugestii B2B', 'B2B suggestions failed', 'Помилка рекомендацій B2B'],
    reason: {
      ask: ['Jak to policzyliśmy?', 'How did we work this out?', 'Як ми це порахували?'],
      title: ['Skąd taka sugestia?', 'Why this suggestion?', 'Звідки така рекомендація?'],
      days: ['{{number}} dni', '{{number}} days', '{{number}} дн.'],
      stock: ['1. Masz teraz na stanie:', '1. You have in stock:', '1. Зараз у вас на складі:'],
      daily: ['2. Dziennie schodzi średnio:', '2. Used a day on average:', '2. За день витрачається в середньому:'],
      lasts: ['3. Obecny zapas starczy na:', '3. The stock lasts for:', '3. Поточного запасу вистачить на:'],
      cover: [
        '4. Musi starczyć do następnej dostawy:',
        '4. It has to last until the next delivery:',
        '4. Має вистачити до наступної доставки:',
      ],
      need: ['5. Potrzeba na {{number}} dni:', '5. Needed for {{number}} days:', '5. Потрібно на {{number}} дн.:'],
      less: ['6. Minus to co masz → dokup:', '6. Minus what you have → buy:', '6. Мінус те, що маєте → докупіть:'],
      usual: ['Zwykle po dostawie miałeś:', 'After a delivery you usually had:', 'Зазвичай після доставки ви мали:'],
      lessUsual: ['Minus to co masz → dokup:', 'Minus what you have → buy:', 'Мінус те, що маєте → докупіть:'],
      packages: [
        'Zaokrąglono w górę do pełnego opakowania ({{size}}/op) →',
        'Rounded up to a full package ({{size}} each) →',
        'Округлено вгору до повної упаковки ({{size}}/уп.) →',
      ],
      basis: [
        'Na bazie {{number}} poprzednich dostaw oraz zużycia z ostatnich 90 dni.',
        'Based on {{number}} earlier deliveries and the use of the last 90 days.',
        'На основі {{number}} попередніх доставок і витрат за останні 90 днів.',
      ],
    },

    notOfferedNow: [
      'Dostawca już tego nie oferuje:',
      'The supplier no longer offers:',
      'Постачальник більше не пропонує:',
    ],
    removeFromOrder: ['Usuń z zamówienia', 'Remove from the order', 'Вилучити із замовлення'],
    newPrices: ['Ceny się zmieniły.', 'Prices have changed.', 'Ціни змінилися.'],
    pricesRead: ['Zamawiam po nowych', 'Order at the new ones', 'Замовляю за новими'],
    readNewPrices: [
      'Dostawca zmienił ceny. Sprawdź je i wyślij zamówienie jeszcze raz.',
      'The supplier has changed prices. Look at them and send the order again.',
      'Постачальник змінив ціни. Перевірте їх і надішліть замовлення ще раз.',
    ],

    orderDetails: ['Szczegóły zamówienia', 'Order details', 'Деталі замовлення'],
    supplier: ['Dostawca', 'Supplier', 'Постачальник'],
    deliveryBranch: ['Lokal dostawy', 'Delivery branch', 'Філія доставки'],
    orderedProducts: ['Zamawiane produkty', 'Ordered products', 'Замовлені продукти'],
    net: ['netto', 'net', 'нетто'],
    gross: ['Brutto', 'Gross', 'Брутто'],
    messageToPartner: ['Wiadomość do dostawcy', 'Message to the supplier', 'Повідомлення постачальнику'],
    messageToPartnerPlaceholder: [
      'np. dostawa przed 9:00, wejście od podwórza',
      'e.g. deliver before 9:00, entrance from the yard',
      'напр. доставка до 9:00, вхід із двору',
    ],
    messageToPartnerInfo: [
      'Dostawca zobaczy ją przy zamówieniu.',
      'The supplier sees it with the order.',
      'Постачальник побачить його разом із замовленням.',
    ],

    productForms: ['produkt|produkty|produktów', 'product|products', 'продукт|продукти|продуктів'],
    withoutFullPacks: [
      'Uzupełnij do pełnych opakowań: {{products}}',
      'Fill up to full packages: {{products}}',
      'Доповніть до повних упаковок: {{products}}',
    ],
    clearCart: ['Wyczyść koszyk', 'Clear the cart', 'Очистити кошик'],
    saveAsDraft: ['Zapisz szkic', 'Save as draft', 'Зберегти чернетку'],
    draftSaved: ['Szkic zapisany', 'Draft saved', 'Чернетку збережено'],
    orderCreateError: [
      'Zamówienie nie zostało zapisane. Spróbuj jeszcze raz.',
      'The order was not saved. Try again.',
      'Замовлення не збережено. Спробуйте ще раз.',
    ],
  },
} satisfies RoomTexts
