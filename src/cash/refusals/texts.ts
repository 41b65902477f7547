import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Ta zmiana jest jeszcze otwarta.': [undefined, 'This shift is still open.', 'Ця зміна ще відкрита.'],
    'Nieprawidłowa kwota': [undefined, 'Enter a valid amount', 'Неправильна сума'],
    'Ta zmiana nie miała kasy.': [undefined, 'This shift had no register.', 'Ця зміна не мала каси.'],
    'Wybierz czynny sejf tego lokalu.': [
      undefined,
      'Choose a safe of this branch that is in use.',
      'Виберіть чинний сейф цієї філії.',
    ],
    'Ta zmiana jest już zamknięta.': [undefined, 'This shift is already closed.', 'Цю зміну вже закрито.'],
    'Po tej zmianie w kasie zostało tylko {{amount}} zł.': [
      undefined,
      'Only {{amount}} zł was left in the register after this shift.',
      'Після цієї зміни в касі залишилося лише {{amount}} zł.',
    ],
    'Ten ruch należy do zmiany kasjera. Popraw go w rozliczeniu zmiany.': [
      undefined,
      "This movement belongs to a cashier's shift. Correct it in the shift's settlement.",
      'Цей рух належить до зміни касира. Виправте його в розрахунку зміни.',
    ],
    'To gotówka policzona w raporcie dziennym. Popraw ją w raporcie.': [
      undefined,
      'This is cash that a daily report has counted. Correct it in the report.',
      'Це готівка, порахована в щоденному звіті. Виправте її у звіті.',
    ],
    'W kasie może zostać najwyżej {{amount}} zł. Przenieś nadwyżkę do sejfu.': [
      undefined,
      'At most {{amount}} zł may stay in the register. Move the rest to the safe.',
      'У касі може залишитися щонайбільше {{amount}} zł. Перенесіть решту до сейфа.',
    ],
    'Ten raport jest już złożony. Otwórz go z listy, żeby go poprawić.': [
      undefined,
      'This report has been filed. Open it from the list to correct it.',
      'Цей звіт уже подано. Відкрийте його зі списку, щоб виправити.',
    ],
    'Wybierz dzień, który już był.': [undefined, 'Choose a day that is over.', 'Виберіть день, який уже минув.'],
    'Wybierz kasę tego lokalu.': [undefined, 'Choose a register of this branch.', 'Виберіть касу цієї філії.'],
    'Kwoty w raporcie nie mogą być ujemne.': [
      undefined,
      'Amounts in the report cannot be negative.',
      'Суми у звіті не можуть бути від’ємними.',
    ],
    'W kasie coś się właśnie zmieniło. Sprawdź różnicę i złóż raport jeszcze raz.': [
      undefined,
      'Something has just changed in the register. Check the difference and file the report again.',
      'У касі щойно щось змінилося. Перевірте різницю й подайте звіт ще раз.',
    ],
    'Wpisz kwotę z raportu fiskalnego.': [
      undefined,
      'Enter the amount of the fiscal report.',
      'Введіть суму з фіскального звіту.',
    ],
    'Gotówka tej zmiany jest już rozliczona.': [
      undefined,
      'The cash of this shift has been settled.',
      'Готівку цієї зміни вже розраховано.',
    ],
    'Wybierz dwie różne czynne kasy tego samego lokalu.': [
      undefined,
      'Choose two different registers of the same branch that are in use.',
      'Виберіть дві різні чинні каси однієї філії.',
    ],
    'Kwota musi być większa od 0.': [undefined, 'The amount must be more than 0.', 'Сума має бути більшою за 0.'],
    'Wybierz czynną kasę i inny czynny lokal.': [
      undefined,
      'Choose a register in use and another active branch.',
      'Виберіть чинну касу й іншу активну філію.',
    ],
    'Tę gotówkę ktoś już przyjął.': [
      undefined,
      'Somebody has already taken this cash in.',
      'Цю готівку вже хтось прийняв.',
    ],
    'Ten transfer ktoś już anulował.': [
      undefined,
      'Somebody has already canceled this transfer.',
      'Цей переказ уже хтось скасував.',
    ],
    'Wybierz czynną kasę lokalu, do którego wysłano gotówkę.': [
      undefined,
      'Choose a register in use of the branch that the cash was sent to.',
      'Виберіть чинну касу філії, до якої надіслано готівку.',
    ],
    'Kasy, z której wysłano tę gotówkę, już nie ma. Przyjmij ją w tym lokalu.': [
      undefined,
      'The register that sent this cash no longer exists. Receive it at this branch.',
      'Каси, з якої надіслано цю готівку, вже немає. Прийміть її в цій філії.',
    ],
    'Przeniesienia nie można odwrócić. Usuń je i przenieś gotówkę jeszcze raz.': [
      undefined,
      'A transfer cannot be reversed. Delete it and move the cash again.',
      'Перенесення не можна повернути. Видаліть його й перенесіть готівку ще раз.',
    ],
    'Tę gotówkę przesłano między lokalami. Jeśli kwota się nie zgadza, prześlij różnicę.': [
      undefined,
      'This cash was sent between branches. If the amount is wrong, send the difference.',
      'Цю готівку надіслано між філіями. Якщо сума не сходиться, надішліть різницю.',
    ],
    'Wybierz kasę.': [undefined, 'Choose a register.', 'Виберіть касу.'],
    'Wybierz stanowisko.': [undefined, 'Choose a station.', 'Виберіть робоче місце.'],
  },
} satisfies RoomTexts
