/*
 * Shows the price lists in a table, with a partner filter, actions on each row and a short how-to.
 * The filter and the opened list belong to the caller and change through onPartner and onOpen;
 * only the state of the name dialog is kept here. One dialog serves both creating and renaming,
 * and deleting asks for confirmation first.
 */
import { Pencil, Plus, Tags, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { shortDay, toPolishDay } from '@/core/dates'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  confirm,
  DropdownMenuItem,
  EmptyState,
  More,
  PageTools,
  type QueryLike,
  Select,
  Table,
} from '@/core/ui'
import { PRICE_LISTS } from '../../shared/pages'
import type { Partner } from '../../shared/usePartners'
import { type PriceList, usePriceListChanges } from './usePriceLists'

/**
 * The dialog's module comes through a dynamic import, so its code stays out of this one. The
 * second function reads `open` from the dialog's props.
 */
const PriceListDialog = afterPage(
  async () => (await import('./PriceListDialog')).PriceListDialog,
  ({ open }) => open,
)

/** The price lists of all partners, or of one, with the branches that order by them. */
export function PriceLists({
  partners,
  partnerId,
  lists,
  onPartner,
  onOpen,
}: {
  partners: Partner[]
  /**
   * Null stands for all partners, and is also the value of the first filter option.
   */
  partnerId: string | null
  lists: QueryLike<PriceList[]>
  onPartner: (partnerId: string | null) => void
  onOpen: (listId: string) => void
}) {
  const { t, count } = useLanguage()
  const { remove } = usePriceListChanges()
  // A null list makes the dialog create, a given one makes it rename. Closing changes only `open`,
  // so the drawer keeps its title and form while it goes away.
  const [named, setNamed] = useState<{ open: boolean; list: PriceList | null }>({ open: false, list: null })
  // Serves both as a lookup for the partner column and as the set of partners whose lists may be
  // shown.
  const nameOf = new Map(partners.map(({ organizationId, name }) => [organizationId, name]))
  // With no filter, partner_org_id is compared with itself, so each list of a known partner
  // passes. Lists of partners outside the given ones stay hidden either way. While the query has
  // no data the result is undefined, not an empty array.
  const shown = lists.data?.filter(
    ({ partner_org_id }) => nameOf.has(partner_org_id) && partner_org_id === (partnerId ?? partner_org_id),
  )
  // Nothing is written unless the confirmation resolves to a truthy value.
  const ask = async ({ id, name }: PriceList) => {
    const isMeant = await confirm({
      title: t('b2b.confirmDeletePriceList', { name }),
      text: t('b2b.deletingPriceListMeans'),
      action: t('b2b.deletePriceList'),
    })
    if (isMeant) remove.mutate(id)
  }
  // Used in two places, but not at once: in the page tools while rows exist or are still loading,
  // and in the empty state once the shown list has no rows. The comparison with 0 is strict for
  // that reason, since undefined must not count as empty.
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => setNamed({ open: true, list: null })}>
      {t('b2b.createPriceList')}
    </Button>
  )
  return (
    <>
      <PageTools
        filters={
          partners.length > 1 && (
            <Select<string | null>
              aria-label={t('b2b.partner')}
              options={[
                { value: null, label: t('b2b.allPartners') },
                ...partners.map(({ organizationId, name }) => ({ value: organizationId, label: name })),
              ]}
              value={partnerId}
              onValueChange={onPartner}
            />
          )
        }
        action={shown?.length !== 0 && add}
      />
      <Table
        aria-label={t('b2b.salesPriceLists')}
        rows={shown}
        from={lists}
        to={({ id }) => `${PRICE_LISTS}?list=${id}`}
        columns={[
          { key: 'name', head: t('b2b.priceList'), phone: 'title', cell: ({ name }) => name },
          { key: 'partner', head: t('b2b.partner'), phone: 'meta', cell: (list) => nameOf.get(list.partner_org_id) },
          {
            key: 'branches',
            head: t('b2b.branches'),
            phone: 'meta',
            // Counts assignments, not accessible branches; a list with 0 here gets a warning once
            // it is opened.
            cell: (list) => count(list.b2b_price_list_branch_assignments.length, 'b2b.branchCount'),
          },
          { key: 'made', head: t('b2b.created'), cell: ({ created_at }) => shortDay(toPolishDay(created_at)) },
          {
            key: 'actions',
            head: t('b2b.actions'),
            tools: true,
            phone: 'tools',
            // Renaming passes the whole list along, because the dialog takes the id and the
            // current name from it.
            cell: (list) => (
              <ActionMenu label={t('b2b.actionsFor', { name: list.name })}>
                <DropdownMenuItem icon={Pencil} onClick={() => setNamed({ open: true, list })}>
                  {t('b2b.renamePriceList')}
                </DropdownMenuItem>
                <DropdownMenuItem icon={Trash2} danger onClick={() => ask(list)}>
                  {t('b2b.deletePriceList')}
                </DropdownMenuItem>
              </ActionMenu>
            ),
          },
        ]}
        empty={
          <EmptyState icon={Tags} title={t('b2b.noPriceLists')} action={add}>
            {t('b2b.noPriceListsDesc')}
          </EmptyState>
        }
      />
      <More className="mt-8" title={t('b2b.priceListHowTo')}>
        <ol className="grid list-decimal gap-1 pl-5">
          <li>{t('b2b.priceListStep1')}</li>
          <li>{t('b2b.priceListStep2')}</li>
          <li>{t('b2b.priceListStep3')}</li>
        </ol>
      </More>
      <PriceListDialog
        {...named}
        onOpenChange={(open) => setNamed({ ...named, open })}
        partners={partners}
        partnerId={partnerId}
        onCreated={onOpen}
      />
    </>
  )
}
