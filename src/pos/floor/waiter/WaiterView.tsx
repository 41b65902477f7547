/*
 * Shows the rooms of a branch as tabs, the chosen room's tables as tiles, and the chosen table's
 * panel beside them. Plans and tables come from queries; the component itself stores just the
 * chosen ids and whether the plans sheet is open, and looks the objects up again on each render.
 * Calls are worked out once here for the tables of every room, then shared by the tabs, the tiles
 * and the list of calls. Marking a round as seen, from the list or the panel, goes back through
 * the same `markSeen`, so these places stay in step.
 */
import { ArrowLeft, Bell } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Floor, IconLink, Loaded, Spinner } from '@/core/ui'
import { type FloorPlan, useFloorPlans } from '../plans/useFloorPlans'
import { type TableWithStatus, useServedTables } from '../tables/useTables'
import { useTableStatus } from '../tables/useTableStatus'
import { ReadyCalls } from './ReadyCalls'
import { RoomLegend } from './RoomLegend'
import { TablePanel } from './TablePanel'
import { useCalls } from './useCalls'
import { useFittingZoom } from './useFittingZoom'
import { ViewMenu } from './ViewMenu'
import { WaiterTableTile } from './WaiterTableTile'

/**
 * The sheet is loaded by a dynamic import, which leaves its code out of this module.
 */
const FloorPlansSheet = afterPage(
  async () => (await import('../plans/FloorPlansSheet')).FloorPlansSheet,
  ({ open }) => open,
)

/**
 * Numeric comparison puts table "2" before "10", which plain text order would reverse, and still
 * copes with numbers such as "A3".
 */
const byNumber = (one: TableWithStatus, other: TableWithStatus) =>
  one.table_number.localeCompare(other.table_number, 'pl', { numeric: true })

