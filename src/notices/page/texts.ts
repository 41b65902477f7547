/*
 * Wording of the notices page itself, plus words that several of its tabs and dialogs share. Each
 * leaf lists its strings in the order Polish, English, Ukrainian. Some branches are reached
 * through keys put together at run time: parts by the name of the tab, mode by the stored send
 * mode, and pulse by the name of the figure. A search for the full key will not find those uses,
 * so renaming such a branch means changing the names in the page's code as well. The history and
 * phones texts hang under the same notices root, in branches of their own.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Bars part the plural forms of a counted word, in the order one, few, many where the language has
 * three: 1 osoba, 3 osoby, 5 osób. English gives two forms, and the Polish word for lines has a
 * single one. The weekdays are numbered from 1 for Monday to 7 for Sunday, unlike getDay in
 * JavaScript, which gives 0 for Sunday; a day taken from there has to be turned from 0 into 7
 * before the lookup. The sample number in phoneHelp is the same as the placeholder in
 * WaSendDialog, so both show one format.
 */
export default {
  notices: {
    title: ['Powiadomienia WhatsApp', 'WhatsApp notices', 'Сповіщення WhatsApp'],
    purpose: [
      'Zarządzaj kontami WhatsApp i cyklicznymi wiadomościami do pracowników',
      'Manage WhatsApp accounts and recurring messages to employees',
      'Керуйте обліковими записами WhatsApp і регулярними повідомленнями працівникам',
    ],
    operatorOnly: [
      'Tę stronę otwierają tylko superadministratorzy.',
      'Only super administrators open this page.',
      'Цю сторінку відкривають лише суперадміністратори.',
    ],
    noGateway: [
      'Serwer nie ma adresu bramki WhatsApp (WA_API_URL).',
      'The server has no address of the WhatsApp gateway (WA_API_URL).',
      'Сервер не має адреси шлюзу WhatsApp (WA_API_URL).',
    ],
    parts: {
      pending: ['Do zatwierdzenia', 'To approve', 'На затвердження'],
      history: ['Historia', 'History', 'Історія'],
      notifications: ['Powiadomienia', 'Notices', 'Сповіщення'],
      accounts: ['Konta', 'Accounts', 'Облікові записи'],
      phones: ['Numery WA', 'WA numbers', 'Номери WA'],
      healer: ['Autonaprawa', 'Self-repair', 'Самовідновлення'],
    },
    mode: {
      preview: {
        name: ['Podgląd', 'Preview', 'Перегляд'],
        says: ['wiadomości czekają na zgodę', 'messages wait for approval', 'повідомлення чекають на згоду'],
        done: [
          'Tryb podglądu — wiadomości czekają na zatwierdzenie',
          'Preview: messages wait for approval',
          'Режим перегляду: повідомлення чекають на затвердження',
        ],
      },
      auto: {
        name: ['Automat', 'Automatic', 'Автомат'],
        says: ['wiadomości wychodzą od razu', 'messages go out at once', 'повідомлення йдуть одразу'],
        done: [
          'Tryb automatyczny — wiadomości wysyłane od razu',
          'Automatic: messages go out at once',
          'Автоматичний режим: повідомлення надсилаються одразу',
        ],
      },
    },
    pulse: {
      connection: ['Status połączenia', 'Connection', 'Стан з’єднання'],
      connected: ['połączono', 'connected', 'з’єднано'],
      cut: ['rozłączono', 'disconnected', 'роз’єднано'],
      none: ['Brak kont', 'No accounts', 'Немає облікових записів'],
      todayFailed: ['Błędy dziś', 'Failed today', 'Помилки сьогодні'],
      todaySent: ['Wysłane dziś', 'Sent today', 'Надіслано сьогодні'],
      activeNotifications: ['Aktywne powiadomienia', 'Active notices', 'Активні сповіщення'],
    },
    send: {
      title: ['Wyślij wiadomość', 'Send a message', 'Надіслати повідомлення'],
      action: ['Wyślij', 'Send', 'Надіслати'],
      from: ['Z konta', 'From', 'З облікового запису'],
      phone: ['Numer telefonu', 'Phone number', 'Номер телефону'],
      phoneHelp: [
        'Format: kod kraju + numer (np. 48123456789)',
        'Country code and number, such as 48123456789',
        'Формат: код країни + номер (напр. 48123456789)',
      ],
      text: ['Treść', 'Text', 'Текст'],
      textSuch: ['Treść wiadomości...', 'Text of the message...', 'Текст повідомлення...'],
      queue: ['Przez kolejkę (bezpieczniejsze)', 'Through the queue (safer)', 'Через чергу (безпечніше)'],
      queued: ['Wiadomość dodana do kolejki', 'The message is in the queue', 'Повідомлення додано до черги'],
      sent: ['Wiadomość wysłana', 'Message sent', 'Повідомлення надіслано'],
    },
    sending: ['Wysyłanie...', 'Sending...', 'Надсилання...'],
    automatic: ['Automatycznie', 'Automatically', 'Автоматично'],
    firstConnected: [
      'Automatycznie (pierwsze połączone)',
      'Automatically (the first connected)',
      'Автоматично (перший з’єднаний)',
    ],
    notReset: ['Nie udało się zresetować', 'Couldn’t reset it', 'Не вдалося скинути'],
    showWhole: ['Pokaż całą wiadomość', 'Show the whole message', 'Показати все повідомлення'],
    fold: ['Zwiń', 'Fold', 'Згорнути'],
    lines: ['linii', 'line|lines', 'рядок|рядки|рядків'],
    people: ['osoba|osoby|osób', 'person|people', 'особа|особи|осіб'],
    weekdays: {
      1: { short: ['Pon', 'Mon', 'Пн'] },
      2: { short: ['Wt', 'Tue', 'Вт'] },
      3: { short: ['Śr', 'Wed', 'Ср'] },
      4: { short: ['Czw', 'Thu', 'Чт'] },
      5: { short: ['Pt', 'Fri', 'Пт'] },
      6: { short: ['Sob', 'Sat', 'Сб'] },
      7: { short: ['Ndz', 'Sun', 'Нд'] },
    },
  },
} satisfies RoomTexts
