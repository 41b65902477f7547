/*
 * Shows the stations in a table and opens a drawer for whatever is done with one of them. The
 * single piece of state is opened: rows and buttons set it, StationDrawer replaces it as one moves
 * on, and null closes the drawer. The station shown is looked up again in the loaded list, so the
 * drawer follows the data and not the copy it was opened with.
 */
import { shortDay } from '@/core/dates'
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, Drawer, EmptyState, PageTools, Table, useLast } from '@/core/ui'
import { type OpenedStation, StationDrawer } from './StationDrawer'
import { stationTypes } from './stationForms'
import { type Station, useStations } from './useStations'

/** The traps and bait stations, and when somebody last looked at each. */
export function Stations({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { canCreate } = useModulePermissions('haccp')
  const stations = useStations()
  const [opened, open] = useState<OpenedStation | null>(null)
  // The drawer closes as soon as opened is null, but its content is drawn from this last value, so
  // it does not go blank while closing.
  const shown = useLast(opened)

  const columns: Column<Station>[] = [
    {
      key: 'number',
      head: t('haccp.station'),
      phone: 'title',
      cell: ({ station_number }) => station_number,
      second: ({ location }) => location,
    },
    { key: 'type', head: t('haccp.type'), phone: 'meta', cell: ({ station_type }) => t(stationTypes[station_type]) },
    {
      key: 'checked',
      head: t('haccp.lastInspection'),
      phone: 'meta',
      cell: ({ last_check_date }) => (last_check_date ? shortDay(last_check_date) : '—'),
    },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      cell: ({ status }) =>
        status === 'active' ? t('haccp.stationActive') : <Badge tone="wrong">{t('haccp.needsService')}</Badge>,
    },
    {
      key: 'check',
      head: t('common.actions'),
      tools: true,
      // A check started from the table carries no back, so finishing it closes the drawer and
      // returns to the table.
      cell: (station) =>
        canCreate && (
          <Button variant="plain" onClick={() => open({ part: 'check', station })}>
            {t('haccp.stationControl')}
          </Button>
        ),
    },
  ]
  // The lookup in the drawer goes by id and falls back to the station it was opened with, for
  // instance while the list is not loaded. For a new station the id is undefined, nothing matches
  // and null remains. The cast is needed because replacing the station loses the tie between part
  // and station that the type demands.
  return (
    <>
      <PageTools
        action={
          canCreate && (
            <Button variant="primary" icon={Plus} onClick={() => open({ part: 'station', station: null })}>
              {t('haccp.addStation')}
            </Button>
          )
        }
      />
      <Table
        aria-label={t('haccp.monitoringStations')}
        rows={stations.data}
        from={stations}
        columns={columns}
        onOpen={(station) => open({ part: 'details', station })}
        empty={<EmptyState title={t('haccp.noStations')}>{t('haccp.noStationsText')}</EmptyState>}
      />
      <Drawer open={opened !== null} onOpenChange={() => open(null)}>
        {shown && (
          <StationDrawer
            branchId={branchId}
            // a check changes its station
            opened={
              {
                ...shown,
                station: stations.data?.find(({ id }) => id === shown.station?.id) ?? shown.station,
              } as OpenedStation
            }
            open={open}
          />
        )}
      </Drawer>
    </>
  )
}
