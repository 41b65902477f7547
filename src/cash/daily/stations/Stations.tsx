/*
 * Lets the stations of a branch be added, renamed and switched on or off in a drawer. The outer
 * component decides which branch is shown; the list inside edits a local copy, and nothing is sent
 * until it is saved. There is no removal, only the switch.
 */
import { Plus, Store } from 'lucide-react'
import { useState } from 'react'
import type { Branch } from '@/core/organisation'
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Drawer, DrawerContent, Field, notify, Select, Switch, TextInput } from '@/core/ui'
import { type Station, useSaveStations } from './useStations'

/** Where a branch has several places that close the day for themselves, each has a report of its own. */
export function Stations({ branches }: { branches: Branch[] }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Null until somebody chooses, and then the first branch is shown.
  const [branchId, setBranchId] = useState<string | null>(null)
  // Also falls back to the first branch if the chosen one is no longer in the list. Without
  // branches it is undefined and the drawer gets no content.
  const branch = branches.find(({ id }) => id === branchId) ?? branches[0]
  return (
    <>
      <Button
        variant="plain"
        icon={Store}
        title={t('dailyReports.stations')}
        className="lg:max-[90rem]:[&>span]:sr-only"
        onClick={() => setOpen(true)}
      >
        {t('dailyReports.stations')}
      </Button>
      <Drawer open={isOpen} onOpenChange={setOpen}>
        {branch && (
          <DrawerContent title={t('dailyReports.stations')} description={t('dailyReports.stationsText')}>
            {branches.length > 1 && (
              <Field label={t('common.branch')} className="mb-5">
                <Select
                  options={branches.map(({ id, name }) => ({ value: id, label: name }))}
                  value={branch.id}
                  onValueChange={setBranchId}
                />
              </Field>
            )}
            <StationList key={branch.id} branch={branch} onDone={() => setOpen(false)} />
          </DrawerContent>
        )}
      </Drawer>
    </>
  )
}

/**
 * The caller gives it the branch id as key, so choosing another branch mounts a new list. Without
 * that the state would keep the stations of the branch before, and saving would write them to the
 * wrong one.
 */
function StationList({ branch, onDone }: { branch: Branch; onDone: () => void }) {
  const { t } = useLanguage()
  // Starts as the very array of the branch. The unsaved mark compares by reference, so editing
  // must always put a new array here and never alter this one. Typing a name and then restoring it
  // still counts as unsaved.
  const [stations, setStations] = useState<Station[]>(branch.daily_report_stations)
  const save = useSaveStations()
  // Copies the array and the one station that matches. A station just added can be found as well,
  // because it gets a random id in the browser before it is ever saved.
  const change = (id: string, entry: Partial<Station>) =>
    setStations(stations.map((station) => (station.id === id ? { ...station, ...entry } : station)))
  return (
    <div data-unsaved={stations !== branch.daily_report_stations || undefined}>
      <ul className="grid gap-2">
        {stations.map(({ id, name, isActive }) => (
          <li key={id} className="flex items-center gap-3">
            <TextInput
              aria-label={t('dailyReports.station')}
              placeholder={t('dailyReports.stationExample')}
              value={name}
              onValueChange={(text) => change(id, { name: text })}
            />
            <Switch
              aria-label={t('dailyReports.stationActive', { name })}
              value={isActive}
              onValueChange={(on) => change(id, { isActive: on })}
            />
          </li>
        ))}
      </ul>
      <Button
        className="my-3"
        variant="plain"
        icon={Plus}
        onClick={() => setStations([...stations, { id: crypto.randomUUID(), name: '', isActive: true }])}
      >
        {t('dailyReports.addStation')}
      </Button>
      <ActionBar>
        <Button onClick={onDone}>{t('common.cancel')}</Button>
        <Button
          variant="primary"
          onClick={async () => {
            // The drawer closes only once saving has succeeded. After a failure it stays open with
            // everything typed, so that it can be tried again.
            try {
              await save(branch.id, stations)
              onDone()
            } catch (error) {
              notify.error(failureOf(error))
            }
          }}
        >
          {t('common.save')}
        </Button>
      </ActionBar>
    </div>
  )
}
