/*
 * Lets a person look for payment apps and pick one. A press on the button runs look, which keeps
 * what the plugin finds in apps and then reports one of four outcomes: none, several, exactly one,
 * or a failure. Exactly one goes straight to onOnlyOne; rows in the list go to onChoose when
 * opened. The choice itself lives with the parent and comes back through chosen, which only
 * decides which row is marked.
 */
import { Smartphone } from 'lucide-react'
import { useState } from 'react'
import { reachesDevices } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Button, notify, Row, Rows } from '@/core/ui'
import { findInstalledPaymentApps, type InstalledPaymentApp } from '../../plugins/gptomApp2App'

/** Finds the payment apps on this device; a single one is taken at once. */
export function AppSearch({
  chosen,
  onChoose,
  onOnlyOne,
}: {
  /**
   * An app counts as chosen only when brand and environment both match, so the same brand in
   * another environment stays unmarked.
   */
  chosen: Pick<InstalledPaymentApp, 'brand' | 'environment'>
  onChoose: (app: InstalledPaymentApp) => void
  onOnlyOne: (app: InstalledPaymentApp) => void
}) {
  const { t } = useLanguage()
  const [apps, setApps] = useState<InstalledPaymentApp[]>([])
  const [isLooking, setLooking] = useState(false)

  const look = async () => {
    setLooking(true)
    try {
      const installed = await findInstalledPaymentApps()
      // Set before the count is looked at, so a single app is listed too and can be picked again
      // later. A failed search never gets here and leaves the earlier list standing.
      setApps(installed)
      const [first, ...others] = installed
      if (!first) notify.error(t('terminalSettings.noApp'), { duration: 10_000 })
      else if (others.length > 0) notify.info(t('terminalSettings.severalApps'), { duration: 5000 })
      else {
        // Runs inside the try: if the parent's handler throws, the failure notice appears instead
        // of the success one.
        onOnlyOne(first)
        notify.success(t('terminalSettings.detected', { app: first.label }), { duration: 3000 })
      }
    } catch (error) {
      notify.error(t('terminalSettings.detectFailed', { reason: (error as Error).message }))
    } finally {
      setLooking(false)
    }
  }

  return (
    <div className="grid gap-2">
      <Button
        icon={Smartphone}
        className="h-auto max-w-full justify-self-start text-left whitespace-normal"
        busy={isLooking}
        disabled={!reachesDevices()}
        onClick={() => void look()}
      >
        {t(isLooking ? 'terminalSettings.detecting' : 'terminalSettings.detect')}
      </Button>
      {!reachesDevices() && <p className="text-sm text-soft">{t('terminalSettings.detectOnDevice')}</p>}
      {apps.length > 0 && (
        <Rows>
          {apps.map((app) => (
            <Row
              key={app.packageName}
              title={app.label}
              note={app.packageName}
              selected={app.brand === chosen.brand && app.environment === chosen.environment}
              onOpen={() => onChoose(app)}
            />
          ))}
        </Rows>
      )}
    </div>
  )
}
