/*
 * Holds the words of shared parts such as paging, file preview and alert banners, each as a tuple
 * in the order Polish, English, Ukrainian. The paging words are mostly not written here: `kit`
 * looks them up in the control kit's dictionary while the module loads, so a change there reaches
 * both places. Its key type lets through just those dictionary entries that are plain strings, so
 * a key with another kind of value fails to compile. The exported object is later gathered with
 * the other rooms' texts, and `inLanguage` picks one entry of each tuple by its position.
 */
import { dictionary, type KitTexts } from '@/core/ui/texts/dictionary'
import type { RoomTexts, Text } from '@/core/texts'

/** The control kit words its own parts; screens that put pages together themselves say the same. */
const kit = (key: { [Key in keyof KitTexts]: KitTexts[Key] extends string ? Key : never }[keyof KitTexts]): Text => [
  dictionary.pl[key],
  dictionary.en[key],
  dictionary.uk[key],
]

/**
 * Position alone decides the language, so swapped entries compile and show the wrong one. Groups
 * such as `haccp` are merged with those of the same name in other rooms, and where two define the
 * same key the later room wins. Bars part the forms of a number just where the text has {{count}}:
 * `inDays` counts with #, so it reaches the dictionary whole, as "in # day|in # days". `titleMany`
 * has {{count}} but no bar, so one wording serves 5 and 22 alike. `satisfies` checks the shape yet
 * keeps the exact keys in the type, which an annotation would widen to string.
 */
