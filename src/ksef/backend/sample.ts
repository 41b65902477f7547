/*
 * Gives the sample organization its way into KSeF: one credential is inserted, then all its
 * branches are linked to that credential and get the same company details.
 */
import type { SampleRoom } from '#backend/sample/sample'

/**
 * The order of the keys matters. Object.values passes them on as $3 to $7 of the update below, in
 * the order of its column list, so a key added or moved here alone would put values into the wrong
 * columns.
 */
const company = {
  company_legal_name: 'Trzy Piece sp. z o.o.',
  company_nip: '5252248481',
  company_address: 'ul. Lipowa 14',
  company_postal_code: '00-316',
  company_city: 'Warszawa',
}

/** Connected to a system that plays KSeF. What its suppliers have sent comes with the first fetch, a minute after the start. */
export default {
  after: ['purchases', 'invoices'],
  async fill({ run, insert, organization, branches }) {
    const [credential] = await insert('ksef_credentials', [
      {
        organization_id: organization,
        name: 'Trzy Piece',
        nip: company.company_nip,
        token: 'sample-token-of-no-company',
        is_sample: true,
        auto_sync_enabled: true,
        auto_create_expenses: false,
        default_expense_branch_id: branches[0],
        seller_legal_name: company.company_legal_name,
        seller_address: company.company_address,
        seller_postal_code: company.company_postal_code,
        seller_city: company.company_city,
      },
    ])
    await run(
      `update branches set (ksef_credential_id, company_legal_name, company_nip, company_address, company_postal_code,
         company_city) = ($1, $3, $4, $5, $6, $7) where id = any ($2::uuid[])`,
      [credential!, branches, ...Object.values(company)],
    )
  },
} satisfies SampleRoom
