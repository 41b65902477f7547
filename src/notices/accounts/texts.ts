/*
 * Holds the words for the account list, the form that adds an account and the dialog with the
 * code. Each entry is a row of three, in the order Polish, English, Ukrainian, so a text is told
 * by its place in the row and swapping two would show the wrong language. Components reach an
 * entry by its path, such as notices.accounts.title.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys are part of the code: the card puts showCode, reconnect and delete behind the path
 * itself, so a search for the full path does not find those uses. The words for failed and reason
 * carry no colon, because the components add it with the cause behind it, as in "Error: ..." in
 * English. The word for delete serves both the card's button and the one that confirms the
 * question. Checking with satisfies tests the shape but keeps the exact keys in the type.
 */
export default {
  notices: {
    accounts: {
      title: ['Konta WhatsApp', 'WhatsApp accounts', 'Облікові записи WhatsApp'],
      add: ['Dodaj konto', 'Add an account', 'Додати обліковий запис'],
      addTitle: ['Dodaj konto WhatsApp', 'Add a WhatsApp account', 'Додати обліковий запис WhatsApp'],
      none: [
        'Brak kont WhatsApp. Kliknij „Dodaj konto”, aby powiązać numer.',
        'No WhatsApp accounts. Press “Add an account” to link a number.',
        'Немає облікових записів WhatsApp. Натисніть «Додати обліковий запис», щоб прив’язати номер.',
      ],
      name: ['Nazwa konta', 'Name of the account', 'Назва облікового запису'],
      nameSuch: [
        'Np. Lokal Centrum, Telefon firmowy...',
        'E.g. Center, company phone...',
        'Напр. Центр, службовий телефон...',
      ],
      codeFollows: [
        'Po dodaniu pojawi się kod QR do zeskanowania w WhatsApp',
        'A QR code to scan in WhatsApp follows',
        'Після додавання з’явиться QR-код для сканування у WhatsApp',
      ],
      adding: ['Dodawanie...', 'Adding...', 'Додавання...'],
      added: [
        'Konto dodane - zeskanuj kod QR',
        'Account added - scan the QR code',
        'Обліковий запис додано - відскануйте QR-код',
      ],
      connected: ['Połączono', 'Connected', 'З’єднано'],
      cut: ['Rozłączono', 'Disconnected', 'Роз’єднано'],
      reason: ['Powód', 'Reason', 'Причина'],
      showCode: ['Pokaż QR', 'Show the QR code', 'Показати QR'],
      reconnect: ['Połącz ponownie', 'Connect again', 'З’єднати знову'],
      reconnecting: ['Ponowne łączenie...', 'Connecting again...', 'Повторне з’єднання...'],
      delete: ['Usuń', 'Delete', 'Видалити'],
      askDelete: ['Usunąć konto WhatsApp?', 'Delete the WhatsApp account?', 'Видалити обліковий запис WhatsApp?'],
      deleteMeans: [
        'Konto zostanie odłączone i trwale usunięte. Będzie trzeba ponownie zeskanować QR, aby je dodać.',
        'The account is unlinked and deleted for good. To add it again, the QR code has to be scanned again.',
        'Обліковий запис буде від’єднано й видалено назавжди. Щоб додати його, доведеться знову сканувати QR.',
      ],
      deleted: ['Konto usunięte', 'Account deleted', 'Обліковий запис видалено'],
      failed: ['Błąd', 'Error', 'Помилка'],
      scan: ['Zeskanuj kod QR', 'Scan the QR code', 'Відскануйте QR-код'],
      code: ['Kod QR', 'QR code', 'QR-код'],
      joined: ['Połączono!', 'Connected', 'З’єднано'],
      makingCode: ['Generowanie kodu QR...', 'Making the QR code...', 'Створення QR-коду...'],
      howToScan: [
        'Otwórz WhatsApp na telefonie → Ustawienia → Urządzenia powiązane → Powiąż urządzenie',
        'Open WhatsApp on the phone → Settings → Linked devices → Link a device',
        'Відкрийте WhatsApp на телефоні → Налаштування → Пов’язані пристрої → Прив’язати пристрій',
      ],
    },
  },
} satisfies RoomTexts
