/*
 * Holds the texts for getting a branch ready to sell, each in Polish, English and Ukrainian, in
 * that order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * SellingMatter builds the keys nothing, noTill and noMenu at run time from what the branch lacks,
 * so searching for a full key does not find their use; rename them in both places. newMenu labels
 * the choice that copies no menu.
 */
export default {
  branchSelling: {
    menu: ['Menu z lokalu', 'Menu of the branch', 'Меню з філії'],
    menuHelp: [
      'Dania i ceny skopiują się do nowego lokalu. Potem zmieniasz je osobno.',
      'Dishes and prices are copied to the new branch. From then on each has its own.',
      'Страви та ціни скопіюються до нової філії. Потім їх можна змінювати окремо.',
    ],
    newMenu: ['Ułożę nowe menu', 'I’ll create a new menu', 'Складу нове меню'],
    makeMenu: ['Ułóż menu', 'Create the menu', 'Скласти меню'],
    nothing: [
      'Lokal nie ma jeszcze kasy ani menu',
      'The branch has no till and no menu yet',
      'Філія ще не має ні каси, ні меню',
    ],
    noTill: ['Lokal nie ma jeszcze kasy', 'The branch has no till yet', 'Філія ще не має каси'],
    noMenu: ['Lokal nie ma jeszcze menu', 'The branch has no menu yet', 'Філія ще не має меню'],
    prepare: ['Przygotuj do sprzedaży', 'Set it up for sales', 'Підготувати до продажу'],
    ready: ['Lokal może sprzedawać', 'The branch is ready to sell', 'Філія може продавати'],
    failed: ['Nie udało się przygotować sprzedaży', 'The branch couldn’t be set up', 'Не вдалося підготувати продаж'],
  },
} satisfies RoomTexts
