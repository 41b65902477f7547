/*
 * Lists the kitchen stations of a branch and lets them be added, edited, switched and deleted in a
 * single dialog. `KitchenStations` holds the one piece of state that swaps the list for the form
 * and back. An empty list offers suggestions instead, each of which saves a station directly.
 * Every write names the same `stationEntries`, so the same list is refreshed after it.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle, Dot } from '@/core/ui'
import { useCatalogueRefresh } from '../../records/changes'
import { EntryList } from '../entries/EntryList'
import { EntryRow } from '../entries/EntryRow'
import { useDeleteEntry, useSaveEntry } from '../entries/useEntryChanges'
import { KitchenStationForm } from './KitchenStationForm'
import {
  alreadyThere,
  KITCHEN_STATION_SUGGESTIONS,
  type KitchenStation,
  stationEntries,
  useKitchenStations,
} from './kitchenStations'

export const KitchenStationsDialog = ({
  open,
  onOpenChange,
  branchId,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
}) => {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('posConfig.kitchen.title')}</DialogTitle>
          <DialogDescription>{t('posConfig.kitchen.note')}</DialogDescription>
        </DialogHeader>
        <KitchenStations branchId={branchId} />
      </DialogContent>
    </Dialog>
  )
}

function KitchenStations({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const entries = stationEntries(branchId)
  const stations = useKitchenStations(branchId)
  // Null shows the list, `new` an empty form, and a station the form filled with it.
  const [edited, setEdited] = useState<KitchenStation | 'new' | null>(null)
  const refresh = useCatalogueRefresh()
  const removal = useDeleteEntry(entries, { done: () => t('posConfig.kitchen.deleted') })
  // The count is the next place when places run from 0: with stations at 0, 1 and 2 a new one gets
  // 3. Until the list is read it is 0.
  const place = stations.data?.length ?? 0

  // Must stay below the hooks, because React needs the same hooks in each render, whether the list
  // or the form is shown.
  if (edited) {
    const station = edited === 'new' ? null : edited
    return <KitchenStationForm branchId={branchId} station={station} place={place} onClose={() => setEdited(null)} />
  }
  // Nothing is deleted until the question is answered with yes. The product list is refreshed only
  // after a successful removal; the station list is refreshed by the mutation itself.
  const remove = async ({ id, name }: KitchenStation) => {
    const isSure = await confirm({
      title: t('posConfig.kitchen.deleteQuestion', { name }),
      text: t('posConfig.kitchen.deleteNote'),
      action: t('posConfig.kitchen.delete'),
    })
    // products have lost it too
    if (isSure) removal.mutate(id, { onSuccess: () => void refresh(['pos-products-config']) })
  }
  // The add button stands below the suggestions too, so a station of another name can be the
  // first.
  return (
    <EntryList
      from={stations}
      none={<Suggestions branchId={branchId} />}
      add={t('posConfig.kitchen.add')}
      onAdd={() => setEdited('new')}
    >
      {(station) => (
        <EntryRow
          key={station.id}
          entries={entries}
          entry={station}
          colour={station.color}
          onEdit={() => setEdited(station)}
          onDelete={() => remove(station)}
        />
      )}
    </EntryList>
  )
}

/** Stations that most kitchens have, each one press away. */
function Suggestions({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  // Shown only for an empty list, so the suggestions give way to the rows once the first station
  // has been read back.
  return (
    <>
      <p>{t('posConfig.kitchen.none')}</p>
      <div className="mt-3 flex flex-wrap gap-2">
        {KITCHEN_STATION_SUGGESTIONS.map((station) => (
          <Suggestion key={station.name} branchId={branchId} station={station} />
        ))}
      </div>
    </>
  )
}

/**
 * Each button has a mutation of its own, so pressing one disables that one alone while it is being
 * saved.
 */
function Suggestion({
  branchId,
  station,
}: {
  branchId: string
  station: (typeof KITCHEN_STATION_SUGGESTIONS)[number]
}) {
  const { t } = useLanguage()
  // The station goes in with its suggested name and colour, without the form, and at place 0,
  // since the list was empty when it was offered.
  const addition = useSaveEntry(stationEntries(branchId), {
    done: ({ name }) => t('posConfig.kitchen.addedOne', { name }),
    refused: alreadyThere(),
  })
  return (
    <Button
      disabled={addition.isPending}
      onClick={() => addition.mutate({ ...station, branch_id: branchId, display_order: 0 })}
    >
      <Dot colour={station.color} /> {station.name}
    </Button>
  )
}
