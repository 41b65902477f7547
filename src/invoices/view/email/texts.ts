/*
 * Holds the wording of the dialog that sends an invoice by email, from the button that opens it to
 * the messages on sending, success and failure.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists Polish, English and Ukrainian in that order, and {{number}} has to stay in
 * every translation, because the invoice's number is filled in there.
 */
export default {
  invoiceEmail: {
    open: ['Wyślij emailem', 'Send by email', 'Надіслати e-mail'],
    title: ['Wyślij fakturę emailem', 'Send the invoice by email', 'Надіслати фактуру e-mail'],
    text: [
      'Faktura {{number}} zostanie wysłana z załącznikiem PDF na podany adres e-mail.',
      'Invoice {{number}} goes to this address with its PDF.',
      'Фактуру {{number}} буде надіслано з PDF на вказану адресу.',
    ],
    recipient: ['Adres email odbiorcy', 'Recipient’s email address', 'E-mail одержувача'],
    subject: ['Temat', 'Subject', 'Тема'],
    message: ['Treść wiadomości', 'Message', 'Текст повідомлення'],
    sending: [
      'Wysyłanie emaila z fakturą w tle...',
      'Sending the invoice in the background...',
      'Надсилання фактури у фоновому режимі...',
    ],
    sent: ['Email z fakturą został wysłany', 'The invoice is sent', 'Фактуру надіслано'],
    failed: ['Błąd podczas wysyłania emaila', 'The email was not sent', 'Помилка під час надсилання e-mail'],
  },
} satisfies RoomTexts
