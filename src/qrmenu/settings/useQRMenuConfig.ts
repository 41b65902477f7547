/*
 * Reads and writes the single qr_menu_configs row of a branch. The query and the mutation share
 * one cache entry: a save puts the row that the database returned there, so the screens show
 * stored values without a second read. A separate read goes past the cache for callers that need
 * what is stored right now.
 */
import { useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import type { MenuConfig } from './config'

/**
 * The query and the direct read both go through here. No row gives null instead of an error, which
 * is how a branch without a menu is told from a failed request.
 */
const readConfig = (branchId: string): Promise<MenuConfig | null> =>
  fetchData(backendClient.from('qr_menu_configs').select().eq('branch_id', branchId).maybeSingle())

/** The branch's public menu; null before it is set up. */
export function useQRMenuConfig(branchId: string) {
  // Undefined while no organization is chosen. The save needs it, because the first save of a
  // branch inserts a row and organization_id has no default among the filled columns.
  const organizationId = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  // The query and onSuccess must use the same key, or a save would land in an entry that nobody
  // watches. The branch is part of it, so two branches never share a row.
  const queryKey = ['qr-menu-config', branchId]
  const config = useQuery({ queryKey, queryFn: () => readConfig(branchId), enabled: Boolean(branchId) })
  // The first save inserts the row; later ones meet the conflict on branch_id and update it.
  // Branch and organization are spread last, so values for them inside changes cannot move the row
  // elsewhere.
  const upsertConfig = useMutation({
    // what is not named stays as it is stored
    mutationFn: (changes: Partial<MenuConfig>) =>
      fetchData(
        backendClient
          .from('qr_menu_configs')
          .upsert({ ...changes, branch_id: branchId, organization_id: organizationId! }, { onConflict: ['branch_id'] })
          .select()
          .single(),
      ),
    // The returned row is complete, with the defaults that the database filled in, so it can
    // replace the cached one whole, even where that was null.
    onSuccess: (row) => queryClient.setQueryData(queryKey, row),
  })
  // The result of read is not put into the cache, so calling it does not change what config shows.
  return { config, upsertConfig, read: () => readConfig(branchId) }
}
