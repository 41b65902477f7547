/*
 * Shows the counts of the chosen branch, split into one current count and the history, and opens
 * the dialog that starts a new one. The branch id drives the query; its answer decides whether the
 * page shows the current count, the list of past ones or an empty state. A created count leads
 * straight to its own page, where Current and Past link as well. The rights decide whether
 * starting and deleting are offered.
 */
import { ClipboardList, Pencil, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import type { Row as RowOf } from '@/core/client/tables'
import { shortDay, toPolishDay } from '@/core/dates'
import { documentationLink } from '@/core/routes/documentationLink'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Button,
  ButtonLink,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  PageHeader,
  PageTools,
  Row,
  Rows,
} from '@/core/ui'
import { useStockBranch } from '../../shared/useStockBranch'
import { useStockRights } from '../../shared/useStockRights'
import { COUNTS } from '../../stock/paths'
import { CountStatusBadge, isActive } from '../CountStatusBadge'
import { CountProgress } from '../entering/CountProgress'
import { NewInventoryCountDialog } from '../start/NewInventoryCountDialog'
import { RefusedEntries } from '../unsent/RefusedEntries'
import { useDeleteCount, useRenewCounts } from '../useDeleteCount'
import { useCounts, useCountStats } from './useCounts'
import './counts.css'

type Count = RowOf<'inventory_counts'>

/**
 * The instant is turned into a Polish calendar day first, so the day shown does not hang on the
 * time zone of the device.
 */
const dayOf = (instant: string) => shortDay(toPolishDay(instant))

/** The stocktakings of a branch: the one under way, and those before it. */
export default function WarehouseInventoryCount() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  // The same branch id feeds the query, the branch chooser and, through the branch itself, the
  // dialog.
  const { branches, branch, branchId, chooseBranch } = useStockBranch()
  const { canCount } = useStockRights()
  const counts = useCounts(branchId)
  const renew = useRenewCounts()
  const [isStarting, setStarting] = useState(false)
  // one that was ended but never applied keeps the next from starting
  const current = counts.data?.find((count) => isActive(count) || count.status === 'completed')
  // Leaves out the very object found above, so a second count that is active or completed would be
  // listed here. It stays undefined until the counts are there, which keeps the history hidden
  // meanwhile.
  const history = counts.data?.filter((count) => count !== current)
  // True only for a loaded, empty list. With a single count under way the history is empty too,
  // hence the second condition; before loading, the undefined length makes it false.
  const isFirst = history?.length === 0 && !current
  // One element for two places: the empty state takes it for a first count, the page tools
  // otherwise, so it is not shown twice. It is falsy without the right to count or without a
  // branch, and disabled while there is a current count.
  const start = canCount && branch && (
    <Button
      variant={current ? 'quiet' : 'primary'}
      icon={Plus}
      disabled={Boolean(current)}
      onClick={() => setStarting(true)}
    >
      {t('stocktaking.startNewCount')}
    </Button>
  )
  return (
    <>
      <PageHeader
        title={t('stocktaking.counts')}
        documentation={documentationLink('/dokumentacja/magazyn-inwentaryzacja', t('stocktaking.documentation'))}
        back={{ to: '/dashboard/warehouse', label: t('stocktaking.backToStock') }}
      />
      <PageTools branch={{ branches, value: branchId, onValueChange: chooseBranch }} action={!isFirst && start} />
      <RefusedEntries />
      <div className="max-w-[46rem]">
        {current && <Current count={current} />}
        <Loaded from={counts}>{() => null}</Loaded>
        {isFirst && (
          <EmptyState icon={ClipboardList} title={t('stocktaking.noCountsYet')} action={start}>
            {t('stocktaking.noCountsYetDesc')}
          </EmptyState>
        )}
        {history && history.length > 0 && (
          <>
            <h2 className="mt-6 mb-2">{t('stocktaking.countHistory')}</h2>
            <Rows large>
              {history.map((count) => (
                <Past key={count.id} count={count} />
              ))}
            </Rows>
          </>
        )}
      </div>
      {branch && (
        <NewInventoryCountDialog
          open={isStarting}
          onOpenChange={setStarting}
          branchId={branch.id}
          branchName={branch.name}
          onCreated={(id) => {
            // Neither is awaited: the new count opens at once while the list is renewed behind it.
            void renew()
            void navigate(`${COUNTS}/${id}`)
          }}
        />
      )}
    </>
  )
}

/**
 * The card of the one current count, with its progress and a button whose words follow its status.
 */
function Current({ count }: { count: Count }) {
  const { t } = useLanguage()
  // Undefined until both numbers have come; the card and its button are there before that, and the
  // progress joins them later. The query gives only total and counted, so the other figures are
  // filled with 0.
  const { data: stats } = useCountStats(count.id)
  // A completed count leads to its summary and a draft to its start; whatever other status
  // isActive lets through is gone on with.
  const step =
    count.status === 'completed' ? 'toSummary' : count.status === 'draft' ? 'startCounting' : 'continueCounting'
  return (
    <section className="k-counts__now">
      <div>
        <h2>{count.name ?? t('stocktaking.activeCount')}</h2>
        <p className="k-soft">
          {dayOf(count.created_at)} · {t('stocktaking.oneAtATime')}
        </p>
      </div>
      {stats && <CountProgress figures={{ ...stats, differing: 0, surpluses: 0, shortages: 0 }} />}
      <ButtonLink variant="primary" large to={`${COUNTS}/${count.id}`}>
        {t(`stocktaking.${step}`)}
      </ButtonLink>
    </section>
  )
}

/**
 * A row of the history. The row, and the edit action in its menu, go to the same address; the menu
 * is there only for those who may delete.
 */
function Past({ count }: { count: Count }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { canDelete } = useStockRights()
  const remove = useDeleteCount()
  const name = count.name ?? t('warehouse.inventoryCount')
  const address = `${COUNTS}/${count.id}`
  return (
    <Row
      to={address}
      title={name}
      note={dayOf(count.created_at)}
      value={<CountStatusBadge status={count.status} day={count.applied_at && dayOf(count.applied_at)} />}
    >
      {canDelete && (
        <ActionMenu label={`${t('common.actions')}: ${name}`}>
          <DropdownMenuItem icon={Pencil} onClick={() => navigate(address)}>
            {t('stocktaking.editCount')}
          </DropdownMenuItem>
          <DropdownMenuItem icon={Trash2} danger onClick={() => void remove(count)}>
            {t('stocktaking.deleteCount')}
          </DropdownMenuItem>
        </ActionMenu>
      )}
    </Row>
  )
}
