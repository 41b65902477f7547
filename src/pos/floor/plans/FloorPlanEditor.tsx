/*
 * Shows one room as a plan on which tables are moved, added, edited and deleted. Stored tables
 * come from useTables, and moves are laid over them in a map of places until savePlaces sends them
 * together. Drags and arrow keys both end in move, which has movedTo work out the new place.
 * Adding, editing and deleting go to the database at once, without waiting for the moves. What is
 * drawn, saved or listed in the properties takes its place from placeOf, so an unsaved move counts
 * everywhere.
 */
import { Minus, Plus, RotateCcw } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Floor, IconButton, Loaded, PageHeader, SaveBar, Switch } from '@/core/ui'
import { type Table, useTables } from '../tables/useTables'
import { type TableEntry, useTableChanges } from '../tables/useTableChanges'
import { DraggableTableTile } from './DraggableTableTile'
import { freePlace, movedTo, type Place } from './moving'
import { TableFormSheet } from './TableFormSheet'
import { TableProperties } from './TableProperties'
import { useDragging } from './useDragging'
import { type FloorPlan, useFloorPlans } from './useFloorPlans'

const LEAST_ZOOM = 0.5
const MOST_ZOOM = 2

/**
 * Rounds to tenths, then holds the result between the two limits. It also clears what floating
 * point leaves behind: 1.1 + 0.1 becomes 1.2, and 0.5 - 0.1 goes back up to 0.5.
 */
const rounded = (zoom: number) => Math.min(MOST_ZOOM, Math.max(LEAST_ZOOM, Math.round(zoom * 10) / 10))

/** Where the tables of a room stand: they are dragged into place, and saved together. */
export function FloorPlanEditor({ branchId, floorPlanId }: { branchId: string; floorPlanId: string }) {
  const { t } = useLanguage()
  const { plans } = useFloorPlans(branchId)
  const back = { to: '/dashboard/pos/tables', label: t('floor.editor.close') }
  return (
    <Loaded from={plans}>
      {(all) => {
        // The plan is looked up by the id that was passed in, so an unknown one ends in the empty
        // state with the same way back. The key on Editor gives another plan a fresh state, so
        // unsaved places don't carry over.
        const plan = all.find(({ id }) => id === floorPlanId)
        if (plan) return <Editor key={plan.id} plan={plan} back={back} />
        return (
          <>
            <PageHeader title={t('floor.plans.title')} back={back} />
            <EmptyState title={t('floor.editor.notFound')} />
          </>
        )
      }}
    </Loaded>
  )
}

