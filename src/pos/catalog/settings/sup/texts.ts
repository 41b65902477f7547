/*
 * Wording for the SUP packaging settings, from the section on the page through the dialog and its
 * list to the form. As in the neighbouring text files, the three strings of an entry are Polish,
 * English and Ukrainian in that order. Labels that are not special to SUP are missing from this
 * group: the form takes them from `posConfig.page`, `posConfig.deposits` and `common`.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `inUse` and `exists` answer database refusals: the first a delete while links remain, the second
 * a save that breaks a unique constraint. `priceBelowZero` comes from the form's schema.
 * `deleteQuestion` needs `{{name}}` in all three languages, since the list passes the name of the
 * type. `add` labels both the button under the list and the submit button for a new type, so it
 * has to suit both. `netPrice` names the currency because the field beside it is told to show no
 * unit, and `net` keeps its colon because the amount follows directly. `about2` describes the
 * section on the page, `note` the dialog.
 */
export default {
  posConfig: {
    sup: {
      priceBelowZero: ['Cena nie może być ujemna', 'The price cannot be below zero', 'Ціна не може бути від’ємною'],
      title: ['Opakowania SUP', 'SUP packaging', 'Упаковка SUP'],
      note: [
        'Zarządzaj listą opakowań jednorazowych objętych opłatą SUP, którą gość płaci za jednorazowy plastik.',
        'Disposable packaging with the SUP fee, which guests pay for single-use plastic.',
        'Одноразова упаковка з платою SUP, яку гість сплачує за одноразовий пластик.',
      ],
      list: ['Opakowania', 'Packaging', 'Упаковка'],
      noCarriers: [
        'Brak produktów z przypisanymi opłatami SUP.',
        'No product has a SUP fee.',
        'Немає товарів із платою SUP.',
      ],
      assign: [
        'Przypisz opakowania SUP do produktów w edycji produktu.',
        'Add SUP packaging to products where you edit the product.',
        'Додайте упаковку SUP до товарів під час редагування товару.',
      ],
      deleted: ['Opakowanie usunięte', 'Packaging deleted', 'Упаковку видалено'],
      inUse: [
        'Nie można usunąć - opakowanie jest przypisane do produktów',
        'It cannot be deleted: products have this packaging',
        'Не можна видалити: ця упаковка є в товарів',
      ],
      deleteQuestion: [
        'Czy na pewno chcesz usunąć opakowanie „{{name}}”?',
        'Delete the packaging “{{name}}”?',
        'Видалити упаковку «{{name}}»?',
      ],
      delete: ['Usuń opakowanie', 'Delete the packaging', 'Видалити упаковку'],
      none: [
        'Brak opakowań SUP. Dodaj pierwsze opakowanie.',
        'No SUP packaging yet. Add the first one.',
        'Упаковки SUP ще немає. Додайте першу.',
      ],
      add: ['Dodaj opakowanie', 'Add packaging', 'Додати упаковку'],
      net: ['netto:', 'net:', 'нетто:'],
      updated: ['Opakowanie zaktualizowane', 'Packaging updated', 'Упаковку оновлено'],
      added: ['Opakowanie dodane', 'Packaging added', 'Упаковку додано'],
      exists: [
        'Błąd: Opakowanie o tej nazwie już istnieje',
        'There is already packaging of this name',
        'Упаковка з такою назвою вже існує',
      ],
      name: ['Nazwa opakowania', 'Name of the packaging', 'Назва упаковки'],
      example: ['np. Kubek plastikowy 0.3L', 'e.g. Plastic cup 0.3 l', 'напр. Пластиковий стакан 0,3 л'],
      netPrice: ['Cena netto (PLN)', 'Net price (PLN)', 'Ціна нетто (PLN)'],
      aboutExample: ['Dodatkowy opis opakowania', 'More about this packaging', 'Додатковий опис упаковки'],
      about2: [
        'Zarządzaj listą opakowań jednorazowych objętych opłatą SUP.',
        'Disposable packaging with the SUP fee.',
        'Одноразова упаковка з платою SUP.',
      ],
      listTitle: ['Lista opakowań', 'List of packaging', 'Список упаковки'],
      listNote: [
        'Dodaj typy opakowań i przypisz je do produktów/wariantów. Gość płaci SUP za jednorazowy plastik, na przykład kubek z pokrywką.',
        'Add packaging and give it to products or variants. Guests pay SUP for single-use plastic, such as a cup with its lid.',
        'Додайте види упаковки й призначте їх товарам або варіантам. Гість платить SUP за одноразовий пластик, наприклад стакан із кришкою.',
      ],
    },
  },
} satisfies RoomTexts
