/*
 * Reads the NFC tags of one branch and offers the three changes to them: add, describe and remove.
 * The query and the changes share the key made of the table name and the branch, which is how a
 * change names the list it makes out of date. Every request carries both the branch and the
 * organisation.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'

export type NfcTag = Row<'branch_nfc_tags'>

export interface TagPlace {
  branchId: string
  organizationId: string
}

/**
 * Newest tags come first. The key holds the branch alone, so each branch has its own cached list.
 */
export const useNfcTags = ({ branchId, organizationId }: TagPlace) =>
  useQuery({
    queryKey: ['branch_nfc_tags', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branch_nfc_tags')
          .select()
          .eq('branch_id', branchId)
          .eq('organization_id', organizationId)
          .order('created_at', 'desc'),
      ),
  })

export function useTagChanges({ branchId, organizationId }: TagPlace) {
  const { t } = useLanguage()
  // Starts a fresh query for each change, as each goes on to add its own conditions.
  const tags = () => backendClient.from('branch_nfc_tags')
  // Gathers what the three changes have in common; they differ only in the message on success and
  // the word in the log. With 'Add' the log line reads "[BranchNfcTagsManager] Add tag error:".
  const words = (done: string, change: string) => ({
    renews: [['branch_nfc_tags', branchId]],
    done,
    failed: ({ code, message = '' }: { code?: string; message?: string }) => {
      // 23505 is the PostgreSQL code for a broken unique constraint, told here as a number the
      // branch has already.
      if (code === '23505') return t('branchNfcTags.known')
      // 42501 is the PostgreSQL code for missing privileges. The text is searched as well, for a
      // refusal that arrives without that code; the empty default for message keeps the search
      // from failing.
      const isRefused = code === '42501' || message.includes('row-level security policy')
      return t(isRefused ? 'branchNfcTags.refused' : 'branchNfcTags.error')
    },
    log: `[BranchNfcTagsManager] ${change} tag error:`,
  })
  // An empty description is stored as null when adding and when describing, so the two ways of
  // having none look the same to a reader.
  return {
    add: useChange(
      ({ tag_id, description }: Pick<NfcTag, 'tag_id' | 'description'>) =>
        fetchData(
          tags().insert({
            branch_id: branchId,
            organization_id: organizationId,
            tag_id,
            description: description || null,
          }),
        ),
      words(t('branchNfcTags.tagAdded'), 'Add'),
    ),
    describe: useChange(
      ({ id, description }: Pick<NfcTag, 'id' | 'description'>) =>
        fetchData(
          tags()
            .update({ description: description || null })
            .eq('id', id)
            .eq('branch_id', branchId)
            .eq('organization_id', organizationId)
            .select(['id'])
            .single(),
        ),
      words(t('branchNfcTags.descriptionUpdated'), 'Update'),
    ),
    remove: useChange(
      (id: string) =>
        fetchData(tags().delete().eq('id', id).eq('branch_id', branchId).eq('organization_id', organizationId)),
      words(t('branchNfcTags.tagDeleted'), 'Delete'),
    ),
  }
}
