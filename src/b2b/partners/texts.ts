/*
 * Supplies the wording of the partner page and its tabs: prices in both directions, discounts and
 * orders. Each entry gives the same text in Polish, English and Ukrainian, in that order. The
 * entries are plain sentences and labels without plural forms or placeholders, so they are shown
 * as they stand.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * The screens reach these as t('b2b.name'), so a renamed key has to change there too. Some texts
 * serve twice: categoryDiscount labels the field and, with ", %" added, names the number input for
 * screen readers, and myPriceList names both a tab and its table. partnerDiscountDesc promises
 * that prices typed by hand survive a discount, so it has to change together with that behaviour.
 */
export default {
  b2b: {
    noSuchPartner: ['Nie znaleziono partnera', 'Partner not found', 'Такого партнера немає'],
    noSuchPartnerNote: [
      'Ta firma z Tobą nie handluje albo współpraca się skończyła.',
      'This company doesn’t trade with you, or the partnership has ended.',
      'Ця компанія не торгує з вами, або співпрацю завершено.',
    ],
    noPartnerAccess: [
      'Nie masz uprawnień do modułu zamówień B2B.',
      'You have no right to B2B orders.',
      'У вас немає прав на замовлення B2B.',
    ],
    partnerProfile: ['Profil partnera', 'Partner', 'Профіль партнера'],
    newDelivery: ['Nowa dostawa', 'New delivery', 'Нова доставка'],
    placeOrder: ['Złóż zamówienie', 'Place an order', 'Зробити замовлення'],
    myPriceList: ['Mój cennik', 'My prices', 'Мій прайс-лист'],
    partnerPriceList: ['Cennik partnera', 'Partner’s prices', 'Прайс-лист партнера'],
    partnerNoPriceList: [
      'Partner nie ma dla Ciebie cennika',
      'The partner has no prices for you',
      'Партнер не має для вас прайс-листа',
    ],
    partnerNoPriceListDesc: [
      'Gdy go przygotuje, zamówisz u niego z tej listy.',
      'Once the partner adds prices, you can order from this list.',
      'Коли він його підготує, ви замовлятимете з цього списку.',
    ],
    partnerDiscountDesc: [
      'Obniża ceny we wszystkich cennikach tego partnera. Wpisane ręcznie zostają.',
      'Lowers the prices in all lists of this partner. Those typed by hand stay.',
      'Знижує ціни в усіх прайс-листах цього партнера. Вписані вручну залишаються.',
    ],
    categoryDiscount: ['Rabat na kategorię', 'Discount on a category', 'Знижка на категорію'],
    selectCategory: ['Wybierz kategorię', 'Choose a category', 'Виберіть категорію'],
    basePrice: ['Cena bazowa', 'Base price', 'Базова ціна'],
    afterDiscount: ['Cena po rabacie', 'Price after discount', 'Ціна зі знижкою'],
    priceGross: ['Cena brutto', 'Gross price', 'Ціна брутто'],
    saleOrPurchase: ['Rodzaj', 'Kind', 'Вид'],
    sale: ['Sprzedaż', 'Sale', 'Продаж'],
    purchase: ['Zakup', 'Purchase', 'Закупівля'],
    noOrdersWithPartner: [
      'Nie ma jeszcze zamówień z tym partnerem',
      'There are no orders with this partner yet',
      'Замовлень із цим партнером ще немає',
    ],
    loadOlder: ['Załaduj starsze zamówienia', 'Load older orders', 'Завантажити старіші замовлення'],
  },
} satisfies RoomTexts
