/*
 * Holds the words for the products of the catalogue and for the actions on them: adding,
 * searching, copying, ordering and deleting. Each entry is a triple in the order Polish, English,
 * Ukrainian, and the position alone tells the language, so a swapped pair would still compile and
 * show the wrong one. Texts are asked for by their dotted path, as ProductList does with
 * posConfig.list.moving; renaming a key or moving it to another group therefore changes the path
 * that callers have to use.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are places to be filled in, and each has to be spelled alike in all three
 * languages: with name set to Pizza, deleteQuestion reads "Delete: Pizza?". In deleteTickedNote
 * the products open the English sentence but stand inside the Polish and Ukrainian ones, so what
 * is filled in must read well in both places. The group posConfig also occurs in the texts of the
 * list folder, there with the key list, here with products.
 */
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
  posConfig: {
    products: {
      all: ['wszystkie', 'all', 'усі'],
      deleteTickedNote: [
        'Czy na pewno chcesz usunąć {{products}}? Usunięte zostaną też wszystkie ich warianty i dodatki. Tej operacji nie można cofnąć.',
        '{{products}} will be deleted with all their variants and extras. This cannot be undone.',
        'Буде видалено {{products}} разом з усіма їхніми варіантами й додатками. Цього не можна скасувати.',
      ],
      deletedSome: ['Usunięto {{products}}', 'Deleted: {{products}}', 'Видалено: {{products}}'],
      search: ['Szukaj produktów...', 'Search products...', 'Пошук товарів...'],
      bulk: ['Masowa edycja', 'Edit several', 'Масове редагування'],
      deleteNote: [
        'Czy na pewno chcesz usunąć ten produkt? Usunięte zostaną też wszystkie warianty i dodatki.',
        'Its variants and extras are deleted as well.',
        'Буде видалено також усі варіанти й додатки цього товару.',
      ],
      deleteQuestion: ['Usunąć: {{name}}?', 'Delete: {{name}}?', 'Видалити: {{name}}?'],
      deleted: ['Produkt usunięty', 'Product deleted', 'Товар видалено'],
      deleteTicked: ['Usunąć zaznaczone produkty?', 'Delete the selected products?', 'Видалити вибрані товари?'],
      deleteProducts: ['Usuń produkty', 'Delete the products', 'Видалити товари'],
      chooseBranch: [
        'Wybierz lokal, aby zobaczyć produkty.',
        'Choose a branch to see its products.',
        'Виберіть філію, щоб побачити товари.',
      ],
      noneFound: ['Brak pasujących produktów', 'No products match', 'Немає відповідних товарів'],
      none: [
        'Brak produktów POS. Dodaj pierwszy produkt.',
        'No products yet. Add the first one.',
        'Товарів POS ще немає. Додайте перший.',
      ],
      backToList: ['Wróć do listy', 'Back to the list', 'Назад до списку'],
      chooseProduct: [
        'Wybierz produkt z listy, aby zobaczyć szczegóły',
        'Choose a product to see its details',
        'Виберіть товар зі списку, щоб побачити деталі',
      ],
      loadingVariants: ['Ładowanie wariantów...', 'Loading variants...', 'Завантаження варіантів...'],
      nothing: ['Brak wariantów i dodatków', 'No variants or extras', 'Немає варіантів і додатків'],
      variants: ['Warianty', 'Variants', 'Варіанти'],
      addons: ['Dodatki', 'Extras', 'Додатки'],
      ordered: ['Kolejność zapisana', 'The order was saved', 'Порядок збережено'],
      duplicated: [
        'Produkt zduplikowany wraz z wariantami, dodatkami i powiązaniami',
        'The product was copied with its variants, extras and links',
        'Товар скопійовано разом із варіантами, додатками та зв’язками',
      ],
      notDuplicated: [
        'Błąd duplikowania: {{error}}',
        'It could not be copied: {{error}}',
        'Не вдалося скопіювати: {{error}}',
      ],
    },
  },
} satisfies RoomTexts
