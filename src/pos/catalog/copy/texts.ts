/*
 * Holds the texts of the menu copy dialog and of the messages about how a copy ended. Each key has
 * three versions in a fixed order: Polish, English, Ukrainian. The dialog asks for them with the
 * group in front, as in pos.sourceBranch, so renaming a key here means changing it there too.
 * Words in double braces are filled in when the text is shown: selectedBranchesCount with count 3
 * reads "Selected: 3" in English.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order within each list decides the language, so a swapped pair would show the wrong one
 * without a type error, all being strings. Placeholder names must be the same in all three
 * versions, since one set of values serves them all. Counts stand after a colon, as in "Branches:
 * 3", so the sentence needs no plural forms, which differ between these languages. With satisfies,
 * the shape is checked against RoomTexts while the exact keys stay known to the compiler.
 */
export default {
  pos: {
    copyMenuDescriptionMultiple: [
      'Skopiuj menu jednego lokalu do jednego lub kilku innych.',
      'Copy the menu of one branch to one or more others.',
      'Скопіюйте меню однієї філії до однієї або кількох інших.',
    ],
    sourceBranch: ['Z lokalu', 'From branch', 'З філії'],
    selectSourceBranch: [
      'Wybierz lokal, z którego kopiujesz',
      'Choose the branch to copy from',
      'Виберіть філію, з якої копіюєте',
    ],
    targetBranches: ['Do lokali', 'To branches', 'До філій'],
    selectTargetBranches: [
      'Zaznacz lokale, do których kopiujesz',
      'Select the branches to copy to',
      'Позначте філії, до яких копіюєте',
    ],
    selectSourceFirst: [
      'Najpierw wybierz lokal, z którego kopiujesz.',
      'First choose the branch to copy from.',
      'Спершу виберіть філію, з якої копіюєте.',
    ],
    noOtherBranches: [
      'Nie masz dostępu do innych lokali.',
      'You have no access to other branches.',
      'У вас немає доступу до інших філій.',
    ],
    selectedBranchesCount: ['Zaznaczone: {{count}}', 'Selected: {{count}}', 'Позначено: {{count}}'],
    whatToCopy: ['Co kopiujesz', 'What to copy', 'Що копіюєте'],
    copyCategories: ['Kategorie', 'Categories', 'Категорії'],
    copyProducts: [
      'Produkty z wariantami, dodatkami i powiązaniami',
      'Products with variants, add-ons and links',
      'Товари з варіантами, додатками та зв’язками',
    ],
    copySets: ['Zestawy', 'Sets', 'Набори'],
    copyDiscountsOption: ['Rabaty', 'Discounts', 'Знижки'],
    deleteExistingData: [
      'Zastąp menu w tych lokalach: usuń wszystko, czego nie ma w kopiowanym menu',
      'Replace the menus there: delete everything that is not in the copied menu',
      'Замінити меню в цих філіях: видалити все, чого немає в меню, яке копіюєте',
    ],
    copyMenuNote: [
      'Lokale zachowują produkty, które już mają. Kopiowanie dodaje to, czego im brakuje.',
      'Branches keep the products they already have. Copying adds what is missing.',
      'Філії зберігають товари, які вже мають. Копіювання додає те, чого бракує.',
    ],
    copyMenuButton: ['Kopiuj menu', 'Copy menu', 'Копіювати меню'],
    copying: ['Kopiuję', 'Copying', 'Копіюю'],
    selectAtLeastOne: [
      'Zaznacz, co chcesz skopiować',
      'Select what you want to copy',
      'Позначте, що хочете скопіювати',
    ],
    menuCopySuccessMultiple: [
      'Menu skopiowane. Liczba lokali: {{count}}',
      'Menu copied. Branches: {{count}}',
      'Меню скопійовано. Філій: {{count}}',
    ],
    menuCopyPartialError: [
      'skopiowano do {{success}} z {{total}} lokali. Nie udało się: {{errors}}',
      'copied to {{success}} of {{total}} branches. Failed: {{errors}}',
      'скопійовано до {{success}} із {{total}} філій. Не вдалося: {{errors}}',
    ],
    menuCopyError: ['Nie udało się skopiować menu', 'The menu was not copied', 'Не вдалося скопіювати меню'],
  },
} satisfies RoomTexts
