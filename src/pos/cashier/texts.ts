/*
 * Holds what the cashier sign-in shows, in three languages. Each key has three wordings placed in
 * the order Polish, English, Ukrainian, and nothing but the place says which language is which.
 * Code asks for them by path, as useCashierSignIn does with t('cashierPin.failed'), so renaming a
 * key means changing its callers too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The words in double braces, such as {{name}} and {{count}}, are filled in when the text is shown
 * and have to read the same in all three wordings. The check with satisfies holds the object to
 * the shape of RoomTexts and still keeps the exact keys in its type.
 */
export default {
  cashierPin: {
    title: ['Terminal POS', 'POS terminal', 'Термінал POS'],
    choose: ['Wybierz kasjera', 'Who is selling?', 'Виберіть касира'],
    loading: ['Ładowanie kasjerów…', 'Loading cashiers…', 'Завантаження касирів…'],
    offline: [
      'Nie ma połączenia. Kasjerzy pojawią się tutaj, gdy tylko wróci sieć.',
      'There is no connection. The cashiers appear here as soon as the network is back.',
      'Немає з’єднання. Касири з’являться тут, щойно повернеться мережа.',
    ],
    nobody: [
      'Brak kasjerów z ustawionym PIN-em.',
      'No cashier has a PIN yet.',
      'Немає касирів із встановленим PIN-кодом.',
    ],
    howTo: [
      'Pracownicy ustawiają PIN w Ustawienia → Bezpieczeństwo.',
      'Employees set theirs under Settings → Security.',
      'Працівники встановлюють PIN у «Налаштування» → «Безпека».',
    ],
    missing: [
      'Nie ma Cię na liście? Ustaw PIN na swoim koncie: Ustawienia → Bezpieczeństwo.',
      'Not on the list? Set a PIN in your own account: Settings → Security.',
      'Вас немає у списку? Встановіть PIN у своєму обліковому записі: «Налаштування» → «Безпека».',
    ],
    sells: ['Nabija: {{name}}', 'Selling: {{name}}', 'Продає: {{name}}'],
    works: ['Obsługuje: {{name}}', 'Serving: {{name}}', 'Обслуговує: {{name}}'],
    change: ['Zmień kasjera', 'Change cashier', 'Змінити касира'],
    enter: ['Wpisz PIN — {{name}}', 'PIN for {{name}}', 'Введіть PIN — {{name}}'],
    typed: ['Wpisane cyfry: {{count}}', 'Digits entered: {{count}}', 'Введено цифр: {{count}}'],
    back: ['Wróć do listy kasjerów', 'Back to the cashiers', 'Назад до списку касирів'],
    takeLast: ['Usuń cyfrę', 'Delete digit', 'Видалити цифру'],
    signIn: ['Zaloguj', 'Sign in', 'Увійти'],
    short: ['PIN za krótki', 'The PIN is too short', 'PIN закороткий'],
    length: ['Wpisz 4-6 cyfr', 'Enter 4 to 6 digits', 'Введіть 4–6 цифр'],
    error: ['Błąd', 'Error', 'Помилка'],
    wrong: ['Nieprawidłowy PIN', 'Wrong PIN', 'Неправильний PIN'],
    failed: ['Nie udało się zalogować', 'Couldn’t sign you in', 'Не вдалося увійти'],
  },
} satisfies RoomTexts
