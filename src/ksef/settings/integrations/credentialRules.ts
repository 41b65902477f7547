/*
 * Builds the zod schema that checks a KSeF connection and tidies it on the way. The NIP loses
 * spaces and hyphens before its length is tested, so "525-224-84-81" passes and comes out as
 * "5252248481". Secrets and seller details may be left out here; whether they are needed depends
 * on what is stored, which this schema cannot know.
 */
import { z } from 'zod'
import type { TextKey } from '@/core/texts'

/**
 * A missing entry becomes an empty string, so later code can trim it without a check; null is
 * still refused.
 */
const optionalEntry = () => z.string().optional().default('')

/** What a connection to KSeF needs before it is saved; built anew for each language. */
export const buildKsefCredentialSchema = (t: (key: TextKey) => string) =>
  z.object({
    auth_method: z.enum(['token', 'xades_certificate']),
    token: optionalEntry(),
    certificate_pem: optionalEntry(),
    private_key_pem: optionalEntry(),
    private_key_password: optionalEntry(),
    ksef_environment: z.enum(['test', 'prod']),
    nip: z
      .string()
      .transform((typed) => typed.replace(/[\s-]/g, ''))
      .pipe(z.string().regex(/^\d{10}$/, t('ksefSettings.nipValidation'))),
    name: z.string().min(1, t('ksefSettings.nameRequired')).max(255),
    auto_sync_enabled: z.boolean(),
    auto_sync_interval_hours: z.number().min(1).max(168),
    auto_send_enabled: z.boolean(),
    auto_create_expenses: z.boolean(),
    default_expense_branch_id: z.string().nullable(),
    seller_legal_name: optionalEntry(),
    seller_address: optionalEntry(),
    seller_city: optionalEntry(),
    seller_postal_code: optionalEntry(),
    seller_bank_account: optionalEntry(),
    seller_bank_name: optionalEntry(),
  })