/** An evening in the rooms: who sits where, what is ready for whom, and beside it the chosen table. */
export function WaiterView({ branchId, canManage }: { branchId: string; canManage: boolean }) {
  const { t } = useLanguage()
  const { plans } = useFloorPlans(branchId)
  // `isSubscribed` goes to the tables query and to the legend, while `refresh` serves the menu.
  const { isSubscribed, refresh } = useTableStatus(branchId)
  const query = useServedTables(branchId, isSubscribed)
  // Null means that nobody has chosen yet, and the first plan is shown.
  const [chosenPlan, choosePlan] = useState<string | null>(null)
  const [chosenTable, chooseTable] = useState<string | null>(null)
  const [arePlansOpen, setPlansOpen] = useState(false)

  const all = query.data ?? NONE
  // Gets the tables of all rooms, not just the visible one, so that food for another room is still
  // announced.
  const { calls, markSeen } = useCalls(all)
  // A plan that was switched off stays visible as long as one of its tables has a current order;
  // otherwise those guests would drop out of sight.
  const isServed = ({ id }: FloorPlan) => all.some((each) => each.floor_plan_id === id && each.current_order_id)
  const floorPlans = (plans.data ?? []).filter((each) => each.is_active || isServed(each))
  // If the chosen plan disappears from the list, the first one takes its place. With no plans at
  // all this is undefined, and the empty state is drawn.
  const plan = floorPlans.find(({ id }) => id === chosenPlan) ?? floorPlans[0]
  // Tiles are positioned by coordinates, so sorting affects their sequence in the document and not
  // their place in the room.
  const tables = all.filter((table) => table.floor_plan_id === plan?.id).toSorted(byNumber)
  // Searches the visible room alone. The object found is one of those in `tables`, which is why
  // the tiles can compare with `===` to see which is selected.
  const table = tables.find(({ id }) => id === chosenTable) ?? null
  // `place` is the ref of the element that is measured. What remains in `view` is the percentage
  // with its two functions, spread into the menu as props.
  const { place, zoom, ...view } = useFittingZoom(plan)

  // Being undefined for those who may not manage plans, this one value removes both the menu entry
  // and the button in the empty states.
  const manage = canManage ? () => setPlansOpen(true) : undefined
  return (
    <div className="k-hall">
      <section className="k-hall__room" aria-label={t('floor.title')}>
        <div className="k-hall__bar">
          <IconLink icon={ArrowLeft} label={t('floor.toPos')} to="/dashboard/pos" variant="quiet" />
          <div className="k-strip" role="tablist" aria-label={t('floor.room')}>
            {floorPlans.map((each) => (
              <RoomTab
                key={each.id}
                plan={each}
                isChosen={each === plan}
                calls={calls.filter((call) => call.table.floor_plan_id === each.id).length}
                onChoose={() => {
                  choosePlan(each.id)
                  // The table lookup is limited to the visible room, so the panel would close
                  // anyway; but with the old id kept, it would open again on returning to that
                  // room.
                  chooseTable(null)
                }}
              />
            ))}
          </div>
          <ViewMenu
            {...view}
            onRefresh={refresh}
            plans={manage ? { count: plans.data?.length ?? 0, open: manage } : null}
          />
        </div>
        <RoomLegend tables={tables} isLive={isSubscribed} />
        <div ref={place} className="k-hall__view">
          <Loaded from={plans} skeleton={<Spinner />}>
            {() =>
              plan ? (
                <Loaded from={query} skeleton={<Spinner />}>
                  {() =>
                    tables.length === 0 ? (
                      <Nothing title={t('floor.noTables')} manage={manage}>
                        {t('floor.noTablesText')}
                      </Nothing>
                    ) : (
                      <Floor
                        width={plan.width}
                        height={plan.height}
                        zoom={zoom}
                        image={plan.background_image_url}
                        label={plan.name}
                      >
                        {tables.map((each) => (
                          <WaiterTableTile
                            key={each.id}
                            table={each}
                            isSelected={each === table}
                            isCalling={calls.some((call) => call.table === each)}
                            onClick={() => chooseTable(each.id)}
                          />
                        ))}
                      </Floor>
                    )
                  }
                </Loaded>
              ) : (
                <Nothing title={t('floor.plans.none')} manage={manage}>
                  {t('floor.plans.noneText')}
                </Nothing>
              )
            }
          </Loaded>
        </div>
        <ReadyCalls calls={calls} onSeen={markSeen} />
      </section>
      {table ? (
        <TablePanel key={table.id} table={table} onSeen={markSeen} onClose={() => chooseTable(null)} />
      ) : (
        <section className="k-hall__table">
          <p className="k-soft">{t('floor.chooseTable')}</p>
        </section>
      )}
      {canManage && <FloorPlansSheet branchId={branchId} open={arePlansOpen} onOpenChange={setPlansOpen} />}
    </div>
  )
}

/**
 * One shared array, because useCalls compares by identity. A fresh `[]` on each render would give
 * its memo a new result each time, which sets state while rendering, which renders again without
 * end.
 */
const NONE: TableWithStatus[] = []

/**
 * Draws one room's tab, with a bell and a number as long as something there waits unseen.
 */
function RoomTab({
  plan,
  isChosen,
  calls,
  onChoose,
}: {
  plan: FloorPlan
  isChosen: boolean
  /**
   * Counts rounds and not tables: two ready rounds for one table make 2.
   */
  calls: number
  onChoose: () => void
}) {
  const { t } = useLanguage()
  // Floor 0 gets no suffix, floor 1 reads "(P1)". An undefined `data-active` leaves the attribute
  // out altogether, whereas an empty string sets it.
  return (
    <button
      type="button"
      role="tab"
      aria-selected={isChosen}
      data-active={isChosen ? '' : undefined}
      onClick={onChoose}
    >
      {plan.name}
      {plan.floor_number !== 0 && ` (P${plan.floor_number})`}
      {calls > 0 && (
        <span className="k-hall__call" title={t('floor.call.list')}>
          <Bell aria-hidden />
          {calls}
        </span>
      )}
    </button>
  )
}

/**
 * The empty state for a branch without plans and for a room without tables. Without `manage` it
 * has text but no button.
 */
const Nothing = ({ title, manage, children }: { title: string; manage?: () => void; children: ReactNode }) => {
  const { t } = useLanguage()
  return (
    <EmptyState title={title} action={manage && <Button onClick={manage}>{t('floor.plans.title')}</Button>}>
      {children}
    </EmptyState>
  )
}
