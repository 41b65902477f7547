/*
 * Shows one stocktaking from its address and leads it through counting, finishing and applying.
 * The page loads the count first, then `CountPage` loads its items, works out the figures from
 * them and passes both to whichever part is open. The count's status and the person's rights
 * decide which actions appear. On a narrow screen the counting takes the whole page, elsewhere it
 * is a tab beside the summary. Entries not yet sent from this device are watched too, because a
 * count can't be finished before they have gone.
 */
import { Ban, ClipboardList, Pencil, Trash2, Truck } from 'lucide-react'
import { useEffect, useState } from 'react'
import { useNavigate, useParams } from 'react-router'
import { shortDay, toPolishDay } from '@/core/dates'
import { storeBranch } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useStore } from '@/core/store'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  ActionMenu,
  Banner,
  Button,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  notify,
  PageHeader,
  Tabs,
  useIsWide,
} from '@/core/ui'
import { useStockRights } from '../../shared/useStockRights'
import { COUNTS } from '../../stock/paths'
import { figuresOf } from '../countItem'
import { isActive, statusNames } from '../CountStatusBadge'
import { CountDayB2BDeliveriesDialog } from '../deliveries/CountDayB2BDeliveriesDialog'
import { useCountDayAnswers } from '../deliveries/useCountDayAnswers'
import { CountingPad } from '../entering/CountingPad'
import { InventoryCountGrid } from '../entering/InventoryCountGrid'
import { InventoryCountSummary } from '../summary/InventoryCountSummary'
import { unsent } from '../unsent/entries'
import { RefusedEntries } from '../unsent/RefusedEntries'
import { useDeleteCount } from '../useDeleteCount'
import { EditCountDialog } from './EditCountDialog'
import { type Count, isGone, useCount } from './useCount'
import { useCountItems } from './useCountItems'
import { useCountSteps } from './useCountSteps'

type Part = 'counting' | 'summary'

/** One stocktaking: counting, what does not agree, and its end. */
export default function WarehouseInventoryCountDetail() {
  const { countId = '' } = useParams()
  const { t } = useLanguage()
  const count = useCount(countId)
  const back = { to: COUNTS, label: t('stocktaking.backToCounts') }
  // Data comes before any error, so a count once loaded stays on the screen if loading it again
  // fails. The key makes a new `CountPage` for another count; without it the open tab and
  // `wasActive` would carry over from the one before.
  if (count.data) return <CountPage key={countId} count={count.data} back={back} />
  return (
    <>
      <PageHeader title={t('warehouse.inventoryCount')} back={back} />
      <RefusedEntries />
      {isGone(count.error) ? (
        <EmptyState icon={ClipboardList} title={t('stocktaking.notFound')}>
          {t('stocktaking.notFoundText')}
        </EmptyState>
      ) : (
        <Loaded from={count}>{() => null}</Loaded>
      )}
    </>
  )
}

