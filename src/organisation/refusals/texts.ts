import type { RoomTexts } from '@/core/texts'

/** What the backend says, by its Polish words. */
export default {
  refused: {
    'Szukano już wielu adresów. Spróbuj za godzinę albo wpisz współrzędne.': [
      undefined,
      'Many addresses were searched already. Try again in an hour or type the coordinates.',
      'Уже шукали багато адрес. Спробуйте за годину або введіть координати.',
    ],
    'Wiele osób szuka teraz adresów. Spróbuj za chwilę.': [
      undefined,
      'Many people are searching addresses now. Try again in a moment.',
      'Багато людей зараз шукає адреси. Спробуйте за мить.',
    ],
    'Organizację może usunąć tylko jej administrator': [
      undefined,
      'Only its administrator can delete an organization',
      'Організацію може видалити лише її адміністратор',
    ],
    'Tej organizacji nie można usunąć': [
      undefined,
      'This organization cannot be deleted',
      'Цю організацію не можна видалити',
    ],
    'Organizację może przywrócić tylko operator': [
      undefined,
      'Only the operator can restore an organization',
      'Організацію може відновити лише оператор',
    ],
    'Tej organizacji nie można już przywrócić': [
      undefined,
      'This organization can no longer be restored',
      'Цю організацію вже не можна відновити',
    ],
    'Ktoś już to zmienił. Odśwież stronę i sprawdź, jak jest teraz': [
      undefined,
      'Somebody has already changed this. Refresh the page to see how it is now',
      'Це вже хтось змінив. Оновіть сторінку й перевірте, як тепер',
    ],
    'Podaj nazwę sieci': [undefined, "Enter the network's name", 'Вкажіть назву мережі'],
    'Nie ma organizacji o tym ID. Zaproszona firma znajdzie je u siebie: Franczyza, zakładka Członkostwo': [
      undefined,
      'There is no organization with this ID. The invited company finds its own under Franchise, Membership',
      'Організації з таким ID немає. Запрошена компанія знайде його в себе: «Франшиза», вкладка «Членство»',
    ],
    'To ID Twojej własnej organizacji. Podaj ID firmy, którą zapraszasz': [
      undefined,
      "This is your own organization's ID. Enter that of the company you invite",
      'Це ID вашої організації. Вкажіть ID компанії, яку запрошуєте',
    ],
    'Ta organizacja jest już w sieci albo ma zaproszenie': [
      undefined,
      'This organization is in the network already, or has an invitation',
      'Ця організація вже в мережі або має запрошення',
    ],
    'Tego stanowiska już nie ma. Odśwież stronę i wybierz inne': [
      undefined,
      'This position no longer exists. Refresh the page and choose another one',
      'Цієї посади вже немає. Оновіть сторінку й виберіть іншу',
    ],
  },
} satisfies RoomTexts
