/*
 * Holds the wording for action links, each text as a triple of Polish, English and Ukrainian.
 * Position alone tells the language, so the order must be the same throughout. The nesting makes
 * the key: `add` below is asked for as 'googleProfile.action.add'. Most keys are used by the tab
 * and its dialog, while `added`, `updated` and `deleted` are named by the hooks that change links.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some keys are put together at run time, so a search for the full key does not find their use:
 * the dialog picks editTitle or addTitle, and the tab appends a code to 'types.'. A code added to
 * usualTypes needs an entry under `types`; kinds that Google offers bring their own names. The
 * {{type}} in a text takes the value passed under that name, which must stay the same in all three
 * languages.
 */
export default {
  googleProfile: {
    action: {
      added: ['Link akcji dodany', 'Action link added', 'Посилання дії додано'],
      updated: ['Link akcji zaktualizowany', 'Action link updated', 'Посилання дії оновлено'],
      deleted: ['Link akcji usunięty', 'Action link deleted', 'Посилання дії видалено'],
      title: ['Linki akcji', 'Action links', 'Посилання дій'],
      note: [
        'Rezerwacje, zamówienia online i inne linki na wizytówce',
        'Bookings, online orders and other links in the listing',
        'Бронювання, онлайн-замовлення та інші посилання на картці',
      ],
      add: ['Dodaj link', 'Add a link', 'Додати посилання'],
      none: ['Brak linków akcji', 'No action links', 'Немає посилань дій'],
      noneHint: [
        'Dodaj linki do rezerwacji, zamówień online i innych usług',
        'Add links to bookings, online orders and other services',
        'Додайте посилання на бронювання, онлайн-замовлення та інші послуги',
      ],
      preferred: ['Preferowany', 'Preferred', 'Основне'],
      addTitle: ['Dodaj link akcji', 'Add an action link', 'Додати посилання дії'],
      editTitle: ['Edytuj link akcji', 'Edit the action link', 'Редагувати посилання дії'],
      type: ['Typ akcji', 'Type of action', 'Тип дії'],
      chooseType: ['Wybierz typ...', 'Choose a type...', 'Виберіть тип...'],
      isPreferred: [
        'Link preferowany (wyróżniony na wizytówce)',
        'Preferred link (stands out in the listing)',
        'Основне посилання (виділене на картці)',
      ],
      edit: ['Edytuj link: {{type}}', 'Edit the link: {{type}}', 'Редагувати посилання: {{type}}'],
      remove: ['Usuń link: {{type}}', 'Delete the link: {{type}}', 'Видалити посилання: {{type}}'],
      deleteQuestion: ['Usuń link akcji?', 'Delete the action link?', 'Видалити посилання дії?'],
      deleteText: [
        'Link zostanie usunięty z Twojej wizytówki Google.',
        'The link will be removed from your Google listing.',
        'Посилання буде видалено з вашої картки Google.',
      ],
      types: {
        DINING_RESERVATION: ['Rezerwacja stolika', 'Table booking', 'Бронювання столика'],
        FOOD_ORDERING: ['Zamówienie jedzenia', 'Food order', 'Замовлення їжі'],
        FOOD_DELIVERY: ['Dostawa jedzenia', 'Food delivery', 'Доставка їжі'],
        FOOD_TAKEOUT: ['Odbiór jedzenia', 'Food pickup', 'Самовивіз їжі'],
        APPOINTMENT: ['Umówienie wizyty', 'Appointment', 'Запис на візит'],
        ONLINE_APPOINTMENT: ['Wizyta online', 'Online appointment', 'Онлайн-візит'],
        SHOPPING: ['Zakupy online', 'Online shopping', 'Онлайн-покупки'],
      },
    },
  },
} satisfies RoomTexts
