/*
 * Holds the texts under b2b that several trade screens share, each in three languages. Code
 * reaches them by key: orderStates maps an order's status to the status texts, and usePriceChanges
 * falls back on searchError when a failure brings no text of its own. Renaming a key here
 * therefore means changing the places that use it.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The order within an entry carries the meaning: Polish, then English, then Ukrainian.
 */
export default {
  b2b: {
    title: ['Zamówienia B2B', 'B2B orders', 'Замовлення B2B'],
    statusDraft: ['Szkic', 'Draft', 'Чернетка'],
    statusSent: ['Wysłane', 'Sent', 'Надіслано'],
    statusConfirmed: ['Potwierdzone', 'Confirmed', 'Підтверджено'],
    statusShipped: ['W drodze', 'On the way', 'У дорозі'],
    statusDelivered: ['Dostarczone', 'Delivered', 'Доставлено'],
    statusCompleted: ['Przyjęte', 'Received', 'Прийнято'],
    statusCancelled: ['Anulowane', 'Canceled', 'Скасовано'],
    noNumber: ['Bez numeru', 'No number', 'Без номера'],
    colActions: ['Czynności', 'Actions', 'Дії'],
    searchError: [
      'Nie udało się. Spróbuj jeszcze raz.',
      'Something went wrong. Try again.',
      'Не вдалося. Спробуйте ще раз.',
    ],
    noAcceptedPartners: ['Nie masz jeszcze partnerów', 'You have no partners yet', 'У вас ще немає партнерів'],
    branches: ['Lokale', 'Branches', 'Філії'],

    product: ['Produkt', 'Product', 'Продукт'],
    productName: ['Produkt', 'Product', 'Продукт'],
    searchProduct: ['Szukaj produktu', 'Find a product', 'Знайти продукт'],
    noProductsFound: ['Nie znaleziono produktu', 'Product not found', 'Такого продукту немає.'],
    unit: ['Jedn.', 'Unit', 'Од.'],
    priceNet: ['Cena netto', 'Net price', 'Ціна нетто'],
    noCategory: ['Bez kategorii', 'No category', 'Без категорії'],
    unknownCategory: ['Nieznana kategoria', 'Unknown category', 'Невідома категорія'],
  },
} satisfies RoomTexts
