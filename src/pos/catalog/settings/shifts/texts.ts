/*
 * Holds the wording of the settings for cashiers' reports, the cash limit and the schedule check.
 * The nesting gives the keys: t('posConfig.shifts.limit') leads to the entry limit under posConfig
 * and shifts. An entry is a list of the same text in Polish, English and Ukrainian, in that order.
 * The place in the list is the only thing that tells the languages apart, and swapped texts would
 * still be plain strings, so a new entry has to keep the order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The check with satisfies compares the object with RoomTexts and still keeps its exact keys in
 * the exported type. A renamed key has to be changed in the component that asks for it as well;
 * title, for one, serves both as the heading of the first section and as the label of its switch.
 * The labels warn, block and noCheck belong to the stored values warning, block and none, so they
 * can be reworded without touching saved settings. The currency is written into the text of most,
 * and mostNote promises what CashLimit does with an empty field, which is to save null.
 */
export default {
  posConfig: {
    shifts: {
      title: ['Raporty kasjerskie', 'Cashiers’ reports', 'Звіти касирів'],
      note: [
        'Włącz moduł dziennych raportów rozliczeniowych kasjerów',
        'Daily reports in which cashiers settle their shifts',
        'Щоденні звіти, у яких касири розраховують зміни',
      ],
      onNote: [
        'Kasjerzy będą mogli tworzyć dzienne raporty z rozliczeniem gotówki, terminala i dostawców',
        'Cashiers can settle cash, terminal and platforms in a daily report',
        'Касири зможуть створювати щоденні звіти з розрахунком готівки, термінала й доставки',
      ],
      photos: ['Wymagane zdjęcia', 'Required photos', 'Обов’язкові фото'],
      terminalPhoto: [
        'Obowiązkowe zdjęcie terminala płatniczego',
        'A photo of the card terminal’s report',
        'Обов’язкове фото платіжного термінала',
      ],
      terminalPhotoNote: [
        'Kasjer musi dodać zdjęcie raportu z terminala przy zamykaniu zmiany',
        'Closing a shift takes a photo of the terminal’s report',
        'Касир має додати фото звіту з термінала під час закриття зміни',
      ],
      deliveryPhoto: [
        'Obowiązkowe zdjęcie dostawców',
        'A photo of the platforms',
        'Обов’язкове фото платформ доставки',
      ],
      deliveryPhotoNote: [
        'Kasjer musi dodać zdjęcia z platform dostawczych przy zamykaniu zmiany',
        'Closing a shift takes photos of the delivery platforms',
        'Касир має додати фото з платформ доставки під час закриття зміни',
      ],
      fiscalPhoto: [
        'Obowiązkowe zdjęcie raportu fiskalnego',
        'A photo of the fiscal report',
        'Обов’язкове фото фіскального звіту',
      ],
      fiscalPhotoNote: [
        'Kasjer musi dodać skan/zdjęcie raportu fiskalnego przy jego składaniu',
        'Filing a fiscal report takes a scan or photo of it',
        'Касир має додати скан або фото фіскального звіту, коли його подає',
      ],
      limit: ['Limit gotówki w kasie', 'Limit of cash in the drawer', 'Ліміт готівки в касі'],
      limitNote: [
        'Maksymalna kwota gotówki dozwolona w kasie przy zamykaniu zmiany',
        'The most cash that may stay in the drawer when a shift is closed',
        'Найбільша сума готівки, що може лишитися в касі після закриття зміни',
      ],
      schedule: [
        'Weryfikacja grafiku przy otwarciu zmiany',
        'Checking the schedule when a shift is opened',
        'Перевірка графіка під час відкриття зміни',
      ],
      scheduleNote: [
        'Co się stanie, gdy kasjer otwiera zmianę w lokalu, w którym nie jest zaplanowany w grafiku',
        'What happens when a cashier opens a shift in a branch where the schedule does not have him',
        'Що станеться, коли касир відкриває зміну у філії, де його немає в графіку',
      ],
      scheduleHelp: [
        'Niezależnie od tego ustawienia, system automatycznie podpowiada kasjerowi lokal z grafiku przy uruchomieniu POS.',
        'In any case the POS suggests the branch of the cashier’s schedule when it starts.',
        'Незалежно від цього налаштування, під час запуску POS підказує касиру філію з графіка.',
      ],
      warn: [
        'Ostrzeżenie (pokaż alert, ale pozwól otworzyć)',
        'A warning (the shift can still be opened)',
        'Попередження (показати, але дозволити відкрити)',
      ],
      block: [
        'Blokada (nie pozwól otworzyć zmiany)',
        'A block (the shift cannot be opened)',
        'Блокування (не дозволяти відкрити зміну)',
      ],
      noCheck: ['Brak weryfikacji', 'No check', 'Без перевірки'],
      most: ['Maksymalna gotówka w kasie (zł)', 'Most cash in the drawer (zł)', 'Найбільше готівки в касі (zł)'],
      mostNote: [
        'Gdy kasjer zamyka zmianę z kwotą powyżej limitu, musi odprowadzić nadwyżkę do sejfu. Zostaw puste = brak limitu.',
        'Whoever closes a shift with more than that takes the rest to the safe. Empty means no limit.',
        'Якщо в касі більше за ліміт, касир під час закриття зміни має віднести надлишок до сейфа. Порожнє поле — без ліміту.',
      ],
      noLimit: ['Brak limitu', 'No limit', 'Без ліміту'],
    },
  },
} satisfies RoomTexts
