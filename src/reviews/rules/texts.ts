/*
 * Holds the wording of the review settings and of the reply rules in three languages. Each entry
 * is a list in a fixed order: Polish, English, Ukrainian. The components and hooks reach an entry
 * by its path, as in googleReviews.rules.copyTitle, so renaming a key here means changing the
 * calls of t that name it. The messages for saving, copying and their failures are read by the
 * hooks in useReplyRules, and notSaved also serves the writes of templates.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A bar parts the plural forms of a counted word: starCount has three in Polish and Ukrainian, two
 * in English. Double braces are filled from the values given to t, so their names must match the
 * caller's: copyText needs place. Double asterisks mark bold and need inBold where the text is
 * shown. The single-brace placeholders that fillPlaceholders replaces, such as {imię}, are a
 * different thing and do not belong in these texts. With satisfies, the object is checked against
 * RoomTexts yet keeps its own narrower type.
 */
export default {
  googleReviews: {
    starCount: ['gwiazdka|gwiazdki|gwiazdek', 'star|stars', 'зірка|зірки|зірок'],
    settings: {
      connections: ['Połączenia', 'Connections', 'З’єднання'],
      collecting: ['Zbieranie opinii', 'Collecting reviews', 'Збирання відгуків'],
      rules: ['Auto-odpowiedzi', 'Automatic replies', 'Автовідповіді'],
    },
    rules: {
      how: ['Jak działa auto-odpowiedź?', 'How do automatic replies work?', 'Як працює автовідповідь?'],
      howText: [
        'Gdy pojawi się nowa opinia, system automatycznie przygotowuje odpowiedź z imienia klienta. W trybie **Automat** wysyła ją po losowym czasie. W trybie **Półautomat** czeka na Twoje zatwierdzenie w zakładce „Kolejka”.',
        'When a new review appears, the system prepares a reply with the guest’s first name. **Automatic** replies are sent after a random time. **Semi-automatic** ones wait for your approval under "Waiting".',
        'Коли з’являється новий відгук, система готує відповідь з іменем гостя. У режимі **Автомат** вона надсилає її через випадковий час. У режимі **Напівавтомат** відповідь чекає на ваше схвалення у вкладці «Очікують».',
      ],
      noConnections: [
        'Brak aktywnych połączeń z Google Business Profile.',
        'There is no active connection to Google Business Profile.',
        'Немає активних з’єднань з Google Business Profile.',
      ],
      note: [
        'Ustaw osobną regułę dla każdej oceny gwiazdkowej',
        'Set a rule of its own for each rating',
        'Налаштуйте окреме правило для кожної оцінки',
      ],
      mode: ['Tryb', 'Mode', 'Режим'],
      auto: ['Automat', 'Automatic', 'Автомат'],
      semi: ['Półautomat', 'Semi-automatic', 'Напівавтомат'],
      manual: ['Ręcznie', 'By hand', 'Вручну'],
      autoMeans: [
        'Odpowiedź leci automatycznie po upływie czasu',
        'The reply goes out automatically after some time',
        'Відповідь надсилається автоматично через певний час',
      ],
      semiMeans: [
        'Gotowy tekst czeka na Twoje zatwierdzenie',
        'The finished text waits for your approval',
        'Готовий текст чекає на ваше схвалення',
      ],
      manualMeans: [
        'Brak automatyzacji — odpowiadasz sam',
        'Nothing is automatic: you answer yourself',
        'Без автоматизації: ви відповідаєте самі',
      ],
      variantCount: ['wariant|warianty|wariantów', 'wording|wordings', 'варіант|варіанти|варіантів'],
      active: ['Aktywna', 'Active', 'Активне'],
      off: ['Wyłączona', 'Off', 'Вимкнене'],
      variants: ['Warianty odpowiedzi', 'Wordings of the reply', 'Варіанти відповіді'],
      addVariant: ['Dodaj wariant', 'Add a wording', 'Додати варіант'],
      variant: ['Wariant {{number}}', 'Wording {{number}}', 'Варіант {{number}}'],
      removeVariant: ['Usuń wariant {{number}}', 'Remove wording {{number}}', 'Видалити варіант {{number}}'],
      example: [
        'Dziękujemy {{name}} za ocenę {{rating}} gwiazdek! Cieszymy się, że byłeś/aś z nami w {{place}}.',
        'Thank you {{name}} for {{rating}} stars! We are glad that you were with us at {{place}}.',
        'Дякуємо {{name}} за оцінку {{rating}} зірок! Раді, що ви були з нами в {{place}}.',
      ],
      variables: ['Zmienne:', 'Placeholders:', 'Змінні:'],
      rotation: [
        'System losowo wybiera wariant bez powtórzeń (round-robin). Im więcej wariantów, tym bardziej naturalne odpowiedzi.',
        'The system takes a random wording without repeating itself. The more there are, the more natural the replies.',
        'Система випадково вибирає варіант без повторень. Що більше варіантів, то природніші відповіді.',
      ],
      preview: [
        'Podgląd (losowy wariant, przykładowe dane)',
        'Preview (a random wording, sample data)',
        'Попередній перегляд (випадковий варіант, зразкові дані)',
      ],
      rotates: [
        '{{count}} wariant — system rotuje losowo|{{count}} warianty — system rotuje losowo|{{count}} wariantów — system rotuje losowo',
        '{{count}} wording, used in random order|{{count}} wordings, used in random order',
        '{{count}} варіантів, система чергує їх випадково',
      ],
      delay: ['Losowe opóźnienie wysyłki', 'Random delay', 'Випадкова затримка надсилання'],
      min: ['Min (godz.)', 'Min (hours)', 'Мін (год)'],
      max: ['Max (godz.)', 'Max (hours)', 'Макс (год)'],
      between: [
        '→ odpowiedź wyśle się losowo między {{min}}h a {{max}}h po pojawieniu się opinii',
        '→ the reply goes out between {{min}} and {{max}} hours after the review appears',
        '→ відповідь буде надіслано випадково між {{min}} і {{max}} год після появи відгуку',
      ],
      save: ['Zapisz regułę', 'Save the rule', 'Зберегти правило'],
      saved: ['Reguła zapisana', 'The rule is saved', 'Правило збережено'],
      notSaved: ['Błąd zapisu', 'Couldn’t save', 'Помилка збереження'],
      copy: ['Kopiuj do innych lokali', 'Copy to other branches', 'Копіювати до інших філій'],
      copyTitle: [
        'Kopiuj reguły do innych lokali',
        'Copy the rules to other branches',
        'Копіювати правила до інших філій',
      ],
      copyText: [
        'Skopiuj reguły auto-odpowiedzi z {{place}} do wybranego lokalu. Istniejące reguły w docelowym lokalu zostaną nadpisane.',
        'Copy the rules of {{place}} to a branch of your choice. They take the place of the rules there.',
        'Скопіюйте правила автовідповідей з {{place}} до обраної філії. Наявні там правила буде замінено.',
      ],
      noTargets: ['Brak innych lokali.', 'There are no other branches.', 'Немає інших філій.'],
      nothingToCopy: ['Brak reguł do skopiowania', 'There are no rules to copy', 'Немає правил для копіювання'],
      copied: ['Reguły skopiowane!', 'The rules are copied', 'Правила скопійовано'],
      notCopied: ['Błąd kopiowania', 'They could not be copied', 'Помилка копіювання'],
    },
  },
} satisfies RoomTexts
