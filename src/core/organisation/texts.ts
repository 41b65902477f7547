/*
 * The words about organisations in three languages, looked up by dotted keys such as
 * 'organization.shutOut.title'. Each entry lists Polish, English and Ukrainian in this order, so a
 * swapped pair would show the wrong language without a type error.
 */
import type { RoomTexts } from '@/core/texts/roomTexts'

/**
 * A name in braces, such as {name}, has to stay the same in all three languages. The text of
 * shutOut ends in a colon because the screen puts the contact link right after it. The check
 * against RoomTexts at the end keeps the exact keys in the inferred type.
 */
export default {
  organization: {
    allInactive: [
      'Wszystkie Twoje organizacje są nieaktywne.',
      'All your organizations are inactive.',
      'Усі ваші організації неактивні.',
    ],
    shutOut: {
      title: [
        'Firma jest zablokowana lub usunięta',
        'Your company is blocked or deleted',
        'Компанію заблоковано або видалено',
      ],
      text: [
        'Usuniętą firmę możemy przywrócić z wszystkimi danymi w ciągu 30 dni od usunięcia. Napisz do nas:',
        'A deleted company can be restored with all its data within 30 days. Write to us:',
        'Видалену компанію можна відновити з усіма даними протягом 30 днів після видалення. Напишіть нам:',
      ],
    },
    none: [
      'Użytkownik nie jest przypisany do żadnej organizacji. Skontaktuj się z supportem.',
      'You don’t belong to any organization. Contact support.',
      'Ви не належите до жодної організації. Зверніться до служби підтримки.',
    ],
    failedToLoad: [
      'Nie można załadować organizacji',
      'The organization could not be loaded',
      'Не вдалося завантажити організацію',
    ],
    cashierStays: [
      'Nie ma sieci, więc nikt nie sprawdzi PIN-u następnej osoby. Do jej powrotu kasa sprzedaje na tego samego kasjera.',
      'There’s no network to check the next person’s PIN. Until it’s back, sales go to the same cashier.',
      'Немає мережі, щоб перевірити PIN наступної особи. Поки вона не повернеться, каса продає на того самого касира.',
    ],
    switchedTo: ['Przełączono na: {name}', 'Switched to {name}', 'Перемкнено на: {name}'],
  },
} satisfies RoomTexts
