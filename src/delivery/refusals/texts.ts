import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Ktoś już odpowiedział na to zamówienie': [
      undefined,
      'Somebody has already answered this order',
      'На це замовлення вже хтось відповів',
    ],
    'Zamówienie zostało w tym czasie anulowane': [
      undefined,
      'The order was canceled in the meantime',
      'Тим часом замовлення скасовано',
    ],
    'Podaj czas przygotowania': [undefined, 'Enter the time of preparation', 'Вкажіть час приготування'],
    'Nie ma takiego zamówienia': [undefined, 'Order not found', 'Такого замовлення немає'],
    '{{platform}} nie jest połączone z tym systemem. Odpowiedz w aplikacji platformy.': [
      undefined,
      "{{platform}} is not connected to this system. Answer in the platform's app.",
      '{{platform}} не з’єднано з цією системою. Дайте відповідь у застосунку платформи.',
    ],
    '{{platform}} nie odpowiada. Spróbuj ponownie albo odpowiedz w aplikacji platformy.': [
      undefined,
      "{{platform}} does not answer. Try again or answer in the platform's app.",
      '{{platform}} не відповідає. Спробуйте ще раз або дайте відповідь у застосунку платформи.',
    ],
    'HubRise nie jest połączone z tym systemem': [
      undefined,
      'HubRise is not connected to this system',
      'HubRise не з’єднано з цією системою',
    ],
    'HubRise nie jest połączony z tym systemem': [
      undefined,
      'HubRise is not connected to this system',
      'HubRise не з’єднано з цією системою',
    ],
    'Ten lokal nie jest połączony z platformami delivery': [
      undefined,
      'This branch is not connected to delivery platforms',
      'Цю філію не з’єднано з платформами доставки',
    ],
    'Zrób to też w aplikacji platformy: {{platforms}}': [
      undefined,
      "Do it in the platform's app, too: {{platforms}}",
      'Зробіть це також у застосунку платформи: {{platforms}}',
    ],
    'Uber Eats nie odpowiada. Spróbuj za chwilę': [
      undefined,
      'Uber Eats does not answer. Try again in a moment',
      'Uber Eats не відповідає. Спробуйте за мить',
    ],
    'Restaurację łączy administrator firmy': [
      undefined,
      'An administrator of the company links the restaurant',
      'Ресторан з’єднує адміністратор компанії',
    ],
    'Restaurację w Glovo łączy zespół Kelmora': [
      undefined,
      'The Kelmora team links restaurants at Glovo',
      'Ресторани в Glovo з’єднує команда Kelmora',
    ],
    'Nie masz uprawnień do tego lokalu': [
      undefined,
      'You have no right to this branch',
      'У вас немає прав на цю філію',
    ],
    'Ta restauracja jest już połączona z innym lokalem': [
      undefined,
      'This restaurant is linked to another branch',
      'Цей ресторан уже з’єднано з іншою філією',
    ],
    'Tej platformy nie można tu połączyć': [
      undefined,
      'This platform cannot be linked here',
      'Цю платформу тут не можна з’єднати',
    ],
    'Podaj identyfikator restauracji w Glovo': [
      undefined,
      "Enter the restaurant's id at Glovo",
      'Вкажіть ідентифікатор ресторану в Glovo',
    ],
    'Na tym koncie Uber Eats nie ma żadnej restauracji': [
      undefined,
      'This account at Uber Eats has no restaurant',
      'У цьому обліковому записі Uber Eats немає жодного ресторану',
    ],
    '{{platform}} nie potwierdza połączenia': [
      undefined,
      '{{platform}} does not confirm the link',
      '{{platform}} не підтверджує з’єднання',
    ],
    '{{platform}} nie przyjmuje tego z kasy. Zadzwoń do {{them}}.': [
      undefined,
      '{{platform}} does not take this from the till. Call {{them}}.',
      '{{platform}} не приймає цього з каси. Зателефонуйте до {{them}}.',
    ],
    '{{platform}} sam prowadzi tę dostawę': [
      undefined,
      '{{platform}} runs this delivery itself',
      '{{platform}} сам веде цю доставку',
    ],
    'Wolt: właściciel musi połączyć ten lokal jeszcze raz w ustawieniach delivery': [
      undefined,
      'Wolt: the owner has to link this branch again in the delivery settings',
      'Wolt: власник має ще раз з’єднати цю філію в налаштуваннях доставки',
    ],
    'Podaj czas w minutach': [undefined, 'Enter the time in minutes', 'Вкажіть час у хвилинах'],
    'Nieprawidłowa wartość ustawienia': [
      undefined,
      'The setting has no valid value',
      'Неправильне значення налаштування',
    ],
    'HubRise nie potwierdził połączenia': [
      undefined,
      'HubRise has not confirmed the connection',
      'HubRise не підтвердив з’єднання',
    ],
    'Ten link już nie działa. Połącz lokal jeszcze raz.': [
      undefined,
      'This link no longer works. Connect the branch again.',
      'Це посилання вже не діє. З’єднайте філію ще раз.',
    ],
    'Ta lokalizacja HubRise jest już połączona z innym lokalem': [
      undefined,
      'This HubRise location is connected to another branch',
      'Цю локацію HubRise вже з’єднано з іншою філією',
    ],
    'Tej pozycji nie ma już w menu delivery': [
      undefined,
      'This item is no longer in the delivery menu',
      'Цієї позиції вже немає в меню доставки',
    ],
    'Połącz ten lokal z platformami delivery jeszcze raz: HubRise nie zna jego klucza': [
      undefined,
      'Connect this branch to the delivery platforms again: HubRise does not know its key',
      'З’єднайте цю філію з платформами доставки ще раз: HubRise не знає її ключа',
    ],
    'HubRise nie odpowiada. Spróbuj za chwilę': [
      undefined,
      'HubRise does not answer. Try again in a moment',
      'HubRise не відповідає. Спробуйте за хвилину',
    ],
    'HubRise nie przyjął klucza. Połącz ten lokal jeszcze raz': [
      undefined,
      'HubRise has refused the key. Connect this branch again',
      'HubRise не прийняв ключа. З’єднайте цю філію ще раз',
    ],
    'HubRise odmówił całego menu: {{reason}}': [
      undefined,
      'HubRise has refused the whole menu: {{reason}}',
      'HubRise відхилив усе меню: {{reason}}',
    ],
    'HubRise odmówił: {{reason}}': [undefined, 'HubRise has refused: {{reason}}', 'HubRise відмовив: {{reason}}'],
    'Najpierw zsynchronizuj menu na platformy': [
      undefined,
      'First send the menu to the platforms',
      'Спочатку надішліть меню на платформи',
    ],
    'HubRise nie przyjął zdjęcia': [undefined, 'HubRise has refused the picture', 'HubRise не прийняв фото'],
    '„{{name}}” jest wyłączone przez regułę „{{rule}}”, dopóki wyłączone są jej źródła': [
      undefined,
      '"{{name}}" is off by the rule "{{rule}}" as long as its sources are off',
      '«{{name}}» вимкнено правилом «{{rule}}», доки вимкнені його джерела',
    ],
    '„{{name}}” jest wyłączone na kasie. Włącz je najpierw tam': [
      undefined,
      '"{{name}}" is switched off on the till. Switch it on there first',
      '«{{name}}» вимкнено на касі. Спочатку ввімкніть там',
    ],
    'Wybierz, kiedy gasić cele': [undefined, 'Choose when the targets go off', 'Виберіть, коли вимикати цілі'],
    'Reguła potrzebuje źródła i celu': [
      undefined,
      'A rule needs a source and a target',
      'Правилу потрібні джерело й ціль',
    ],
    'Pozycja nie może być źródłem i celem': [
      undefined,
      'An item cannot be source and target',
      'Позиція не може бути і джерелом, і ціллю',
    ],
    'Tej reguły już nie ma, ktoś ją usunął': [
      undefined,
      'This rule no longer exists; somebody deleted it',
      'Цього правила вже немає, хтось його видалив',
    ],
    'Którejś z tych pozycji nie ma już w menu delivery': [
      undefined,
      'One of these items is no longer in the delivery menu',
      'Якоїсь із цих позицій уже немає в меню доставки',
    ],
    'Nie masz uprawnień do menu delivery tego lokalu': [
      undefined,
      'You have no right to the delivery menu of this branch',
      'У вас немає прав на меню доставки цієї філії',
    ],
    'Najpierw połącz ten lokal z platformami delivery w zakładce Ustawienia': [
      undefined,
      'First connect this branch to the delivery platforms under Settings',
      'Спочатку з’єднайте цю філію з платформами доставки у вкладці «Налаштування»',
    ],
    'Nie ma takiego zdjęcia. Dodaj je jeszcze raz': [
      undefined,
      'There is no such picture. Add it again',
      'Такого фото немає. Додайте його ще раз',
    ],
    'zdjęcie ma {{size}} MB, a platformy przyjmują najwyżej 1 MB': [
      undefined,
      'the picture has {{size}} MB, and platforms take at most 1 MB',
      'фото має {{size}} MB, а платформи приймають щонайбільше 1 MB',
    ],
    'Glovo nie przyjmuje tego z kasy. Zadzwoń do Glovo.': [
      undefined,
      'Glovo does not take this from the till. Call Glovo.',
      'Glovo не приймає цього з каси. Зателефонуйте до Glovo.',
    ],
    'Tego katalogu HubRise używa już inny lokal. Połącz jeszcze raz i wybierz osobny katalog dla tego lokalu.': [
      undefined,
      'Another branch uses this HubRise catalog. Connect again and choose a separate catalog for this branch.',
      'Цей каталог HubRise вже використовує інша філія. З’єднайте ще раз і виберіть окремий каталог для цієї філії.',
    ],
    '{{day}}: popraw godziny {{hours}}': [
      undefined,
      '{{day}}: correct the hours {{hours}}',
      '{{day}}: виправте години {{hours}}',
    ],
    '{{day}}: godziny się nakładają': [undefined, '{{day}}: the hours overlap', '{{day}}: години накладаються'],
    'Podaj godziny choć jednego dnia. Zamówienia wstrzymasz przyciskiem „Pauza”.': [
      undefined,
      'Enter the hours of at least one day. “Pause” stops the orders.',
      'Вкажіть години хоча б одного дня. Замовлення зупиняє кнопка «Пауза».',
    ],
  },
} satisfies RoomTexts
