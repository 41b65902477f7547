/*
 * Holds the wordings of the till's messages about open bills and a printer's new address, which
 * other code looks up through translate by keys such as till.closedElsewhere. Each key has its
 * text in Polish, English and Ukrainian, in that order, so a new wording must keep to the same
 * positions. The caller passes the values for the marks in double braces by name.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A mark needs the same name in all three languages and in the call: till.partlyPaid gets left and
 * paid, so 5 lines with 2 paid read "To pay: 3, paid already: 2". The Polish linesOnBill has three
 * forms split by a bar because its noun changes with the count; the other two languages put the
 * count after a colon and get by with one.
 */
export default {
  till: {
    billFromDevice: [
      'Nie ma sieci. Rachunek stolika jest z {{time}}: co nabito później na innej kasie, tego tu nie widać.',
      'No network. This bill is from {{time}} and doesn’t include what other tills added later.',
      'Немає мережі. Рахунок столика станом на {{time}}: додане пізніше на іншій касі тут не видно.',
    ],
    linesWait: [
      'Pozycje, których kuchnia jeszcze nie ma, bo czekają na sieć: {{count}}. Powiedz jej o nich.',
      'Items not in the kitchen yet because there is no network: {{count}}. Tell the kitchen about them.',
      'Позиції, яких кухня ще не має, бо вони чекають на мережу: {{count}}. Скажіть їй про них.',
    ],
    closedElsewhere: [
      'Ten rachunek (#{{number}}) rozliczono już na innej kasie. Nie bierz za niego pieniędzy.',
      'This bill (#{{number}}) was paid at another till. Don’t take payment for it.',
      'Цей рахунок (#{{number}}) уже розраховано на іншій касі. Не беріть за нього гроші.',
    ],
    changedElsewhere: [
      'Rachunek zmienił się na innej kasie. Sprawdź kwotę.',
      'The bill was changed at another till. Look at the amount.',
      'Рахунок змінено на іншій касі. Перевірте суму.',
    ],
    partlyPaid: [
      '{{left}} nieopłaconych, {{paid}} już opłaconych',
      'To pay: {{left}}, paid already: {{paid}}',
      'Не оплачено: {{left}}, уже оплачено: {{paid}}',
    ],
    linesOnBill: [
      '{{count}} pozycja w koszyku|{{count}} pozycje w koszyku|{{count}} pozycji w koszyku',
      'Lines on the bill: {{count}}',
      'Позицій у рахунку: {{count}}',
    ],
    openOrderNotLoaded: [
      'Nie udało się wczytać otwartego zamówienia. Rachunek nie pokazuje jeszcze wszystkich pozycji.',
      'The open bill could not be read. Not all of its lines are shown yet.',
      'Не вдалося завантажити відкрите замовлення. Рахунок показує ще не всі позиції.',
    ],
    openOrderLoaded: ['Wczytano otwarte zamówienie', 'The open bill is here', 'Відкрите замовлення завантажено'],
    printerMovedTo: [
      'Drukarka znaleziona na nowym adresie {{address}} — zapisano automatycznie',
      'The printer was found at its new address {{address}}, which is saved',
      'Принтер знайдено за новою адресою {{address}}, її збережено',
    ],
  },
} satisfies RoomTexts
