import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    copyMenuDescriptionMultiple: [
      'Skopiuj menu jednego lokalu do jednego lub kilku innych.',
      'Copy the menu of one branch to one or more others.',
      'Скопіюйте меню одного закладу до одного або кількох інших.',
    ],
    sourceBranch: ['Z lokalu', 'From branch', 'Із закладу'],
    selectSourceBranch: [
      'Wybierz lokal, z którego kopiujesz',
      'Choose the branch to copy from',
      'Оберіть заклад, з якого копіюєте',
    ],
    targetBranches: ['Do lokali', 'To branches', 'До закладів'],
    selectTargetBranches: [
      'Zaznacz lokale, do których kopiujesz',
      'Tick the branches to copy to',
      'Позначте заклади, до яких копіюєте',
    ],
    selectSourceFirst: [
      'Najpierw wybierz lokal, z którego kopiujesz.',
      'First choose the branch to copy from.',
      'Спершу оберіть заклад, з якого копіюєте.',
    ],
    noOtherBranches: [
      'Nie masz dostępu do innych lokali.',
      'You have no access to other branches.',
      'У вас немає доступу до інших закладів.',
    ],
    selectedBranchesCount: ['Zaznaczone: {{count}}', 'Ticked: {{count}}', 'Позначено: {{count}}'],
    whatToCopy: ['Co kopiujesz', 'What to copy', 'Що копіюєте'],
    copyCategories: ['Kategorie', 'Categories', 'Категорії'],
    copyProducts: [
      'Produkty z wariantami, dodatkami i powiązaniami',
      'Products with variants, add-ons and links',
      'Страви з варіантами, додатками та зв’язками',
    ],
    copySets: ['Zestawy', 'Sets', 'Набори'],
    copyDiscountsOption: ['Rabaty', 'Discounts', 'Знижки'],
    deleteExistingData: [
      'Zastąp menu w tych lokalach: usuń z niego wszystko, czego nie ma w kopiowanym',
      'Replace the menus there: delete all that the copied one does not have',
      'Замінити меню в цих закладах: видалити все, чого немає в копійованому',
    ],
    copyMenuNote: [
      'Lokale zachowują produkty, które już mają. Kopiowanie dodaje to, czego im brakuje.',
      'Branches keep the products that they have. Copying adds what is missing.',
      'Заклади зберігають страви, які вже мають. Копіювання додає те, чого бракує.',
    ],
    copyMenuButton: ['Kopiuj menu', 'Copy menu', 'Копіювати меню'],
    copying: ['Kopiuję', 'Copying', 'Копіюю'],
    selectAtLeastOne: ['Zaznacz, co chcesz skopiować', 'Tick what you want to copy', 'Позначте, що хочете скопіювати'],
    menuCopySuccessMultiple: [
      'Menu skopiowane. Liczba lokali: {{count}}',
      'Menu copied. Branches: {{count}}',
      'Меню скопійовано. Закладів: {{count}}',
    ],
    menuCopyPartialError: [
      'skopiowano do {{success}} z {{total}} lokali. Nie udało się: {{errors}}',
      'copied to {{success}} of {{total}} branches. Failed: {{errors}}',
      'скопійовано до {{success}} із {{total}} закладів. Не вдалося: {{errors}}',
    ],
    menuCopyError: ['Nie udało się skopiować menu', 'The menu was not copied', 'Не вдалося скопіювати меню'],
  },
} satisfies RoomTexts
