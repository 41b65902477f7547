import type { RoomTexts } from '@/core/texts'

export default {
  settings: {
    billing: {
      title: ['Dane rozliczeniowe', 'Billing data', 'Платіжні дані'],
      text: [
        'Dane używane na fakturach subskrypcyjnych. Kraj wpływa na naliczanie VAT.',
        'Printed on the invoices of your subscription. The country decides about VAT.',
        'Ці дані вказуються у фактурах за підписку. Від країни залежить ПДВ.',
      ],
      company: ['Nazwa firmy', 'Company name', 'Назва компанії'],
      companyExample: ['Nazwa firmy Sp. z o.o.', 'Company name Ltd', 'Назва компанії ТОВ'],
      wrongNip: [
        'Sprawdź cyfry: takiego NIP-u nie ma.',
        'Check the digits: there is no such NIP.',
        'Перевірте цифри: такого NIP немає.',
      ],
      vat: ['VAT 23% będzie doliczony do faktur', '23% VAT is added to the invoices', 'До фактур додається ПДВ 23%'],
      noVat: ['VAT 0% (reverse charge dla B2B)', 'VAT 0% (reverse charge for B2B)', 'ПДВ 0% (reverse charge для B2B)'],
      save: ['Zapisz dane rozliczeniowe', 'Save billing data', 'Зберегти платіжні дані'],
      saved: ['Dane rozliczeniowe zapisane', 'Billing data saved', 'Платіжні дані збережено'],
      failed: ['Błąd zapisu: {{reason}}', 'Not saved: {{reason}}', 'Помилка збереження: {{reason}}'],
    },
  },
} satisfies RoomTexts
