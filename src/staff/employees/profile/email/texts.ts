/*
 * Holds the phrases of the dialog that changes an employee's email, each in Polish, English and
 * Ukrainian, in that order. The dialog looks them up by keys such as changeEmail.title, so a key
 * renamed here has to be renamed there too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * "different" serves twice, under the repeated field and as a notification, so its wording must
 * fit both places.
 */
export default {
  changeEmail: {
    change: ['Zmień email', 'Change email', 'Змінити email'],
    title: ['Zmiana adresu email', 'Change of the email address', 'Зміна адреси email'],
    whose: [
      'Zmień adres email dla pracownika:',
      'Change the email address of the employee:',
      'Змініть адресу email працівника:',
    ],
    current: ['Obecny email', 'Current email', 'Поточний email'],
    new: ['Nowy adres email', 'New email address', 'Нова адреса email'],
    repeat: ['Potwierdź nowy email', 'Confirm the new email', 'Підтвердьте новий email'],
    different: ['Adresy email nie są identyczne', 'The email addresses differ', 'Адреси email не збігаються'],
    same: [
      'Nowy email jest taki sam jak obecny',
      'The new email is the same as the current one',
      'Новий email такий самий, як поточний',
    ],
    atOnce: [
      'Email pracownika zostanie zmieniony natychmiast.',
      'The email of the employee changes at once.',
      'Email працівника буде змінено негайно.',
    ],
    done: [
      'Email pracownika został zmieniony pomyślnie.',
      'The email of the employee has been changed.',
      'Email працівника успішно змінено.',
    ],
  },
} satisfies RoomTexts
