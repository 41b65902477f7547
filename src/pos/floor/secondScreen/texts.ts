/*
 * Holds the wording of the customer screen, keyed under secondScreen so that code asks for it by a
 * dotted address: views.tsx gets the heading of an order's number with
 * t('secondScreen.orderNumber'). Each entry is a triple in one fixed order, Polish, English,
 * Ukrainian. Nothing but the position tells the languages apart, so that order must hold in a new
 * entry, too. It is plain data, with no state and no functions.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The closing satisfies checks the shape against RoomTexts and still keeps the exact keys in the
 * type. The isOff text quotes the names of the page, the tab and the buttons in Polish in all
 * three languages, so a renamed label has to be changed in three strings here.
 */
export default {
  secondScreen: {
    title: ['Ekran klienta', 'Customer screen', 'Екран клієнта'],
    choose: ['Wybierz oddział i pracownika', 'Choose a branch and an employee', 'Виберіть філію та працівника'],
    chooseAll: [
      'Wybierz organizację, oddział i pracownika',
      'Choose an organization, a branch and an employee',
      'Виберіть організацію, філію та працівника',
    ],
    signIn: [
      'Aby skonfigurować ekran klienta, otwórz link z parametrami z panelu POS lub zaloguj się do systemu.',
      'To set up the customer screen, open its link from the POS panel or sign in.',
      'Щоб налаштувати екран клієнта, відкрийте посилання з панелі POS або увійдіть у систему.',
    ],
    linkIsOver: [
      'Ten link już nie działa. Otwórz nowy z panelu POS.',
      'This link no longer works. Open a new one from the POS panel.',
      'Це посилання більше не діє. Відкрийте нове з панелі POS.',
    ],
    isOff: [
      'Ekran klienta jest wyłączony. Włączysz go na stronie „Konfiguracja POS”, w zakładce „POS”: Ekran klienta → Konfiguruj.',
      'The customer screen is off. Turn it on in “Konfiguracja POS”, on the “POS” tab: Ekran klienta → Konfiguruj.',
      'Екран клієнта вимкнено. Увімкніть його на сторінці «Konfiguracja POS», у вкладці «POS»: Ekran klienta → Konfiguruj.',
    ],
    settings: ['Ustawienia ekranu klienta', 'Customer screen settings', 'Налаштування екрана клієнта'],
    employee: ['Pracownik (kasa)', 'Employee (till)', 'Працівник (каса)'],
    chooseEmployee: ['Wybierz pracownika', 'Choose an employee', 'Виберіть працівника'],
    shared: ['Wspólny ekran (wszystkie kasy)', 'Shared screen (all tills)', 'Спільний екран (усі каси)'],
    sharedHint: [
      'Wspólny ekran pokazuje zamówienia ze wszystkich kas',
      'A shared screen shows the orders of all tills',
      'Спільний екран показує замовлення з усіх кас',
    ],
    yourOrder: ['Twoje zamówienie', 'Your order', 'Ваше замовлення'],
    discount: ['Rabat:', 'Discount:', 'Знижка:'],
    total: ['RAZEM', 'TOTAL', 'РАЗОМ'],
    orderNumber: ['Numer zamówienia', 'Order number', 'Номер замовлення'],
    hours: ['Godziny otwarcia', 'Opening hours', 'Години роботи'],
    promotions: ['Promocje', 'Promotions', 'Акції'],
    noMedia: ['Brak mediów do wyświetlenia', 'No media to show', 'Немає медіа для показу'],
  },
} satisfies RoomTexts
