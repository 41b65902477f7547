import type { RoomTexts } from '@/core/texts'

export default {
  loyalty: {
    settings: {
      title: ['Ustawienia programu', 'Programme settings', 'Налаштування програми'],
      isInactive: ['Program nieaktywny', 'The programme is off', 'Програма неактивна'],
      save: ['Zapisz ustawienia', 'Save the settings', 'Зберегти налаштування'],
      branding: ['Branding aplikacji', 'Look of the app', 'Вигляд застосунку'],
      appName: ['Nazwa w aplikacji', 'Name in the app', 'Назва в застосунку'],
      logo: ['URL logo', 'Address of the logo', 'Адреса логотипа'],
      mainColour: ['Kolor główny', 'Main colour', 'Основний колір'],
      secondColour: ['Kolor dodatkowy', 'Second colour', 'Додатковий колір'],
      welcome: ['Tekst powitalny', 'Words of welcome', 'Вітальний текст'],
      welcomeSuch: [
        'np. Witaj w naszym programie lojalnościowym! Zbieraj pieczątki i wymieniaj na nagrody.',
        'e.g. Welcome to our loyalty programme! Collect stamps and exchange them for rewards.',
        'напр. Вітаємо в нашій програмі лояльності! Збирайте штампи й обмінюйте їх на винагороди.',
      ],
      termsSuch: [
        'Regulamin programu lojalnościowego...',
        'The programme’s terms...',
        'Правила програми лояльності...',
      ],
    },
  },
} satisfies RoomTexts
