/*
 * Saves an integration in a fixed order: check the entries, write the credential row, upload the
 * certificate, assign the branches, then offer to copy the seller to branches that were already
 * there. The row comes first because the later steps need its id. Errors that belong to a field
 * are returned under its name for the form to show, and nothing is returned on success. The steps
 * are separate requests with no rollback, so each is written to bear being run again.
 */
import type { z } from 'zod'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify, type ServerErrors } from '@/core/ui'
import { answered } from '../../answered'
import { type KsefSeller, sellerOf } from '../ksefSeller'
import type { integrationSchema } from './integrationSchema'
import type { AssignedBranch, Integration } from './useIntegrations'
import { useIntegrationActions, useRenewIntegrations } from './useIntegrationActions'

export type Entries = z.output<ReturnType<typeof integrationSchema>>
type Errors = ServerErrors<Entries>

const SHORTEST_TOKEN = 10
/**
 * The order matters: NEEDED takes the first four, name and postal address, and leaves the bank
 * details optional.
 */
const SELLER = [
  'seller_legal_name',
  'seller_address',
  'seller_city',
  'seller_postal_code',
  'seller_bank_account',
  'seller_bank_name',
] as const
/** An invoice names them, so a branch takes them all along. */
const NEEDED = SELLER.slice(0, 4)

/**
 * Blank entries become null, so a column is emptied rather than filled with an empty string.
 */
const trimmed = (entry: string) => entry.trim() || null

/** What is written of the entries; secrets go their own way. */
function recordOf(entries: Entries) {
  // Certificate, key and password go through the ksef-api function and the branches to their own
  // table, so none of them may reach the credential row. The token is taken out too and put back
  // only when the method is token and something was typed.
  const { branches: _, certificate_pem: _c, private_key_pem: _k, private_key_password: _p, token, ...rest } = entries
  return {
    ...rest,
    ...Object.fromEntries(SELLER.map((column) => [column, trimmed(entries[column])])),
    // an empty one keeps what is stored
    ...(entries.auth_method === 'token' && token.trim() && { token: token.trim() }),
  }
}

/** In whose name the branch issues its invoices from now on. */
function companyFor({ company_nip }: AssignedBranch, entries: Entries) {
  const seller = Object.fromEntries(SELLER.map((column) => [column, trimmed(entries[column])]))
  // When sellerOf gives nothing, the empty object leaves the branch's seller columns out of the
  // update.
  const company = sellerOf({ ...(seller as KsefSeller), nip: entries.nip }, company_nip ?? '') ?? {}
  return Object.fromEntries(Object.entries(company).map(([column, entry]) => [column, entry || null]))
}

