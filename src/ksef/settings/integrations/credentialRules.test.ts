/*
 * Checks the credential schema by laying single changes over one complete set of entries, so a
 * refusal can only come from the entry that was changed.
 */
import { expect, it } from 'vitest'
import { buildKsefCredentialSchema } from './credentialRules'

const complete = {
  auth_method: 'xades_certificate',
  ksef_environment: 'test',
  nip: '5252248481',
  name: 'Lokal',
  auto_sync_enabled: true,
  auto_sync_interval_hours: 1.5,
  auto_send_enabled: false,
  auto_create_expenses: false,
  default_expense_branch_id: null,
}
/**
 * The translator hands back its key, which lets the cases below compare messages without any
 * language loaded.
 */
const check = (entries: object) => buildKsefCredentialSchema((key) => key).safeParse({ ...complete, ...entries })

it('takes a connection whose certificate is still to come, and drops what it does not know', () => {
  expect(check({ colour: 'red' }).data).toEqual({
    ...complete,
    ...Object.fromEntries(
      ['token', 'certificate_pem', 'private_key_pem', 'private_key_password', 'seller_legal_name', 'seller_address']
        .concat(['seller_city', 'seller_postal_code', 'seller_bank_account', 'seller_bank_name'])
        .map((name) => [name, '']),
    ),
  })
})

// Each list must match whole, so one bad entry may raise one issue only. The first NIP has 9
// digits once its hyphens are gone, the second has 11; 256 and 169 lie one above their limits.
it.each([
  [{ nip: '525-224-84-8' }, 'ksefSettings.nipValidation'],
  [{ nip: '52522484811' }, 'ksefSettings.nipValidation'],
  [{ name: '' }, 'ksefSettings.nameRequired'],
  [{ name: 'x'.repeat(256) }, expect.any(String)],
  [{ auto_sync_interval_hours: 169 }, expect.any(String)],
  [{ default_expense_branch_id: undefined }, expect.any(String)],
])('refuses %o', (entry, message) => {
  expect(check(entry).error?.issues.map((issue) => issue.message)).toEqual([message])
})
