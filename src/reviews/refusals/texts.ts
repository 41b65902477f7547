import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Google nie daje już dostępu do tego lokalu. Połącz go ponownie.': [
      undefined,
      'Google no longer gives access to this branch. Connect it again.',
      'Google більше не дає доступу до цієї філії. З’єднайте її ще раз.',
    ],
    'Google ma teraz za dużo zapytań. Spróbuj za chwilę.': [
      undefined,
      'Google has too many requests now. Try again in a moment.',
      'Google має зараз забагато запитів. Спробуйте за мить.',
    ],
    'Google nie odpowiada. Spróbuj za chwilę.': [
      undefined,
      'Google does not answer. Try again in a moment.',
      'Google не відповідає. Спробуйте за мить.',
    ],
    'Tego nie ma już w Google': [undefined, 'This is no longer on Google', 'Цього вже немає в Google'],
    'Google odmówiło: {{reason}}': [undefined, 'Google refused: {{reason}}', 'Google відмовило: {{reason}}'],
    'Nie ma czego zmienić w Google': [
      undefined,
      'There is nothing to change at Google',
      'У Google немає чого змінювати',
    ],
    'Napisz treść aktualności': [undefined, 'Write the post', 'Напишіть текст новини'],
    'Wybierz zdjęcie': [undefined, 'Choose a photo', 'Виберіть фото'],
    'Wybierz okres': [undefined, 'Choose a period', 'Виберіть період'],
    'Menu zmieniło się tymczasem w Google. Odśwież je i wprowadź zmiany jeszcze raz.': [
      undefined,
      'The menu has changed on Google in the meantime. Refresh it and make your changes again.',
      'Меню тим часом змінилося в Google. Оновіть його та внесіть зміни ще раз.',
    ],
    'Nie ma już tej frazy': [undefined, 'This phrase no longer exists', 'Цієї фрази вже немає'],
    'Wyszukiwanie w mapach nie jest włączone na tym serwerze': [
      undefined,
      'The search on the map is not switched on at this server',
      'Пошук на карті не ввімкнено на цьому сервері',
    ],
    'Limit zapytań do wyszukiwania w mapach jest wykorzystany': [
      undefined,
      'The quota of the search on the map is used up',
      'Ліміт запитів до пошуку на карті вичерпано',
    ],
    'Wyszukiwanie w mapach nie odpowiada. Spróbuj za chwilę.': [
      undefined,
      'The search on the map does not answer. Try again in a moment.',
      'Пошук на карті не відповідає. Спробуйте за мить.',
    ],
    'Ta odpowiedź nie czeka już na wysłanie': [
      undefined,
      'This reply no longer waits to be sent',
      'Ця відповідь уже не чекає на надсилання',
    ],
    'Google nie dostało zgody na połączenie': [
      undefined,
      'Google was not allowed to connect',
      'Google не отримало згоди на з’єднання',
    ],
    'Google nie jest połączone z tym systemem': [
      undefined,
      'Google is not connected to this system',
      'Google не з’єднано з цією системою',
    ],
    'Otwórz Kelmorę pod adresem {{address}} i połącz lokal stamtąd': [
      undefined,
      'Open Kelmora at {{address}} and connect the branch from there',
      'Відкрийте Kelmora за адресою {{address}} і з’єднайте філію звідти',
    ],
    'Gość usunął tę opinię': [undefined, 'The guest has deleted this review', 'Гість видалив цей відгук'],
    'Gość zmienił swoją opinię. Przeczytaj ją jeszcze raz.': [
      undefined,
      'The guest has changed the review. Read it once more.',
      'Гість змінив свій відгук. Прочитайте його ще раз.',
    ],
    'Gość zmienił tę opinię': [undefined, 'The guest has changed the review', 'Гість змінив свій відгук'],
    'Na ten język nie tłumaczymy': [
      undefined,
      'There are no translations into this language',
      'Цією мовою ми не перекладаємо',
    ],
    'Przygotowana odpowiedź właśnie wychodzi. Sprawdź ją za chwilę.': [
      undefined,
      'The prepared reply is being sent right now. Check it in a moment.',
      'Підготовлена відповідь саме надсилається. Перевірте її за мить.',
    ],
    'Na tę opinię odpowiedziano już w Google': [
      undefined,
      'This review was already answered at Google',
      'На цей відгук уже відповіли в Google',
    ],
    'Na tę opinię odpowiedziano już inaczej': [
      undefined,
      'This review was answered in another way',
      'На цей відгук уже відповіли інакше',
    ],
    'Nie ma takiej lokalizacji Google': [undefined, 'Google location not found', 'Такої локації Google немає'],
    'Nie ma już tej opinii': [undefined, 'This review no longer exists', 'Цього відгуку вже немає'],
    'Ta lokalizacja Google jest już połączona z innym lokalem': [
      undefined,
      'This Google location is already linked to another branch',
      'Цю локацію Google вже пов’язано з іншою філією',
    ],
    'Ta opinia nie ma tekstu': [undefined, 'This review has no text', 'Цей відгук не має тексту'],
    'Ten lokal nie jest połączony z Google': [
      undefined,
      'This branch is not connected to Google',
      'Цю філію не з’єднано з Google',
    ],
    'Tłumaczenie nie jest włączone na tym serwerze': [
      undefined,
      'Translation is not switched on at this server',
      'Переклад не ввімкнено на цьому сервері',
    ],
    'Tłumaczenie nie powiodło się': [undefined, 'The translation failed', 'Переклад не вдався'],
    'Ta odpowiedź jest za długa dla Google. Skróć ją.': [
      undefined,
      'This reply is too long for Google. Shorten it.',
      'Ця відповідь задовга для Google. Скоротіть її.',
    ],
    'Wpisz odpowiedź': [undefined, 'Write a reply', 'Напишіть відповідь'],
    'Wybierz najpierw lokalizację Google dla tego lokalu': [
      undefined,
      'Choose a Google location for this branch first',
      'Спочатку виберіть локацію Google для цієї філії',
    ],
    'Synchronizacja nie powiodła się': [undefined, 'The synchronization failed', 'Синхронізація не вдалася'],
  },
} satisfies RoomTexts
