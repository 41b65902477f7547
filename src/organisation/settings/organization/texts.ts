/*
 * Holds the texts of the billing form and of the look-up by NIP, each in Polish, English and
 * Ukrainian. The order alone tells the languages apart, so a text has to keep its place in the
 * list. Code reaches a text by its path, such as settings.billing.wrongNip. Where {{reason}}
 * stands, the caller passes a value of that name, so the placeholder has to be spelled alike in
 * all three languages.
 */
import type { RoomTexts } from '@/core/texts'

/**
 * Some texts depend on where they are used. wrongNip serves both as the message at the NIP field
 * and as the notice when a look-up is asked for a bad number, so it has to read well in both.
 * noVat has no full stop because the form adds one and puts vatNumber behind it.
 */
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
      phone: ['Telefon', 'Phone', 'Телефон'],
      lookUp: ['Pobierz z GUS', 'Look it up', 'Знайти в GUS'],
      lookUpHint: [
        'Po wpisaniu NIP-u uzupełnimy resztę danych z rejestru firm.',
        'By the NIP, the rest is filled in from the register of companies.',
        'За NIP решту даних заповнимо з реєстру компаній.',
      ],
      notFound: [
        'Rejestr nie zna firmy o tym NIP-ie.',
        'The register knows no company with this NIP.',
        'Реєстр не знає компанії з таким NIP.',
      ],
      registerFailed: [
        'Rejestr firm nie odpowiada: {{reason}}',
        'The register of companies does not answer: {{reason}}',
        'Реєстр компаній не відповідає: {{reason}}',
      ],
      vat: ['VAT 23% będzie doliczony do faktur', '23% VAT is added to the invoices', 'До фактур додається ПДВ 23%'],
      noVat: ['VAT 0% (reverse charge dla B2B)', 'VAT 0% (reverse charge for B2B)', 'ПДВ 0% (reverse charge для B2B)'],
      vatNumber: [
        'W Unii Europejskiej wpisz numer VAT swojego kraju, inaczej doliczymy VAT 23%.',
        'In the European Union, enter your country’s VAT number; otherwise 23% VAT is added.',
        'У Європейському Союзі введіть номер ПДВ своєї країни, інакше додамо ПДВ 23%.',
      ],
      polishNip: [
        'To polski NIP. Wybierz kraj Polska.',
        'This is a Polish NIP. Choose Poland.',
        'Це польський NIP. Виберіть Польщу.',
      ],
      save: ['Zapisz dane rozliczeniowe', 'Save billing data', 'Зберегти платіжні дані'],
      saved: ['Dane rozliczeniowe zapisane', 'Billing data saved', 'Платіжні дані збережено'],
      failed: ['Błąd zapisu: {{reason}}', 'Not saved: {{reason}}', 'Помилка збереження: {{reason}}'],
    },
  },
} satisfies RoomTexts
