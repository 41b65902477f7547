/*
 * Holds the wording of tag scanning as groups of keys, where each leaf is a list of the same
 * sentence in Polish, English and Ukrainian. Nothing runs here. The scanning hooks name an entry
 * by its dotted path: `useNfcScanner` takes its toast texts from `nfc`, for example
 * `nfc.scanError`, and `useTagScan` takes `nfcScanner.notRead` when a read gave no number. A key
 * that is renamed here has to be renamed in those paths too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The place in a list decides the language, so a new entry needs its texts in the same order:
 * swapping the first two would show English to Polish readers. `satisfies` checks the object
 * against `RoomTexts` without widening its type, so the exact keys stay known to whoever imports
 * it. The 30 seconds in `nfc.timeout` are plain words in all three languages, so another number
 * means changing each of them.
 */
export default {
  nfc: {
    unavailable: ['NFC niedostępne', 'NFC is not available', 'NFC недоступний'],
    deviceNotSupported: [
      'To urządzenie nie czyta tagów NFC',
      'This device does not read NFC tags',
      'Цей пристрій не читає мітки NFC',
    ],
    timeout: [
      'Nie było tagu przez 30 sekund. Spróbuj jeszcze raz.',
      'No tag came within 30 seconds. Try again.',
      'Мітки не було 30 секунд. Спробуйте ще раз.',
    ],
    scannedMessage: ['Tag odczytany', 'The tag was read', 'Мітку прочитано'],
    iosAlertMessage: [
      'Przyłóż telefon do tagu NFC',
      'Hold the phone to the NFC tag',
      'Прикладіть телефон до мітки NFC',
    ],
    readError: [
      'Tagu nie dało się odczytać. Przytrzymaj telefon dłużej.',
      'The tag could not be read. Hold the phone longer.',
      'Мітку не вдалося прочитати. Потримайте телефон довше.',
    ],
    noScanMethod: [
      'To urządzenie nie ma czytnika tagów',
      'This device has no tag reader',
      'Цей пристрій не має зчитувача міток',
    ],
    scanError: ['Błąd skanowania NFC', 'NFC scan failed', 'Помилка сканування NFC'],
    scanFailed: ['Skanowanie się nie udało', 'The scan did not work', 'Сканування не вдалося'],
  },
  nfcScanner: {
    title: ['Skanowanie tagu NFC', 'Scan an NFC tag', 'Сканування мітки NFC'],
    about: [
      'Zbliż telefon do tagu NFC przypisanego do tego Lokalu',
      'Hold the phone to the NFC tag of this branch',
      'Піднесіть телефон до мітки NFC цієї філії',
    ],
    scan: ['Skanuj', 'Scan', 'Сканувати'],
    again: ['Spróbuj ponownie', 'Try again', 'Спробувати ще раз'],
    instructions: ['Instrukcje:', 'Instructions:', 'Інструкції:'],
    steps: {
      begin: ['Naciśnij „Skanuj”', 'Press "Scan"', 'Натисніть «Сканувати»'],
      hold: [
        'Zbliż telefon tyłem do tagu NFC',
        'Hold the back of the phone to the NFC tag',
        'Піднесіть телефон задньою стороною до мітки NFC',
      ],
      wait: ['Trzymaj przez 1-2 sekundy', 'Keep it there for 1-2 seconds', 'Тримайте 1-2 секунди'],
      confirm: ['Poczekaj na potwierdzenie', 'Wait for the confirmation', 'Дочекайтеся підтвердження'],
    },
    waiting: ['Zbliż telefon do tagu NFC...', 'Hold the phone to the NFC tag...', 'Піднесіть телефон до мітки NFC...'],
    read: ['Tag zeskanowany poprawnie!', 'The tag was read', 'Мітку зчитано'],
    notRead: ['Nie udało się zeskanować tagu', 'The tag could not be scanned', 'Не вдалося зісканувати мітку'],
    foreign: [
      'Nieprawidłowy tag NFC dla tego Lokalu',
      'This NFC tag does not belong to this branch',
      'Ця мітка NFC не належить цій філії',
    ],
    failed: ['Błąd skanowania', 'The scan failed', 'Помилка сканування'],
    unavailable: ['NFC niedostępne', 'NFC is not available', 'NFC недоступний'],
    unavailableText: [
      'Twoje urządzenie nie obsługuje NFC lub funkcja nie jest włączona. Aby korzystać z tej funkcji, otwórz aplikację na urządzeniu z aktywnym NFC.',
      'Your device has no NFC, or it is switched off. Open the application on a device with NFC switched on.',
      'Ваш пристрій не підтримує NFC або функцію вимкнено. Відкрийте застосунок на пристрої з увімкненим NFC.',
    ],
  },
} satisfies RoomTexts
