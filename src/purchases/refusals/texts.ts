import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Nieprawidłowa suma kontrolna NIP': [undefined, 'Wrong check digit of the NIP', 'Неправильна контрольна цифра NIP'],
    'Rejestr firm odpowie dopiero jutro. Dziś dodaj firmę w „Kontrahentach”.': [
      undefined,
      'The register of companies answers again tomorrow. Add the company under “Contractors” today.',
      'Реєстр компаній відповість лише завтра. Сьогодні додайте компанію в «Контрагентах».',
    ],
    'Rejestr firm odpowie dopiero jutro. Wpisz dane firmy ręcznie.': [
      undefined,
      'The register of companies answers again tomorrow. Type the company’s data yourself.',
      'Реєстр компаній відповість лише завтра. Введіть дані компанії вручну.',
    ],
    'Rejestr firm nie odpowiada. Spróbuj za chwilę.': [
      undefined,
      'The register of companies does not answer. Try again in a moment.',
      'Реєстр компаній не відповідає. Спробуйте за хвилину.',
    ],
    'Ta kategoria należy do innego lokalu. Wybierz ją jeszcze raz.': [
      undefined,
      'This category belongs to another branch. Choose it again.',
      'Ця категорія належить іншій філії. Виберіть її ще раз.',
    ],
    'Tej kasy już nie ma. Wybierz inną.': [
      undefined,
      'This cash register no longer exists. Choose another one.',
      'Цієї каси вже немає. Виберіть іншу.',
    ],
    'Ten wydatek zapłacono z kasy. Jego kwotę zmieni tylko ktoś, kto może wypłacać z niej gotówkę.': [
      undefined,
      'This expense was paid from a cash register. Only someone who may pay out of it can change the amount.',
      'Цю витрату оплачено з каси. Змінити її суму може лише той, хто має право видавати з неї готівку.',
    ],
    'Tego kontrahenta już nie ma. Wybierz innego.': [
      undefined,
      'This contractor no longer exists. Choose another one.',
      'Цього контрагента вже немає. Виберіть іншого.',
    ],
    'Tego pojazdu już nie ma. Wybierz inny.': [
      undefined,
      'This vehicle no longer exists. Choose another one.',
      'Цього транспортного засобу вже немає. Виберіть інший.',
    ],
    'Ten ruch to zapłata za wydatek. Popraw ją w wydatku.': [
      undefined,
      'This movement pays for an expense. Correct it there.',
      'Цей рух — оплата витрати. Виправте її у витраті.',
    ],
    'Podział na lokale nie zgadza się z kwotą brutto. Popraw podział.': [
      undefined,
      'The split among branches does not add up to the gross amount. Correct the split.',
      'Розподіл на філії не збігається із сумою брутто. Виправте розподіл.',
    ],
    'Dodaj pozycję z kwotą.': [undefined, 'Add an item with an amount.', 'Додайте позицію із сумою.'],
    'Kontrahent o NIP {{nip}} już istnieje': [
      undefined,
      'There is a contractor with NIP {{nip}} already',
      'Контрагент із NIP {{nip}} уже існує',
    ],
  },
} satisfies RoomTexts
