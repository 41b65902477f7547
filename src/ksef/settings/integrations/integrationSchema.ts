/*
 * Prepares what the integration form works with: its schema, the starting values for a new
 * integration and those for a stored one. The chosen branches are added to the credential rules as
 * a list of ids, though they are stored on the branches themselves and not on the credential.
 */
import { z } from 'zod'
import type { TextKey } from '@/core/texts'
import { buildKsefCredentialSchema } from './credentialRules'
import type { AssignedBranch, Integration } from './useIntegrations'

export const integrationSchema = (t: (key: TextKey) => string) =>
  buildKsefCredentialSchema(t).extend({ branches: z.array(z.string()) })

/** It does nothing by itself until somebody says so. */
export const newIntegration = {
  auth_method: 'token' as const,
  ksef_environment: 'prod' as const,
  auto_sync_enabled: false,
  auto_sync_interval_hours: 24,
  auto_send_enabled: false,
  auto_create_expenses: true,
  default_expense_branch_id: null,
  branches: [] as string[],
}

/** What is secret always begins empty. */
export function entriesOf(stored: Integration, branches: readonly AssignedBranch[]) {
  // Turns a stored row into form entries: null seller columns become empty strings, as the schema
  // refuses null there, and any method other than token is taken as a certificate. The branches
  // chosen at the start are those whose ksef_credential_id points to this row.
  return {
    token: '',
    certificate_pem: '',
    private_key_pem: '',
    private_key_password: '',
    auth_method: stored.auth_method === 'token' ? ('token' as const) : ('xades_certificate' as const),
    ksef_environment: stored.ksef_environment,
    nip: stored.nip,
    name: stored.name,
    auto_sync_enabled: stored.auto_sync_enabled,
    auto_sync_interval_hours: stored.auto_sync_interval_hours,
    auto_send_enabled: stored.auto_send_enabled,
    auto_create_expenses: stored.auto_create_expenses,
    default_expense_branch_id: stored.default_expense_branch_id,
    seller_legal_name: stored.seller_legal_name ?? '',
    seller_address: stored.seller_address ?? '',
    seller_city: stored.seller_city ?? '',
    seller_postal_code: stored.seller_postal_code ?? '',
    seller_bank_account: stored.seller_bank_account ?? '',
    seller_bank_name: stored.seller_bank_name ?? '',
    branches: branches.filter(({ ksef_credential_id }) => ksef_credential_id === stored.id).map(({ id }) => id),
  }
}
