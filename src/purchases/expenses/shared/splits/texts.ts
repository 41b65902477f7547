/*
 * Holds the words for splitting an expense among branches, each in Polish, English and Ukrainian,
 * in that order. Some are labels and hints for editing the rows; the others are reasons that
 * validateBranchSplits picks by key and passes on as ready text. The names in double braces are
 * filled in at that moment, so they have to match the values given there and be the same in all
 * three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * For the reasons, n is the row's position counted from 1, while sum and gross arrive already
 * formatted as amounts. The sign of the total chooses between notPositive and notNegative: a row
 * of 40 in a total of -100 gets notNegative. The satisfies check tests the shape but keeps the
 * exact keys in the type.
 */
export default {
  branchSplits: {
    title: ['Podział na lokale', 'Split among branches', 'Розподіл на філії'],
    branch: ['Lokal', 'Branch', 'Філія'],
    chooseBranch: ['Wybierz lokal', 'Choose a branch', 'Виберіть філію'],
    chooseCategory: ['Wybierz kategorię', 'Choose a category', 'Виберіть категорію'],
    category: ['Kategoria', 'Category', 'Категорія'],
    amount: ['Kwota', 'Amount', 'Сума'],
    month: ['Miesiąc', 'Month', 'Місяць'],
    row: ['Wiersz {{n}}', 'Row {{n}}', 'Рядок {{n}}'],
    addRow: ['Dodaj wiersz', 'Add a row', 'Додати рядок'],
    evenly: ['Równo', 'Evenly', 'Порівну'],
    evenlyAll: ['Równo na wszystkie lokale', 'Evenly among all branches', 'Порівну на всі філії'],
    finishLast: [
      'Wybierz lokal i kategorię w ostatnim wierszu, zanim dodasz kolejny',
      'Choose a branch and a category in the last row before you add another',
      'Виберіть філію і категорію в останньому рядку, перш ніж додати наступний',
    ],
    byMonth: [
      'Rozłóż także na miesiące (każdy wiersz może mieć inny miesiąc)',
      'Spread over months too (each row may have another month)',
      'Розподілити також на місяці (кожен рядок може мати інший місяць)',
    ],
    sum: ['Suma splitów / kwota brutto', 'Sum of the rows / gross amount', 'Сума рядків / сума брутто'],
    addToLast: [
      'Różnica {{difference}}, dolicz do ostatniego',
      'Difference {{difference}}, add it to the last row',
      'Різниця {{difference}}, додати до останнього',
    ],
    none: ['Brak splitów', 'There is no split', 'Немає розподілу'],
    unequal: [
      'Suma splitów ({{sum}}) nie zgadza się z kwotą brutto ({{gross}})',
      'The rows add up to {{sum}}, not to the gross amount of {{gross}}',
      'Сума рядків ({{sum}}) не збігається із сумою брутто ({{gross}})',
    ],
    noBranch: ['Wiersz {{n}}: brak wybranego lokalu', 'Row {{n}}: choose a branch', 'Рядок {{n}}: виберіть філію'],
    noCategory: [
      'Wiersz {{n}}: brak wybranej kategorii',
      'Row {{n}}: choose a category',
      'Рядок {{n}}: виберіть категорію',
    ],
    notPositive: [
      'Wiersz {{n}}: kwota musi być dodatnia',
      'Row {{n}}: the amount must be above zero',
      'Рядок {{n}}: сума має бути додатною',
    ],
    notNegative: [
      'Wiersz {{n}}: kwota korekty musi być ujemna',
      'Row {{n}}: the amount of a correction must be below zero',
      'Рядок {{n}}: сума коригування має бути від’ємною',
    ],
    twice: [
      'Wiersz {{n}}: ta sama kombinacja lokal + miesiąc występuje już wcześniej',
      'Row {{n}}: this branch and month are already listed above',
      'Рядок {{n}}: таке поєднання філії й місяця вже є вище',
    ],
  },
} satisfies RoomTexts
