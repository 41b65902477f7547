/*
 * Holds the wording for an invoice's way into KSeF in three languages: its standing on the page,
 * the questions before sending, and the messages after each action. InvoiceKsef and useInvoiceKsef
 * read it through `t`, offerToSend through `translate`, with keys that start with `invoiceKsef.`.
 * In useInvoiceKsef, `failed` puts such a key together from a variable, so a search for the full
 * key `invoiceKsef.upoError` does not find its use there. The `satisfies` check holds the data to
 * RoomTexts and keeps the exact keys for the types.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order is Polish, English, Ukrainian, and a slot such as `{{reason}}` must be spelt alike in
 * all three. Several texts are joined to others by the code, which decides how they end. Those for
 * a failed action get a colon and a reason behind them, so they have no full stop: "The receipt
 * could not be fetched: Unknown error". `buyerWaits` and `testOnly` follow another sentence after
 * a space, so they are whole sentences. `badDocument` also fills in for a missing reason in
 * `rejected`: "KSeF rejected the invoice: It did not pass the check".
 */
export default {
  invoiceKsef: {
    inKsef: ['W KSeF od {{moment}}.', 'In KSeF since {{moment}}.', 'У KSeF з {{moment}}.'],
    number: ['Numer KSeF:', 'KSeF number:', 'Номер KSeF:'],
    reference: ['Nr referencyjny:', 'Reference:', 'Референційний номер:'],
    files: ['UPO i XML', 'Receipt and XML', 'UPO та XML'],
    notSent: [
      'Tej faktury nie ma jeszcze w KSeF.',
      'This invoice is not in KSeF yet.',
      'Цієї фактури ще немає в KSeF.',
    ],
    waits: [
      'Faktura czeka na wysłanie. Pójdzie sama, gdy KSeF odpowie.',
      'The invoice is waiting to be sent. It will go out as soon as KSeF responds.',
      'Фактура чекає на надсилання. Вона піде сама, коли KSeF відповість.',
    ],
    onItsWay: [
      'KSeF sprawdza fakturę. Numer pojawi się tu sam.',
      'KSeF checks the invoice. Its number appears here automatically.',
      'KSeF перевіряє фактуру. Номер з’явиться тут сам.',
    ],
    buyerWaits: [
      'Nabywca dostanie fakturę, gdy KSeF ją przyjmie.',
      'The buyer gets the invoice once KSeF accepts it.',
      'Покупець отримає фактуру, коли KSeF її прийме.',
    ],
    testOnly: [
      'To system testowy: faktura nie jest wystawiona naprawdę.',
      'This is the test system: the invoice is not really issued.',
      'Це тестова система: фактуру насправді не виставлено.',
    ],
    toTest: {
      title: ['Wysłać do systemu testowego?', 'Send it to the test system?', 'Надіслати до тестової системи?'],
      text: [
        'Lokal jest połączony z testowym KSeF. Jego dane widzi każdy, a faktura nie będzie wystawiona naprawdę.',
        'The branch is connected to the test KSeF. Everybody can read its data, and the invoice will not really be issued.',
        'Філію підключено до тестового KSeF. Її дані бачить кожен, а фактуру насправді не буде виставлено.',
      ],
    },
    offer: {
      title: ['Wysłać fakturę do KSeF?', 'Send the invoice to KSeF?', 'Надіслати фактуру до KSeF?'],
      text: [
        'Potem można ją już tylko skorygować.',
        'After that it can only be corrected.',
        'Після цього її можна лише скоригувати.',
      ],
      later: ['Nie teraz', 'Not now', 'Не зараз'],
    },
    error: ['Błąd KSeF', 'KSeF error', 'Помилка KSeF'],
    errorCode: ['Błąd KSeF (kod {{code}})', 'KSeF error (code {{code}})', 'Помилка KSeF (код {{code}})'],
    send: ['Wyślij do KSeF', 'Send to KSeF', 'Надіслати до KSeF'],
    checkStatus: ['Sprawdź status', 'Check the status', 'Перевірити статус'],
    downloadInvoiceXml: ['Pobierz fakturę (XML)', 'Download the invoice (XML)', 'Завантажити фактуру (XML)'],
    upoPdf: ['Pobierz UPO (PDF)', 'Download the receipt (PDF)', 'Завантажити UPO (PDF)'],
    upoXml: ['UPO (XML)', 'Receipt (XML)', 'UPO (XML)'],
    open: ['Otwórz w KSeF', 'Open in KSeF', 'Відкрити в KSeF'],
    sendSuccess: ['Faktura wysłana do KSeF', 'The invoice was sent to KSeF', 'Фактуру надіслано до KSeF'],
    sentAndConfirmed: [
      'Faktura wysłana i potwierdzona w KSeF',
      'The invoice was sent to KSeF and confirmed',
      'Фактуру надіслано до KSeF і підтверджено',
    ],
    confirmed: ['Faktura potwierdzona w KSeF', 'KSeF has confirmed the invoice', 'KSeF підтвердив фактуру'],
    rejected: [
      'Faktura odrzucona przez KSeF: {{reason}}',
      'KSeF rejected the invoice: {{reason}}',
      'KSeF відхилив фактуру: {{reason}}',
    ],
    badDocument: ['Błąd weryfikacji', 'It did not pass the check', 'Помилка перевірки'],
    sendError: ['Nie udało się wysłać do KSeF', 'It could not be sent to KSeF', 'Не вдалося надіслати до KSeF'],
    statusCheckError: [
      'Nie udało się sprawdzić statusu',
      'The status could not be checked',
      'Не вдалося перевірити статус',
    ],
    upoError: ['Błąd pobierania UPO', 'The receipt could not be fetched', 'Не вдалося отримати UPO'],
    invoiceXmlError: [
      'Nie udało się pobrać faktury z KSeF',
      'The invoice could not be fetched from KSeF',
      'Не вдалося отримати фактуру з KSeF',
    ],
    unknown: ['Nieznany błąd', 'Unknown error', 'Невідома помилка'],
    imported: [
      "Ta faktura została zaimportowana z KSeF — UPO dostępne jest bezpośrednio w portalu KSeF. Kliknij 'Otwórz w KSeF'.",
      'This invoice was imported from KSeF: its receipt is in the KSeF portal. Choose “Open in KSeF”.',
      'Цю фактуру імпортовано з KSeF: її UPO є на порталі KSeF. Натисніть «Відкрити в KSeF».',
    ],
    plainReceipt: [
      'Oficjalna wizualizacja UPO nie zadziałała: {{reason}}. Pobrano layout zastępczy.',
      'The official receipt couldn’t be created: {{reason}}. You got a plain one instead.',
      'Офіційне UPO не вдалося створити: {{reason}}. Завантажено спрощений вигляд.',
    ],
  },
} satisfies RoomTexts
