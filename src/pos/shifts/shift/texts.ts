/*
 * Holds the messages a cashier sees while opening, counting and closing a shift and while booking
 * cash in or out. Each one is given in Polish, English and Ukrainian, and that sequence must be
 * kept because the arrays carry no language names. Several come in pairs, a short title and a
 * longer explanation under the same key with Text added, such as busy and busyText.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The title shift.error is also used outside this group, by the failed transfer to a safe in
 * useSafes, so it has to stay general. The noPhotos texts belong to a shift that is closed
 * already: storePhotos reports missing photos by its result and undoes nothing, which is why the
 * cashier is told to keep the printouts instead of closing again. The movedBefore text likewise
 * sends the cashier to check the drawer first, since an earlier entry has been saved and a second
 * one would be booked on top of it.
 */
export default {
  shift: {
    error: ['Błąd', 'Error', 'Помилка'],
    alreadyOpen: ['Zmiana już otwarta', 'Your shift is open already', 'Зміна вже відкрита'],
    restored: [
      'Masz już otwartą zmianę w tym lokalu — przywracam ją.',
      'You have an open shift at this branch. You can go on with it.',
      'У вас уже є відкрита зміна в цій філії — відновлюю її.',
    ],
    notScheduled: ['Brak wpisu w grafiku', 'You’re not on the schedule', 'Немає запису в графіку'],
    busy: ['Kasa zajęta', 'Register in use', 'Каса зайнята'],
    busyText: [
      'Inny kasjer ma otwartą zmianę na tej kasie.',
      'Another cashier has an open shift on this register.',
      'Інший касир має відкриту зміну на цій касі.',
    ],
    notOpened: ['Nie udało się otworzyć zmiany', 'The shift could not be opened', 'Не вдалося відкрити зміну'],
    opened: ['Zmiana otwarta', 'Your shift is open', 'Зміну відкрито'],
    openedText: ['Możesz rozpocząć pracę na terminalu', 'You can start selling', 'Можна починати роботу'],
    notTakenOver: [
      'Nie udało się zamknąć poprzedniej zmiany',
      'The shift before yours could not be closed',
      'Не вдалося закрити попередню зміну',
    ],
    counted: ['Gotówka zatwierdzona', 'Cash confirmed', 'Готівку підтверджено'],
    countedText: [
      'Kolejny kasjer może otworzyć zmianę na tej kasie',
      'The next cashier can open a shift on this register',
      'Наступний касир може відкрити зміну на цій касі',
    ],
    notCounted: [
      'Nie udało się zatwierdzić gotówki',
      'The cash could not be confirmed',
      'Не вдалося підтвердити готівку',
    ],
    closed: ['Zmiana zamknięta', 'Shift closed', 'Зміну закрито'],
    closedText: ['Rozliczenie zostało zapisane', 'Its settlement is saved', 'Розрахунок збережено'],
    notClosed: ['Nie udało się zamknąć zmiany', 'The shift could not be closed', 'Не вдалося закрити зміну'],
    noPhotos: ['Nie zapisano zdjęć raportów', 'The photos were not saved', 'Фото звітів не збережено'],
    noPhotosText: [
      'Zmiana jest zamknięta. Zachowaj wydruki i przekaż je menedżerowi.',
      'The shift is closed. Keep the printed reports and hand them to your manager.',
      'Зміну закрито. Збережіть роздруківки й передайте їх менеджеру.',
    ],
    paidIn: ['Wpłata zarejestrowana', 'Cash in recorded', 'Внесення зареєстровано'],
    paidOut: ['Wypłata zarejestrowana', 'Cash out recorded', 'Видачу зареєстровано'],
    movedBefore: [
      'Zapisano już poprzednią wersję tej operacji. Zamknij okno i sprawdź kasę, zanim zapiszesz następną.',
      'An earlier version of this entry was saved. Close the window and check the drawer before you add another.',
      'Попередню версію цієї операції вже збережено. Закрийте вікно й перевірте касу, перш ніж додати іншу.',
    ],
    notMoved: ['Nie udało się zapisać operacji', 'This could not be saved', 'Не вдалося зберегти операцію'],
  },
} satisfies RoomTexts
