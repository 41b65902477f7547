/*
 * Holds the texts of the listing's pages in three languages. Each entry is a triple in the fixed
 * order Polish, English, Ukrainian, so a swapped pair would show the wrong language without any
 * error from the compiler. The nesting makes the key: the first title under googleProfile is
 * 'googleProfile.info'.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  googleReviews: {
    profileButton: ['Wizytówka', 'Listing', 'Картка'],
  },
  googleProfile: {
    info: ['Dane', 'Details', 'Дані'],
    hours: ['Godziny', 'Hours', 'Години'],
    posts: ['Aktualności', 'Posts', 'Новини'],
    menuLink: ['Link menu', 'Menu link', 'Посилання на меню'],
    foodMenu: ['Menu dań', 'Food menu', 'Меню страв'],
    attributes: ['Atrybuty', 'Attributes', 'Атрибути'],
    media: ['Zdjęcia', 'Photos', 'Фото'],
    links: ['Linki', 'Links', 'Посилання'],
    notAnAddress: [
      'To nie jest adres strony. Wpisz go w całości, np. https://restauracja.pl/menu',
      'This is no web address. Enter all of it, such as https://restauracja.pl/menu',
      'Це не адреса сторінки. Введіть її повністю, напр. https://restauracja.pl/menu',
    ],
    noConnections: [
      'Brak połączeń OAuth z Google Business Profile',
      'No connections to Google Business Profile',
      'Немає з’єднань із Google Business Profile',
    ],
    noConnectionsHint: [
      'Aby zarządzać wizytówką, przejdź do zakładki **Połączenia** i połącz lokal przez Google OAuth (przycisk „Połącz przez Google”).',
      'To manage the listing, open the tab **Connections** and connect the branch through Google.',
      'Щоб керувати карткою, відкрийте вкладку **З’єднання** і з’єднайте філію через Google.',
    ],
    ended: [
      'Google nie daje już dostępu do wizytówki',
      'Google no longer gives access to the listing',
      'Google більше не дає доступу до картки',
    ],
    endedHint: [
      'Zgoda wygasła: {{places}}. Połącz lokal ponownie w zakładce **Połączenia**. Opinie i ustawienia zostają.',
      'The consent has ended: {{places}}. Connect the branch again in the tab **Connections**. Reviews and settings stay.',
      'Згода завершилася: {{places}}. З’єднайте філію ще раз у вкладці **З’єднання**. Відгуки та налаштування залишаться.',
    ],
    notRead: [
      'Nie udało się pobrać danych wizytówki.',
      'The listing could not be read.',
      'Не вдалося отримати дані картки.',
    ],
    tryAgain: ['Spróbuj ponownie', 'Try again', 'Спробувати ще раз'],
    refresh: ['Odśwież z Google', 'Refresh from Google', 'Оновити з Google'],
  },
} satisfies RoomTexts
