/*
 * Holds the wording of the recurring notices' screens as a tree under notices.recurring. Each leaf
 * is a list of three strings in a fixed order: Polish, English, Ukrainian. Components reach a leaf
 * by its dotted path through t, and the checks in noticeSchema reach theirs through translate.
 * Several paths are put together from a value while the program runs, so the key names are part of
 * the code and not just labels.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * types needs an entry for each of NOTICE_TYPES, and text one for each type that has content.
 * badges leaves out inventory, and the row in the list skips the badge for it; a new type needs a
 * badge or the same exception. The keys quality_standards, delivery and inventory under help are
 * also looked up by name. The strings with \n are placeholders for the duty fields and show one
 * duty per line with an empty line as spacing. satisfies checks the tree against RoomTexts without
 * widening it, so the exact keys stay known to the type checker.
 */
export default {
  notices: {
    recurring: {
      title: ['Powiadomienia cykliczne', 'Recurring notices', 'Регулярні сповіщення'],
      new: ['Nowe', 'New', 'Нове'],
      newTitle: ['Nowe powiadomienie', 'New notice', 'Нове сповіщення'],
      edit: ['Edytuj powiadomienie', 'Edit the notice', 'Редагувати сповіщення'],
      create: ['Utwórz', 'Create', 'Створити'],
      none: [
        'Brak powiadomień. Kliknij „Nowe”, aby dodać.',
        'No notices. Press “New” to add one.',
        'Сповіщень немає. Натисніть «Нове», щоб додати.',
      ],
      badges: {
        duty_list: ['Lista obowiązków', 'List of duties', 'Список обов’язків'],
        quality_standards: ['Standardy jakości', 'Quality standards', 'Стандарти якості'],
        delivery: ['Dostawy B2B', 'B2B deliveries', 'Поставки B2B'],
      },
      on: ['Aktywne', 'Active', 'Активне'],
      off: ['Nieaktywne', 'Inactive', 'Неактивне'],
      byDay: ['pkt dzień', 'by day', 'пунктів удень'],
      byNight: ['pkt noc', 'by night', 'пунктів уночі'],
      switchedOn: ['Powiadomienie włączone', 'Notice switched on', 'Сповіщення увімкнено'],
      switchedOff: ['Powiadomienie wyłączone', 'Notice switched off', 'Сповіщення вимкнено'],
      askDelete: ['Usunąć powiadomienie?', 'Delete the notice?', 'Видалити сповіщення?'],
      deleteIsFinal: [
        'Ta operacja jest nieodwracalna. Powiadomienie zostanie trwale usunięte.',
        'This cannot be undone. The notice will be permanently deleted.',
        'Цю дію неможливо скасувати. Сповіщення буде видалено назавжди.',
      ],
      deleted: ['Powiadomienie usunięte', 'Notice deleted', 'Сповіщення видалено'],
      created: ['Powiadomienie utworzone', 'Notice created', 'Сповіщення створено'],
      updated: ['Powiadomienie zaktualizowane', 'Notice updated', 'Сповіщення оновлено'],
      type: ['Typ powiadomienia', 'Type of notice', 'Тип сповіщення'],
      types: {
        quality_standards: ['Standardy jakości obsługi', 'Standards of service', 'Стандарти якості обслуговування'],
        delivery: ['Powiadomienie o dostawach (B2B)', 'Notice of deliveries (B2B)', 'Сповіщення про поставки (B2B)'],
        duty_list: [
          'Lista obowiązków (dzienna/nocna)',
          'List of duties (by day and by night)',
          'Список обов’язків (денний/нічний)',
        ],
        inventory: ['Inwentaryzacja losowa', 'Random stocktaking', 'Випадкова інвентаризація'],
      },
      nameSuch: [
        'Np. Lista obowiązków - Lokal Centrum',
        'E.g. List of duties - Center',
        'Напр. Список обов’язків - Центр',
      ],
      text: {
        quality_standards: [
          'Treść wiadomości — standardy jakości',
          'Text of the message: quality standards',
          'Текст повідомлення: стандарти якості',
        ],
        delivery: ['Treść wiadomości — dostawa', 'Text of the message: delivery', 'Текст повідомлення: поставка'],
      },
      textSuch: ['Treść wiadomości WhatsApp...', 'Text of the WhatsApp message...', 'Текст повідомлення WhatsApp...'],
      dayDuties: ['Lista obowiązków — zmiana DZIENNA', 'List of duties: DAY shift', 'Список обов’язків: ДЕННА зміна'],
      nightDuties: ['Lista obowiązków — zmiana NOCNA', 'List of duties: NIGHT shift', 'Список обов’язків: НІЧНА зміна'],
      daySuch: [
        'Sprawdź czystość sali\nUzupełnij serwetniki\n\nSprawdź temperaturę lodówek\nPrzygotuj stanowisko',
        'Check that the room is clean\nRefill the napkins\n\nCheck the temperature of the fridges\nPrepare your station',
        'Перевір чистоту залу\nПоповни серветниці\n\nПеревір температуру холодильників\nПідготуй робоче місце',
      ],
      nightSuch: [
        'Zamknij kuchnię\nWyczyść frytkownicę\n\nSprawdź zamknięcia\nWynieś śmieci',
        'Close the kitchen\nClean the fryer\n\nCheck the locks\nTake out the trash',
        'Закрий кухню\nПочисти фритюрницю\n\nПеревір замки\nВинеси сміття',
      ],
      products: [
        'Ile produktów do przeliczenia na zmianę',
        'How many products to count in a shift',
        'Скільки продуктів рахувати за зміну',
      ],
      branches: ['Lokale', 'Branches', 'Філії'],
      hours: ['Godziny zmian per lokal', 'Hours of the shifts by branch', 'Години змін за філіями'],
      dayFrom: ['dzień od', 'day from', 'день з'],
      dayTo: ['dzień do', 'day until', 'день до'],
      until: ['do', 'to', 'до'],
      days: ['Aktywne dni', 'Active days', 'Активні дні'],
      from: ['Aktywne od (opcjonalnie)', 'Active from (optional)', 'Активне з (необов’язково)'],
      to: ['Aktywne do (opcjonalnie)', 'Active until (optional)', 'Активне до (необов’язково)'],
      account: ['Konto WhatsApp', 'WhatsApp account', 'Обліковий запис WhatsApp'],
      help: {
        quality_standards: [
          'Wiadomość wysyłana losowo w ciągu pierwszej godziny od rozpoczęcia zmiany przez pracownika.',
          'The message goes out at a random moment within the first hour of the employee’s shift.',
          'Повідомлення надсилається у випадковий момент протягом першої години зміни працівника.',
        ],
        delivery: [
          'Wiadomość wysyłana pierwszemu pracownikowi, który rozpocznie zmianę po 08:00, jeśli dla danego lokalu jest zaplanowana dostawa B2B na ten dzień.',
          'The message goes to the first employee who begins a shift after 08:00, if a B2B delivery is planned for the branch on that day.',
          'Повідомлення надсилається першому працівнику, який почне зміну після 08:00, якщо для філії на цей день запланована поставка B2B.',
        ],
        duties: [
          'Każdy obowiązek w osobnej linii. Puste linie tworzą odstępy.',
          'One duty per line. Leave lines empty for spacing.',
          'Кожен обов’язок в окремому рядку. Порожні рядки створюють відступи.',
        ],
        inventory: [
          'System losowo wybiera produkty ze stanem > 0 z magazynu danego lokalu i wysyła pracownikowi prośbę o inwentaryzację. Po przejściu wszystkich produktów cykl zaczyna się od nowa. Wysyłka do każdego pracownika zaczynającego zmianę (pomijany, jeśli ktoś inny już pracuje z ≥1h nachodzenia).',
          'The system picks products in stock at the branch at random and asks the employee to count them. Once all have been asked for, it begins again. It goes to everybody who begins a shift, unless somebody else is at work already for at least another hour.',
          'Система випадково вибирає продукти із залишком > 0 зі складу філії і просить працівника їх порахувати. Коли пройдено всі продукти, цикл починається знову. Надсилається кожному, хто починає зміну (крім випадків, коли хтось інший уже працює і зміни збігаються ≥1 год).',
        ],
        chooseBranches: [
          'Wybierz lokale, do których pracowników będą wysyłane listy obowiązków',
          'Choose the branches whose employees get the lists of duties',
          'Виберіть філії, працівникам яких надсилатимуться списки обов’язків',
        ],
        mayChooseBranches: [
          'Opcjonalnie wybierz lokale',
          'Choose branches if you like',
          'Виберіть філії (необов’язково)',
        ],
        hours: [
          'Pracownik zaczynający pracę w godzinach „dziennych” dostanie listę dzienną, po godzinie granicznej — nocną.',
          'Employees who start during the day shift get the day list, the others get the night list.',
          'Хто починає в «денні» години, отримає денний список, після граничної години — нічний.',
        ],
        dutyList: [
          'Lista obowiązków jest wysyłana automatycznie losowo w ciągu pierwszej godziny po rozpoczęciu zmiany przez pracownika.',
          'The list of duties goes out automatically at a random moment within the first hour of the employee’s shift.',
          'Список обов’язків надсилається автоматично у випадковий момент протягом першої години зміни працівника.',
        ],
        dates: [
          'Puste pola = powiadomienie aktywne bez ograniczeń czasowych.',
          'Left empty, the notice stays active without an end.',
          'Порожні поля означають, що сповіщення активне без обмежень у часі.',
        ],
      },
      noText: ['Wpisz treść wiadomości.', 'Enter the text of the message.', 'Введіть текст повідомлення.'],
      noDuties: [
        'Wpisz obowiązki co najmniej jednej zmiany.',
        'Enter the duties of at least one shift.',
        'Введіть обов’язки принаймні однієї зміни.',
      ],
      endsBefore: [
        'Wybierz dzień nie wcześniejszy niż „od”.',
        'Choose a day not before the first.',
        'Виберіть день не раніше першого.',
      ],
    },
  },
} satisfies RoomTexts
