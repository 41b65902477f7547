/*
 * Labels for the codes that invoices store, each as a triple in Polish, English and Ukrainian. The
 * keys are the stored codes themselves, so a code that is added to the invoice types, payment
 * statuses, payment methods or annotations needs its entry here too.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * `methods` takes in several vocabularies: the form's words such as `przelew`, the till's such as
 * `transfer`, and the digits of KSeF, among them the `7` that `blik` is turned into. JavaScript
 * lists keys that look like whole numbers first, so the order of choices should come from
 * `INVOICE_PAYMENT_METHODS` and not from these keys. `split_payment` has no label among the
 * annotations, as it is not one of `INVOICE_ANNOTATIONS`.
 */
export default {
  invoiceCodes: {
    types: {
      VAT: ['Faktura', 'Invoice', 'Фактура'],
      PRO: ['Pro forma', 'Pro forma', 'Проформа'],
      KOR: ['Korekta', 'Correction', 'Коригування'],
      ZAL: ['Zaliczkowa', 'Advance', 'Авансова'],
      ROZ: ['Rozliczeniowa', 'Settlement', 'Розрахункова'],
      KOR_ZAL: ['Korekta zaliczkowej', 'Correction of an advance', 'Коригування авансової'],
      KOR_ROZ: ['Korekta rozliczeniowej', 'Correction of a settlement', 'Коригування розрахункової'],
    },
    statuses: {
      unpaid: ['Nieopłacona', 'Not paid', 'Не оплачена'],
      partial: ['Częściowo', 'Partly paid', 'Частково'],
      paid: ['Opłacona', 'Paid', 'Оплачена'],
    },
    methods: {
      gotowka: ['Gotówka', 'Cash', 'Готівка'],
      przelew: ['Przelew', 'Transfer', 'Переказ'],
      kompensata: ['Kompensata', 'Offset', 'Взаємозалік'],
      za_pobraniem: ['Za pobraniem', 'Cash on delivery', 'Післяплата'],
      karta: ['Karta płatnicza', 'Card', 'Картка'],
      bon: ['Bon', 'Voucher', 'Купон'],
      inna: ['Inna', 'Other', 'Інша'],
      transfer: ['Przelew', 'Transfer', 'Переказ'],
      cash: ['Gotówka', 'Cash', 'Готівка'],
      card: ['Karta', 'Card', 'Картка'],
      1: ['Gotówka', 'Cash', 'Готівка'],
      2: ['Karta', 'Card', 'Картка'],
      3: ['Bon', 'Voucher', 'Купон'],
      4: ['Czek', 'Cheque', 'Чек'],
      5: ['Kredyt', 'Credit', 'Кредит'],
      6: ['Przelew', 'Transfer', 'Переказ'],
      7: ['Mobilna', 'Mobile', 'Мобільна'],
    },
    annotations: {
      tax_exempt: [
        'Zwolnienie z VAT (art. 43 ust. 1, art. 113 ust. 1 i 9)',
        'Exempt from VAT (art. 43 (1), art. 113 (1) and (9))',
        'Звільнення від ПДВ (ст. 43 п. 1, ст. 113 п. 1 і 9)',
      ],
      cash_method: ['Metoda kasowa', 'Cash accounting', 'Касовий метод'],
      self_billing: ['Samofakturowanie', 'Self-billing', 'Самофактурування'],
      reverse_charge: ['Odwrotne obciążenie', 'Reverse charge', 'Зворотне нарахування'],
      triangular: [
        'WTT (procedura uproszczona)',
        'Triangular transaction (simplified)',
        'Тристороння операція (спрощена)',
      ],
      margin: ['Procedura marży', 'Margin scheme', 'Маржова схема'],
      wdt_transport: [
        'WDT nowych środków transportu',
        'New means of transport to the EU',
        'Нові транспортні засоби до ЄС',
      ],
      oss: ['Procedura OSS VAT', 'VAT one-stop shop', 'Процедура OSS ПДВ'],
    },
  },
} satisfies RoomTexts
