/*
 * Scans the network through the printer object it is given and lists what has answered. The scan's
 * progress and results live in that object, and the subnet and the chosen address come from the
 * parent too, so this component keeps no state of its own. Picking a result passes it to onChoose
 * and does not connect to the printer.
 */
import { Search, Square } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Field, notify, Progress, TextInput } from '@/core/ui'
import { BrowserNote, type DiscoveredPrinter, type FiscalPrinter } from '@/pos/fiscal'

/** Looks for printers in the local network, so that nobody has to know an address. */
export function PrinterSearch({
  printer,
  model,
  chosenIp,
  subnet,
  onSubnetChange,
  onChoose,
}: {
  printer: FiscalPrinter
  /** decides on which ports a printer may answer */
  model: string
  /**
   * The address now in the form, whether picked here or typed by hand; a result with the same
   * address is shown as pressed.
   */
  chosenIp: string
  /**
   * The first three parts of an address, such as 192.168.8, or an empty string to search without
   * naming a subnet.
   */
  subnet: string
  onSubnetChange: (subnet: string) => void
  onChoose: (found: DiscoveredPrinter) => void
}) {
  const { t } = useLanguage()
  const { isScanning, scanProgress: progress, discoveredPrinters } = printer

  const scan = async () => {
    // each word takes the place of the one before
    const id = 'printer-search'
    // Names the subnet if one was typed, and otherwise speaks of the network in general.
    notify.info(subnet ? t('posConfig.stations.scanning', { subnet }) : t('pos.scanningNetwork'), { id })
    printer.clearError()
    // Has to come before the scan, because the ports to try depend on the model.
    printer.setModel(model)
    // An empty subnet is passed as undefined, so that it counts as not given rather than as a
    // subnet without a name.
    const found = await printer.scanForPrinters(undefined, subnet || undefined)
    if (found.length) notify.success(`${t('pos.foundPrinters')}: ${found.length}`, { id })
    else if (printer.error) notify.error(printer.error, { id })
    else notify.warning(t('pos.noPrintersFound'), { id, duration: 5000 })
  }
  // Hands over the whole result, with its port and whatever else was found, not just the address.
  // A printer without a name is announced by its address.
  const choose = (found: DiscoveredPrinter) => {
    onChoose(found)
    notify.success(`${t('pos.selected')}: ${found.name || found.ip}`)
  }

  // The two buttons have different keys, so React swaps one for the other instead of turning the
  // search button into the stop button under the pointer. Searching is also barred while the
  // printer is connecting.
  return (
    <div className="grid gap-2">
      <div className="flex flex-wrap items-end gap-3">
        <Field label={t('posConfig.stations.subnet')} className="min-w-0 flex-1 basis-44">
          <TextInput
            value={subnet}
            onValueChange={(typed) => onSubnetChange(typed.trim())}
            inputMode="decimal"
            placeholder={t('posConfig.page.example', { example: '192.168.8' })}
            disabled={isScanning}
          />
        </Field>
        {isScanning ? (
          <Button key="stop" icon={Square} onClick={() => printer.stopScan()}>
            {t('common.stop')}
          </Button>
        ) : (
          <Button key="search" icon={Search} disabled={printer.isConnecting} onClick={scan}>
            {t('pos.scanNetwork')}
          </Button>
        )}
      </div>
      <BrowserNote />
      {isScanning && progress && (
        <Progress
          label={progress.current}
          value={progress.scanned}
          max={progress.total}
          text={`${progress.scanned}/${progress.total}`}
        />
      )}
      {discoveredPrinters.length > 0 && (
        <ul>
          {discoveredPrinters.map((found) => {
            const address = `${found.ip}:${found.port}`
            return (
              <li key={address} className="border-b border-line">
                <button
                  type="button"
                  aria-pressed={found.ip === chosenIp}
                  className="flex min-h-control w-full items-center gap-3 px-2 py-1 text-left aria-pressed:bg-ink aria-pressed:text-sheet"
                  onClick={() => choose(found)}
                >
                  <span className="min-w-0 flex-1">
                    <b className="block">{found.name || address}</b>
                    <small className="text-xs">{address}</small>
                  </span>
                  {found.responseTime !== undefined && <small className="text-xs">{found.responseTime}ms</small>}
                </button>
              </li>
            )
          })}
        </ul>
      )}
    </div>
  )
}
