/*
 * Holds the wording of the time clock as plain data, with no logic. Each entry is a list of three:
 * Polish, English and Ukrainian, in that order, so a text in the wrong place would appear in the
 * wrong language. The components reach an entry by its path, as in t('nfcClock.place.far'), and
 * confirmPresence does so through translate. Words in double braces are filled in by the caller,
 * so their names have to be the same in all three languages and in the code.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some paths are put together in Punch: in and out need the same title, text and done, because the
 * action is inserted between them. The same holds for hourly and monthly, and for endIt and
 * startNew. Several texts are shown side by side: doneAt follows done in the notice, and byHand
 * follows noTags or noTagsYet. In place.needed the metres are the allowed radius, in
 * place.verified the measured distance. Punch.test.tsx looks for the Polish titles and button
 * labels word for word, so changing those means changing the test.
 */
export default {
  nfcClock: {
    title: ['Rejestracja czasu pracy NFC', 'NFC time clock', 'Облік робочого часу NFC'],
    back: ['Wróć do ewidencji czasu pracy', 'Back to the work hours', 'Назад до обліку робочого часу'],
    about: [
      'Zeskanuj tag NFC, aby zarejestrować przyjście lub wyjście',
      'Scan the NFC tag to clock in or out',
      'Зіскануйте мітку NFC, щоб зареєструвати прихід або вихід',
    ],
    atWork: ['w pracy', 'at work', 'на роботі'],
    hours: ['h', 'h', 'год'],
    lastEntry: ['Ostatni wpis:', 'Last entry:', 'Останній запис:'],
    came: ['Przyjście:', 'In:', 'Прихід:'],
    left: ['Wyjście:', 'Out:', 'Вихід:'],
    in: {
      title: ['Rejestracja przyjścia', 'Clock in', 'Реєстрація приходу'],
      text: [
        'Zeskanuj tag NFC, aby zarejestrować rozpoczęcie pracy',
        'Scan the NFC tag to clock in',
        'Зіскануйте мітку NFC, щоб зареєструвати початок роботи',
      ],
      done: ['Zarejestrowano przyjście', 'You clocked in', 'Прихід зареєстровано'],
    },
    out: {
      title: ['Rejestracja wyjścia', 'Clock out', 'Реєстрація виходу'],
      text: [
        'Zeskanuj tag NFC, aby zarejestrować zakończenie pracy',
        'Scan the NFC tag to clock out',
        'Зіскануйте мітку NFC, щоб зареєструвати кінець роботи',
      ],
      done: ['Zarejestrowano wyjście', 'You clocked out', 'Вихід зареєстровано'],
    },
    doneAt: ['dnia {{day}} o godzinie {{time}}', 'on {{day}} at {{time}}', '{{day}} о {{time}}'],
    processing: ['Przetwarzanie...', 'One moment...', 'Обробка...'],
    failed: ['Wystąpił błąd podczas rejestracji', 'Couldn’t clock you in or out', 'Помилка під час реєстрації'],
    leftOpen: [
      'Wczoraj nie zarejestrowano wyjścia (zmiana od {{time}}).',
      "You didn't clock out yesterday (shift from {{time}}).",
      'Учора вихід не зареєстровано (зміна з {{time}}).',
    ],
    endIt: ['Zakończ ją', 'Clock out', 'Зареєструвати вихід'],
    startNew: ['Zacznij nową', 'Start a new one', 'Почати нову'],
    information: ['Informacje', 'Information', 'Інформація'],
    employee: ['Pracownik', 'Employee', 'Працівник'],
    payment: ['Typ wynagrodzenia', 'Pay type', 'Тип оплати'],
    hourly: ['Godzinowe', 'By the hour', 'Погодинна'],
    monthly: ['Miesięczne', 'By the month', 'Помісячна'],
    branch: ['Lokal', 'Branch', 'Філія'],
    chooseBranch: ['Wybierz Lokal', 'Choose a branch', 'Виберіть філію'],
    noBranches: [
      'Brak przypisanych Lokali. Skontaktuj się z administratorem.',
      'No branch is assigned to you. Ask your administrator.',
      'Вам не призначено філій. Зверніться до адміністратора.',
    ],
    noneAvailable: [
      'Brak dostępnych Lokali. Skontaktuj się z administratorem.',
      'There is no branch. Ask your administrator.',
      'Немає доступних філій. Зверніться до адміністратора.',
    ],
    branchesFailed: ['Nie udało się pobrać Lokali', 'The branches could not be read', 'Не вдалося завантажити філії'],
    noTags: [
      'Ten Lokal nie ma skonfigurowanych tagów NFC. Skontaktuj się z administratorem.',
      'This branch has no NFC tags yet. Ask your administrator.',
      'Ця філія ще не має міток NFC. Зверніться до адміністратора.',
    ],
    noTagsYet: [
      'Ten Lokal nie ma jeszcze tagów NFC, które rejestrują przyjście i wyjście.',
      'This branch has no NFC tags for clocking in and out yet.',
      'Ця філія ще не має міток NFC, які реєструють прихід і вихід.',
    ],
    byHand: [
      'Bez tagów godziny wpisuje się ręcznie, a pozwala na to uprawnienie „Dodaje” w „Czas pracy”.',
      'Without tags, hours are entered by hand. This takes the right “Add” under “Work hours”.',
      'Без міток години вписують вручну, а для цього потрібне право «Додає» в «Робочий час».',
    ],
    enterHours: ['Wpisz godziny', 'Enter the hours', 'Вказати години'],
    addTags: ['Dodaj tagi', 'Add tags', 'Додати мітки'],
    place: {
      title: ['Weryfikacja lokalizacji', 'Location check', 'Перевірка розташування'],
      verify: ['Weryfikuj', 'Check', 'Перевірити'],
      verifying: ['Weryfikuję lokalizację...', 'Checking your location...', 'Перевіряю розташування...'],
      verified: [
        'Zweryfikowano - {{metres}}m od Lokalu',
        'Checked - {{metres}}m away',
        'Перевірено - {{metres}}м від філії',
      ],
      needed: [
        'Musisz być w promieniu {{metres}}m od Lokalu',
        'You have to be within {{metres}}m of the branch',
        'Ви маєте бути в радіусі {{metres}}м від філії',
      ],
      far: ['Jesteś za daleko od Lokalu', 'You are too far from the branch', 'Ви задалеко від філії'],
      distances: [
        '{{metres}}m, wymagane: {{radius}}m',
        '{{metres}}m, required: {{radius}}m',
        '{{metres}}м, потрібно: {{radius}}м',
      ],
      unknown: [
        'Lokalizacja Lokalu nie skonfigurowana',
        'The branch’s location isn’t set',
        'Розташування філії не налаштовано',
      ],
      notSet: [
        'Lokalizacja Lokalu nie jest skonfigurowana',
        'The branch’s location isn’t set',
        'Розташування філії не налаштовано',
      ],
      complete: [
        'Wszystkie weryfikacje zakończone - możesz skanować NFC',
        'All set - you can scan',
        'Усі перевірки завершено - можна сканувати NFC',
      ],
      why: [
        'Przed skanowaniem NFC wymagana jest weryfikacja lokalizacji GPS',
        'You have to be at the branch to scan',
        'Перед скануванням NFC потрібна перевірка розташування GPS',
      ],
      first: [
        'Wykonaj wymagane weryfikacje przed skanowaniem NFC',
        'Your location has to be checked before you scan',
        'Перед скануванням NFC виконайте перевірку',
      ],
    },
    presence: {
      impossible: [
        'To urządzenie nie potwierdza tożsamości palcem ani twarzą, a ten Lokal tego wymaga.',
        "This branch requires fingerprint or face recognition, which this device doesn't support.",
        'Цей пристрій не підтверджує особу пальцем чи обличчям, а ця філія цього вимагає.',
      ],
      refused: [
        'Nie potwierdzono tożsamości. Nic nie zapisano.',
        "Your identity wasn't confirmed. Nothing was recorded.",
        'Особу не підтверджено. Нічого не записано.',
      ],
    },
  },
} satisfies RoomTexts