export default {
  access: {
    viewOnlyMode: [
      'Możesz to przeglądać, ale nie zmieniać.',
      'You can view this but not change it.',
      'Ви можете це переглядати, але не змінювати.',
    ],
  },
  errors: {
    loadFailed: ['Nie udało się wczytać danych', 'Failed to load the data', 'Не вдалося завантажити дані'],
    saveFailed: ['Nie udało się zapisać', 'Failed to save', 'Не вдалося зберегти'],
    downloadFailed: ['Nie udało się pobrać pliku', 'Failed to download the file', 'Не вдалося завантажити файл'],
  },
  pagination: {
    previous: kit('previous'),
    previousPage: kit('previous'),
    previousAriaLabel: kit('previousPage'),
    next: kit('next'),
    nextPage: kit('next'),
    nextAriaLabel: kit('nextPage'),
    morePages: kit('morePages'),
    showing: ['Wyświetlanie', 'Showing', 'Показано'],
    of: ['z', 'of', 'з'],
    results: ['wyników', 'results', 'результатів'],
  },
  fileUpload: {
    selectedFiles: ['Wybrane pliki', 'Selected files', 'Вибрані файли'],
    photo: ['Zdjęcie', 'Photo', 'Фото'],
  },
  expenses: {
    dropzoneText: [
      'Przeciągnij pliki tutaj albo kliknij, aby je wybrać',
      'Drag files here or click to choose them',
      'Перетягніть файли сюди або натисніть, щоб вибрати',
    ],
    dropzoneDragActive: ['Upuść pliki tutaj', 'Drop the files here', 'Відпустіть файли тут'],
    maxFilesAllowed: ['Limit plików: {{count}}', 'Maximum number of files: {{count}}', 'Максимум файлів: {{count}}'],
  },
  components: {
    authHook: {
      sessionWarning: [
        'Za 5 minut wylogujemy Cię z powodu braku aktywności. Dotknij ekranu lub kliknij, aby zostać.',
        'You will be signed out in 5 minutes due to inactivity. Touch the screen or click to stay.',
        'Через 5 хвилин ви вийдете із системи через неактивність. Торкніться екрана або клацніть, щоб залишитися.',
      ],
      sessionExpired: [
        'Sesja wygasła. Zaloguj się ponownie.',
        'Your session has expired. Please sign in again.',
        'Сесія закінчилася. Увійдіть знову.',
      ],
    },
    filePreviewDialog: {
      previewDescription: ['Podgląd pliku', 'File preview', 'Попередній перегляд файлу'],
      previous: ['Poprzedni', 'Previous', 'Попередній'],
      next: ['Następny', 'Next', 'Наступний'],
      download: ['Pobierz', 'Download', 'Завантажити'],
      downloadFile: ['Pobierz plik', 'Download file', 'Завантажити файл'],
      fileDownloaded: ['Plik został pobrany', 'The file has been downloaded', 'Файл завантажено'],
      previewNotAvailable: [
        'Tego pliku nie można tu pokazać. Pobierz go, aby go otworzyć.',
        'This file cannot be shown here. Download it to open it.',
        'Цей файл не можна показати тут. Завантажте його, щоб відкрити.',
      ],
    },
    filePreviewErrors: {
      pdfLoadError: [
        'Nie udało się pokazać pliku PDF. Możesz go pobrać.',
        'The PDF file could not be shown. You can download it.',
        'Не вдалося показати файл PDF. Ви можете його завантажити.',
      ],
    },
    expenseStatusSelect: {
      paidTransfer: ['Opłacone - Przelewem', 'Paid - By transfer', 'Оплачено - Переказом'],
      paidCash: ['Opłacone - Gotówką', 'Paid - In cash', 'Оплачено - Готівкою'],
      paidCompensation: ['Opłacone - Kompensata', 'Paid - Offset', 'Оплачено - Взаємозалік'],
      notPaid: ['Nieopłacone', 'Not paid', 'Не оплачено'],
      unknown: ['Nie wiem', "I don't know", 'Не знаю'],
      statusUpdated: [
        'Status płatności został zmieniony',
        'The payment status has been changed',
        'Статус оплати змінено',
      ],
      statusUpdateError: [
        'Nie udało się zmienić statusu płatności',
        'Failed to change the payment status',
        'Не вдалося змінити статус оплати',
      ],
    },
    nfcClockPage: {
      nextActionCheckIn: ['Teraz: przyjście', 'Now: clock in', 'Зараз: прихід'],
      nextActionCheckOut: ['Teraz: wyjście', 'Now: clock out', 'Зараз: вихід'],
    },
    vehicleAlerts: {
      insurance: ['Ubezpieczenie', 'Insurance', 'Страхування'],
      technicalInspection: ['Przegląd techniczny', 'Technical inspection', 'Технічний огляд'],
      expired: ['Po terminie', 'Overdue', 'Прострочено'],
      inDays: ['za # dzień|za # dni|za # dni', 'in # day|in # days', 'через # день|через # дні|через # днів'],
    },
    contractReminders: {
      title: ['Przypomnienia o umowach', 'Contract reminders', 'Нагадування про договори'],
      contractTypes: {
        energy: ['Energia elektryczna', 'Electricity', 'Електроенергія'],
        water: ['Woda', 'Water', 'Вода'],
        gas: ['Gaz', 'Gas', 'Газ'],
        internet: ['Internet', 'Internet', 'Інтернет'],
        phone: ['Telefon', 'Phone', 'Телефон'],
        rent: ['Najem', 'Rent', 'Оренда'],
        lease: ['Leasing', 'Lease', 'Лізинг'],
        insurance: ['Ubezpieczenie', 'Insurance', 'Страхування'],
        other: ['Inna', 'Other', 'Інше'],
      },
      reminderTypes: {
        renewal: ['Przedłużenie', 'Renewal', 'Продовження'],
        expiration: ['Koniec umowy', 'End of contract', 'Закінчення договору'],
        payment: ['Płatność', 'Payment', 'Оплата'],
        other: ['Inne', 'Other', 'Інше'],
      },
    },
  },
  tasks: {
    newTaskBanner: {
      titleOne: ['Masz nowe zadanie', 'You have a new task', 'У вас нове завдання'],
      titleFew: ['Masz {{count}} nowe zadania', 'You have {{count}} new tasks', 'У вас {{count}} нові завдання'],
      // also 22 and 33, which take another form than 5
      titleMany: ['Nowe zadania: {{count}}', 'New tasks: {{count}}', 'Нові завдання: {{count}}'],
      check: ['Sprawdź', 'View', 'Переглянути'],
      accept: ['Przyjmij do wiadomości', 'Got it', 'Взяти до відома'],
      errorAccepting: [
        'Nie udało się potwierdzić zadań',
        'The tasks could not be acknowledged',
        'Не вдалося підтвердити завдання',
      ],
    },
  },
  haccp: {
    alertAcknowledged: ['Alert został potwierdzony', 'The alert has been acknowledged', 'Сповіщення підтверджено'],
    haccpAlertBanner: {
      alertPrefix: ['Temperatura poza normą:', 'Temperature out of range:', 'Температура поза нормою:'],
      warningPrefix: ['Uwaga:', 'Warning:', 'Увага:'],
      alertsFew: ['alerty temperatury', 'temperature alerts', 'температурні сповіщення'],
      alertsMany: ['alertów temperatury', 'temperature alerts', 'температурних сповіщень'],
      range: ['norma', 'range', 'норма'],
      check: ['Sprawdź', 'View', 'Переглянути'],
      acknowledge: ['Potwierdź', 'Acknowledge', 'Підтвердити'],
      acknowledgeTitle: [
        'Potwierdź alert temperatury',
        'Acknowledge the temperature alert',
        'Підтвердьте температурне сповіщення',
      ],
      correctiveActionRequired: ['Działanie korygujące', 'Corrective action', 'Коригувальна дія'],
      correctiveActionPlaceholder: [
        'Np. towar przeniesiony do drugiej lodówki, wezwany serwis',
        'E.g. goods moved to the other fridge, service called',
        'Напр. товар перенесено до іншого холодильника, викликано сервіс',
      ],
      submit: ['Potwierdź alert', 'Acknowledge alert', 'Підтвердити сповіщення'],
      answeredBefore: [
        'Ktoś już opisał, co zrobiono',
        'Somebody has already said what was done',
        'Хтось уже описав, що зроблено',
      ],
      errorAcknowledging: [
        'Nie udało się potwierdzić alertu',
        'Failed to acknowledge the alert',
        'Не вдалося підтвердити сповіщення',
      ],
    },
  },
} satisfies RoomTexts
