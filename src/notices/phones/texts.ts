/*
 * Wording of the tab with the employees' WhatsApp numbers, each leaf in the order Polish, English,
 * Ukrainian. Most of it is read by the tab and its rows, but noPassword is used outside any
 * component: checkWaNumbers puts it into the error it throws. The slot checked takes the count
 * that function returns, and number takes the size of a group.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The text in none quotes the label of the button, so a change to check has to be repeated there
 * in all three languages. The key other names the input for screen readers, while otherSuch is its
 * placeholder and adds the format with the country code. A slot renamed here has to be renamed in
 * the t call of WaPhonesTab too, or it stays unfilled.
 */
export default {
  notices: {
    phones: {
      title: ['Numery WhatsApp pracowników', 'WhatsApp numbers of employees', 'Номери WhatsApp працівників'],
      purpose: [
        'Numer podstawowy pochodzi z karty pracownika. Możesz podać alternatywny numer WhatsApp.',
        'The usual number is the one on the employee’s card. You can give another one for WhatsApp.',
        'Основний номер береться з картки працівника. Можна вказати інший номер WhatsApp.',
      ],
      check: ['Sprawdź numery', 'Check the numbers', 'Перевірити номери'],
      checking: ['Sprawdzanie...', 'Checking...', 'Перевірка...'],
      checked: ['Sprawdzono {{checked}} numerów', 'Numbers checked: {{checked}}', 'Перевірено номерів: {{checked}}'],
      noPassword: [
        'Brak wa_api_password w ustawieniach',
        'There is no wa_api_password in the settings',
        'У налаштуваннях немає wa_api_password',
      ],
      none: [
        'Brak danych. Kliknij „Sprawdź numery”, aby pobrać informacje o numerach WhatsApp pracowników.',
        'Nothing is known yet. Press “Check the numbers” to find out which of them have WhatsApp.',
        'Даних немає. Натисніть «Перевірити номери», щоб дізнатися, у кого є WhatsApp.',
      ],
      have: ['ma WhatsApp', 'have WhatsApp', 'мають WhatsApp'],
      lack: ['brak WhatsApp', 'have no WhatsApp', 'без WhatsApp'],
      unknown: ['niesprawdzonych', 'not checked', 'не перевірено'],
      needOther: [
        'Brak WhatsApp — wymagany alternatywny numer',
        'No WhatsApp: another number is needed',
        'Немає WhatsApp: потрібен інший номер',
      ],
      notChecked: ['Niesprawdzone ({{number}})', 'Not checked ({{number}})', 'Не перевірено ({{number}})'],
      haveTitle: ['Ma WhatsApp ({{number}})', 'With WhatsApp ({{number}})', 'Мають WhatsApp ({{number}})'],
      lastCheck: ['Ostatnie sprawdzenie', 'Last check', 'Остання перевірка'],
      noPhone: ['Brak numeru na karcie', 'No number on the card', 'На картці немає номера'],
      edit: ['Podaj numer WhatsApp', 'Give a WhatsApp number', 'Вказати номер WhatsApp'],
      other: ['Alternatywny numer WhatsApp', 'Another WhatsApp number', 'Інший номер WhatsApp'],
      otherSuch: [
        'Alternatywny numer WhatsApp (z kierunkowym, np. 48123456789)',
        'Another WhatsApp number (with its country code, e.g. 48123456789)',
        'Інший номер WhatsApp (з кодом країни, напр. 48123456789)',
      ],
      note: ['Notatka (opcjonalnie)', 'Note (optional)', 'Нотатка (необов’язково)'],
      saved: ['Numer alternatywny zapisany', 'The other number is saved', 'Інший номер збережено'],
    },
  },
} satisfies RoomTexts
