import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Wzorzec numeracji nie zawiera numeru, a faktura {{number}} już istnieje': [
      undefined,
      'The numbering pattern holds no number, and there is an invoice {{number}} already',
      'Шаблон нумерації не містить номера, а фактура {{number}} вже існує',
    ],
    'Faktura może mieć najwyżej 10 000 pozycji.': [
      undefined,
      'An invoice has at most 10,000 lines.',
      'Фактура може мати щонайбільше 10 000 позицій.',
    ],
    'Tekst na fakturze może mieć najwyżej 10 000 znaków.': [
      undefined,
      'A text on an invoice has at most 10,000 characters.',
      'Текст на фактурі може мати щонайбільше 10 000 символів.',
    ],
    'Faktura {{number}} już istnieje': [
      undefined,
      'There is an invoice {{number}} already',
      'Фактура {{number}} вже існує',
    ],
    'Faktura {{number}} jest w KSeF. Możesz ją tylko skorygować.': [
      undefined,
      'Invoice {{number}} is in KSeF. You can only correct it.',
      'Фактура {{number}} є в KSeF. Її можна лише скоригувати.',
    ],
    'Na fakturze {{number}} opiera się {{other}}. Usuń najpierw tamtą.': [
      undefined,
      '{{other}} builds on invoice {{number}}. Delete that one first.',
      'На фактурі {{number}} ґрунтується {{other}}. Спочатку видаліть ту.',
    ],
    'Na tej fakturze opiera się {{other}}, więc nie można jej zmienić.': [
      undefined,
      '{{other}} builds on this invoice, so it cannot be changed.',
      'На цій фактурі ґрунтується {{other}}, тому її не можна змінити.',
    ],
    'Tej zaliczki nie można już rozliczyć. Wybierz zaliczki jeszcze raz.': [
      undefined,
      'This advance can no longer be taken off. Choose the advances again.',
      'Цей аванс уже не можна зарахувати. Виберіть аванси ще раз.',
    ],
    'Tę zaliczkę rozlicza faktura {{number}}. Usuń tę fakturę, skoryguj zaliczkę i wystaw fakturę jeszcze raz.': [
      undefined,
      'Invoice {{number}} settles this advance. Delete that invoice, correct the advance and issue the invoice again.',
      'Цей аванс зараховує фактура {{number}}. Видаліть цю фактуру, скоригуйте аванс і виставте фактуру ще раз.',
    ],
    'To wydarzenie ma już fakturę {{number}}.': [
      undefined,
      'This event has invoice {{number}} already.',
      'Ця подія вже має фактуру {{number}}.',
    ],
    'To zamówienie ma już fakturę {{number}}.': [
      undefined,
      'This order has invoice {{number}} already.',
      'Це замовлення вже має фактуру {{number}}.',
    ],
    'Ktoś już skorygował tę fakturę. Otwórz korektę jeszcze raz.': [
      undefined,
      'Somebody has corrected this invoice already. Open the correction again.',
      'Хтось уже скоригував цю фактуру. Відкрийте коригування ще раз.',
    ],
    'Faktura korygująca wymaga przyczyny korekty i powiązania z fakturą z systemu': [
      undefined,
      'A correction needs a reason and the invoice that it corrects',
      'Коригування потребує причини та фактури, яку воно коригує',
    ],
    'Korekta nie może zmienić numeru NIP nabywcy. Skoryguj fakturę do zera i wystaw nową na właściwego nabywcę.': [
      undefined,
      'A correction can’t change the buyer’s NIP. Correct the invoice to zero and issue a new one to the right buyer.',
      'Коригування не може змінити NIP покупця. Скоригуйте фактуру до нуля та виставте нову на правильного покупця.',
    ],
    'Korekta musi być w walucie poprawianej faktury ({{currency}}).': [
      undefined,
      'A correction must be in the currency of the invoice that it corrects ({{currency}}).',
      'Коригування має бути у валюті фактури, яку воно коригує ({{currency}}).',
    ],
    'Podaj dodatnią kwotę wpłaty': [undefined, 'Enter an amount above zero', 'Введіть суму, більшу за нуль'],
  },
} satisfies RoomTexts
