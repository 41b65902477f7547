/*
 * Sends a menu from one branch to the chosen others, with one server call per target, each awaited
 * before the next begins. Failures are gathered as texts while the loop goes on, and only after it
 * do they decide between a success count and a thrown error, whose message the error handler
 * shows. The progress is separate state that holds a value only while the loop runs.
 */
import { useMutation } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { type Branch, useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useCatalogueRefresh } from '../records/changes'

export interface MenuCopy {
  source: string
  /** in the order in which they were ticked */
  targets: string[]
  categories: boolean
  products: boolean
  sets: boolean
  discounts: boolean
  deleteExisting: boolean
}

/** Which branch is copied to, counted from 1. */
export interface CopyProgress {
  current: number
  total: number
}

async function copyMenuToBranch(target: string, organizationId: string, chosen: MenuCopy): Promise<void> {
  const started = performance.now()
  const seconds = () => `${((performance.now() - started) / 1000).toFixed(1)}s`
  console.info(`[POSMenuCopy] Starting copy to ${target}...`)
  try {
    // Sets are asked for only together with products: with sets ticked and products not,
    // p_copy_sets goes out as false.
    const { data, error } = await backendClient.call('copy_pos_menu_to_branch', {
      p_organization_id: organizationId,
      p_source_branch_id: chosen.source,
      p_target_branch_id: target,
      p_copy_categories: chosen.categories,
      p_copy_products: chosen.products,
      p_copy_sets: chosen.sets && chosen.products,
      p_copy_discounts: chosen.discounts,
      p_delete_existing: chosen.deleteExisting,
    })
    if (error) {
      console.error(`[POSMenuCopy] Error copying to ${target} after ${seconds()}:`, error)
      // This lands in the catch below, so an error that is returned gets two log lines, while a
      // call that itself throws gets one.
      throw error
    }
    console.info(`[POSMenuCopy] ✓ Copied to ${target} in ${seconds()}:`, data)
  } catch (error) {
    console.error(`[POSMenuCopy] ✗ Exception copying to ${target} after ${seconds()}:`, error)
    throw error
  }
}

/** Copies a menu to one branch after another; each takes it wholly or not at all, and a refusal stops none of the others. */
export function useMenuCopy(branches: readonly Branch[]) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const refresh = useCatalogueRefresh()
  const [progress, setProgress] = useState<CopyProgress | null>(null)

  const copy = useMutation({
    mutationFn: async (chosen: MenuCopy): Promise<number> => {
      const total = chosen.targets.length
      // Checked before the first call, so with no organisation, source or target nothing is sent
      // and the message reaches the user through onError.
      if (!organizationId || !chosen.source || total === 0) throw new Error(t('pos.missingData'))
      const errors: string[] = []
      try {
        for (const [index, target] of chosen.targets.entries()) {
          setProgress({ current: index + 1, total })
          try {
            await copyMenuToBranch(target, organizationId, chosen)
          } catch (error) {
            // A target that is not among the branches is told by its id.
            const name = branches.find(({ id }) => id === target)?.name ?? target
            errors.push(`${name}: ${failureText(error)}`)
          }
        }
      } finally {
        setProgress(null)
      }
      const success = total - errors.length
      const told = errors.join(', ')
      // With three targets and one refusal success is 2 and the partial text is used; when all
      // three refuse it is 0, and the list of refusals stands alone.
      if (told) throw new Error(success ? t('pos.menuCopyPartialError', { success, total, errors: told }) : told)
      return success
    },
    onSuccess: (count) => {
      notify.success(t('pos.menuCopySuccessMultiple', { count }))
      // The result is returned so that, if it is a promise, the mutation counts as pending until
      // the refresh has settled.
      return refresh(['pos-products-config'], ['pos-categories'], ['pos-sets'], ['pos-discounts'])
    },
    onError: (error) => {
      console.error('[POSMenuCopy] Mutation error:', error)
      notify.error(`${t('pos.menuCopyError')}: ${error.message}`)
    },
  })
  return { copy, progress }
}