function Editor({ plan, back }: { plan: FloorPlan; back: { to: string; label: string } }) {
  const { t, count } = useLanguage()
  const query = useTables(plan.branch_id)
  const changes = useTableChanges(plan.branch_id)
  const [isOnGrid, setOnGrid] = useState(true)
  const [selectedId, select] = useState<string | null>(null)
  // Null keeps the form closed, 'new' opens it empty, and a table opens it for that table.
  const [edited, setEdited] = useState<Table | 'new' | null>(null)
  // Holds whole places in pixels of the plan, not distances, by table id. A change makes a new
  // Map, since React would not see one made inside the old.
  const [moved, setMoved] = useState<ReadonlyMap<string, Place>>(new Map())
  const { page, zoom, setZoom } = useZoom(plan.width)

  // The tables of the whole branch are kept besides those of this room, because the form refuses a
  // number that is taken in another room too.
  const ofBranch = query.data ?? []
  const tables = ofBranch.filter(({ floor_plan_id }) => floor_plan_id === plan.id)
  // Looked up by id in the newest rows, so the properties show fresh values and empty themselves
  // once the table is gone.
  const selected = tables.find(({ id }) => id === selectedId) ?? null
  // Null both for a new table and for a closed form; saveTable reads it as the sign to create.
  const table = edited === 'new' ? null : edited
  // what somebody else has removed meanwhile is not moved
  const unsaved = tables.filter(({ id }) => moved.has(id))
  const placeOf = ({ id, position_x: x, position_y: y }: Table) => moved.get(id) ?? { x, y }
  // Starts from the unsaved place if there is one, so moves add up. The grid switch counts at the
  // time of the move; turning it on later shifts nothing by itself.
  const move = (which: Table, by: Place, snaps = isOnGrid) =>
    setMoved(new Map(moved).set(which.id, movedTo(placeOf(which), by, which, plan, snaps)))
  // The distance is divided by the zoom to get pixels of the plan: 30 pixels at zoom 0.5 are 60
  // there.
  const { drag, handlersOf } = useDragging((which, by) => {
    select(which.id)
    move(which, { x: by.x / zoom, y: by.y / zoom })
  })

  // The Place objects that are sent are the very ones in the map, and movedTo makes a new object
  // for each move. Comparing them by identity afterwards therefore tells a table that was moved
  // again during the save, even back to the same spot. After a failure the map is left as it was,
  // and the save bar stays.
  const savePlaces = async () => {
    const sent = unsaved.map((each) => ({ id: each.id, place: placeOf(each) }))
    const places = sent.map(({ id, place }) => ({ id, position_x: place.x, position_y: place.y }))
    const isSaved = await changes.bulkUpdatePositions(places).then(
      () => true,
      () => false,
    )
    // what was dragged meanwhile is not saved yet
    if (isSaved)
      setMoved(
        (now) => new Map([...now].filter(([id, place]) => !sent.some((one) => one.id === id && one.place === place))),
      )
  }
  // An error is passed on to the form, which then stays open. A new table gets its place from
  // freePlace, which is given the unsaved places of the others, so it keeps clear of where they
  // are drawn now. The place is added here because the form has no fields for it.
  const saveTable = async (entries: TableEntry, changed: Partial<TableEntry>) => {
    if (table) return changes.updateTable({ id: table.id, formData: changed })
    const standing = tables.map((each) => ({ ...each, position_x: placeOf(each).x, position_y: placeOf(each).y }))
    const { x, y } = freePlace(standing, entries, plan)
    const formData = { ...entries, position_x: x, position_y: y }
    select((await changes.createTable({ floorPlanId: plan.id, formData })).id)
  }
  // The error is swallowed so that the click leaves no unhandled rejection. A place still held for
  // the deleted table does no harm, as unsaved goes through the existing tables.
  const remove = async (id: string) => {
    await changes.deleteTable(id).catch(() => undefined)
    if (id === selectedId) select(null)
  }

  return (
    <>
      <PageHeader title={plan.name} note={`(${count(tables.length, 'floor.editor.tables')})`} back={back} />
      <div ref={page} className="k-draw">
        <div className="k-draw__tools">
          <Button icon={Plus} onClick={() => setEdited('new')}>
            {t('floor.tables.add')}
          </Button>
          <Switch label={t('floor.editor.grid')} value={isOnGrid} onValueChange={setOnGrid} />
          <span className="flex items-center">
            <IconButton icon={Minus} label={t('floor.zoom.out')} onClick={() => setZoom(rounded(zoom - 0.1))} />
            <output>{Math.round(zoom * 100)}%</output>
            <IconButton icon={Plus} label={t('floor.zoom.in')} onClick={() => setZoom(rounded(zoom + 0.1))} />
            <IconButton icon={RotateCcw} label={t('floor.zoom.reset')} onClick={() => setZoom(1)} />
          </span>
        </div>
        <div className="k-canvas">
          <Loaded from={query}>
            {() => (
              <Floor
                width={plan.width}
                height={plan.height}
                zoom={zoom}
                image={plan.background_image_url}
                grid={isOnGrid}
                label={plan.name}
              >
                {tables.map((each) => {
                  const place = placeOf(each)
                  const isDragging = drag?.table.id === each.id
                  // During a drag the table follows the pointer freely; the grid and the walls
                  // come in with movedTo, once the move is made.
                  const shown = isDragging ? { x: place.x + drag.by.x / zoom, y: place.y + drag.by.y / zoom } : place
                  return (
                    <DraggableTableTile
                      key={each.id}
                      {...handlersOf(each)}
                      table={each}
                      position={shown}
                      isSelected={each.id === selectedId}
                      isDragging={isDragging}
                      isMoved={moved.has(each.id)}
                      onClick={() => select(each.id)}
                      onDoubleClick={() => setEdited(each)}
                      onStep={(by) => move(each, by)}
                    />
                  )
                })}
              </Floor>
            )}
          </Loaded>
        </div>
        <TableProperties
          table={selected}
          place={selected && placeOf(selected)}
          isMoved={selected !== null && moved.has(selected.id)}
          onEdit={() => setEdited(selected)}
          onDelete={() => remove(selected!.id)}
        />
        {unsaved.length > 0 && (
          <SaveBar
            changes={unsaved.length}
            says={count(unsaved.length, 'floor.editor.moved')}
            onDiscard={() => setMoved(new Map())}
            onSave={savePlaces}
            label={t('floor.editor.save')}
          />
        )}
      </div>
      <TableFormSheet
        open={edited !== null}
        table={table}
        existingTableNumbers={ofBranch.filter(({ id }) => id !== table?.id).map(({ table_number }) => table_number)}
        onSubmit={saveTable}
        onClose={() => setEdited(null)}
      />
    </>
  )
}

/**
 * Pixels of width set aside for the properties in a window at least 1024 wide.
 */
const PROPERTIES = 304

/** The plan opens in the largest step that fits beside the properties. */
function useZoom(planWidth: number) {
  const page = useRef<HTMLDivElement>(null)
  const [zoom, setZoom] = useState(1)
  useEffect(() => {
    // The ref is set by now, as effects run after the div is in the page. With 1104 pixels of page
    // in a wide window, 800 are left; for a plan 1200 wide that gives 0.66, cut down to 0.6. Plain
    // rounding would give 0.7, and 840 pixels would not fit.
    const room = page.current!.clientWidth - (window.innerWidth < 1024 ? 0 : PROPERTIES)
    // A very wide plan still opens at 0.5, the least zoom, and a small one is not enlarged beyond
    // 1. This runs again for another plan width, not when the window is resized.
    setZoom(Math.min(1, rounded(Math.floor((room / planWidth) * 10) / 10)))
  }, [planWidth])
  return { page, zoom, setZoom }
}
