/*
 * Holds the words of the product tree in three languages: its labels, hints, questions and the
 * messages after a change. Each entry is a list in a fixed order, Polish, English, Ukrainian, so a
 * text put in another place would appear in the wrong language. The code reaches an entry by its
 * path, as in posConfig.menu.variantAdded, which useHierarchyChanges passes to translate.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are places for values, and they must be spelled alike in all three texts
 * of an entry: fromTo takes from and to, addSubvariant takes name. What the keys call an addon is
 * an extra in the English texts. The check with satisfies holds the object to RoomTexts and still
 * keeps its own exact type, so the keys stay known to TypeScript. Renaming a key means changing
 * every path that uses it.
 */
export default {
  posConfig: {
    menu: {
      fromTo: ['od {{from}} do {{to}}', '{{from}} to {{to}}', 'від {{from}} до {{to}}'],
      inactive: ['nieaktywny', 'inactive', 'неактивний'],
      duplicate: ['Duplikuj', 'Duplicate', 'Дублювати'],
      more: ['Więcej', 'More', 'Більше'],
      duplicateProduct: ['Duplikuj produkt', 'Duplicate the product', 'Дублювати товар'],
      fullForm: ['Pełny formularz produktu', 'The product’s full form', 'Повна форма товару'],
      unavailable: ['Niedostępny', 'Unavailable', 'Недоступний'],
      tree: ['Hierarchia produktu', 'Product and variants', 'Ієрархія товару'],
      addVariant: ['Dodaj wariant', 'Add a variant', 'Додати варіант'],
      choose: [
        'Kliknij produkt, wariant lub subwariant, aby edytować szczegóły',
        'Press the product, a variant or a subvariant to edit it',
        'Натисніть товар, варіант або підваріант, щоб редагувати його',
      ],
      onTheRight: ['w prawym panelu', 'on the right', 'праворуч'],
      treeNote: [
        'Wariant to rozmiar lub rodzaj produktu, subwariant to odmiana wariantu.',
        'A variant is a size or kind of the product, a subvariant a kind of that variant.',
        'Варіант — це розмір або вид товару, підваріант — різновид варіанта.',
      ],
      noVariants: [
        'Brak wariantów. Dodaj je, jeśli produkt ma rozmiary lub rodzaje.',
        'No variants. Add them if the product has sizes or kinds.',
        'Варіантів немає. Додайте їх, якщо товар має розміри або види.',
      ],
      addSubvariant: [
        '+ Dodaj subwariant w „{{name}}”',
        '+ Add a subvariant of “{{name}}”',
        '+ Додати підваріант до «{{name}}»',
      ],
      subvariantAdded: ['Subwariant dodany', 'Subvariant added', 'Підваріант додано'],
      variantAdded: ['Wariant dodany', 'Variant added', 'Варіант додано'],
      addonAdded: ['Dodatek dodany', 'Extra added', 'Додаток додано'],
      standardMade: [
        'Utworzono wariant Standard i dodano dodatek',
        'The variant Standard was made and the extra added',
        'Створено варіант Standard і додано додаток',
      ],
      deleteVariantQuestion: [
        'Usunąć ten wariant/subwariant wraz z jego subwariantami i dodatkami?',
        'Delete this variant with its subvariants and extras?',
        'Видалити цей варіант разом із його підваріантами й додатками?',
      ],
      deleteAddonQuestion: ['Usunąć ten dodatek?', 'Delete this extra?', 'Видалити цей додаток?'],
      deleteVariant: ['Usuń wariant', 'Delete the variant', 'Видалити варіант'],
      deleted: ['Usunięto', 'Deleted', 'Видалено'],
      addonDeleted: ['Dodatek usunięty', 'Extra deleted', 'Додаток видалено'],
      notSwitched: ['Błąd zmiany dostępności', 'It could not be switched', 'Не вдалося змінити доступність'],
      productSaved: ['Produkt zapisany', 'Product saved', 'Товар збережено'],
      addonSaved: ['Dodatek zapisany', 'Extra saved', 'Додаток збережено'],
    },
  },
} satisfies RoomTexts
