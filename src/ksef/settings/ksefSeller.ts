import type { Row } from '@/core/client/tables'

export type KsefSeller = Pick<
  Row<'ksef_credentials'>,
  'nip' | Extract<keyof Row<'ksef_credentials'>, `seller_${string}`>
>
type CompanyColumn = Extract<keyof Row<'branches'>, `company_${string}`>

/**
 * What the branch's company becomes with a KSeF account: all of its NIP, name and address, or null where the account does not
 * know them all. Of another company nothing stays, its bank account least of all.
 */
export function sellerOf(account: KsefSeller, presentNip: string): Partial<Record<CompanyColumn, string>> | null {
  const company = {
    company_nip: account.nip,
    company_legal_name: account.seller_legal_name,
    company_address: account.seller_address,
    company_city: account.seller_city,
    company_postal_code: account.seller_postal_code,
  }
  if (Object.values(company).some((entry) => !entry?.trim())) return null
  const isAnother = account.nip !== presentNip.trim()
  const beside = {
    company_bank_account: account.seller_bank_account,
    company_bank_name: account.seller_bank_name,
    company_regon: null,
    company_krs: null,
  }
  const changed = Object.entries({ ...company, ...beside }).filter(([, entry]) => entry || isAnother)
  return Object.fromEntries(changed.map(([column, entry]) => [column, entry ?? '']))
}
