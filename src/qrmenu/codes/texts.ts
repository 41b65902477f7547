/*
 * Holds the wording of the QR code tab, each text as a list in the fixed order Polish, English,
 * Ukrainian. The nesting makes the keys that the tab passes to t: title inside all is asked for as
 * "qrCodes.all.title". Names in double braces are filled with values given in that call, host for
 * ownApp and count for the note about all tables.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A key renamed here has to be renamed in the tab too, and a placeholder has to keep its spelling
 * in all three languages. With a count of 12 the English note reads "Print the QR codes of all 12
 * tables at once".
 */
export default {
  qrCodes: {
    off: [
      'Aktywuj QR Menu w zakładce Ustawienia, aby generować kody QR',
      'Turn on the QR menu in Settings to make QR codes',
      'Активуйте QR-меню в налаштуваннях, щоб створювати QR-коди',
    ],
    title: ['Kod QR Menu', 'QR menu code', 'Код QR-меню'],
    note: [
      'Wygeneruj i wydrukuj kod QR do menu. Możesz wygenerować kod ogólny dla lokalu lub dedykowany dla konkretnego stolika.',
      'Make and print a QR code for the menu: one for the whole place or one for a certain table.',
      'Створіть і надрукуйте QR-код меню: загальний для філії або для певного столика.',
    ],
    ownApp: [
      'Kody prowadzą do Twojej aplikacji white-label ({{host}}).',
      'The codes lead to your white-label app ({{host}}).',
      'Коди ведуть до вашого white-label застосунку ({{host}}).',
    ],
    onlyHere: [
      'Ten kod działa tylko na tym urządzeniu. Zanim go wydrukujesz, otwórz tę stronę pod adresem, który otworzy też telefon gościa.',
      'This code works on this device only. Before you print it, open this page by an address that a guest’s phone can open, too.',
      'Цей код працює лише на цьому пристрої. Перш ніж друкувати, відкрийте цю сторінку за адресою, яку відкриє й телефон гостя.',
    ],
    kind: ['Typ kodu QR', 'Type of QR code', 'Тип QR-коду'],
    whole: ['Ogólny kod QR (cały lokal)', 'General QR code (the whole place)', 'Загальний QR-код (уся філія)'],
    text: ['Tekst pod kodem QR', 'Text under the QR code', 'Текст під QR-кодом'],
    textExample: ['np. Zeskanuj, aby zobaczyć menu', 'e.g. Scan to see the menu', 'напр. Скануйте, щоб побачити меню'],
    print: ['Drukuj', 'Print', 'Друкувати'],
    download: ['Pobierz SVG', 'Download SVG', 'Завантажити SVG'],
    all: {
      title: ['Druk zbiorczy', 'All at once', 'Друк усіх'],
      note: [
        'Wydrukuj kody QR dla wszystkich {{count}} stolików naraz',
        'Print the QR codes of all {{count}} tables at once',
        'Надрукуйте QR-коди для всіх столиків одразу ({{count}})',
      ],
      print: [
        'Drukuj kody QR dla wszystkich stolików',
        'Print the QR codes of all tables',
        'Друкувати QR-коди всіх столиків',
      ],
    },
  },
} satisfies RoomTexts
