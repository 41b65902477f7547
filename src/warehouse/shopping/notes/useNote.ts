/*
 * Reads and saves one text of a branch, either its shopping list note or the template for it. The
 * part chooses the table and the cache key, so both texts share one hook without sharing cached
 * data. A save writes to the backend first and then invalidates the cached text.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import { type ListPlace, partKey } from '../list/useShoppingList'

/**
 * A branch without a row and a row without text both give text null, so callers need not tell them
 * apart.
 */
const readNote = async (branchId: string) => ({
  text:
    (await fetchData(backendClient.from('shopping_list_notes').select().eq('branch_id', branchId).maybeSingle()))
      ?.notes ?? null,
})

const readTemplate = async (branchId: string) => ({
  text:
    (
      await fetchData(
        backendClient.from('shopping_list_note_templates').select().eq('branch_id', branchId).maybeSingle(),
      )
    )?.template_text ?? null,
})

/** A branch's note, or the template to which a reset takes it back. */
export function useNote({ organizationId, branchId }: ListPlace, part: 'note' | 'template') {
  const cache = useQueryClient()
  const read = () => (part === 'note' ? readNote(branchId) : readTemplate(branchId))
  const queryKey = partKey(branchId, part)
  const found = useQuery({ queryKey, queryFn: read })
  const save = async (text: string | null) => {
    const place = { organization_id: organizationId, branch_id: branchId }
    // A branch has one row in either table: the first save inserts it, and later ones overwrite
    // it.
    const byBranch = { onConflict: ['branch_id'] as const }
    if (part === 'note')
      await fetchData(backendClient.from('shopping_list_notes').upsert({ ...place, notes: text }, byBranch))
    else
      await fetchData(
        backendClient.from('shopping_list_note_templates').upsert({ ...place, template_text: text }, byBranch),
      )
    await cache.invalidateQueries({ queryKey })
  }
  return { found, read, save }
}
