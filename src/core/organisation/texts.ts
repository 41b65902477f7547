import type { RoomTexts } from '@/core/texts/roomTexts'

export default {
  organization: {
    allInactive: [
      'Wszystkie Twoje organizacje są nieaktywne. Skontaktuj się z administratorem.',
      'All your organizations are inactive. Contact your administrator.',
      'Усі ваші організації неактивні. Зверніться до адміністратора.',
    ],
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
