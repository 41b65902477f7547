/*
 * Reads, saves and deletes the contractor mappings of one integration. The query feeds the list,
 * and both save and remove renew it once they succeed. The two report failure differently: save
 * returns the text for the dialog to show, while remove shows a notice itself.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'

const KEY = 'ksef-contractor-mappings'

/**
 * What the dialog edits. A save writes all four fields, so each must hold its present value even
 * when only one has changed.
 */
export interface MappingEntries {
  contractor_nip: string
  contractor_name: string
  default_branch_id: string | null
  default_category_id: string | null
}

/** Where the invoices of suppliers belong that come through one integration. */
export function useKsefContractorMappings(organizationId: string, ksefCredentialId: string) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const mappings = useQuery({
    queryKey: [KEY, organizationId, ksefCredentialId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('ksef_contractor_mappings')
          .select([
            'id',
            'contractor_nip',
            'contractor_name',
            'recipient_nip',
            'recipient_identifier',
            'default_branch_id',
            'default_category_id',
            'default_branch_splits',
            { 'branch:default_branch_id': ['name'], 'category:default_category_id': ['name'] },
          ])
          .eq('organization_id', organizationId)
          .eq('ksef_credential_id', ksefCredentialId)
          .order('contractor_name'),
      ),
  })
  // The key stops at the organization, and a query key matches by its beginning, so the lists of
  // its other integrations are renewed too.
  const renew = () => void cache.invalidateQueries({ queryKey: [KEY, organizationId] })

  /** Says why it was not saved, or nothing. What the inbox has remembered beside stays as it is. */
  const save = async (id: string | null, entries: MappingEntries): Promise<string | null> => {
    // A blank name is stored as null, which lets the list fall back to the NIP.
    const record = { ...entries, contractor_name: entries.contractor_name.trim() || null, is_active: true }
    const table = backendClient.from('ksef_contractor_mappings')
    // The organization and the integration are written only on insert, so an edit cannot move a
    // mapping elsewhere.
    const { error } = await (id
      ? table.update(record).eq('id', id)
      : table.insert({ ...record, organization_id: organizationId, ksef_credential_id: ksefCredentialId }))
    // 23505 is PostgreSQL's code for a broken unique constraint, told here as a mapping that
    // exists already.
    if (error)
      return error.code === '23505'
        ? t('ksefMappings.isThere')
        : t('ksefMappings.saveError', { error: failureText(error) })
    notify.success(t(id ? 'ksefMappings.changed' : 'ksefMappings.added'))
    renew()
    return null
  }
  const remove = async (id: string) => {
    try {
      await fetchData(backendClient.from('ksef_contractor_mappings').delete().eq('id', id))
      notify.success(t('ksefMappings.deleted'))
      renew()
    } catch (error) {
      notify.error(t('ksefMappings.deleteError', { error: failureText(error) }))
    }
  }
  return { mappings, save, remove }
}
/**
 * Follows the columns selected above: one added there appears in this type, too.
 */
export type Mapping = NonNullable<ReturnType<typeof useKsefContractorMappings>['mappings']['data']>[number]
