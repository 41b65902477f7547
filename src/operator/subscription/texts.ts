/*
 * Holds the words of the subscription page and its invoice table, each as Polish, English and
 * Ukrainian in that order. The page builds some paths from values: the keys under tabs have to
 * match its tab values, billing and invoices. The names of the invoice states and of the two
 * download buttons are looked up under operator.invoices instead.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Two keys are called billing: the one under tabs labels the tab, the one beside it is the
 * sentence above the form. Likewise tabs.invoices is one text, while invoices is a group.
 */
export default {
  subscription: {
    title: ['Subskrypcja', 'Subscription', 'Підписка'],
    onlyAdministrators: [
      'Dane do faktury i faktury za Kelmorę widzi administrator firmy.',
      'The company’s administrator sees its billing data and invoices.',
      'Платіжні дані та фактури за Kelmora бачить адміністратор компанії.',
    ],
    package: [
      'Napisz nam, którego pakietu potrzebujesz. Odpowie zespół Kelmory i uzgodni z Tobą pierwszą fakturę:',
      'Tell us which package you need. The Kelmora team answers and agrees the first invoice with you:',
      'Напишіть нам, який пакет вам потрібен. Відповість команда Kelmora й узгодить із вами першу фактуру:',
    ],
    prices: ['Ceny pakietów', 'Package prices', 'Ціни пакетів'],
    tabs: {
      billing: ['Dane do faktury', 'Billing data', 'Дані для фактури'],
      invoices: ['Faktury', 'Invoices', 'Фактури'],
    },
    billing: [
      'Na tę firmę wystawiamy faktury za Kelmorę.',
      'Our invoices for Kelmora name this company.',
      'На цю компанію ми виставляємо фактури за Kelmora.',
    ],
    invoices: {
      invoiceNumber: ['Numer', 'Number', 'Номер'],
      invoiceDate: ['Data', 'Date', 'Дата'],
      period: ['Okres', 'Period', 'Період'],
      amountNet: ['Netto', 'Net', 'Нетто'],
      amountVat: ['VAT', 'VAT', 'ПДВ'],
      amount: ['Brutto', 'Gross', 'Брутто'],
      status: ['Status', 'Status', 'Статус'],
      download: ['Pobierz', 'Download', 'Завантажити'],
      noInvoices: ['Nie masz jeszcze faktur', 'There are no invoices yet', 'Фактур ще немає'],
      soon: [
        'Faktura pojawi się tu, gdy tylko opłacisz subskrypcję.',
        'An invoice appears here as soon as you have paid.',
        'Фактура з’явиться тут, щойно ви оплатите підписку.',
      ],
    },
  },
} satisfies RoomTexts
