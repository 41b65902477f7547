/*
 * Writes who sells and who buys, and the buyer's former details on a correction. Seller data that
 * is incomplete stops the document, while a buyer is described with whatever is known, down to a
 * statement that he has no number. The buyer's identity and address come from one function that
 * serves both his present and his former state, so the two can be compared as finished text.
 */
import { isValidNip } from '@/core/nip'
import { stop } from './problem'
import type { InvoiceSource, NamedBuyer } from './source'
import { flag, group, text } from './xmlWriter'

/**
 * Only numbers already stripped of spaces, dots and hyphens and set in capitals can match. Greece
 * is listed as EL and not GR, so the prefix has to be converted first.
 */
const EU = /^(AT|BE|BG|CY|CZ|DK|EE|FI|FR|DE|EL|HR|HU|IE|IT|LV|LT|LU|MT|NL|PL|PT|RO|SK|SI|ES|SE|XI)([\dA-Z+*]{1,12})$/

const digits = (number: string | null | undefined) => (number ?? '').replace(/\D/g, '')
const joined = (...parts: (string | null | undefined)[]) =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(' ')

/**
 * The first line must not stay empty: without a street the town moves up to it and the second line
 * is dropped. With neither, the result is falsy, which the seller's check relies on.
 */
const address = (country: string, street: string | null, town: string) =>
  (street?.trim() || town) &&
  group(
    'Adres',
    text('KodKraju', country),
    text('AdresL1', street?.trim() || town, 512),
    street?.trim() && text('AdresL2', town, 512),
  )

export function seller({ invoice }: InvoiceSource): string {
  const nip = digits(invoice.seller_nip)
  const place = address('PL', invoice.seller_address, joined(invoice.seller_postal_code, invoice.seller_city))
  // The address counts as missing only when street, postal code and town are all blank.
  if (!isValidNip(nip) || !invoice.seller_name?.trim() || !place)
    stop(
      'Faktura nie ma pełnych danych sprzedawcy. Uzupełnij firmę w ustawieniach lokalu i zapisz fakturę jeszcze raz.',
    )
  // A phone number longer than 16 characters is left out whole, since a shortened one would be a
  // different number.
  const phone = invoice.seller_phone?.replace(/[^\d+]/g, '') ?? ''
  return group(
    'Podmiot1',
    invoice.transaction_type === 'eu' && text('PrefiksPodatnika', 'PL'),
    group('DaneIdentyfikacyjne', text('NIP', nip), text('Nazwa', invoice.seller_name, 512)),
    place,
    group(
      'DaneKontaktowe',
      /^\S+@\S+$/.test(invoice.seller_email?.trim() ?? '') && text('Email', invoice.seller_email, 255),
      phone.length <= 16 && text('Telefon', phone),
    ),
  )
}

const polishNip = (nip: string): string =>
  isValidNip(nip)
    ? text('NIP', nip)
    : stop('NIP nabywcy jest błędny. Popraw go u kontrahenta i zapisz fakturę jeszcze raz.')

/**
 * The order of the cases matters: a NIP wins over a VAT number, and a number that is present but
 * wrong stops the invoice and does not fall through to the next case.
 */
function buyerIdentity(buyer: NamedBuyer, country: string): string {
  const nip = digits(buyer.buyer_nip)
  if (nip) return polishNip(nip)
  // Greek numbers begin with EL, whatever the country's own code
  const foreign = (buyer.buyer_vat_id ?? '')
    .replace(/[\s.-]/g, '')
    .toUpperCase()
    .replace(/^GR/, 'EL')
  if (!foreign) return text('BrakID', 1)
  // "GR 123-456-789" has become EL123456789 by now and splits into EL and 123456789. A number with
  // no known prefix leaves both undefined and ends up as NrID, with a country code only for a
  // buyer abroad.
  const [, prefix, number] = EU.exec(foreign) ?? []
  // A Polish number entered as a VAT number is checked and written as a NIP, the same as if it had
  // been entered there.
  if (prefix === 'PL') return polishNip(number!)
  if (prefix) return text('KodUE', prefix) + text('NrVatUE', number)
  return (country !== 'PL' ? text('KodKraju', country) : '') + text('NrID', foreign, 50)
}

/** A country by its code, else by the prefix of the buyer's VAT number. */
function buyerCountry(buyer: NamedBuyer): string {
  const stated = buyer.buyer_country?.trim().toUpperCase() ?? ''
  // Anything but two letters, such as a country's full name, is passed over in favour of the
  // prefix, and Poland is the last resort. EL turns into GR here, the reverse of what the VAT
  // number needs.
  if (/^[A-Z]{2}$/.test(stated)) return stated
  const prefix = /^[A-Z]{2}/.exec(buyer.buyer_vat_id?.trim().toUpperCase() ?? '')?.[0]
  return { EL: 'GR' }[prefix ?? ''] ?? prefix ?? 'PL'
}

function nameAndAddress(buyer: NamedBuyer): string {
  const country = buyerCountry(buyer)
  return [
    group('DaneIdentyfikacyjne', buyerIdentity(buyer, country), text('Nazwa', buyer.buyer_name, 512)),
    address(country, buyer.buyer_address, joined(buyer.buyer_postal_code, buyer.buyer_city)),
  ].join('')
}

/** The buyer as he stood before a correction that changes his name or address. His tax number is no correction's to change. */
export function formerBuyer({ invoice, corrected }: InvoiceSource): string {
  if (!corrected) return ''
  // Both spellings of a Polish number must compare equal: PL before exactly ten digits is cut, so
  // a NIP and the same number kept as a VAT number do not count as a change.
  const numberOf = ({ buyer_nip, buyer_vat_id }: NamedBuyer) =>
    digits(buyer_nip) ||
    (buyer_vat_id ?? '')
      .replace(/[^\dA-Z]/gi, '')
      .toUpperCase()
      .replace(/^GR/, 'EL')
      .replace(/^PL(?=\d{10}$)/, '')
  if (numberOf(corrected.buyer) !== numberOf(invoice))
    stop('Korekta nie może zmienić numeru NIP nabywcy. Skoryguj fakturę do zera i wystaw nową na właściwego nabywcę.')
  // Comparing the written text ignores differences that the document would not show, such as
  // spaces around a street.
  const before = nameAndAddress(corrected.buyer)
  return before === nameAndAddress(invoice) ? '' : group('Podmiot2K', before)
}

export function buyer({ invoice }: InvoiceSource): string {
  return group(
    'Podmiot2',
    nameAndAddress(invoice),
    text('NrKlienta', invoice.nr_klienta),
    flag('JST', false),
    flag('GV', false),
  )
}
