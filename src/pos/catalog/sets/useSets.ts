/*
 * Reads a branch's sets, their steps and the products that steps can offer, and carries out the
 * changes made to sets and steps. The row types are derived from the queries, so a column added to
 * a select appears in the types that the forms use. Queries that need the organisation wait until
 * it is known. Every change goes through one wrapper that reports the outcome and then asks for
 * the lists of sets and steps again, whether it succeeded or failed.
 */
import { useMutation, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Update } from '@/core/client/tables'
import { useOrganization } from '@/core/organisation'
import { addOnce, fetchAllPages, fetchData, fetchRows } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { changedNow, tellFailure, useCatalogueRefresh } from '../records/changes'
import type { SavedSetStep } from './stepForm'

/**
 * In milliseconds: for a minute a list counts as fresh and is not fetched again merely because
 * another component starts using it.
 */
const FRESH = 60_000

/**
 * Of the steps it brings only what is needed to name them and to tell whether they are empty, as
 * emptySteps does. Sets with the same display order are sorted by name.
 */
const fetchSets = (organizationId: string, branchId: string) =>
  fetchRows(
    backendClient
      .from('pos_product_sets')
      .select([
        '*',
        {
          'steps:pos_set_steps': [
            'id',
            'name',
            'is_required',
            { 'categories:pos_set_step_categories': ['category_id', 'selected_product_ids', 'variant_restrictions'] },
          ],
        },
      ])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .order('display_order')
      .order('name'),
  )
export type ProductSet = Awaited<ReturnType<typeof fetchSets>>[number]

/** A branch's set menus in their order. */
export function useSets(branchId: string, isOpen: boolean) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-sets', organizationId, branchId],
    // The assertion rests on `enabled` below, which holds the query back until the organisation
    // and the branch are known.
    queryFn: () => fetchSets(organizationId!, branchId),
    enabled: isOpen && Boolean(organizationId && branchId),
    staleTime: FRESH,
  })
}

/**
 * A function, so that each caller starts from a new query and adds its own filter. The list and
 * the single step thereby share one shape, which lets editedStep take either.
 */
const steps = () =>
  backendClient.from('pos_set_steps').select([
    '*',
    {
      'categories:pos_set_step_categories': [
        'id',
        'category_id',
        'selected_product_ids',
        'variant_restrictions',
        { 'category:category_id': ['id', 'name', 'color'] },
      ],
      'products:pos_set_step_products': ['id', 'product_id', 'extra_price', { 'product:product_id': ['id', 'name'] }],
    },
  ])
/**
 * The id settles the order of steps that have the same number.
 */
const fetchSteps = (setId: string) => fetchRows(steps().eq('set_id', setId).order('step_number').order('id'))
/** A step as it is now. */
export const fetchStep = (id: string) => fetchData(steps().eq('id', id).single())
export type SetStep = Awaited<ReturnType<typeof fetchSteps>>[number]

export const useSetSteps = (setId: string) =>
  useQuery({ queryKey: ['pos-set-steps', setId], queryFn: () => fetchSteps(setId), staleTime: FRESH })

const fetchStepProducts = async (organizationId: string, branchId: string) => {
  // Names can repeat, so the id makes the order unambiguous. Without it a product could appear on
  // two pages or on none.
  const products = await fetchAllPages((from, to) =>
    backendClient
      .from('pos_products')
      .select(['id', 'name', 'category_id', 'sell_price_gross', { 'variants:pos_product_variants': 'count' }])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId)
      .eq('is_active', true)
      .order('name')
      .order('id')
      .range(from, to),
  )
  // Replaces the count by the flag that hasNoneLeft asks for: 3 variants give true, 0 gives false.
  return products.map(({ variants, ...product }) => ({ ...product, has_variants: variants > 0 }))
}
export type StepProduct = Awaited<ReturnType<typeof fetchStepProducts>>[number]

/** What steps can offer: the branch's active products by name. */
export function useStepProducts(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  return useQuery({
    queryKey: ['pos-products-all', organizationId, branchId],
    queryFn: () => fetchStepProducts(organizationId!, branchId),
    enabled: Boolean(organizationId && branchId),
    staleTime: FRESH,
  })
}

/**
 * The id and the place of a set are left out, so a form cannot move a set to another branch by way
 * of its entries.
 */
type SetEntries = Omit<Update<'pos_product_sets'>, 'id' | 'organization_id' | 'branch_id'>

/**
 * The first parts of the query keys above. The product list is not among them, as none of the
 * changes below touches products.
 */
const shown = [['pos-sets'], ['pos-set-steps']]

/** What is done to the sets of a branch; each change says how it went. */
export function useSetChanges(branchId: string) {
  const organizationId = useOrganization().currentOrganization?.id
  const refresh = useCatalogueRefresh()

  // Calls a hook, so it has to run for the same changes in the same order on every render; none of
  // the calls below may become conditional.
  const useChange = <Input, Result>(change: (input: Input) => Promise<Result>, done: (input: Input) => string) =>
    useMutation({
      mutationFn: change,
      // The message comes first, and the refresh is awaited, so the mutation stays pending until
      // the refresh has settled.
      onSuccess: async (_, input) => {
        notify.success(done(input))
        await refresh(...shown)
      },
      onError: (error) => {
        tellFailure(error)
        // it may have arrived although nobody answered; the form does not wait for lists that may not answer either
        void refresh(...shown)
      },
    })

  const sets = () => backendClient.from('pos_product_sets')
  // Only builds the query. changedNow is spread last, so its fields win over entries of the same
  // name.
  const update = (entries: SetEntries, id: string) =>
    sets()
      .update({ ...entries, ...changedNow() })
      .eq('id', id)

  return {
    changeSet: useChange(
      ({ id, ...entries }: SetEntries & { id: string }) => fetchData(update(entries, id).select(['id']).single()),
      () => translate('posConfig.sets.updated'),
    ),
    /** The form chooses the id, and sends it again after a lost answer. */
    addSet: useChange(
      async ({ id, ...entries }: SetEntries & { id: string; name: string }) => {
        // The organisation and branch come after the entries and cannot be overridden by them.
        const row = { ...entries, id, organization_id: organizationId!, branch_id: branchId }
        // The update is handed over as a function, so it is built only if addOnce calls for it.
        await addOnce(sets().insert(row), () => update(entries, id), row)
      },
      () => translate('posConfig.sets.added'),
    ),
    deleteSet: useChange(
      (id: string) => fetchData(sets().delete().eq('id', id)),
      () => translate('posConfig.sets.deleted'),
    ),
    saveStep: useChange(
      (p_step: SavedSetStep) => fetchData(backendClient.call('save_pos_set_step', { p_step })),
      ({ id }) => (id ? translate('posConfig.sets.stepUpdated') : translate('posConfig.sets.stepAdded')),
    ),
    deleteStep: useChange(
      (id: string) => fetchData(backendClient.from('pos_set_steps').delete().eq('id', id)),
      () => translate('posConfig.sets.stepDeleted'),
    ),
  }
}
export type SetChanges = ReturnType<typeof useSetChanges>
