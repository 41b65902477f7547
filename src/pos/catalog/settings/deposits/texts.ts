/*
 * Holds the wording of the deposit settings: the tab, the dialog with its list, and the form for
 * one type. Each entry is a trio in the order Polish, English, Ukrainian, and components read it
 * by its path, such as `posConfig.deposits.title`. The position alone tells the languages apart,
 * so a swapped or dropped wording would show the wrong language. `satisfies` checks the shape
 * against `RoomTexts` while the object keeps its own exact type, and renaming a key means changing
 * the calls that use its path.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `{{name}}` in `deleteQuestion` is filled by the delete step of the dialog, so it has to stand in
 * all three wordings: a type named PET gives “Delete the deposit type “PET”?”. `exists` and
 * `inUse` answer refusals of the database, a broken unique constraint and a broken foreign key,
 * and have to fit those causes. `amountMissing` is shown for an empty amount as well as for zero
 * or less, so it must suit both. `about2` and `typesNote` belong to the tab, `note` to the dialog
 * and `vatNote` to the form; a change to the VAT wording concerns several of them.
 */
export default {
  posConfig: {
    deposits: {
      amountMissing: [
        'Kwota kaucji musi być większa od zera',
        'The deposit must be more than zero',
        'Сума застави має бути більшою за нуль',
      ],
      updated: ['Typ kaucji zaktualizowany', 'Deposit type updated', 'Вид застави оновлено'],
      added: ['Typ kaucji dodany', 'Deposit type added', 'Вид застави додано'],
      exists: [
        'Błąd: Typ kaucji o tej nazwie już istnieje',
        'There is already a deposit type of this name',
        'Вид застави з такою назвою вже існує',
      ],
      name: ['Nazwa typu kaucji', 'Name of the deposit type', 'Назва виду застави'],
      example: ['np. Butelka PET', 'e.g. PET bottle', 'напр. Пляшка PET'],
      code: ['Kod (opcjonalnie)', 'Code (optional)', 'Код (необов’язково)'],
      amount: ['Kwota kaucji (PLN)', 'Deposit (PLN)', 'Сума застави (PLN)'],
      aboutExample: ['Dodatkowy opis typu kaucji', 'More about this deposit type', 'Додатковий опис виду застави'],
      vatNote: [
        'Kaucja ustawowa nie podlega VAT i nie zwiększa obrotu. Drukowana w części niefiskalnej paragonu po pozycjach fiskalnych.',
        'A statutory deposit carries no VAT and does not count as turnover. It is printed in the non-fiscal part of the receipt, after the fiscal lines.',
        'Законодавча застава не обкладається VAT і не збільшує обороту. Її друкують у нефіскальній частині чека після фіскальних позицій.',
      ],
      add: ['Dodaj typ kaucji', 'Add a deposit type', 'Додати вид застави'],
      title: ['Kaucje ustawowe', 'Statutory deposits', 'Законодавчі застави'],
      note: [
        'Zarządzaj typami kaucji ustawowych. Kaucja nie podlega VAT i jest wykazywana w części niefiskalnej paragonu.',
        'The types of statutory deposits. A deposit carries no VAT and stands in the non-fiscal part of the receipt.',
        'Види законодавчих застав. Застава не обкладається VAT і стоїть у нефіскальній частині чека.',
      ],
      types: ['Typy kaucji', 'Deposit types', 'Види застав'],
      noCarriers: [
        'Brak produktów z przypisanymi kaucjami.',
        'No product has a deposit.',
        'Немає товарів із заставою.',
      ],
      assign: [
        'Przypisz kaucje do produktów w edycji produktu lub wariantu.',
        'Add deposits to products where you edit the product or variant.',
        'Додайте застави до товарів під час редагування товару або варіанта.',
      ],
      deleted: ['Typ kaucji usunięty', 'Deposit type deleted', 'Вид застави видалено'],
      inUse: [
        'Nie można usunąć - kaucja jest przypisana do produktów',
        'It cannot be deleted: products have this deposit',
        'Не можна видалити: ця застава є в товарів',
      ],
      deleteQuestion: [
        'Czy na pewno chcesz usunąć typ kaucji „{{name}}”?',
        'Delete the deposit type “{{name}}”?',
        'Видалити вид застави «{{name}}»?',
      ],
      delete: ['Usuń typ kaucji', 'Delete the deposit type', 'Видалити вид застави'],
      none: [
        'Brak typów kaucji. Dodaj pierwszy typ lub użyj predefiniowanych:',
        'No deposit types yet. Add the first one or use a ready one:',
        'Видів застав ще немає. Додайте перший або виберіть готовий:',
      ],
      about2: [
        'Zarządzaj typami kaucji ustawowych (PET, puszka, szkło)',
        'The types of statutory deposits (PET, can, glass)',
        'Види законодавчих застав (PET, бляшанка, скло)',
      ],
      typesNote: [
        'Dodaj typy kaucji i przypisz je do produktów/wariantów. Pozycja niefiskalna na paragonie.',
        'Add deposit types and give them to products or variants. They are non-fiscal lines of the receipt.',
        'Додайте види застав і призначте їх товарам або варіантам. Це нефіскальна позиція в чеку.',
      ],
    },
  },
} satisfies RoomTexts
