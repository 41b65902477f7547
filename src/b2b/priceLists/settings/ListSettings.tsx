/*
 * Shows the settings of one price list in three fields: the source branch, the overall discount
 * and the partner's branches that order by it. Data come from hooks for the partner and the list,
 * and each change goes back through a mutation whose pending state locks or marks its own field.
 * The help under the branches gives way to a warning when an older list serves some of them.
 */
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Field, MultiStrip, Select } from '@/core/ui'
import { DiscountField } from '../../prices/DiscountField'
import { usePriceChanges } from '../../prices/usePriceChanges'
import { useDiscounts, usePrices } from '../../prices/usePrices'
import { usePartnerBranches } from '../../shared/usePartnerBranches'
import type { Partner } from '../../shared/usePartners'
import type { PriceList } from '../lists/usePriceLists'
import { servedElsewhere } from './servedElsewhere'
import { useListSettings } from './useListSettings'

/** Where the goods leave from, what is taken off all prices, and whose prices these are. */
export function ListSettings({
  list,
  lists,
  partner,
  branches,
  sourceBranchId,
}: {
  list: PriceList
  /**
   * Lists of other partners may be among them, as `servedElsewhere` picks out those of the same
   * partner.
   */
  lists: PriceList[]
  partner: Partner
  /** of the seller */
  branches: Branch[]
  sourceBranchId: string | null
}) {
  const { t } = useLanguage()
  const scope = { partnerId: partner.organizationId, listId: list.id }
  // Undefined until loaded. The strip then has no options, but the text about a partner without
  // branches waits for a list that is really empty.
  const all = usePartnerBranches(partner.organizationId).data
  const discounts = useDiscounts(scope).data
  const prices = usePrices(scope).data
  // The discount is saved with `mutateAsync`, because `DiscountField` needs the promise to know
  // whether to drop or keep what was typed. No category is passed, so it is the overall one.
  const { setDiscount } = usePriceChanges(scope)
  const { toggleBranch, saveSource } = useListSettings(list, partner.organizationId)
  // Also used to keep the source branch among the options if it is assigned already; otherwise it
  // could not be taken off the list.
  const assigned = list.b2b_price_list_branch_assignments.map(({ branch_id }) => branch_id)
  // a company's own branch does not order from itself
  const served = all?.filter(({ id }) => id !== sourceBranchId || assigned.includes(id))
  // The strip reports the whole new selection, while the backend is told of one branch at a time,
  // so the difference has to be found first.
  const toggle = (now: string[]) => {
    // Both arrays are searched, since an added id is only in `now` and a removed one only in
    // `assigned`. From A and B to A alone, A is in both and B is found; with C added, C is found.
    // Only the first difference is sent, and an unchanged selection sends nothing.
    const changed = [...now, ...assigned].find((id) => now.includes(id) !== assigned.includes(id))
    if (changed) toggleBranch.mutate(changed)
  }
  // The name of such a branch is looked up in `served`, with a dash while it isn't there.
  const elsewhere = servedElsewhere(list, lists)
  return (
    <div className="mb-8 grid items-start gap-x-8 gap-y-6 lg:grid-cols-3">
      <Field label={t('b2b.defaultSourceBranch')} help={t('b2b.defaultSourceBranchDescLong')}>
        <Select
          placeholder={t('b2b.selectSourceBranch')}
          options={branches.map(({ id, name }) => ({ value: id, label: name }))}
          value={sourceBranchId}
          disabled={saveSource.isPending}
          onValueChange={(branchId) => saveSource.mutate(branchId)}
        />
      </Field>
      <DiscountField
        label={t('b2b.overallDiscount')}
        help={t('b2b.overallDiscountDesc')}
        value={discounts?.overall ?? null}
        prices={prices}
        isBusy={setDiscount.isPending}
        onSave={(percent) => setDiscount.mutateAsync({ percent })}
      />
      <Field
        label={t('b2b.assignedBranches')}
        help={
          elsewhere.length > 0
            ? elsewhere
                .map(({ branchId, listName }) =>
                  t('b2b.servedElsewhere', {
                    branch: served?.find(({ id }) => id === branchId)?.name ?? '—',
                    list: listName,
                  }),
                )
                .join(' ')
            : t(served?.length === 0 ? 'b2b.noPartnerBranches' : 'b2b.assignedBranchesDesc')
        }
      >
        <MultiStrip
          aria-label={t('b2b.assignedBranches')}
          disabled={toggleBranch.isPending}
          options={served?.map(({ id, name }) => ({ value: id, label: name.trim() })) ?? []}
          value={assigned}
          onValueChange={toggle}
        />
      </Field>
    </div>
  )
}