/** Saves an integration, its certificate and its branches in turn. What was saved before a failure stays, and saving again goes on. */
export function useSaveIntegration(
  organizationId: string,
  stored: Integration | undefined,
  branches: readonly AssignedBranch[],
  onDone: () => void,
) {
  const { t } = useLanguage()
  const renew = useRenewIntegrations()
  const { test } = useIntegrationActions()

  const missingIn = (entries: Entries): Errors => {
    const isToken = entries.auth_method === 'token'
    // Trimmed first, so spaces alone count as empty.
    const [certificate, key] = [entries.certificate_pem.trim(), entries.private_key_pem.trim()]
    // A stored certificate is enough only while both fields are blank. Typing a new certificate
    // without its key turns this false, and the key is then asked for, so the two are replaced
    // together.
    const hasCertificate = Boolean(stored?.certificate_subject) && !certificate && !key
    return {
      ...(isToken &&
        !stored?.token &&
        entries.token.trim().length < SHORTEST_TOKEN && { token: t('ksefSettings.tokenMinLength') }),
      ...(!isToken && !hasCertificate && !certificate && { certificate_pem: t('ksefSettings.noCertificate') }),
      ...(!isToken && !hasCertificate && !key && { private_key_pem: t('ksefSettings.noKey') }),
      ...(entries.branches.length > 0 &&
        Object.fromEntries(
          NEEDED.filter((column) => !entries[column].trim()).map((column) => [
            column,
            t('ksefSettings.neededByBranches'),
          ]),
        )),
    }
  }

  /** Gives the row's id: of a new one, or of the one that the company has in this environment already. */
  const saveRow = async (entries: Entries, changes: Partial<Entries>): Promise<string> => {
    const record = recordOf(entries)
    if (stored) {
      // Only columns the user touched are written. If just the branches were changed, nothing is
      // left here, as record has no such column, and the update is skipped.
      const changed = Object.fromEntries(Object.entries(record).filter(([column]) => column in changes))
      if (Object.keys(changed).length)
        await fetchData(backendClient.from('ksef_credentials').update(changed).eq('id', stored.id))
      return stored.id
    }
    // A new entry may meet a row with the same NIP and environment, perhaps from an earlier
    // attempt that failed after the insert. That row is then updated instead of a second one being
    // added.
    const known = await fetchData(
      backendClient
        .from('ksef_credentials')
        .select(['id'])
        .eq('organization_id', organizationId)
        .eq('nip', entries.nip)
        .eq('ksef_environment', entries.ksef_environment)
        .maybeSingle(),
    )
    if (!known) {
      // Made here, so the following steps have the id without reading the inserted row back.
      const id = crypto.randomUUID()
      await fetchData(
        backendClient
          .from('ksef_credentials')
          .insert({ id, organization_id: organizationId, is_active: true, ...record }),
      )
      return id
    }
    // what was left empty here is not taken away there
    const entered = Object.fromEntries(Object.entries(record).filter(([, entry]) => entry !== null))
    await fetchData(backendClient.from('ksef_credentials').update(entered).eq('id', known.id))
    notify.info(t('ksefSettings.updatedExisting', { nip: entries.nip }), { duration: 5000 })
    return known.id
  }

  const saveCertificate = async (id: string, entries: Entries): Promise<Errors | null> => {
    const { certificate_pem, private_key_pem, private_key_password: password } = entries
    // Both blank means that the stored certificate stays; missingIn has already sent back a
    // half-filled pair.
    if (entries.auth_method === 'token' || !certificate_pem.trim() || !private_key_pem.trim()) return null
    const { success, error, needs_password } = await answered(
      backendClient.invoke('ksef-api', {
        body: {
          action: 'upload_xades_certificate',
          organization_id: organizationId,
          ksef_credential_id: id,
          certificate_pem,
          private_key_pem,
          ...(password && { private_key_password: password }),
        },
      }),
    )
    // A refusal comes back as a field error and stops the saving before the branches are touched;
    // the row written before it remains.
    if (success) return null
    if (needs_password) return { private_key_password: t('ksefSettings.needsPassword') }
    return { certificate_pem: error || t('ksefSettings.certificateError') }
  }

  const saveBranches = async (id: string, entries: Entries) => {
    // One branch after another, so a failure leaves the earlier ones assigned. Those already as
    // wanted are skipped, and a chosen branch that was under another integration moves to this
    // one.
    for (const branch of branches) {
      const isChosen = entries.branches.includes(branch.id)
      const isHere = branch.ksef_credential_id === id
      // whoever enters a known company as a new one has not seen its branches
      if (isChosen === isHere || (!isChosen && !stored)) continue
      // A released branch loses only its link; its seller columns are not written.
      const company = isChosen ? companyFor(branch, entries) : {}
      await fetchData(
        backendClient
          .from('branches')
          .update({ ...company, ksef_credential_id: isChosen ? id : null })
          .eq('id', branch.id),
      )
    }
  }

  /** Branches that were here before keep their seller, unless somebody wants it changed, too. */
  const offerSeller = async (id: string, entries: Entries, changes: Partial<Entries>) => {
    // Reads the assignment as it was when the form was drawn, not as saveBranches has just left
    // it. With A assigned before and B newly chosen, only A is asked about, since B has received
    // the seller already.
    const before = branches.filter((one) => one.ksef_credential_id === id && entries.branches.includes(one.id))
    // Without a changed NIP or seller entry there is nothing to copy, so no question is asked.
    if (!before.length || !['nip', ...SELLER].some((column) => column in changes)) return
    const names = before.map(({ name }) => name).join(', ')
    const isWanted = await confirm({
      title: t('ksefSettings.copyQuestion'),
      text: t('ksefSettings.copyNote', { names }),
      action: t('ksefSettings.copy'),
      danger: false,
    })
    if (!isWanted) return
    for (const branch of before) {
      const company = companyFor(branch, entries)
      await fetchData(backendClient.from('branches').update(company).eq('id', branch.id))
    }
    notify.success(t('ksefSettings.copied', { names }))
  }

  return async (entries: Entries, changes: Partial<Entries>): Promise<Errors | void> => {
    const missing = missingIn(entries)
    // Returned before the try, so incomplete entries cause neither a request nor a refresh.
    if (Object.keys(missing).length) return missing
    try {
      const id = await saveRow(entries, changes)
      const refused = await saveCertificate(id, entries)
      if (refused) return refused
      await saveBranches(id, entries)
      await offerSeller(id, entries, changes)
      notify.success(t('ksefSettings.saveSuccess'))
      onDone()
      // Not awaited: the form is already done, and the test reports its result by itself.
      void test({ id, organization_id: organizationId })
    } catch (error) {
      // PostgreSQL's code for a broken unique constraint, shown at the NIP; other failures go to
      // the form as a whole.
      if ((error as { code?: string }).code === '23505') return { nip: t('ksefSettings.isThere') }
      return { form: `${t('ksefSettings.saveError')}: ${(error as Error).message}` } as Errors
    } finally {
      // Runs after a refusal or a failure too, because some of the steps may have been written by
      // then.
      void renew()
    }
  }
}
