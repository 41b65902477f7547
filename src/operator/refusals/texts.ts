import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Swojej prowizji nikt nie ustala sam. Poproś inną osobę.': [
      undefined,
      'You can’t set your own commission. Ask somebody else.',
      'Ніхто не встановлює комісію сам собі. Попросіть іншу людину.',
    ],
    'Ta faktura jest anulowana.': [undefined, 'This invoice is canceled.', 'Цю фактуру анульовано.'],
    'To może zrobić tylko operator': [undefined, 'Only the operator can do this', 'Це може зробити лише оператор'],
    'Podaj nazwę organizacji': [undefined, 'Name the organization', 'Вкажіть назву організації'],
    'Podaj adres e-mail osoby, a nie terminala': [
      undefined,
      'This is the address of a till, not of a person',
      'Вкажіть адресу особи, а не термінала',
    ],
    'Hasło musi mieć co najmniej {{count}} znaków': [
      undefined,
      'The password needs at least {{count}} characters',
      'Пароль має містити щонайменше {{count}} символів',
    ],
    'Tego konta już nie ma': [undefined, 'This account no longer exists', 'Цього облікового запису вже немає'],
    'Ten adres e-mail ma już konto, więc wybierz istniejącego użytkownika.': [
      undefined,
      'This address has an account already. Choose an existing user.',
      'Ця адреса вже має обліковий запис. Виберіть наявного користувача.',
    ],
    'Nikt nie czyta poczty tego terminala. Nadaj mu nowe hasło w jego lokalu.': [
      undefined,
      'Nobody reads the emails of this till. Give it a new password in its branch.',
      'Ніхто не читає пошту цього термінала. Створіть йому новий пароль у його філії.',
    ],
    'Hasło terminala zmienia się w ustawieniach jego lokalu': [
      undefined,
      'The password of a till is changed in the settings of its branch',
      'Пароль термінала змінюють у налаштуваннях його філії',
    ],
    'To konto ma już inny adres. Odśwież stronę.': [
      undefined,
      'This account has another address now. Reload the page.',
      'Цей обліковий запис уже має іншу адресу. Оновіть сторінку.',
    ],
    'Tej faktury już nie ma': [undefined, 'This invoice no longer exists', 'Цієї фактури вже немає'],
    'Serwer poczty nie przyjął wiadomości. Spróbuj ponownie za chwilę.': [
      undefined,
      'The mail server did not take the message. Try again in a moment.',
      'Поштовий сервер не прийняв повідомлення. Спробуйте ще раз за хвилину.',
    ],
    'Sprawdź cyfry: takiego NIP-u nie ma': [
      undefined,
      'Check the digits: there is no such NIP',
      'Перевірте цифри: такого NIP немає',
    ],
    'Tej organizacji nie ma w koszu': [
      undefined,
      'This organization is not in the trash',
      'Цієї організації немає в кошику',
    ],
    'Faktury do numeru {{number}} są już wystawione': [
      undefined,
      'Invoices up to the number {{number}} are issued already',
      'Фактури до номера {{number}} вже виставлено',
    ],
    'Firma o NIP-ie {{nip}} nie ma integracji KSeF. Dodaj ją w ustawieniach swojej organizacji i wybierz w lokalu.': [
      undefined,
      'The company with the NIP {{nip}} has no KSeF integration. Add it in your organization’s settings and choose it in a branch.',
      'Компанія з NIP {{nip}} не має інтеграції KSeF. Додайте її в налаштуваннях своєї організації та виберіть у філії.',
    ],
    'Ta wypłata jest już zarejestrowana albo ktoś właśnie wypłacił partnerowi prowizję. Sprawdź, ile jeszcze zostało.':
      [
        undefined,
        'This payout has been noted already, or somebody has just paid the partner. See how much is left.',
        'Цю виплату вже зареєстровано, або хтось щойно виплатив партнеру комісію. Перевірте, скільки залишилося.',
      ],
    'Wypłata nie może być większa niż kwota do wypłaty.': [
      undefined,
      'A payout cannot be larger than what is due.',
      'Виплата не може бути більшою за суму до виплати.',
    ],
  },
} satisfies RoomTexts
