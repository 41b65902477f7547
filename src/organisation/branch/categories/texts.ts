/*
 * Holds the wording of the expense category screens and of the messages after each change. Every
 * entry is a list of three texts in a fixed order: Polish, English, Ukrainian. The position alone
 * tells the language, so two swapped texts are still three strings and the mistake shows only on
 * screen. The code asks for a text by its path, such as `expenseCategories.add`, so renaming a key
 * or moving it to another group means changing its callers too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled from the object given with the key, so they must be the same
 * in all three languages and in the calling code. With copied 3 and skipped 2,
 * `categoriesCopiedSkipped` reads "Categories taken: 3, there already: 2". The counts stand after
 * a colon, which spares the plural forms that Polish and Ukrainian would need. `errorsDuringCopy`
 * has no placeholder and ends without punctuation, because the copying code appends a colon and
 * the branch names. `satisfies` checks the shape against `RoomTexts` while keeping the exact keys
 * in the inferred type.
 */
export default {
  expenseCategories: {
    about: [
      'Według nich opisujesz koszty. Kategorie o tej samej nazwie znaczą w każdym lokalu to samo.',
      'Costs are sorted by them. Categories with the same name mean the same in every branch.',
      'За ними впорядковуються витрати. Категорії з однаковою назвою означають у кожній філії те саме.',
    ],
    none: ['Brak kategorii', 'No categories', 'Немає категорій'],
    noneText: [
      'Dodaj pierwszą albo przejmij kategorie z innego lokalu.',
      'Add the first one, or take those of another branch.',
      'Додайте першу або перейміть категорії з іншої філії.',
    ],
    add: ['Dodaj kategorię', 'Add category', 'Додати категорію'],
    edit: ['Edytuj kategorię', 'Edit category', 'Редагувати категорію'],
    editNamed: ['Edytuj: {{name}}', 'Edit: {{name}}', 'Редагувати: {{name}}'],
    remove: ['Usuń kategorię', 'Delete category', 'Видалити категорію'],
    removeNamed: ['Usuń: {{name}}', 'Delete: {{name}}', 'Видалити: {{name}}'],
    removeText: [
      'Koszty z tej kategorii zostaną bez kategorii.',
      'Its expenses stay, without a category.',
      'Витрати цієї категорії залишаться без категорії.',
    ],
    name: ['Nazwa', 'Name', 'Назва'],
    description: ['Opis', 'Description', 'Опис'],
    colour: ['Kolor', 'Color', 'Колір'],
    wrongColour: ['Wpisz kolor jak #3b82f6', 'Enter a color like #3b82f6', 'Введіть колір як #3b82f6'],
    copy: ['Kopiuj do lokali', 'Copy to branches', 'Копіювати до філій'],
    copyText: [
      'Wybrane lokale dostaną kategorie, których nie mają. Ich własne zostaną.',
      'The chosen branches get the categories that they lack. Their own stay.',
      'Вибрані філії отримають категорії, яких не мають. Їхні власні залишаться.',
    ],
    import: ['Przejmij z lokalu', 'Take from a branch', 'Перейняти з філії'],
    importText: [
      'Ten lokal dostanie kategorie, których nie ma.',
      'This branch gets the categories that it lacks.',
      'Ця філія отримає категорії, яких не має.',
    ],
    sourceBranch: ['Lokal', 'Branch', 'Філія'],
  },
  branch: {
    confirmDeleteCategory: [
      'Usunąć kategorię „{{name}}”?',
      'Delete the category “{{name}}”?',
      'Видалити категорію «{{name}}»?',
    ],
    cannotDeleteSystemCategory: [
      'Kategorii systemowej nie można usunąć',
      'A system category cannot be deleted',
      'Системну категорію не можна видалити',
    ],
    errorsDuringCopy: [
      'Nie udało się skopiować kategorii do',
      'The categories could not be copied to',
      'Не вдалося скопіювати категорії до',
    ],
    categoriesCopiedToBranches: [
      'Skopiowane kategorie: {{count}}',
      'Categories copied: {{count}}',
      'Скопійовано категорій: {{count}}',
    ],
    selectedBranchNoCategories: [
      'Wybrany lokal nie ma kategorii',
      'The chosen branch has no categories',
      'Вибрана філія не має категорій',
    ],
    allCategoriesAlreadyExist: [
      'Ten lokal ma już wszystkie te kategorie ({{count}})',
      'This branch has all of these categories already ({{count}})',
      'Ця філія вже має всі ці категорії ({{count}})',
    ],
    categoriesCopiedSkipped: [
      'Przejęte kategorie: {{copied}}, już były: {{skipped}}',
      'Categories taken: {{copied}}, there already: {{skipped}}',
      'Перейнято категорій: {{copied}}, вже були: {{skipped}}',
    ],
    categoriesCopied: [
      'Przejęte kategorie: {{count}}',
      'Categories taken: {{count}}',
      'Перейнято категорій: {{count}}',
    ],
  },
  toasts: {
    categoryAdded: ['Kategoria została dodana', 'The category has been added', 'Категорію додано'],
    categoryUpdated: ['Kategoria została zaktualizowana', 'The category has been updated', 'Категорію оновлено'],
    categoryDeleted: ['Kategoria została usunięta', 'The category has been deleted', 'Категорію видалено'],
  },
} satisfies RoomTexts
