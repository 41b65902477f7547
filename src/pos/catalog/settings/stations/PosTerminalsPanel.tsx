/*
 * Shows the stations of one branch and lets the user test, edit, delete or add one. The list comes
 * from useStations and passes through Loaded, which calls the render function with the rows. Each
 * row hands its own station to the printer checks, to the deletion or to the edited state. That
 * state drives the single StationDialog below the list, and closing the dialog sets it back to
 * null.
 */
import { Activity, Pencil, Plus, Printer, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, IconButton, Loaded } from '@/core/ui'
import { SettingsSection } from '../SettingsSection'
import { StationDialog } from './StationDialog'
import { modelName, modelOf, printerAddress, type Station } from './stations'
import { usePrinterChecks } from './usePrinterChecks'
import { useDeleteStation, useStations } from './useStations'

/** The tills of a branch, each with its receipt printer. */
export function PosTerminalsPanel({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const stations = useStations(branchId)
  // One set of checks serves the whole list, so isPrinting disables the test button of every row
  // while one page is being printed.
  const { diagnose, printTestPage, isPrinting } = usePrinterChecks()
  const removal = useDeleteStation()
  // null keeps the dialog closed, 'new' opens it empty, and a station opens it for editing. The
  // station is the row as it was when the pencil was clicked.
  const [edited, setEdited] = useState<Station | 'new' | null>(null)

  // Waits for the answer before anything is deleted; the name serves only the question.
  const remove = async ({ id, name }: Station) => {
    const isSure = await confirm({
      title: t('posConfig.stations.deleteQuestion'),
      text: t('posConfig.stations.deleteNote', { name }),
      keep: t('common.cancel'),
      action: t('common.delete'),
    })
    // Deletes by id, so it does not matter if the list has changed while the question was open.
    if (isSure) removal.mutate(id)
  }

  // The add button and the dialog stand outside Loaded, so they do not depend on the list having
  // arrived. Both printer buttons need an address and are left out of a row without printer_ip.
  return (
    <SettingsSection title={t('pos.terminals')} description={t('pos.terminalsDesc')}>
      <Loaded from={stations}>
        {(listed) =>
          listed.length ? (
            <ul>
              {listed.map((station) => (
                <li key={station.id} className="flex flex-wrap items-center gap-x-3 border-b border-line py-1.5">
                  <About station={station} />
                  <div className="ml-auto flex items-center">
                    {station.printer_ip && (
                      <>
                        <IconButton
                          icon={Activity}
                          label={t('posConfig.stations.diagnosis')}
                          onClick={() => diagnose(station)}
                        />
                        <Button
                          variant="plain"
                          icon={Printer}
                          title={t('pos.testPrint')}
                          className="max-md:[&>span]:sr-only"
                          disabled={isPrinting}
                          onClick={() => printTestPage(station)}
                        >
                          {t('pos.testPrint')}
                        </Button>
                      </>
                    )}
                    <IconButton
                      icon={Pencil}
                      label={t('posConfig.page.editOne', { name: station.name })}
                      onClick={() => setEdited(station)}
                    />
                    <IconButton
                      icon={Trash2}
                      label={t('posConfig.page.deleteOne', { name: station.name })}
                      onClick={() => void remove(station)}
                    />
                  </div>
                </li>
              ))}
            </ul>
          ) : (
            <p className="text-soft">{t('pos.noTerminals')}</p>
          )
        }
      </Loaded>
      <Button icon={Plus} className="justify-self-end" onClick={() => setEdited('new')}>
        {t('pos.addTerminal')}
      </Button>
      <StationDialog branchId={branchId} edited={edited} onClose={() => setEdited(null)} />
    </SettingsSection>
  )
}

function About({ station }: { station: Station }) {
  const { t } = useLanguage()
  const { name, printer_ip, auto_print, print_order_number } = station
  return (
    <div className="min-w-0 flex-1 basis-52 wrap-anywhere">
      <p className="flex flex-wrap items-center gap-x-3">
        <span className="font-semibold">{name}</span>
        {printer_ip && auto_print && <Badge icon={Printer}>Auto</Badge>}
        {printer_ip && print_order_number && <Badge>{t('posConfig.stations.orderNumber')}</Badge>}
      </p>
      <p className="text-sm text-soft">
        {printer_ip ? `${printerAddress(station)} · ${modelName(modelOf(station))}` : t('pos.noPrinterConfigured')}
      </p>
    </div>
  )
}
