/*
 * Supplies the wording of the guests' order board and of the choice of its organization and
 * branch, as a plain object without logic. Each entry gives one text three times, in the order
 * Polish, English, Ukrainian, so a new entry has to keep that order. The satisfies check tests the
 * shape against RoomTexts while the object keeps its own exact keys.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The {{from}} and {{to}} marks in readyTimeRange have to stay the same in the three languages.
 * With 5 and 60 filled in, the English text reads "Enter 5 to 60 seconds."
 */
export default {
  guestScreens: {
    organization: ['Organizacja', 'Organization', 'Організація'],
    chooseOrganization: ['Wybierz organizację', 'Choose an organization', 'Виберіть організацію'],
    branch: ['Oddział', 'Branch', 'Філія'],
    chooseBranch: ['Wybierz oddział', 'Choose a branch', 'Виберіть філію'],
  },
  guestBoard: {
    title: ['Wyświetlacz dla klientów', 'Order status display', 'Екран для гостей'],
    choose: [
      'Wybierz organizację i oddział do wyświetlania zamówień',
      'Choose the organization and branch whose orders are shown',
      'Виберіть організацію та філію, замовлення яких показувати',
    ],
    signIn: [
      'Aby skonfigurować wyświetlacz, otwórz link z parametrami z panelu POS lub zaloguj się do systemu.',
      'To set up the display, open its link from the POS panel or sign in.',
      'Щоб налаштувати екран, відкрийте посилання з панелі POS або увійдіть у систему.',
    ],
    settings: ['Ustawienia wyświetlacza', 'Display settings', 'Налаштування екрана'],
    readyTime: [
      'Czas wyświetlania gotowych zamówień (sekundy)',
      'How long ready orders are shown (seconds)',
      'Скільки показувати готові замовлення (секунди)',
    ],
    readyTimeRange: [
      'Wpisz od {{from}} do {{to}} sekund.',
      'Enter {{from}} to {{to}} seconds.',
      'Введіть від {{from}} до {{to}} секунд.',
    ],
    heading: ['Status zamówień', 'Order status', 'Стан замовлень'],
    inProgress: ['W przygotowaniu', 'In preparation', 'Готуються'],
    noneInProgress: ['Brak zamówień', 'No orders', 'Немає замовлень'],
    ready: ['Gotowe do odbioru', 'Ready to collect', 'Готові до видачі'],
    noneReady: ['Brak gotowych zamówień', 'No ready orders', 'Немає готових замовлень'],
  },
} satisfies RoomTexts
