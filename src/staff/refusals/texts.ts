import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Dokumenty pracownika trzeba przechowywać przez 10 lat od końca roku, w którym odszedł.': [
      undefined,
      "An employee's documents must be kept for 10 years after the year in which they left.",
      'Документи працівника треба зберігати 10 років від кінця року, у якому він звільнився.',
    ],
    'To wypłata wynagrodzenia. Popraw ją we wpisie czasu pracy.': [
      undefined,
      'This is a wage. Correct it in the work time entry.',
      'Це виплата зарплати. Виправте її в записі робочого часу.',
    ],
    'Ktoś zmienił grafik po tym podglądzie. Przelicz ponownie': [
      undefined,
      'Somebody has changed the schedule since this preview. Plan it again',
      'Хтось змінив графік після цього перегляду. Розрахуйте ще раз',
    ],
    'Nowy pracownik zaczyna bez uprawnień administratora': [
      undefined,
      "A new employee begins without an administrator's rights",
      'Новий працівник починає без прав адміністратора',
    ],
    'Podaj imię i nazwisko': [undefined, 'Enter first and last name', 'Вкажіть ім’я та прізвище'],
    'Podaj adres e-mail pracownika': [
      undefined,
      "Enter the employee's email address",
      'Вкажіть адресу e-mail працівника',
    ],
    'Ten adres e-mail ma już konto': [
      undefined,
      'This email address has an account already',
      'Ця адреса e-mail уже має обліковий запис',
    ],
    'Osoba z tym adresem e-mail już pracuje w tej firmie': [
      undefined,
      'Somebody with this email address works in this company already',
      'Особа з цією адресою e-mail уже працює в цій компанії',
    ],
    'Ta osoba pracowała już w firmie, w innym lokalu. Przyjmie ją ktoś, kto widzi wszystkich pracowników.': [
      undefined,
      'This person has worked in the company before, in another branch. Somebody who sees all employees can take them back.',
      'Ця особа вже працювала в компанії, в іншій філії. Її може прийняти той, хто бачить усіх працівників.',
    ],
    'Adresu tego konta nie można tu zmienić': [
      undefined,
      "This account's address cannot be changed here",
      'Адресу цього облікового запису тут змінити не можна',
    ],
    'Adresu tego konta nie możesz zmienić. Pracownik może to zrobić w swoich ustawieniach.': [
      undefined,
      "You cannot change this account's address. The employee can, in the own settings.",
      'Ви не можете змінити адресу цього облікового запису. Працівник може зробити це у своїх налаштуваннях.',
    ],
    'Ten adres e-mail ma już inne konto': [
      undefined,
      'Another account has this email address',
      'Цю адресу e-mail має інший обліковий запис',
    ],
    'Nie potwierdzono tożsamości': [undefined, 'The identity was not confirmed', 'Особу не підтверджено'],
    'Tej prośby o zastępstwo już nie ma': [
      undefined,
      'This replacement request no longer exists',
      'Цього запиту на заміну вже немає',
    ],
    'Nieobecność może trwać najwyżej dziesięć lat. Sprawdź daty.': [
      undefined,
      'An absence lasts at most ten years. Check the dates.',
      'Відсутність може тривати щонайбільше десять років. Перевірте дати.',
    ],
    'Ten Lokal wymaga potwierdzenia biometrycznego': [
      undefined,
      'This branch asks for a biometric confirmation',
      'Ця філія вимагає біометричного підтвердження',
    ],
    'Przyjście jest już zarejestrowane o godzinie {{time}}': [
      undefined,
      'The arrival was recorded at {{time}}',
      'Прихід уже зареєстровано о {{time}}',
    ],
    'Zmiana leży poza okresem, na który powstał grafik': [
      undefined,
      'The shift lies outside the time that the schedule was made for',
      'Зміна лежить поза періодом, на який складено графік',
    ],
    'Ktoś z grafiku nie pracuje już w tym lokalu. Przelicz ponownie': [
      undefined,
      'Somebody in the schedule no longer works at this branch. Calculate it again',
      'Хтось із графіка вже не працює в цій філії. Перерахуйте ще раз',
    ],
    'Nie można zmieniać grafiku za minione dni': [
      undefined,
      'The schedule of past days cannot be changed',
      'Графік минулих днів змінювати не можна',
    ],
    'Ręczna edycja czasu pracy jest w tym lokalu zablokowana': [
      undefined,
      'At this branch, working time is not edited by hand',
      'У цій філії робочий час не можна змінювати вручну',
    ],
    'Premia nie może być ujemna': [undefined, 'A bonus cannot be negative', 'Премія не може бути від’ємною'],
    'Premii nikt nie wpisuje sobie sam': [
      undefined,
      "You can't enter a bonus for yourself",
      'Премію ніхто не записує собі сам',
    ],
    'Wypłaty gotówką nikt nie wpisuje sobie sam': [
      undefined,
      "You can't enter a cash payment for yourself",
      'Виплату готівкою ніхто не записує собі сам',
    ],
    'Za ten czas wypłacono już gotówkę. Poprawi go osoba, która prowadzi czas pracy.': [
      undefined,
      'This time has been paid in cash. Whoever looks after the work time can correct it.',
      'За цей час уже виплачено готівку. Його виправить той, хто веде облік робочого часу.',
    ],
    'Ta stawka należy do umowy innego pracownika': [
      undefined,
      "This rate belongs to another employee's contract",
      'Ця ставка належить до договору іншого працівника',
    ],
    'Ta osoba nie ma wtedy zmiany w grafiku tego lokalu': [
      undefined,
      'This person has no shift at this branch then',
      'Ця особа не має тоді зміни в графіку цієї філії',
    ],
    'Tej zmiany nie ma już w grafiku': [
      undefined,
      'This shift is no longer in the schedule',
      'Цієї зміни вже немає в графіку',
    ],
    'Ten wpis trwa ponad dobę. Sprawdź dzień i godzinę zakończenia.': [
      undefined,
      'This entry lasts more than a day. Check the day and hour at which it ends.',
      'Цей запис триває понад добу. Перевірте день і годину завершення.',
    ],
    'Ta osoba ma już wpis na ten czas: {{entry}}': [
      undefined,
      'This person has an entry for this time: {{entry}}',
      'Ця особа вже має запис на цей час: {{entry}}',
    ],
  },
} satisfies RoomTexts
