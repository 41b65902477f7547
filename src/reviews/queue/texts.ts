/*
 * Holds the texts of the reply queue, each as a triple in the order Polish, English, Ukrainian.
 * The nesting makes the keys, all of them under 'googleReviews.queue'.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Several keys are put together at run time, so a search for the full key finds no use of them:
 * filter by the chosen filter, said by the action, and pending to cancelled by the status of an
 * entry. Their names must stay equal to those values. The filter has its own wording because it
 * names a group, while the status names one reply: 'Wysłane' against 'Wysłana'. The card fills
 * {{day}} in reviewOf and {{at}} in due, the box fills {{time}} and {{day}} in sendsItself; each
 * must be spelled alike in all three languages.
 */
export default {
  googleReviews: {
    queue: {
      filter: {
        pending: ['Oczekujące', 'Waiting', 'Очікують'],
        sent: ['Wysłane', 'Sent', 'Надіслані'],
        rejected: ['Odrzucone', 'Rejected', 'Відхилені'],
        failed: ['Błędy', 'Failed', 'Помилки'],
        all: ['Wszystkie', 'All', 'Усі'],
      },
      pending: ['Oczekuje', 'Waiting', 'Очікує'],
      approved: ['Zatwierdzona', 'Approved', 'Схвалена'],
      sent: ['Wysłana', 'Sent', 'Надіслана'],
      rejected: ['Odrzucona', 'Rejected', 'Відхилена'],
      failed: ['Błąd', 'Failed', 'Помилка'],
      cancelled: ['Anulowana', 'Canceled', 'Скасована'],
      said: {
        approve: ['Odpowiedź wysłana ✓', 'Reply sent ✓', 'Відповідь надіслано ✓'],
        reject: ['Odrzucono', 'Rejected', 'Відхилено'],
        cancel: ['Anulowano', 'Canceled', 'Скасовано'],
      },
      nothingWaits: ['Brak oczekujących odpowiedzi', 'No replies are waiting', 'Немає відповідей, що очікують'],
      nothing: ['Brak wyników', 'Nothing found', 'Нічого не знайдено'],
      more: ['Załaduj więcej', 'Load more', 'Завантажити ще'],
      reviewOf: ['Opinia z {{day}}', 'Review of {{day}}', 'Відгук від {{day}}'],
      due: ['Automat: {{at}}', 'Automatic: {{at}}', 'Автоматично: {{at}}'],
      prepared: ['Przygotowana odpowiedź', 'Prepared reply', 'Підготовлена відповідь'],
      editable: [
        'Przygotowana odpowiedź (możesz edytować przed wysłaniem)',
        'Prepared reply (you can change it before it is sent)',
        'Підготовлена відповідь (можна змінити перед надсиланням)',
      ],
      sendsItself: [
        'Odpowiedź wygenerowana — zostanie wysłana o {{time}}, {{day}}',
        'Reply prepared. It will be sent at {{time}}, {{day}}',
        'Відповідь підготовлено. Її буде надіслано о {{time}}, {{day}}',
      ],
      approve: ['Zatwierdź i wyślij', 'Approve and send', 'Схвалити й надіслати'],
      sendNow: ['Wyślij teraz', 'Send now', 'Надіслати зараз'],
      saveAndSend: ['Zapisz i wyślij', 'Save and send', 'Зберегти й надіслати'],
      edit: ['Edytuj', 'Edit', 'Редагувати'],
      reject: ['Odrzuć', 'Reject', 'Відхилити'],
      sentNow: ['Odpowiedź wysłana!', 'Reply sent', 'Відповідь надіслано'],
      replyRejected: ['Odpowiedź odrzucona', 'Reply rejected', 'Відповідь відхилено'],
      notSent: ['Błąd wysyłania', 'The reply could not be sent', 'Помилка надсилання'],
    },
  },
} satisfies RoomTexts
