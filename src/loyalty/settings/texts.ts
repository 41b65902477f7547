/*
 * Holds the wording of the settings page, each entry in the order Polish, English, Ukrainian.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Only the text for a switched-off programme is here; for one that is on, the switch takes
 * loyalty.setup.isActive. The entries welcomeSuch and termsSuch are placeholders in empty fields
 * and are not saved as anybody's text. The label of the terms comes from loyalty.terms, outside
 * this group.
 */
export default {
  loyalty: {
    settings: {
      title: ['Ustawienia programu', 'Program settings', 'Налаштування програми'],
      isInactive: ['Program nieaktywny', 'The program is off', 'Програма неактивна'],
      save: ['Zapisz ustawienia', 'Save the settings', 'Зберегти налаштування'],
      branding: ['Branding aplikacji', 'Look of the app', 'Вигляд застосунку'],
      appName: ['Nazwa w aplikacji', 'Name in the app', 'Назва в застосунку'],
      logo: ['URL logo', 'Address of the logo', 'Адреса логотипа'],
      mainColour: ['Kolor główny', 'Main color', 'Основний колір'],
      secondColour: ['Kolor dodatkowy', 'Secondary color', 'Додатковий колір'],
      welcome: ['Tekst powitalny', 'Welcome message', 'Вітальний текст'],
      welcomeSuch: [
        'np. Witaj w naszym programie lojalnościowym! Zbieraj pieczątki i wymieniaj na nagrody.',
        'e.g. Welcome to our loyalty program! Collect stamps and exchange them for rewards.',
        'напр. Вітаємо в нашій програмі лояльності! Збирайте штампи й обмінюйте їх на винагороди.',
      ],
      termsSuch: ['Regulamin programu lojalnościowego...', 'The program’s terms...', 'Правила програми лояльності...'],
    },
  },
} satisfies RoomTexts
