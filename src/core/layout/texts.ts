/*
 * Holds the words of the application's frame: menu entries, notices and some screen titles. Each
 * text is a list of three in a fixed order, Polish, English, Ukrainian, so a swapped entry shows
 * the wrong language without any error. Code names a text by its path through the nested keys, as
 * useTrainingFirst does with translate('layout.trainingFirst'); whoever renames a key has to
 * follow it there.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * With satisfies the compiler checks the shape against RoomTexts, yet the exact keys stay in the
 * inferred type. The wording of trainingFirst depends on the list of open pages in
 * useTrainingFirst: change both together.
 */
export default {
  layout: {
    menu: ['Menu główne', 'Main menu', 'Головне меню'],
    skip: ['Przejdź do treści', 'Skip to content', 'Перейти до вмісту'],
    account: ['konto', 'account', 'обліковий запис'],
    timeClock: ['Zegar czasu pracy', 'Time clock', 'Облік робочого часу'],
    switchOrganization: ['Przełącz organizację', 'Switch organization', 'Змінити організацію'],
    groups: {
      start: ['Start', 'Home', 'Головна'],
      team: ['Zespół', 'Team', 'Команда'],
      finance: ['Finanse', 'Finance', 'Фінанси'],
      premises: ['Zaplecze', 'Premises', 'Заклад'],
      stock: ['Magazyn', 'Stock', 'Склад'],
      sales: ['Sprzedaż', 'Sales', 'Продажі'],
      system: ['System', 'System', 'Система'],
    },
    trainingFirst: [
      'Najpierw dokończ to szkolenie. Kasa, kuchnia i rejestracja czasu pracy są otwarte.',
      'Finish this training first. Tills, the kitchen and the time clock are open.',
      'Спочатку завершіть це навчання. Каса, кухня та облік робочого часу відкриті.',
    ],
    offline: [
      'Brak połączenia z internetem - dane mogą być nieaktualne',
      'No internet connection - the data may be out of date',
      'Немає з’єднання з інтернетом - дані можуть бути застарілими',
    ],
    offlinePos: [
      'Tryb offline - drukowanie i sprzedaż działają, dane zostaną zsynchronizowane po przywróceniu połączenia',
      'Offline mode - printing and selling work, the data will be synchronized once the connection is back',
      'Офлайн-режим - друк і продаж працюють, дані синхронізуються після відновлення з’єднання',
    ],
    goToPos: ['Przejdź do POS', 'Go to the POS', 'Перейти до POS'],
  },
  // titles of screens whose entries the sidebar shows
  contracts: { title: ['Umowy', 'Contracts', 'Договори'] },
  shoppingLists: { title: ['Listy zakupów', 'Shopping lists', 'Списки покупок'] },
  pos: { title: ['Sprzedaż POS', 'Point of sale', 'Каса POS'] },
  admin: { saas: ['Administracja SaaS', 'SaaS administration', 'Адміністрування SaaS'] },
} satisfies RoomTexts
