import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Podaj cały numer telefonu.': [undefined, 'Enter the whole phone number.', 'Введіть повний номер телефону.'],
    'Ten lokal jest nieaktywny. Wybierz inny albo włącz go w ustawieniach lokalu.': [
      undefined,
      "This branch is inactive. Choose another one, or activate it in the branch's settings.",
      'Ця філія неактивна. Виберіть іншу або увімкніть її в налаштуваннях філії.',
    ],
    'Zbyt wiele prób. Odczekaj kilka minut.': [
      undefined,
      'Too many tries. Wait a few minutes.',
      'Забагато спроб. Зачекайте кілька хвилин.',
    ],
    'Zbyt wiele błędnych PIN-ów w ciągu doby. Od razu zadziała nowy PIN: ustaw go na swoim koncie w Ustawienia → Bezpieczeństwo.':
      [
        undefined,
        'Too many wrong PINs within a day. A new PIN works at once: set it in your own account under Settings → Security.',
        'Забагато неправильних PIN за добу. Новий PIN спрацює одразу: встановіть його у своєму обліковому записі, «Налаштування» → «Безпека».',
      ],
    'Zbyt wiele błędnych PIN-ów w ciągu doby. Od razu pomoże nowy PIN menedżera: ustawia go na swoim koncie w Ustawienia → Bezpieczeństwo.':
      [
        undefined,
        "Too many wrong PINs within a day. A manager's new PIN helps at once: managers set it in their own account under Settings → Security.",
        'Забагато неправильних PIN за добу. Одразу допоможе новий PIN менеджера: він встановлює його у своєму обліковому записі, «Налаштування» → «Безпека».',
      ],
    'Raport tej kasy za ten dzień jest już potwierdzony.': [
      undefined,
      "This register's report of the day has been confirmed.",
      'Звіт цієї каси за цей день уже підтверджено.',
    ],
    'Siedzą tam goście. Najpierw zamknij ich rachunek.': [
      undefined,
      'Guests are sitting there. Close their bill first.',
      'Там сидять гості. Спочатку закрийте їхній рахунок.',
    ],
    'ktoś już zmienił stan tej rezerwacji': [
      undefined,
      "somebody has already changed this booking's status",
      'хтось уже змінив стан цього бронювання',
    ],
    'To zamówienie zostało anulowane.': [undefined, 'This order was canceled.', 'Це замовлення скасовано.'],
    'Goście już zapłacili. Anuluj paragon w historii zamówień.': [
      undefined,
      'The guests have paid. Void the receipt in the order history.',
      'Гості вже заплатили. Скасуйте чек в історії замовлень.',
    ],
    'Gość zapłacił już część tego rachunku. Dokończ zapłatę na kasie albo anuluj resztę w historii zamówień.': [
      undefined,
      'The guest has paid a part of this bill. Take the rest on the till, or void it in the order history.',
      'Гість уже сплатив частину цього рахунку. Завершіть оплату на касі або скасуйте решту в історії замовлень.',
    ],
    'Koszyk jest pusty.': [undefined, 'The bill is empty.', 'Рахунок порожній.'],
    'Gość zapłacił już online (#{{number}}). Nie bierz od niego pieniędzy.': [
      undefined,
      'The guest has already paid online (#{{number}}). Take no money.',
      'Гість уже заплатив онлайн (№{{number}}). Не беріть у нього грошей.',
    ],
    'Ktoś już zapłacił za część tego rachunku (#{{number}}). Otwórz go ponownie.': [
      undefined,
      'Somebody has already paid a part of this bill (#{{number}}). Open it again.',
      'Хтось уже заплатив частину цього рахунку (№{{number}}). Відкрийте його ще раз.',
    ],
    'Na innej kasie gość płaci właśnie za ten rachunek (#{{number}}). Poczekaj, aż tam się to skończy.': [
      undefined,
      'A guest is paying this bill at another till (#{{number}}). Wait until it’s finished.',
      'На іншій касі гість саме платить за цей рахунок (№{{number}}). Зачекайте, доки там закінчать.',
    ],
    'Wybierz metodę płatności.': [undefined, 'Choose a payment method.', 'Виберіть спосіб оплати.'],
    'To zamówienie anulował już ktoś inny. Nie oddawaj pieniędzy drugi raz.': [
      undefined,
      'Somebody else has already voided this order. Do not give the money back a second time.',
      'Це замовлення вже скасував хтось інший. Не повертайте гроші вдруге.',
    ],
    'Zamówienie #{{number}} jest już {{state}}. Otwórz je ponownie.': [
      undefined,
      'Order #{{number}} was closed in the meantime. Open it again.',
      'Замовлення №{{number}} тим часом закрито. Відкрийте його ще раз.',
    ],
    'To zamówienie z platformy jest już nabite jako #{{number}}.': [
      undefined,
      'This platform order is already rung up as #{{number}}.',
      'Це замовлення з платформи вже пробито як №{{number}}.',
    ],
    'To zamówienie zostało anulowane na platformie. Usuń je z rachunku ikoną kosza.': [
      undefined,
      'This order was canceled on the platform. Remove it from the bill with the bin icon.',
      'Це замовлення скасовано на платформі. Приберіть його з рахунку значком кошика.',
    ],
    'To zamówienie zmieniło się na platformie i wynosi teraz {{amount}}. Usuń je z rachunku ikoną kosza i załaduj ponownie.':
      [
        undefined,
        'This order has changed on the platform and comes to {{amount}} now. Remove it from the bill with the bin icon and load it again.',
        'Це замовлення змінилося на платформі й тепер становить {{amount}}. Приберіть його з рахунку значком кошика й завантажте ще раз.',
      ],
    'Nieprawidłowa ilość lub cena: {{value}}': [
      undefined,
      'Invalid quantity or price: {{value}}',
      'Неправильна кількість або ціна: {{value}}',
    ],
    'Nieprawidłowa stawka VAT: {{value}}': [
      undefined,
      'Invalid VAT rate: {{value}}',
      'Неправильна ставка ПДВ: {{value}}',
    ],
    'Nieprawidłowa kwota sprzedaży: {{value}}': [
      undefined,
      'Invalid sale amount: {{value}}',
      'Неправильна сума продажу: {{value}}',
    ],
    'Tego rabatu już nie ma. Wybierz inny.': [
      undefined,
      'This discount no longer exists. Choose another one.',
      'Цієї знижки вже немає. Виберіть іншу.',
    ],
    'Na kasie jest do zapłaty {{till}}, a zamówienie wynosi {{order}}. Otwórz je ponownie.': [
      undefined,
      'The till asks for {{till}}, and the order comes to {{order}}. Open it again.',
      'На касі до сплати {{till}}, а замовлення становить {{order}}. Відкрийте його ще раз.',
    ],
    'Do zamówienia #{{number}} doszły pozycje, które trzeba jeszcze opłacić: {{amount}}': [
      undefined,
      'Order #{{number}} has new items that haven’t been paid: {{amount}}',
      'До замовлення №{{number}} додано позиції, які ще треба оплатити: {{amount}}',
    ],
    'Na tej kasie nikt nie jest zalogowany. Podaj PIN kasjera.': [
      undefined,
      "Nobody is signed in on this till. Enter a cashier's PIN.",
      'На цій касі ніхто не ввійшов. Введіть PIN касира.',
    ],
    'Kuchnia ma już te pozycje: zamówienie #{{number}}. Wyczyść koszyk i otwórz je ponownie.': [
      undefined,
      'The kitchen has these items: order #{{number}}. Clear the bill and open it again.',
      'Кухня вже має ці позиції: замовлення №{{number}}. Очистьте рахунок і відкрийте його ще раз.',
    ],
    'Ten rachunek jest już opłacony: zamówienie #{{number}} na {{amount}}. Wyczyść koszyk, zanim zaczniesz następny.': [
      undefined,
      'This bill is paid: order #{{number}} of {{amount}}. Clear it before you start the next.',
      'Цей рахунок уже оплачено: замовлення №{{number}} на {{amount}}. Очистьте його, перш ніж почати наступний.',
    ],
    '{{name}}: tego nie ma w menu. Usuń tę pozycję i dodaj ją jeszcze raz.': [
      undefined,
      '{{name}} is not on the menu. Remove the item and add it again.',
      '{{name}}: цього немає в меню. Приберіть позицію й додайте її ще раз.',
    ],
    '{{name}} kosztuje w menu {{price}}, a na rachunku jest {{billed}}. Usuń tę pozycję i dodaj ją jeszcze raz.': [
      undefined,
      '{{name}} costs {{price}} on the menu, and {{billed}} on the bill. Remove the item and add it again.',
      '{{name}} коштує в меню {{price}}, а в рахунку {{billed}}. Приберіть позицію й додайте її ще раз.',
    ],
    'Podaj adres drukarki i port od 1 do 65535': [
      undefined,
      "Enter the printer's address and a port from 1 to 65535",
      'Вкажіть адресу принтера й порт від 1 до 65535',
    ],
    'Opłaconego zamówienia nie można anulować. Anuluj jego paragon w historii zamówień.': [
      undefined,
      'A paid order cannot be canceled. Void its receipt in the order history.',
      'Оплачене замовлення не можна скасувати. Скасуйте його чек в історії замовлень.',
    ],
    'Gość zapłacił już online. Przyjmij zamówienie, a potem anuluj je w historii i oddaj pieniądze.': [
      undefined,
      'The guest has paid online. Accept the order, then void it in the history and give the money back.',
      'Гість уже заплатив онлайн. Прийміть замовлення, потім скасуйте його в історії й поверніть гроші.',
    ],
    'Kwoty zamówienia nie można zmienić.': [
      undefined,
      "The order's amount cannot be changed.",
      'Суму замовлення не можна змінити.',
    ],
    'Metody płatności tego zamówienia nie można zmienić.': [
      undefined,
      "This order's payment method can't be changed.",
      'Спосіб оплати цього замовлення не можна змінити.',
    ],
    'Tej metody płatności nie ma już w lokalu.': [
      undefined,
      'The branch no longer accepts this payment method.',
      'У філії вже немає цього способу оплати.',
    ],
    'Stan kasy nie może być ujemny. Przelicz gotówkę i wpisz, ile jej jest.': [
      undefined,
      "A register can't go below zero. Count the cash and enter how much there is.",
      'У касі не може бути менше нуля. Перерахуйте готівку й введіть, скільки її є.',
    ],
    'Tej kasy nie można już wybrać. Wybierz inną.': [
      undefined,
      'This register can no longer be chosen. Choose another one.',
      'Цю касу вже не можна вибрати. Виберіть іншу.',
    ],
    'Gotówka tej zmiany jest już zatwierdzona.': [
      undefined,
      'The cash of this shift has been approved.',
      'Готівку цієї зміни вже затверджено.',
    ],
    'Ta zmiana nie zajmuje kasy': [undefined, 'This shift uses no register', 'Ця зміна не займає каси'],
    'Anulować można tylko opłacone zamówienie.': [
      undefined,
      'Only a paid order can be voided.',
      'Скасувати можна лише оплачене замовлення.',
    ],
    'Za resztę tego rachunku paragon już wyszedł. Wydrukuj brakujący, a całe zamówienie anuluj w historii.': [
      undefined,
      'The rest of this bill has its receipt already. Print the missing one, or void the whole order in the history.',
      'На решту цього рахунку чек уже вийшов. Надрукуйте той, якого бракує, або скасуйте все замовлення в історії.',
    ],
    'Paragon tego zamówienia drukuje właśnie inna kasa. Spróbuj za chwilę.': [
      undefined,
      'Another till is printing the receipt of this order. Try again in a moment.',
      'Чек цього замовлення саме друкує інша каса. Спробуйте за мить.',
    ],
    'Podaj numer paragonu.': [undefined, 'Enter the number of the receipt.', 'Вкажіть номер чека.'],
    'Anulowanie wymaga PIN-u menedżera.': [
      undefined,
      "Voiding requires a manager's PIN.",
      'Для скасування потрібен PIN менеджера.',
    ],
    'Nie ma takiego terminala': [undefined, 'Terminal not found', 'Такого термінала немає'],
    'Terminal GP tom wymaga TID i klucza API — uzupełnij w ustawieniach terminali': [
      undefined,
      'The GP tom terminal needs a TID and an API key: enter them in the terminal settings',
      'Термінал GP tom потребує TID і ключа API: вкажіть їх у налаштуваннях терміналів',
    ],
    'Usługa płatnicza GP tom nie jest połączona z tym systemem.': [
      undefined,
      'The GP tom payment service is not connected to this system.',
      'Платіжну службу GP tom не з’єднано з цією системою.',
    ],
    'Usługa płatnicza nie odpowiada': [
      undefined,
      'The payment service does not answer',
      'Платіжна служба не відповідає',
    ],
    'Ten klucz należy do innej płatności': [
      undefined,
      'This key belongs to another payment',
      'Цей ключ належить іншій оплаті',
    ],
    'Ten zwrot nie został autoryzowany': [undefined, 'This refund was not authorized', 'Це повернення не авторизовано'],
    'Napiwek nie może być ujemny': [undefined, 'A tip cannot be negative', 'Чайові не можуть бути від’ємними'],
    'Nie ma takiej transakcji': [undefined, 'Transaction not found', 'Такої транзакції немає'],
    'Anulować można tylko całą płatność': [
      undefined,
      'Only a whole payment can be voided',
      'Скасувати можна лише всю оплату',
    ],
    'Kwota zwrotu przekracza to, co można jeszcze zwrócić z tej płatności: {{amount}} zł': [
      undefined,
      'This is more than can still be refunded of this payment: {{amount}} zł',
      'Це більше, ніж ще можна повернути з цього платежу: {{amount}} zł',
    ],
    'Żaden menedżer tego lokalu nie ma jeszcze PIN-u. Każdy ustawia go sobie w Ustawieniach, w części Bezpieczeństwo.':
      [
        undefined,
        'No manager of this branch has a PIN yet. Managers can set one in Settings, under Security.',
        'Жоден менеджер цієї філії ще не має PIN. Кожен встановлює його сам у «Налаштуваннях», у розділі «Безпека».',
      ],

    // a fiscal printer's reasons, as the till words them
    // a key may not be the beginning of the next ones
    'Drukarka {{isNot}} połączona': [undefined, 'The printer is not connected', 'Принтер не підключено'],
    'Drukarka nie jest połączona. Sprawdź połączenie sieciowe.': [
      undefined,
      'The printer is not connected. Check the network.',
      'Принтер не підключено. Перевірте мережу.',
    ],
    'Drukarka nie jest połączona. Otwórz ustawienia drukarki.': [
      undefined,
      'The printer is not connected. Open the printer settings.',
      'Принтер не підключено. Відкрийте налаштування принтера.',
    ],
    'Drukarka nie odpowiada. Sprawdź, czy jest włączona i podłączona do sieci.': [
      undefined,
      'The printer does not answer. Check that it is on and connected to the network.',
      'Принтер не відповідає. Перевірте, чи він увімкнений і підключений до мережі.',
    ],
    'Drukarka nie potwierdziła wydruku. Zajrzyj do niej: jeśli paragon wyszedł, nie drukuj go drugi raz.': [
      undefined,
      'The printer did not confirm the receipt. Look at it: if the receipt came out, don’t print it again.',
      'Принтер не підтвердив друк. Погляньте на нього: якщо чек вийшов, не друкуйте його вдруге.',
    ],
    'Połączenie z drukarką wymaga aplikacji natywnej': [
      undefined,
      'Only the Kelmora app connects to printers',
      'До принтера підключається лише застосунок Kelmora',
    ],
    'Drukowanie już w toku — poczekaj na zakończenie poprzedniego paragonu': [
      undefined,
      'Another receipt is being printed. Wait until it is done.',
      'Друкується попередній чек. Зачекайте, доки він вийде.',
    ],
    'Na tej drukarce drukuje inna kasa. Spróbuj za chwilę': [
      undefined,
      'Another till is using this printer. Try again in a moment',
      'На цьому принтері друкує інша каса. Спробуйте за мить',
    ],
    'Brak papieru w drukarce': [undefined, 'The printer is out of paper', 'У принтері немає паперу'],
    'Brak papieru': [undefined, 'Out of paper', 'Немає паперу'],
    'Otwarta pokrywa drukarki': [undefined, 'The printer’s cover is open', 'Кришка принтера відкрита'],
    'Drukarka się przegrzała albo ma za słabe zasilanie': [
      undefined,
      'The printer is too hot or its power is too weak',
      'Принтер перегрівся або має слабке живлення',
    ],
    'Drukarka nie ma zasilania': [undefined, 'The printer has no power', 'Принтер не має живлення'],
    'Zaciął się obcinacz drukarki': [undefined, 'The printer’s cutter is jammed', 'Заклинило обрізувач принтера'],
    'Błąd mechanizmu drukującego': [undefined, 'The printing mechanism failed', 'Помилка друкувального механізму'],
    'Wydruk się nie udał: sprawdź papier i pokrywę drukarki': [
      undefined,
      'Printing failed: check the paper and the cover',
      'Не вдалося надрукувати: перевірте папір і кришку принтера',
    ],
    'Drukarka jest zajęta': [undefined, 'The printer is busy', 'Принтер зайнятий'],
    'Najpierw wydrukuj zaległy raport dobowy': [
      undefined,
      'Print the overdue daily report first',
      'Спочатку надрукуйте прострочений добовий звіт',
    ],
    'Sumy dnia się nie mieszczą: wydrukuj raport dobowy': [
      undefined,
      'The day’s totals are full: print the daily report',
      'Суми дня не вміщаються: надрукуйте добовий звіт',
    ],
    'Sprzedaż na drukarce jest zablokowana: wezwij serwis': [
      undefined,
      'The printer has blocked sales: call service',
      'Продаж на принтері заблоковано: викличте сервіс',
    ],
    'W drukarce jest otwarty inny dokument': [
      undefined,
      'Another document is open in the printer',
      'У принтері відкрито інший документ',
    ],
    'Drukarka nie ma tej stawki VAT': [
      undefined,
      'The printer does not have this VAT rate',
      'У принтері немає цієї ставки ПДВ',
    ],
    'Drukarka sprzedawała tę nazwę z niższą stawką VAT': [
      undefined,
      'The printer sold this name with a lower VAT rate before',
      'Принтер уже продавав цю назву з нижчою ставкою ПДВ',
    ],
    'Brak pozycji do wydruku na paragonie fiskalnym': [
      undefined,
      'There is nothing to print on the receipt',
      'На чеку немає чого друкувати',
    ],
    'Nie udało się pobrać danych zamówienia do wydruku.': [
      undefined,
      'Couldn’t load the order for printing.',
      'Не вдалося завантажити замовлення для друку.',
    ],
    'Błąd drukowania: {{reason}}': [undefined, 'Printing failed: {{reason}}', 'Помилка друку: {{reason}}'],
    'Nie można wydrukować paragonu - błędne stawki VAT:\n{{items}}': [
      undefined,
      'The receipt can’t be printed because of wrong VAT rates:\n{{items}}',
      'Чек неможливо надрукувати через неправильні ставки ПДВ:\n{{items}}',
    ],
    'Paragon wydrukowany': [undefined, 'Receipt printed', 'Чек надруковано'],
    'Paragon #{{number}} wydrukowany': [undefined, 'Receipt #{{number}} printed', 'Чек №{{number}} надруковано'],
  },
} satisfies RoomTexts
