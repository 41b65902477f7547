/*
 * Holds the wording of the assistant's page, each entry in the order Polish, English, Ukrainian.
 * Names in double braces are filled in by the caller, and double asterisks mark bold text for
 * inBold. The page takes its headings, labels and invitation from here, and the privacy notice
 * takes its sentences from the nested group.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A placeholder has to keep its name in all three languages: title in delete, processor in the
 * privacy group. PrivacyNotice shows either processor or here, never both, and adds readsOnly and
 * warning in each case. It passes processor, here and warning through inBold but not title and
 * readsOnly, so asterisks in those two would appear as typed. The notice also makes promises, such
 * as read-only access and deletion after 90 days; a change in how the assistant works may need new
 * wording in every language.
 */
export default {
  assistantPage: {
    history: ['Historia rozmów', 'Earlier conversations', 'Історія розмов'],
    openHistory: ['Pokaż historię rozmów', 'Show earlier conversations', 'Показати історію розмов'],
    none: ['Brak rozmów', 'No conversations', 'Немає розмов'],
    new: ['Nowa rozmowa', 'New conversation', 'Нова розмова'],
    delete: ['Usuń rozmowę „{{title}}”', 'Delete the conversation “{{title}}”', 'Видалити розмову «{{title}}»'],
    deleteFailed: [
      'Nie udało się usunąć rozmowy',
      'The conversation could not be deleted',
      'Не вдалося видалити розмову',
    ],
    name: ['Asystent AI Kelmora', 'Kelmora’s AI assistant', 'Асистент AI Kelmora'],
    invitation: [
      'Zapytaj o dane z systemu — sprzedaż, zamówienia, stany magazynowe, wydatki, raporty i więcej. Mogę też wytłumaczyć, jak działa każdy moduł i podpowiedzieć krok po kroku, jak coś zrobić w aplikacji.',
      'Ask about the data in the system: sales, orders, stock, expenses, reports and more. I can also explain how each module works and lead you step by step through anything the application does.',
      'Запитайте про дані в системі: продажі, замовлення, складські залишки, витрати, звіти тощо. Я також поясню, як працює кожен модуль, і підкажу крок за кроком, як щось зробити в застосунку.',
    ],
    privacy: {
      title: ['Informacja o przetwarzaniu danych:', 'How your data are processed:', 'Інформація про обробку даних:'],
      processor: [
        'Twoje pytania i odpowiedzi Asystenta są przetwarzane przez **{{processor}}** jako podwykonawcę Kelmora (zgodnie z RODO art. 28).',
        'Your questions and the assistant’s answers are processed by **{{processor}}** as a subcontractor of Kelmora (GDPR art. 28).',
        'Ваші запитання та відповіді Асистента обробляє **{{processor}}** як субпідрядник Kelmora (згідно зі ст. 28 GDPR).',
      ],
      here: [
        'Twoje pytania i odpowiedzi Asystenta nie opuszczają Kelmora.',
        'Your questions and the assistant’s answers do not leave Kelmora.',
        'Ваші запитання та відповіді Асистента не залишають Kelmora.',
      ],
      readsOnly: [
        'Asystent ma dostęp wyłącznie do danych Twojej organizacji i tylko do odczytu — nie modyfikuje, nie dodaje ani nie usuwa danych.',
        'The assistant sees the data of your organization only, and only reads them: it changes, adds and deletes nothing.',
        'Асистент має доступ лише до даних вашої організації і тільки для читання: він нічого не змінює, не додає і не видаляє.',
      ],
      warning: [
        '**Nie wpisuj w pytaniach danych osobowych ani wrażliwych, które nie są związane z Twoją działalnością** (np. cudzych numerów PESEL, danych medycznych). Historia rozmów jest automatycznie usuwana po 90 dniach.',
        '**Do not enter personal or sensitive data that have nothing to do with your business** (such as other people’s identity numbers or medical data). Conversations are deleted automatically after 90 days.',
        '**Не вводьте в запитаннях персональних чи чутливих даних, не пов’язаних із вашою діяльністю** (наприклад, чужих номерів PESEL, медичних даних). Історія розмов автоматично видаляється через 90 днів.',
      ],
    },
  },
} satisfies RoomTexts
