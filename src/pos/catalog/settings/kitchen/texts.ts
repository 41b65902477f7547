/*
 * Holds the wording of the kitchen station settings in Polish, English and Ukrainian. Code reaches
 * a text by the path of its nested keys, as alreadyThere does with posConfig.kitchen.exists, so
 * renaming a key means changing its callers too. Position alone tells the languages apart: the
 * first entry of a list is Polish, the second English, the third Ukrainian. The payments and sale
 * settings hang their own texts under the same posConfig key, each in a branch with its own name.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * A placeholder such as {{name}} has to be spelled alike in all three languages, since the caller
 * hands over one set of values: with the name Bar, addedOne reads “Station added: Bar” in English.
 * The plain text added carries no name, so the two are not interchangeable. The text none ends in
 * a colon because suggestions are meant to follow it. The texts deleteNote and howNote make
 * promises about what happens to products when a station is deleted or the mode is turned off, so
 * they must change along with that behaviour. With "satisfies" the shape is checked while the
 * exact keys stay known to the type.
 */
export default {
  posConfig: {
    kitchen: {
      exists: [
        'Stanowisko o tej nazwie już istnieje',
        'There is already a station of this name',
        'Станція з такою назвою вже існує',
      ],
      updated: ['Stanowisko zaktualizowane', 'Station updated', 'Станцію оновлено'],
      added: ['Stanowisko dodane', 'Station added', 'Станцію додано'],
      name: ['Nazwa stanowiska', 'Name of the station', 'Назва станції'],
      example: ['np. Grill, Pizza, Bar', 'e.g. Grill, Pizza, Bar', 'напр. Гриль, Піца, Бар'],
      title: ['Stanowiska kuchenne', 'Kitchen stations', 'Кухонні станції'],
      note: [
        'Zarządzaj stanowiskami kuchennymi dla tego lokalu',
        'The kitchen stations of this branch',
        'Кухонні станції цієї філії',
      ],
      deleted: ['Stanowisko usunięte', 'Station deleted', 'Станцію видалено'],
      deleteQuestion: [
        'Czy na pewno chcesz usunąć stanowisko „{{name}}”?',
        'Delete the station “{{name}}”?',
        'Видалити станцію «{{name}}»?',
      ],
      deleteNote: [
        'Produkty przypisane do tego stanowiska stracą przypisanie.',
        'Its products will belong to no station.',
        'Товари цієї станції залишаться без станції.',
      ],
      delete: ['Usuń stanowisko', 'Delete the station', 'Видалити станцію'],
      add: ['Dodaj stanowisko', 'Add a station', 'Додати станцію'],
      addedOne: ['Dodano stanowisko: {{name}}', 'Station added: {{name}}', 'Додано станцію: {{name}}'],
      none: [
        'Brak stanowisk. Dodaj pierwsze stanowisko lub wybierz z sugestii:',
        'No stations yet. Add the first one or choose a suggestion:',
        'Станцій ще немає. Додайте першу або виберіть із запропонованих:',
      ],
      about: [
        'Podziel kuchnię na stanowiska i filtruj zamówienia w widoku kuchni',
        'Divide the kitchen into stations and filter its orders by them',
        'Поділіть кухню на станції та фільтруйте замовлення на екрані кухні',
      ],
      mode: ['Tryb stanowisk', 'Stations', 'Режим станцій'],
      modeNote: [
        'Umożliwia przypisanie produktów do stanowisk i filtrowanie w widoku kuchni',
        'Products belong to stations, and the kitchen’s screen can be filtered by them',
        'Товари можна призначати станціям і фільтрувати на екрані кухні',
      ],
      list: ['Lista stanowisk', 'List of stations', 'Список станцій'],
      how: ['Jak działają stanowiska kuchenne?', 'How do kitchen stations work?', 'Як працюють кухонні станції?'],
      how1: [
        'Dodaj stanowiska, na przykład Grill, Pizza i Bar, przyciskiem „Zarządzaj”',
        'Add stations, for example Grill, Pizza and Bar, with the button “Manage”',
        'Додайте станції, наприклад Гриль, Піца й Бар, кнопкою «Керувати»',
      ],
      how2: [
        'Wejdź w edycję produktu (zakładka Menu) i przypisz go do stanowiska',
        'Edit a product (tab Menu) and give it a station',
        'Відкрийте редагування товару (вкладка «Меню») і призначте його станції',
      ],
      how3: [
        'W widoku kuchni pojawi się filtr stanowisk — każdy kucharz widzi tylko swoje zamówienia',
        'The kitchen’s screen gets a filter of stations, so that each cook sees only his orders',
        'На екрані кухні з’явиться фільтр станцій: кожен кухар бачить лише свої замовлення',
      ],
      howNote: [
        'Produkty bez przypisanego stanowiska będą widoczne dla wszystkich. Wyłączenie tej opcji nie kasuje przypisań — można ją włączyć ponownie.',
        'Products without a station are seen by all. Turning this off forgets nothing: it can be turned on again.',
        'Товари без станції бачать усі. Вимкнення цієї функції не видаляє призначень: її можна ввімкнути знову.',
      ],
    },
  },
} satisfies RoomTexts
