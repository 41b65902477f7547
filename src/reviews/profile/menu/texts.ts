/*
 * Holds the wording of the two menu tabs, the one for the link and the one for the dishes, under
 * the keys that their components pass to t and count. An entry is a list of the same text in
 * Polish, English and Ukrainian. The position alone tells the languages apart, so a new text needs
 * all three in this order.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Names in double braces are filled from the second argument of t: with { currency: 'PLN' } the
 * English price label reads 'Price (PLN)'. A placeholder therefore has to be spelled alike in the
 * three languages and in the call. Bars separate plural forms, as in dishes, which is read through
 * count: Polish and Ukrainian list three, English two. The satisfies clause checks the shape but
 * keeps the exact keys in the type.
 */
export default {
  googleProfile: {
    menu: {
      linkSaved: ['Link do menu zapisany', 'Menu link saved', 'Посилання на меню збережено'],
      linkTitle: [
        'Link do menu w wizytówce Google',
        'Menu link in the Google listing',
        'Посилання на меню в картці Google',
      ],
      linkNote: [
        'Wpisz URL do swojego menu online (np. strona restauracji, Glovo, Wolt). Link będzie wyświetlany w Twojej wizytówce Google Maps.',
        'Enter the address of your online menu. The link will be shown in your Google Maps listing.',
        'Введіть адресу вашого онлайн-меню. Посилання буде видно у вашій картці Google Maps.',
      ],
      link: ['URL menu', 'Menu address', 'Адреса меню'],
      openLink: ['Otwórz aktualne menu', 'Open the present menu', 'Відкрити поточне меню'],
      saveLink: ['Zapisz link do menu', 'Save the menu link', 'Зберегти посилання на меню'],
      title: ['Menu spożywcze', 'Food menu', 'Меню страв'],
      note: [
        'Zarządzaj menu wyświetlanym na wizytówce Google',
        'The menu shown in the Google listing',
        'Меню, яке видно в картці Google',
      ],
      notPossible: [
        'Google nie przyjmuje menu dla tego lokalu',
        'Google takes no menu for this branch',
        'Google не приймає меню для цієї філії',
      ],
      notPossibleHint: [
        'Menu mają tylko lokale z kategorią gastronomiczną. Sprawdź kategorię w zakładce Dane.',
        'Only places with a food category have menus. Check the category in the tab Details.',
        'Меню мають лише філії з категорією харчування. Перевірте категорію у вкладці Дані.',
      ],
      saved: ['Menu spożywcze zaktualizowane', 'Food menu updated', 'Меню страв оновлено'],
      currency: ['Waluta', 'Currency', 'Валюта'],
      menuName: [
        'Nazwa menu (np. Dania główne)',
        'Name of the menu (such as Main courses)',
        'Назва меню (наприклад Основні страви)',
      ],
      sectionName: ['Nazwa sekcji (np. Zupy)', 'Name of the section (such as Soups)', 'Назва розділу (наприклад Супи)'],
      removeSection: ['Usuń sekcję: {{name}}', 'Remove the section: {{name}}', 'Видалити розділ: {{name}}'],
      fold: ['Pozycje: {{name}}', 'Dishes: {{name}}', 'Страви: {{name}}'],
      addSection: ['Dodaj sekcję', 'Add a section', 'Додати розділ'],
      name: ['Nazwa', 'Name', 'Назва'],
      nameExample: ['Nazwa dania', 'Name of the dish', 'Назва страви'],
      description: ['Opis', 'Description', 'Опис'],
      descriptionExample: ['Krótki opis...', 'Short description...', 'Короткий опис...'],
      price: ['Cena ({{currency}})', 'Price ({{currency}})', 'Ціна ({{currency}})'],
      removeItem: ['Usuń pozycję: {{name}}', 'Remove the dish: {{name}}', 'Видалити страву: {{name}}'],
      dishes: ['pozycja|pozycje|pozycji', 'dish|dishes', 'страва|страви|страв'],
      addItem: ['Dodaj pozycję', 'Add a dish', 'Додати страву'],
      save: ['Zapisz menu', 'Save the menu', 'Зберегти меню'],
    },
  },
} satisfies RoomTexts
