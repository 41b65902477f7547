/*
 * Reads the companies and branches that can be linked to HubRise and carries out the operator's
 * actions on a branch's link. Both queries keep their cache under the same first key, so one
 * invalidation after an action refreshes the company list and the open branches together. Most
 * actions run through one helper that reports the outcome and rereads; connecting differs, because
 * its result arrives later through the sign-in window.
 */
import { keepPreviousData, useMutation, useQuery, useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { failureText, fetchData, fetchRows } from '@/core/queries'
import { type TextIn, translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { callMenu, describeSync, openSignIn, useSignedInWindow } from '@/delivery'

/**
 * Serves as both the limit and the step of the offset, so a pager over this list has to use the
 * same number.
 */
export const LINKS_PAGE_SIZE = 50

export type DeliveryCompany = Procedures['get_delivery_companies']['rows']['row']
export type LinkedBranch = Procedures['get_delivery_branches']['rows']['row']

/**
 * Pages count from 1: page 3 skips (3 - 1) * 50 = 100 rows. An empty search is sent as null. The
 * previous rows stay on show while another page or search loads.
 */
export const useDeliveryCompanies = (search: string, page: number) =>
  useQuery({
    queryKey: ['hubrise-admin-overview', search, page],
    queryFn: () =>
      fetchRows(
        backendClient.call('get_delivery_companies', {
          p_search: search || null,
          p_limit: LINKS_PAGE_SIZE,
          p_offset: (page - 1) * LINKS_PAGE_SIZE,
        }),
      ),
    placeholderData: keepPreviousData,
  })

/**
 * The key can't clash with a company search for the word "branches", since the third part there is
 * a page number and here a string id.
 */
export const useLinkedBranches = (companyId: string) =>
  useQuery({
    queryKey: ['hubrise-admin-overview', 'branches', companyId],
    queryFn: () => fetchRows(backendClient.call('get_delivery_branches', { p_org_id: companyId })),
  })

/** What the operator does with the link of a branch. */
export function useLinkActions() {
  const queryClient = useQueryClient()
  // Matches by the start of the key, so it reaches every search, page and company in the cache.
  const reread = () => queryClient.invalidateQueries({ queryKey: ['hubrise-admin-overview'] })
  // Success of connecting is announced here and not in the connect mutation, which ends as soon as
  // the sign-in has been opened.
  useSignedInWindow(() => {
    void reread()
    notify.success(translate('operator.delivery.done.linked'))
  })

  // Calls useMutation, so it is a hook itself: call it unconditionally and in the same order on
  // each render. The name picks the failure text, and the string that act resolves to becomes the
  // success message.
  const useAct = <Input extends { branch_id: string }>(
    name: TextIn<'operator.delivery.failed'>,
    act: (input: Input) => Promise<string>,
  ) =>
    useMutation({
      mutationFn: act,
      // Returning the promise keeps the mutation pending until the reread has settled, so a button
      // tied to it stays busy until then.
      onSuccess: (done) => {
        notify.success(done)
        return reread()
      },
      onError: (error) => notify.error(translate(`operator.delivery.failed.${name}`, { reason: failureText(error) })),
    })
  // The action is used twice, in the request body and as the key of the success text.
  const link =
    (action: 'repair_callback' | 'disconnect') =>
    async ({ branch_id }: { branch_id: string }) => {
      await fetchData(backendClient.invoke('hubrise-oauth', { body: { action, branch_id } }))
      return translate(`operator.delivery.done.${action}`)
    }
  return {
    connect: useMutation({
      // The hint to choose a location follows the await, so a sign-in that fails to open shows
      // just the error.
      mutationFn: async ({ branch_id }: { branch_id: string }) => {
        await openSignIn(branch_id)
        notify.info(translate('operator.delivery.chooseLocation'))
      },
      onError: (error) => notify.error(translate('operator.delivery.failed.connect', { reason: failureText(error) })),
    }),
    repair: useAct('repair', link('repair_callback')),
    disconnect: useAct('disconnect', link('disconnect')),
    importMenu: useAct('import', async ({ branch_id, category_ids }: { branch_id: string; category_ids: string[] }) => {
      const made = await callMenu({ action: 'init_from_pos', branch_id, category_ids })
      return translate('operator.delivery.done.imported', {
        items: made.items_created,
        categories: made.categories_created,
      })
    }),
    sync: useAct(
      'sync',
      async ({ branch_id }: { branch_id: string }) =>
        describeSync(await callMenu({ action: 'sync_catalog', branch_id }), translate).done,
    ),
  }
}
