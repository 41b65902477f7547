/*
 * Holds the wording of the payment method settings in Polish, English and Ukrainian, in that order
 * within each list. The dialog, its form and the validation schema look the texts up by their path
 * under posConfig.payments, and SaleTab borrows title and note for the section that opens the
 * dialog. Some paths are put together while the form is drawn, so a search for the full key
 * doesn't find their use. Such keys have to match the values they are built from, both in
 * paymentMethods and here.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Two groups of keys are built from data. The keys cashNote and cardNote come from a system code
 * followed by “Note”, so another code in SYSTEM_PAYMENT_CODES needs a note of its own. The keys
 * under icons equal the values in PAYMENT_METHOD_ICONS, hyphens included, which is why two of them
 * are quoted. In onePlatform, {{name}} is the other method that is about to lose its mark, not the
 * one being edited; in deleteQuestion it is the method to delete. The text exists answers a
 * refused duplicate code, while codeMissing answers an empty one before anything is sent.
 */
export default {
  posConfig: {
    payments: {
      codeMissing: ['Kod jest wymagany', 'Enter a code', 'Введіть код'],
      cashNote: [
        'Gotówka — metoda systemowa. Automatycznie włączony kalkulator reszty i rozliczenie gotówki w raporcie kasjerskim.',
        'Cash is the system’s own method. Change is worked out, and the cashier’s report counts it as cash.',
        'Готівка — системний спосіб. Решта обчислюється автоматично, а у звіті касира це готівка.',
      ],
      cardNote: [
        'Karta — metoda systemowa. Automatycznie rozliczana jako płatność terminalowa w raporcie kasjerskim.',
        'Card is the system’s own method. The cashier’s report counts it as paid by terminal.',
        'Картка — системний спосіб. У звіті касира вона рахується як оплата через термінал.',
      ],
      onePlatform: [
        'Po zapisaniu metoda „{{name}}” przestanie być platformą dostawczą: w lokalu może nią być tylko jedna.',
        'Once this is saved, “{{name}}” is no longer the delivery platform: a branch has one only.',
        'Після збереження спосіб «{{name}}» перестане бути платформою доставки: у філії вона лише одна.',
      ],
      icons: {
        banknote: ['Banknot', 'Banknote', 'Банкнота'],
        'credit-card': ['Karta', 'Card', 'Картка'],
        smartphone: ['Telefon', 'Phone', 'Телефон'],
        'building-2': ['Bank', 'Bank', 'Банк'],
        wallet: ['Portfel', 'Wallet', 'Гаманець'],
        gift: ['Voucher', 'Voucher', 'Ваучер'],
        receipt: ['Paragon', 'Receipt', 'Чек'],
      },
      updated: ['Metoda płatności zaktualizowana', 'Payment method updated', 'Спосіб оплати оновлено'],
      added: ['Metoda płatności dodana', 'Payment method added', 'Спосіб оплати додано'],
      exists: [
        'Metoda płatności o tym kodzie już istnieje',
        'There is already a payment method with this code',
        'Спосіб оплати з таким кодом уже існує',
      ],
      code: ['Kod', 'Code', 'Код'],
      codeNote: [
        'Unikalny identyfikator (małe litery)',
        'No other method has it (small letters)',
        'Унікальний код (малі літери)',
      ],
      name: ['Nazwa wyświetlana', 'Name on the till', 'Назва на касі'],
      icon: ['Ikona', 'Icon', 'Значок'],
      deliveryNote: [
        'Zaznacz dla platform typu Uber Eats, Bolt Food, Glovo. Kwoty z tej metody trafią do rozliczenia dostawców w raporcie kasjerskim',
        'For platforms such as Uber Eats, Bolt Food or Glovo. The cashier’s report counts its sums as the platforms’',
        'Для платформ на зразок Uber Eats, Bolt Food, Glovo. Суми цього способу йдуть у розрахунок доставки у звіті касира',
      ],
      delivery: ['Platforma dostawcza', 'Delivery platform', 'Платформа доставки'],
      platformNote: [
        'Kasjer musi wybrać konkretną platformę (Uber Eats, Bolt Food, itp.) przy każdym zamówieniu z tą metodą płatności',
        'The cashier chooses the platform (Uber Eats, Bolt Food, …) of each order that is paid this way',
        'Касир має вибрати платформу (Uber Eats, Bolt Food тощо) для кожного замовлення з цим способом оплати',
      ],
      platform: ['Obowiązkowy wybór platformy', 'The platform must be chosen', 'Обов’язковий вибір платформи'],
      drawerNote: [
        'Po zakończeniu płatności tą metodą automatycznie otworzy się szuflada kasowa',
        'The cash drawer opens once somebody has paid this way',
        'Після оплати цим способом грошова скринька відкриється автоматично',
      ],
      drawer: ['Otwiera szufladę kasową', 'Opens the cash drawer', 'Відкриває грошову скриньку'],
      title: ['Metody płatności', 'Payment methods', 'Способи оплати'],
      note: [
        'Skonfiguruj dostępne metody płatności dla tego lokalu',
        'How one can pay in this branch',
        'Як можна платити в цій філії',
      ],
      deleted: ['Metoda płatności usunięta', 'Payment method deleted', 'Спосіб оплати видалено'],
      deleteQuestion: [
        'Czy na pewno chcesz usunąć metodę płatności „{{name}}”?',
        'Delete the payment method “{{name}}”?',
        'Видалити спосіб оплати «{{name}}»?',
      ],
      delete: ['Usuń metodę', 'Delete the method', 'Видалити спосіб'],
      none: [
        'Brak metod płatności. Dodaj pierwszą metodę.',
        'No payment methods yet. Add the first one.',
        'Способів оплати ще немає. Додайте перший.',
      ],
      add: ['Dodaj metodę płatności', 'Add a payment method', 'Додати спосіб оплати'],
      platforms: ['Dostawcy', 'Platforms', 'Платформи'],
    },
  },
} satisfies RoomTexts