function CountPage({ count, back }: { count: Count; back: { to: string; label: string } }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { canCount, canDelete } = useStockRights()
  const isWide = useIsWide('48rem')
  const query = useCountItems(count.id)
  const items = query.data ?? []
  const figures = figuresOf(items)
  const steps = useCountSteps(count.id, figures)
  const remove = useDeleteCount()
  // Needs both the right and a count still open, so the entry fields and the finish button go as
  // soon as it ends.
  const isEditable = canCount && isActive(count)
  // Only the first choice: a count that is already finished opens on its summary. A later change
  // of status doesn't move the tab by itself.
  const [part, setPart] = useState<Part>(
    count.status === 'completed' || count.status === 'applied' ? 'summary' : 'counting',
  )
  const [isEditing, setEditing] = useState(false)
  const me = useSignedIn().user?.id
  // Keeps the answer from when the page was opened, as the state is never set again. Compared with
  // the present status, it tells that the count ended while the page was open.
  const [wasActive] = useState(isActive(count))
  const isEndedByOthers = wasActive && !isActive(count) && count.completed_by !== me
  const entries = useStore(unsent, (state) => state.entries)
  // Entries of this count still on their way. Refused ones are left out, since they would block
  // the finish for good; `RefusedEntries` shows them instead.
  const waiting = [...entries.values()].filter(({ countId, refusal }) => countId === count.id && !refusal).length

  // the list then shows this count's branch
  useEffect(() => storeBranch(count.branch_id), [count.branch_id])

  // This and the hooks above must stay before the early return for the narrow screen, because
  // React needs the same hooks in the same order at each render.
  const day = useCountDayAnswers(count, isEditable)
  const finish = async () => {
    // The question about the day's deliveries comes first. If it isn't settled, `steps.finish`
    // isn't called at all, and the summary opens only after a finish that succeeded.
    if ((await day.isSettled()) && (await steps.finish())) setPart('summary')
  }
  // Built once, as both the narrow and the wide layout have to show it.
  const question = (
    <CountDayB2BDeliveriesDialog
      open={day.asks}
      onOpenChange={day.setAsks}
      deliveries={day.deliveries}
      answered={day.answers}
      onConfirm={day.saveCountDayAnswers}
    />
  )
  // The pad has no tabs, so `onLeave` goes to the summary, from where the counting tab leads back.
  // Without items, as while they load, the ordinary page with its loading state is shown.
  if (isEditable && !isWide && part === 'counting' && items.length > 0)
    return (
      <>
        {question}
        <CountingPad items={items} figures={figures} unsent={waiting} onLeave={() => setPart('summary')} />
      </>
    )

  // Whoever applied the count goes before whoever completed it, so the name can change when it is
  // applied.
  const performer = (count.inventory_counts_applied_by_fkey ?? count.inventory_counts_completed_by_fkey)?.full_name
  // Parts that don't fit are false or empty here and are filtered out before joining, so no
  // separator stands alone.
  const note = [
    !isActive(count) && t(statusNames[count.status]),
    count.branches?.name,
    shortDay(toPolishDay(count.created_at)),
    performer && `${t('stocktaking.performedBy')}: ${performer}`,
  ]
  // Wider than `isEditable`: a completed count can still be cancelled until it is applied.
  const isCancellable = canCount && (isActive(count) || count.status === 'completed')
  return (
    <>
      <PageHeader
        title={count.name ?? t('warehouse.inventoryCount')}
        note={note.filter(Boolean).join(' · ')}
        back={back}
      >
        {(canCount || canDelete) && (
          <ActionMenu label={t('stocktaking.countActions')}>
            {canCount && (
              <DropdownMenuItem icon={Pencil} onClick={() => setEditing(true)}>
                {t('stocktaking.editCount')}
              </DropdownMenuItem>
            )}
            {isCancellable && (
              <DropdownMenuItem icon={Ban} danger onClick={() => void steps.cancel()}>
                {t('stocktaking.cancelCount')}
              </DropdownMenuItem>
            )}
            {canDelete && (
              <DropdownMenuItem
                icon={Trash2}
                danger
                onClick={() => void remove(count).then((isGone) => isGone && navigate(COUNTS))}
              >
                {t('stocktaking.deleteCount')}
              </DropdownMenuItem>
            )}
          </ActionMenu>
        )}
      </PageHeader>
      <RefusedEntries />
      {isEndedByOthers && (
        <Banner tone="wait" className="my-4">
          {t('stocktaking.endedMeanwhile')}
        </Banner>
      )}
      <Tabs<Part>
        aria-label={t('stocktaking.parts')}
        value={part}
        onValueChange={setPart}
        tabs={[
          { value: 'counting', label: t('stocktaking.tabCounting') },
          { value: 'summary', label: t('stocktaking.tabSummary'), count: figures.differing, wrong: true },
        ]}
      />
      {day.onTheRoad.length > 0 && (
        <Banner
          tone="wait"
          icon={Truck}
          action={<Button onClick={() => day.setAsks(true)}>{t('stocktaking.deliveries.change')}</Button>}
        >
          <b>{t('stocktaking.deliveries.onTheRoad')}</b>
          <br />
          {t('stocktaking.deliveries.added', {
            sellers: day.onTheRoad.map(({ sellerOrgName }) => sellerOrgName).join(', '),
          })}
        </Banner>
      )}
      <Loaded from={query}>
        {() =>
          part === 'counting' ? (
            <InventoryCountGrid items={items} figures={figures} isEditable={isEditable} />
          ) : (
            <InventoryCountSummary items={items} figures={figures} />
          )
        }
      </Loaded>
      {isEditable && (
        <ActionBar says={waiting > 0 ? t('stocktaking.sendFirst', { number: waiting }) : <Outlook {...figures} />}>
          <Button
            onClick={() => {
              // Nothing is written at this point; the count stays active and can be opened again
              // from the list.
              notify.success(t('stocktaking.draftSaved'), { duration: 3000 })
              return navigate(COUNTS)
            }}
          >
            {t('stocktaking.saveDraft')}
          </Button>
          <Button variant="primary" disabled={figures.counted === 0 || waiting > 0} onClick={finish}>
            {t('stocktaking.finish')}
          </Button>
        </ActionBar>
      )}
      {canCount && count.status === 'completed' && (
        <ActionBar says={<Outlook {...figures} />}>
          <Button variant="primary" onClick={steps.apply}>
            {t('stocktaking.applyCount')}
          </Button>
        </ActionBar>
      )}
      <EditCountDialog count={count} open={isEditing} onClose={() => setEditing(false)} />
      {question}
    </>
  )
}

/** What the end of the count will change. */
function Outlook({ total, counted, differing }: { total: number; counted: number; differing: number }) {
  const { t, count } = useLanguage()
  // With 20 items, 15 of them counted and 3 differing, the text says that 3 will change and 5
  // uncounted are skipped.
  const skipped = total - counted
  // Must come first: with nothing counted nothing differs either, and the text below would claim
  // that all agrees.
  if (counted === 0) return t('stocktaking.countFirst')
  return [
    differing > 0 ? count(differing, 'stocktaking.willChange') : t('stocktaking.allAgree'),
    skipped > 0 && count(skipped, 'stocktaking.uncountedSkipped'),
  ]
    .filter(Boolean)
    .join(', ')
}
