/*
 * Holds the words of the dialog that opens a shift, as triples of Polish, English and Ukrainian in
 * that order. Some entries are alternatives of which the dialog picks one: `belowZero` goes before
 * `uncounted` when both apply, and `back` replaces `cancel` when the dialog is mandatory. Others
 * are read together: `addRegister` follows directly after `noRegisters` and after `secondDrawer`,
 * so it has to make sense behind either sentence. The texts explain to the cashier what the dialog
 * demands, so a change in its rules for counting or skipping may need a change here.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled in by the dialog and must stay the same in all three
 * languages: `name`, `since`, `count` and `amount` in `busyShift`, and `name` in `cashier` and
 * `takeOver`. The double asterisks in `cashier` mark the part that `inBold` sets in bold. The bar
 * in the English `busyShift` parts two whole sentences, one with "order" and one with "orders";
 * Polish and Ukrainian put the number after a colon instead, so one form fits every count.
 * `takeOver` gets only the first word of the user's name, while `busyShift` gets the full name.
 */
export default {
  openShift: {
    title: ['Otwarcie zmiany kasjera', 'Open your shift', 'Відкриття зміни касира'],
    cashier: ['Zmiana: **{{name}}**', 'Shift of **{{name}}**', 'Зміна: **{{name}}**'],
    uncounted: [
      'Poprzednią zmianę zamknięto bez liczenia gotówki. Policz, ile jest w szufladzie, i wpisz to poniżej.',
      'The shift before yours was closed without a count. Count what is in the drawer and enter it below.',
      'Попередню зміну закрито без підрахунку готівки. Порахуйте, скільки є в шухляді, і введіть нижче.',
    ],
    register: ['Kasa', 'Register', 'Каса'],
    noRegisters: [
      'Brak aktywnych kas w tym lokalu.',
      'This branch has no active register.',
      'У цій філії немає активних кас.',
    ],
    secondDrawer: [
      'Druga szuflada ma własną kasę.',
      'A second drawer has a register of its own.',
      'Друга шухляда має власну касу.',
    ],
    addRegister: ['Dodaj kasę w module Kasy.', 'Add one under Cash registers.', 'Додайте касу в модулі «Каси».'],
    loading: ['Ładowanie...', 'Loading…', 'Завантаження...'],
    choose: ['Wybierz kasę', 'Choose a register', 'Виберіть касу'],
    busy: [
      'Kasa zajęta — otwarta zmiana',
      'Register in use — its shift is still open',
      'Каса зайнята — зміна відкрита',
    ],
    busyShift: [
      '{{name}} — otwarta {{since}}, zamówienia: {{count}}, {{amount}}',
      '{{name}} — since {{since}}, {{count}} order, {{amount}}|{{name}} — since {{since}}, {{count}} orders, {{amount}}',
      '{{name}} — з {{since}}, замовлень: {{count}}, {{amount}}',
    ],
    rightToGoWithout: [
      'Chcesz tylko przyjmować zamówienia? Poproś administratora o uprawnienie „Może pomijać otwarcie zmiany”. Zmiana tej osoby zostanie otwarta.',
      'Only taking orders? Ask an administrator for the permission “May enter the POS terminal without opening a shift”. Your colleague’s shift then stays open.',
      'Хочете лише приймати замовлення? Попросіть адміністратора про право «Може не відкривати зміну». Тоді зміна колеги залишиться відкритою.',
    ],
    belowZero: [
      'Według zapisów w kasie jest mniej niż zero, więc którejś wpłaty brakuje. Przelicz gotówkę i wpisz, ile jej jest.',
      'By the books the register holds less than nothing, so a payment into it is missing. Count the cash and enter it.',
      'За записами в касі менше нуля, отже, якогось внесення бракує. Перерахуйте готівку і введіть, скільки її є.',
    ],
    busyHint: [
      'Przelicz stan kasy i wpisz poprawny stan poniżej — możliwa niezgodność z uwagi na niezamknięty poprzedni raport.',
      'Count the cash and enter it below. It may differ from the balance, because the shift before yours was not closed.',
      'Перерахуйте касу і введіть правильну суму нижче — можлива розбіжність через незакриту попередню зміну.',
    ],
    notScheduled: [
      'Nie jesteś wpisany/a w grafiku w tym lokalu na dziś. Zaktualizuj grafik, aby otworzyć zmianę.',
      'You’re not on this branch’s schedule today. Ask your manager to change it so you can open a shift.',
      'Вас немає в графіку цієї філії на сьогодні. Оновіть графік, щоб відкрити зміну.',
    ],
    branch: ['Otwierasz zmianę w lokalu:', 'You are opening a shift at:', 'Ви відкриваєте зміну у філії:'],
    otherBranch: [
      'Jeśli chcesz zmienić lokal, kliknij Wróć i wybierz poprawny lokal na karcie POS',
      'To work somewhere else, go back and choose that branch on the POS page',
      'Щоб змінити філію, натисніть «Назад» і виберіть потрібну на сторінці POS',
    ],
    isRight: [
      'Czy stan kasy jest zgodny z rzeczywistością?',
      'Is this much in the register?',
      'У касі справді стільки готівки?',
    ],
    correct: [
      'Uzupełnij prawidłowy stan kasy w nominałach lub całościowo i otwórz zmianę.',
      'Enter what is in it, by notes and coins or as one amount, and open the shift.',
      'Введіть правильний стан каси за номіналами або однією сумою і відкрийте зміну.',
    ],
    openingCash: ['Stan początkowy:', 'Opening cash:', 'Початковий стан:'],
    back: ['Wróć', 'Back', 'Назад'],
    cancel: ['Anuluj', 'Cancel', 'Скасувати'],
    skip: ['Pomiń', 'Skip', 'Пропустити'],
    open: ['Otwórz zmianę', 'Open the shift', 'Відкрити зміну'],
    takeOver: [
      'Zamknij zmianę {{name}} i otwórz swoją',
      'Close the shift of {{name}} and open yours',
      'Закрити зміну ({{name}}) і відкрити свою',
    ],
  },
} satisfies RoomTexts
