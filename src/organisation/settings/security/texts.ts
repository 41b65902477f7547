/*
 * Supplies the wording for the password note, the email change, the sign-in code, the branch code
 * and the cashier PIN. Code reaches a sentence by its dotted path: useCashierPin asks t for
 * 'settings.pin.saved', and useTabNotes hands 'settings.passwordDue' to count together with the
 * number of days. Every leaf is a list of three strings in the order Polish, English, Ukrainian,
 * and nothing but the position tells the languages apart. The work time texts hang under the same
 * settings root, so a name added directly below it has to differ from theirs.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A bar parts the plural forms, # stands for the counted number, and {{email}}, {{branch}} and
 * {{seconds}} are named gaps that a translation has to keep letter for letter. The number of forms
 * follows the word, not the language alone: Polish needs two for days (1 dzień, 2 dni, 5 dni) but
 * three for seconds (sekundę, sekundy, sekund), while Ukrainian has three for both. The 4 to 6
 * digits and the 2 hours are plain words here, so they are changed by hand along with the rules
 * they describe. With satisfies the shape is checked while the exact keys stay in the type.
 */
export default {
  settings: {
    passwordDue: [
      'Hasło wygaśnie za # dzień.|Hasło wygaśnie za # dni.',
      'Password expires in # day.|Password expires in # days.',
      'Пароль закінчиться через # день.|Пароль закінчиться через # дні.|Пароль закінчиться через # днів.',
    ],
    emailChange: {
      title: ['Zmiana adresu email', 'Change email address', 'Зміна адреси email'],
      description: [
        'Zmień adres email używany do logowania. Wymagana jest weryfikacja nowego adresu.',
        'Change the email address that you sign in with. The new address has to be verified.',
        'Змініть адресу email для входу. Нову адресу потрібно підтвердити.',
      ],
      present: ['Obecny email', 'Current email', 'Поточний email'],
      new: ['Nowy adres email', 'New email address', 'Нова адреса email'],
      repeat: ['Potwierdź nowy email', 'Confirm new email', 'Підтвердьте новий email'],
      action: ['Zmień email', 'Change email', 'Змінити email'],
      same: [
        'Nowy email jest taki sam jak obecny',
        'The new email is the same as the current one',
        'Новий email такий самий, як поточний',
      ],
      linkSent: [
        'Link weryfikacyjny został wysłany na nowy adres email',
        'A verification link has been sent to the new email address',
        'Посилання для підтвердження надіслано на нову адресу email',
      ],
      waiting: [
        'Otwórz link, który czeka w skrzynce {{email}}. Dopiero wtedy adres się zmieni.',
        'Open the link that waits in the inbox of {{email}}. Only then the address changes.',
        'Відкрийте посилання, яке чекає у скриньці {{email}}. Лише тоді адреса зміниться.',
      ],
    },
    twoFactor: {
      on: ['Włączone', 'On', 'Увімкнено'],
      byEmail: [
        'Weryfikacja przez kod wysyłany na email przy każdym logowaniu',
        'A code is sent by email at every sign-in',
        'Під час кожного входу на email надходить код',
      ],
      trusted: [
        'Możesz zaznaczyć „Zapamiętaj to urządzenie” podczas logowania, aby pominąć weryfikację na zaufanych urządzeniach.',
        'Tick "Remember this device" when you sign in to skip the code on devices that you trust.',
        'Позначте «Запам’ятати цей пристрій» під час входу, щоб не вводити код на довірених пристроях.',
      ],
    },
    branchCode: {
      title: ['Kod autoryzacji lokalu', 'Authorization code of the branch', 'Код авторизації філії'],
      device: ['Zaufane urządzenie — {{branch}}', 'Trusted device — {{branch}}', 'Довірений пристрій — {{branch}}'],
      next: ['Nowy kod za', 'New code in', 'Новий код через'],
      use: [
        'Wpisz ten kod na swoim telefonie podczas logowania. Kod daje pełny dostęp na 2 godziny.',
        'Type this code on your phone when you sign in. It gives full access for 2 hours.',
        'Введіть цей код на своєму телефоні під час входу. Він дає повний доступ на 2 години.',
      ],
    },
    redirect: {
      title: ['Hasło zostało zmienione', 'Your password has been changed', 'Пароль змінено'],
      text: [
        'Zostaniesz przekierowany do pulpitu.',
        'You will be taken to the dashboard.',
        'Зараз відкриється головна сторінка.',
      ],
      left: ['Przekierowanie za {{seconds}}...', 'Leaving in {{seconds}}...', 'Перехід через {{seconds}}...'],
      seconds: ['sekundę|sekundy|sekund', 'second|seconds', 'секунду|секунди|секунд'],
    },
    pin: {
      title: ['PIN do terminala POS', 'PIN for the POS terminal', 'PIN для POS-термінала'],
      description: [
        'Ustaw 4-6 cyfrowy PIN, którym przełączysz się na siebie jako kasjer na współdzielonym terminalu POS.',
        'Set a PIN of 4 to 6 digits. With it you become the cashier of a shared POS terminal.',
        'Встановіть PIN із 4–6 цифр, щоб ставати касиром на спільному POS-терміналі.',
      ],
      isSet: ['PIN jest ustawiony', 'The PIN is set', 'PIN встановлено'],
      isMissing: [
        'Bez PIN-u nie sprzedajesz na wspólnym terminalu',
        'Without a PIN you cannot sell on a shared terminal',
        'Без PIN ви не можете продавати на спільному терміналі',
      ],
      pin: ['PIN', 'PIN', 'PIN'],
      new: ['Nowy PIN', 'New PIN', 'Новий PIN'],
      repeat: ['Powtórz PIN', 'Repeat the PIN', 'Повторіть PIN'],
      digits: ['4-6 cyfr', '4 to 6 digits', '4–6 цифр'],
      differ: ['Numery PIN nie są identyczne', 'The PINs do not match', 'PIN-коди не збігаються'],
      set: ['Ustaw PIN', 'Set the PIN', 'Встановити PIN'],
      change: ['Zmień PIN', 'Change the PIN', 'Змінити PIN'],
      saved: ['PIN zapisany', 'PIN saved', 'PIN збережено'],
      savedDescription: [
        'Tym PIN-em przełączysz się na siebie jako kasjer na terminalu POS.',
        'With this PIN you become the cashier of a POS terminal.',
        'Із цим PIN ви станете касиром на POS-терміналі.',
      ],
      failed: ['Nie udało się zapisać PIN-u', 'The PIN was not saved', 'Не вдалося зберегти PIN'],
    },
  },
} satisfies RoomTexts
