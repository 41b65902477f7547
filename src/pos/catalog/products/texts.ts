import type { RoomTexts } from '@/core/texts'

export default {
  pos: {
    productCategories: ['Kategorie', 'Categories', 'Категорії'],
    sets: ['Zestawy', 'Sets', 'Набори'],
    copyMenu: ['Kopiuj menu', 'Copy menu', 'Копіювати меню'],
    needMoreBranches: [
      'Menu można skopiować, gdy masz dostęp do co najmniej dwóch lokali',
      'You can copy the menu once you have access to at least two branches',
      'Меню можна скопіювати, коли маєте доступ щонайменше до двох філій',
    ],
    autoMatchInventory: ['Powiąż z magazynem', 'Link to stock', 'Пов’язати зі складом'],
    noFiscalReceipt: ['Bez paragonu fiskalnego', 'No fiscal receipt is printed for it', 'Без фіскального чека'],
    addProduct: ['Dodaj produkt', 'Add product', 'Додати товар'],
  },
} satisfies RoomTexts
