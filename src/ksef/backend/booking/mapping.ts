/*
 * Chooses at most one active mapping for a purchase invoice, by its organisation and the seller's
 * NIP. A credential, recipient NIP or identifier that the mapping leaves null fits any invoice;
 * one that it fills has to agree.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import type { Row } from '@/core/client/tables'
import type { RecipientSignals } from '../../serverFunctions'

export type Mapping = Row<'ksef_contractor_mappings'>

interface Invoice {
  organization_id: string
  ksef_credential_id: string | null
  seller_nip: string | null
  buyer_nip: string | null
}

/** Where a supplier's invoice belongs: the mapping that says most about it. */
export async function findMapping(
  backend: Backend,
  invoice: Invoice,
  signals: RecipientSignals,
): Promise<Mapping | null> {
  // False sorts before true, so a filled identifier outranks a filled recipient NIP, and that
  // outranks a filled credential. Identifiers are compared in lower case on both sides, and null
  // signals are dropped.
  const [found] = await backend.database.run<{ mapping: Mapping }>(
    service,
    `select to_jsonb(known) as mapping from ksef_contractor_mappings known
     where organization_id = $1 and contractor_nip = $2 and is_active
       and coalesce(ksef_credential_id, $3) is not distinct from $3
       and coalesce(recipient_nip, $4, '') = coalesce($4, '')
       and (recipient_identifier is null or lower(recipient_identifier) = any ($5::text[]))
     order by recipient_identifier is null, recipient_nip is null, ksef_credential_id is null limit 1`,
    [
      invoice.organization_id,
      invoice.seller_nip,
      invoice.ksef_credential_id,
      invoice.buyer_nip,
      Object.values(signals).flatMap((signal: string | null | undefined) => signal?.toLowerCase() ?? []),
    ],
  )
  return found?.mapping ?? null
}
