/*
 * Runs sellerOf over a table of cases. Each row gives a change laid over a full account, the NIP
 * the branch has now and the columns expected back, where null means the account is refused.
 */
import { expect, it } from 'vitest'
import { type KsefSeller, sellerOf } from './ksefSeller'

const account: KsefSeller = {
  nip: '5252248481',
  seller_legal_name: 'Nowa sp. z o.o.',
  seller_address: 'Lipowa 1',
  seller_city: 'Kraków',
  seller_postal_code: '30-001',
  seller_bank_account: null,
  seller_bank_name: null,
}
const company = {
  company_nip: '5252248481',
  company_legal_name: 'Nowa sp. z o.o.',
  company_address: 'Lipowa 1',
  company_city: 'Kraków',
  company_postal_code: '30-001',
}
/**
 * The account has no bank data, so with another company these four come back as empty strings.
 */
const former = { company_regon: '', company_krs: '', company_bank_account: '', company_bank_name: '' }

it.each<[string, Partial<KsefSeller>, string, object | null]>([
  ['another company, wholly', {}, '1111111111', { ...company, ...former }],
  ['the same one', { seller_bank_name: 'Bank' }, ' 5252248481 ', { ...company, company_bank_name: 'Bank' }],
  ['a NIP alone', { seller_legal_name: null, seller_address: null }, '1111111111', null],
  ['no town', { seller_city: ' ' }, '', null],
])('a KSeF account brings %s', (_, change, present, changed) => {
  expect(sellerOf({ ...account, ...change }, present)).toEqual(changed)
})
