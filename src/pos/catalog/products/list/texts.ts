/*
 * Holds the words of the list, each as a triple in the order Polish, English, Ukrainian; the text
 * on moving describes the handles of the rows through a hidden paragraph in ProductList.
 */
import type { RoomTexts } from '@/core/texts'

export default {
  posConfig: {
    list: {
      categories: ['Kategorie', 'Categories', 'Категорії'],
      noCategory: ['Bez kategorii', 'No category', 'Без категорії'],
      subcategoriesOf: ['Podkategorie:', 'Subcategories:', 'Підкатегорії:'],
      subcategories: ['Podkategorie', 'Subcategories', 'Підкатегорії'],
      moving: [
        'Spacja podnosi produkt, strzałki go przenoszą, spacja odkłada, Escape cofa.',
        'Space lifts a product, the arrows move it, space puts it down, Escape takes it back.',
        'Пробіл піднімає товар, стрілки переносять, пробіл кладе, Escape скасовує.',
      ],
    },
  },
} satisfies RoomTexts
