/*
 * Holds the wording for mailing an invoice and for the failures met while issuing one. Each entry
 * lists Polish, English and Ukrainian in that order, so a swapped pair would show the wrong
 * language without a type error.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The keys are looked up as strings such as 'till.notMailed', so a renamed key has to change at
 * its callers too. Names in double braces are filled in by the caller, as with number and reason,
 * and must be spelled alike in all three languages.
 */
export default {
  till: {
    invoiceNotRead: [
      'Nie udało się wczytać faktury do wysyłki',
      'The invoice could not be read',
      'Не вдалося завантажити фактуру',
    ],
    invoiceMailed: ['Faktura wysłana na e-mail', 'The invoice is sent by email', 'Фактуру надіслано на e-mail'],
    invoiceWithPdf: [
      'Faktura {{number}} zostanie wysłana na podany adres z załącznikiem PDF.',
      'Invoice {{number}} is sent to this address as a PDF.',
      'Фактуру {{number}} буде надіслано на цю адресу як PDF.',
    ],
    readingInvoice: ['Wczytywanie faktury…', 'Reading the invoice…', 'Завантаження фактури…'],
    recipient: ['Adres e-mail odbiorcy', 'Email address', 'E-mail отримувача'],
    subject: ['Temat', 'Subject', 'Тема'],
    message: ['Treść wiadomości', 'Message', 'Текст повідомлення'],
    nothingToInvoice: [
      'Zamówienie nie zawiera pozycji fiskalnych do wystawienia faktury',
      'Nothing in this order belongs on an invoice',
      'У замовленні немає фіскальних позицій для фактури',
    ],
    invoiceNotSaved: [
      'Nie udało się zapisać faktury: {{reason}}',
      'The invoice was not saved: {{reason}}',
      'Не вдалося зберегти фактуру: {{reason}}',
    ],
    notMailed: [
      'Nie udało się wysłać faktury: {{reason}}',
      'The invoice was not sent: {{reason}}',
      'Не вдалося надіслати фактуру: {{reason}}',
    ],
    orderNotRead: [
      'Nie udało się pobrać zamówienia: {{reason}}',
      'The order could not be read: {{reason}}',
      'Не вдалося прочитати замовлення: {{reason}}',
    ],
  },
} satisfies RoomTexts
