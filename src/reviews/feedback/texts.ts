/*
 * Holds the wording of the private feedback screens, looked up by dotted keys such as
 * googleReviews.private.title. It is plain data, and the components beside it name its keys as
 * strings.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Each entry lists Polish, English and Ukrainian in that order, so a new text needs all three in
 * the same places. A bar separates plural forms: Polish has 1 nowa, 3 nowe and 5 nowych, while
 * English makes do with one form. The 30 days in the note are fixed words in every language and
 * follow no setting. With satisfies the object is checked against RoomTexts, yet its exact keys
 * stay known to the compiler.
 */
export default {
  googleReviews: {
    privateTab: ['Prywatne', 'Private', 'Приватні'],
    private: {
      title: ['Prywatne opinie', 'Private feedback', 'Приватні відгуки'],
      newCount: [
        '{{count}} nowa|{{count}} nowe|{{count}} nowych',
        '{{count}} new',
        '{{count}} новий|{{count}} нові|{{count}} нових',
      ],
      note: [
        'Prywatne opinie starsze niż 30 dni są automatycznie usuwane.',
        'Private feedback older than 30 days is removed automatically.',
        'Приватні відгуки, старші за 30 днів, видаляються автоматично.',
      ],
      nothing: ['Brak prywatnych opinii', 'No private feedback', 'Немає приватних відгуків'],
      nothingNote: [
        'Opinie pojawią się tu, gdy klient oceni wizytę na mniej niż 5 gwiazdek.',
        'It appears here when a guest rates the visit with fewer than 5 stars.',
        'Відгуки з’являться тут, коли гість оцінить візит менш ніж на 5 зірок.',
      ],
      unknownPlace: ['Nieznana lokalizacja', 'Unknown place', 'Невідомий заклад'],
      new: ['Nowa', 'New', 'Новий'],
      read: ['Przeczytane', 'Read', 'Прочитано'],
      notSaved: ['Błąd zapisu', 'It was not saved', 'Помилка збереження'],
      remove: ['Usuń opinię', 'Remove the feedback', 'Видалити відгук'],
      removeTitle: ['Usunąć opinię?', 'Remove the feedback?', 'Видалити відгук?'],
      removeText: [
        'Ta operacja jest nieodwracalna. Opinia zostanie trwale usunięta.',
        'This cannot be undone. The feedback will be permanently deleted.',
        'Цю дію не можна скасувати. Відгук буде видалено назавжди.',
      ],
      removeAction: ['Usuń', 'Remove', 'Видалити'],
      keep: ['Anuluj', 'Cancel', 'Скасувати'],
      removed: ['Opinia usunięta', 'The feedback is removed', 'Відгук видалено'],
      notRemoved: ['Nie udało się usunąć opinii', 'The feedback was not removed', 'Не вдалося видалити відгук'],
    },
  },
} satisfies RoomTexts
