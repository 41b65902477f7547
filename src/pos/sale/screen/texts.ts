/*
 * Holds the wording of the sale screen in three languages, each entry as Polish, English and
 * Ukrainian in that order. Code reaches an entry by its path, such as t('till.blikCode'), and the
 * values given to t fill the places in double braces: billOf with an amount of 12.50 reads "Bill:
 * 12.50 zł". Only the position in the array tells the languages apart, so a new entry needs its
 * three texts in the same places. Pairs of asterisks mark the words that inBold makes bold.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A name in double braces has to be the same in each language and in the call: the printer dialog
 * passes station to printerOf, and name and time to answeredIn. Amounts arrive as finished text
 * with two decimals, while zł stands in the entry, so the caller adds no currency. otherPrinter
 * serves exactly one candidate, printersFound the other counts; in that dialog only these two go
 * through inBold. The 6 and 9 digits in blikDigits and blikCheque match what the BLIK form
 * accepts, so they change together.
 */
export default {
  pos: {
    noTerminalAssigned: ['Lokal nie ma stanowiska', 'No station in this branch', 'У філії немає робочого місця'],
    searchProducts: ['Szukaj produktu', 'Search products', 'Шукати товар'],
    noProducts: ['Nie ma tu produktów', 'No products here', 'Тут немає товарів'],
  },
  till: {
    scheduledToday: ['dziś w grafiku', 'on today’s schedule', 'сьогодні за графіком'],
    orderHistory: ['Historia zamówień', 'Order history', 'Історія замовлень'],
    asTiles: ['Produkty jako kafelki', 'Products as tiles', 'Товари плитками'],
    asList: ['Produkty jako lista', 'Products as a list', 'Товари списком'],
    stationNamed: ['Kasa: {{name}}', 'Station: {{name}}', 'Каса: {{name}}'],
    leaveFullscreen: ['Wyjdź z pełnego ekranu', 'Leave full screen', 'Вийти з повного екрана'],
    fullscreen: ['Pełny ekran', 'Full screen', 'Повний екран'],
    leaveOpenBill: [
      'Kontynuujesz otwarty rachunek. Kliknij aby anulować',
      'You are continuing an open bill. Tap to leave it',
      'Ви продовжуєте відкритий рахунок. Натисніть, щоб залишити його',
    ],
    leaveTable: ['Kliknij aby usunąć stolik', 'Tap to take the table off', 'Натисніть, щоб прибрати столик'],
    table: ['Stolik {{number}}', 'Table {{number}}', 'Столик {{number}}'],
    openBill: ['(otwarty rachunek)', '(open bill)', '(відкритий рахунок)'],
    toModules: ['Powrót do wyboru modułu', 'Back to the modules', 'Назад до вибору модуля'],
    noMenu: [
      'Brak produktów i zestawów POS. Skonfiguruj menu.',
      'There are no products or sets yet. Set up the menu.',
      'Ще немає товарів і наборів. Налаштуйте меню.',
    ],
    setUp: ['Konfiguracja POS', 'POS settings', 'Налаштування POS'],
    categories: ['Kategorie', 'Categories', 'Категорії'],
    subcategories: ['Podkategorie', 'Subcategories', 'Підкатегорії'],
    blikCode: ['Kod BLIK', 'BLIK code', 'Код BLIK'],
    blikAmount: [
      'Kwota do zapłaty: {{amount}} zł. Poproś klienta o kod z aplikacji bankowej.',
      'To pay: {{amount}} zł. Ask the guest for the code from the banking app.',
      'До сплати: {{amount}} zł. Попросіть у клієнта код із банківського застосунку.',
    ],
    blikDigits: [
      '6 cyfr — lub 9 cyfr dla czeku BLIK',
      '6 digits, or 9 for a BLIK cheque',
      '6 цифр або 9 для чека BLIK',
    ],
    blikCheque: [
      'Czek BLIK (9 cyfr) wymaga jeszcze 4-cyfrowego hasła — klient poda je na terminalu.',
      'A BLIK cheque (9 digits) also needs a password of 4 digits: the guest enters it on the terminal.',
      'Чек BLIK (9 цифр) потребує ще пароля з 4 цифр: клієнт введе його на терміналі.',
    ],
    printerMoved: ['Drukarka zmieniła adres', 'The printer has a new address', 'Принтер змінив адресу'],
    printerSilent: [
      'Twoja drukarka fiskalna nie odpowiada pod dotychczasowym adresem.',
      'Your fiscal printer does not answer at its address any more.',
      'Ваш фіскальний принтер більше не відповідає за своєю адресою.',
    ],
    otherPrinter: [
      'Znalazłem w sieci **inną drukarkę**. Może należeć do sąsiedniej kasy.',
      'There is **another printer** in the network. It may belong to the next till.',
      'У мережі є **інший принтер**. Він може належати сусідній касі.',
    ],
    printersFound: [
      'Znalazłem w sieci **{{count}} urządzeń**, które mogą być Twoją drukarką.',
      'Devices in the network that may be your printer: **{{count}}**.',
      'Пристроїв у мережі, які можуть бути вашим принтером: **{{count}}**.',
    ],
    choosePrinter: [
      'Naciśnij tę, którą rozpoznajesz jako Twoja drukarkę fiskalna:',
      'Tap the one that you know as your fiscal printer:',
      'Натисніть той, який ви впізнаєте як свій фіскальний принтер:',
    ],
    answeredIn: [
      '{{name}} · odpowiedziała w {{time}}ms',
      '{{name}} · answered in {{time}} ms',
      '{{name}} · відповів за {{time}} мс',
    ],
    printerOf: [
      'Drukuje na niej kasa {{station}}',
      'The station {{station}} prints on it',
      'На ньому друкує каса {{station}}',
    ],
    typeAddress: ['Anuluj — sam wpiszę adres', 'Cancel, I will type the address', 'Скасувати, введу адресу сам'],
    cashbackLimit: [
      'Cashback nie może przekroczyć {{limit}} zł',
      'Cashback cannot exceed {{limit}} zł',
      'Кешбек не може перевищувати {{limit}} zł',
    ],
    tipAndCashback: ['Napiwek i cashback', 'Tip and cashback', 'Чайові та кешбек'],
    tip: ['Napiwek', 'Tip', 'Чайові'],
    billOf: ['Rachunek: {{amount}} zł', 'Bill: {{amount}} zł', 'Рахунок: {{amount}} zł'],
    tipAmount: ['Napiwek (zł)', 'Tip (zł)', 'Чайові (zł)'],
    noTip: ['Brak', 'None', 'Немає'],
    cashbackAmount: [
      'Cashback — gotówka dla klienta (zł)',
      'Cashback: cash for the guest (zł)',
      'Кешбек: готівка для клієнта (zł)',
    ],
    cashbackHelp: [
      'Maksymalnie {{limit}} zł. Gotówkę wydajesz z szuflady, karta zostanie obciążona o tę kwotę więcej.',
      'At most {{limit}} zł. You hand out the cash from the drawer, and the card is charged that much more.',
      'Щонайбільше {{limit}} zł. Готівку ви видаєте з шухляди, а з картки буде списано на цю суму більше.',
    ],
    toCharge: ['Do obciążenia karty:', 'The card is charged:', 'Буде списано з картки:'],
  },
} satisfies RoomTexts
