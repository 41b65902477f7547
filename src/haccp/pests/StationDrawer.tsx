/*
 * Decides what the station drawer holds: the details of a station with its history, a form for the
 * station, or a form for one check. Which of them it is lies in the OpenedStation value owned by
 * the parent; every step here goes through open, which replaces that value, or closes the drawer
 * with null. Details leads on to both forms, and a check started from there leads back to it.
 */
import { shortDay } from '@/core/dates'
import { Pencil, Trash2 } from 'lucide-react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionBar, Badge, Button, confirm, DrawerContent, Facts, Section } from '@/core/ui'
import { CheckForm } from './CheckForm'
import { Checks } from './Checks'
import { StationForm } from './StationForm'
import { stationTypes } from './stationForms'
import { type Check, type Station, useStationWrites } from './useStations'

/** What is open of a station, and of its checks; null for a new one. */
export type OpenedStation =
  | { part: 'details' | 'station'; station: Station | null }
  /** `back` to the station, where one came from there. */
  | { part: 'check'; station: Station; check?: Check; back?: boolean }

/** A station with its checks, or a form of either. */
export function StationDrawer({
  branchId,
  opened,
  open,
}: {
  branchId: string
  opened: OpenedStation
  open: (next: OpenedStation | null) => void
}) {
  const { t } = useLanguage()
  const { station } = opened
  // Checks come first, as their station is never null and the title needs its number. Without a
  // check the form enters a new one. With back set, finishing returns to the details of the same
  // station; otherwise it closes the drawer.
  if (opened.part === 'check')
    return (
      <DrawerContent
        title={opened.check ? t('haccp.editRecord') : `${t('haccp.stationControl')} ${opened.station.station_number}`}
        description={opened.station.location}
      >
        <CheckForm
          branchId={branchId}
          station={opened.station}
          check={opened.check ?? null}
          onDone={() => open(opened.back ? { part: 'details', station } : null)}
        />
      </DrawerContent>
    )
  // A missing station leads to the form whatever the part says, so 'details' with null also enters
  // a new one. Past this point the station is known to be there, which Details relies on.
  if (opened.part === 'station' || !station)
    return (
      <DrawerContent title={t(station ? 'haccp.editRecord' : 'haccp.newMonitoringStation')}>
        <StationForm branchId={branchId} station={station} onDone={() => open(null)} />
      </DrawerContent>
    )
  return <Details branchId={branchId} station={station} open={open} />
}

function Details({
  branchId,
  station,
  open,
}: {
  branchId: string
  station: Station
  open: (next: OpenedStation | null) => void
}) {
  const { t } = useLanguage()
  // Each button hangs on its own permission, and without any of the three the drawer has no foot
  // at all.
  const { canCreate, canEdit, canDelete } = useModulePermissions('haccp')
  const { remove } = useStationWrites()
  // The question has a text of its own, because with the station its checks are at stake too.
  const ask = async () => {
    const isSure = await confirm({
      title: t('common.confirm'),
      text: t('haccp.deletesChecks'),
      action: t('common.delete'),
    })
    // The drawer closes when the removal reports success. After a refusal or a failure the station
    // stays open, so it can be tried again.
    if (isSure && (await remove(station.id))) open(null)
  }
  // Both ways to a check pass back: true, so saving it ends up here again with the history in
  // view. Editing the station passes no such mark, and its form closes the drawer when done.
  return (
    <DrawerContent
      title={`${t('haccp.station')} ${station.station_number}`}
      description={station.location}
      foot={
        (canCreate || canEdit || canDelete) && (
          <ActionBar
            apart={
              canDelete && (
                <Button variant="plain" icon={Trash2} onClick={ask}>
                  {t('common.delete')}
                </Button>
              )
            }
          >
            {canEdit && (
              <Button icon={Pencil} onClick={() => open({ part: 'station', station })}>
                {t('common.edit')}
              </Button>
            )}
            {canCreate && (
              <Button variant="primary" onClick={() => open({ part: 'check', station, back: true })}>
                {t('haccp.stationControl')}
              </Button>
            )}
          </ActionBar>
        )
      }
    >
      <Facts
        facts={[
          [
            t('common.status'),
            station.status === 'active' ? (
              t('haccp.stationActive')
            ) : (
              <Badge tone="wrong">{t('haccp.needsService')}</Badge>
            ),
          ],
          [t('haccp.type'), t(stationTypes[station.station_type])],
          [t('haccp.installationDate'), station.installation_date && shortDay(station.installation_date)],
          [t('haccp.lastInspection'), station.last_check_date && shortDay(station.last_check_date)],
          Boolean(station.notes) && [t('common.notes'), station.notes],
        ]}
      />
      <Section title={t('common.history')} className="mt-6">
        <Checks
          branchId={branchId}
          stationId={station.id}
          onEdit={(check) => open({ part: 'check', station, check, back: true })}
        />
      </Section>
    </DrawerContent>
  )
}
