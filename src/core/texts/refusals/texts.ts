import type { RoomTexts } from '../roomTexts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Podaj prawidłowy adres e-mail': [undefined, 'Enter a valid email address', 'Введіть правильну адресу e-mail'],
    'Nie możesz użyć żadnego z ostatnich {{count}} haseł': [
      undefined,
      'You cannot use any of the last {{count}} passwords',
      'Не можна використати жоден з останніх паролів ({{count}})',
    ],
    'Weryfikacja nie powiodła się. Odśwież stronę i spróbuj ponownie.': [
      undefined,
      'The check has failed. Refresh the page and try again.',
      'Перевірка не вдалася. Оновіть сторінку й спробуйте ще раз.',
    ],
    'Podaj własny adres e-mail': [undefined, 'Enter your own email address', 'Введіть власну адресу e-mail'],
    'Nie udało się wysłać wiadomości e-mail. Spróbuj ponownie za chwilę.': [
      undefined,
      'The email could not be sent. Try again in a moment.',
      'Не вдалося надіслати лист. Спробуйте за хвилину.',
    ],
    'Za dużo danych': [undefined, 'Too much data', 'Забагато даних'],
    'Wystąpił błąd serwera': [undefined, 'The server has failed', 'Сталася помилка сервера'],
    'Zbyt wiele prób. Odczekaj kilka minut i spróbuj ponownie.': [
      undefined,
      'Too many tries. Wait a few minutes and try again.',
      'Забагато спроб. Зачекайте кілька хвилин і спробуйте ще раз.',
    ],
    'Obecne hasło jest nieprawidłowe': [undefined, 'The current password is wrong', 'Поточний пароль неправильний'],
    'Potwierdź najpierw logowanie kodem z wiadomości e-mail': [
      undefined,
      'First confirm the sign-in with the code from the email',
      'Спочатку підтвердьте вхід кодом з листа',
    ],
    'Hasła wspólnego konta nie można tu zmienić': [
      undefined,
      'The password of a shared account cannot be changed here',
      'Пароль спільного облікового запису тут змінити не можна',
    ],
    'Wysłaliśmy już zbyt wiele kodów. Spróbuj ponownie za godzinę.': [
      undefined,
      'Too many codes have been sent. Try again in an hour.',
      'Надіслано забагато кодів. Спробуйте за годину.',
    ],
    'Zbyt wiele błędnych kodów. Spróbuj ponownie jutro albo ustaw nowe hasło.': [
      undefined,
      'Too many wrong codes. Try again tomorrow or set a new password.',
      'Забагато неправильних кодів. Спробуйте завтра або встановіть новий пароль.',
    ],
    'Kod wygasł. Wyślij nowy kod.': [
      undefined,
      'The code has expired. Send a new one.',
      'Код застарів. Надішліть новий.',
    ],
    'Zbyt wiele błędnych prób. Wyślij nowy kod.': [
      undefined,
      'Too many wrong tries. Send a new code.',
      'Забагато неправильних спроб. Надішліть новий код.',
    ],
    'Kod został już użyty. Wyślij nowy kod.': [
      undefined,
      'The code has been used. Send a new one.',
      'Код уже використано. Надішліть новий.',
    ],
    'Zbyt wiele prób. Odczekaj kilka minut i wpisz aktualny kod.': [
      undefined,
      'Too many tries. Wait a few minutes and enter the current code.',
      'Забагато спроб. Зачекайте кілька хвилин і введіть поточний код.',
    ],
    'Nieprawidłowy kod. Wpisz kod, który urządzenie w lokalu pokazuje teraz.': [
      undefined,
      'Wrong code. Enter the one that the device in the branch shows now.',
      'Неправильний код. Введіть той, що зараз показує пристрій у філії.',
    ],
    'Żaden lokal pracownika nie ma ustawionej lokalizacji': [
      undefined,
      "None of this employee's branches has a location set",
      'Жодна філія працівника не має заданого розташування',
    ],
    'Żaden moduł nie jest dostępny poza lokalem (permission denied)': [
      'Żaden moduł nie jest dostępny poza lokalem',
      'No module is available outside the branch',
      'Жоден модуль не доступний поза філією',
    ],
    'Firma nie ma już miejsca na nowe pliki. Usuń te, których nie potrzebuje.': [
      undefined,
      'Your company has run out of storage. Delete files you no longer need.',
      'Компанія не має місця для нових файлів. Видаліть непотрібні.',
    ],
    'Firma zapisała zbyt dużo danych. Napisz do nas.': [
      undefined,
      'The company has stored too much data. Write to us.',
      'Компанія зберегла забагато даних. Напишіть нам.',
    ],
    'Nie masz dostępu do asystenta': [
      undefined,
      'You have no access to the assistant',
      'У вас немає доступу до помічника',
    ],
    'Zadaj pytanie w najwyżej {{count}} znakach': [
      undefined,
      'Ask in at most {{count}} characters',
      'Запитання може мати щонайбільше {{count}} символів',
    ],
    'Zadajesz pytania zbyt często. Odczekaj kilka minut.': [
      undefined,
      'Too many questions. Try again in a few minutes.',
      'Забагато запитань. Спробуйте за кілька хвилин.',
    ],
    'Tej rozmowy już nie ma. Zacznij nową.': [
      undefined,
      'This conversation no longer exists. Start a new one.',
      'Цієї розмови вже немає. Почніть нову.',
    ],
    'Asystent teraz nie odpowiada. Spróbuj ponownie za chwilę.': [
      undefined,
      'The assistant isn’t available right now. Try again in a moment.',
      'Помічник зараз не відповідає. Спробуйте за хвилину.',
    ],
  },
} satisfies RoomTexts
