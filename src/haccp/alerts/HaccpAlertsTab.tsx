/*
 * Switches between four parts, beginning with the alerts. Only the chosen part is mounted, so what
 * a part keeps in its own state, such as the alert opened in the list, is gone after a switch. The
 * branch goes only to the corrective actions and the audits, both read-only here.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Audits } from '../documents/audits/Audits'
import { CorrectiveActions } from '../documents/corrective/CorrectiveActions'
import { Parts } from '../registers/Parts'
import { AlertList } from './AlertList'
import { AlertSettings } from './AlertSettings'

/**
 * A new part needs its name here, an option in the switch and a line that draws it.
 */
type Part = 'alerts' | 'corrective-actions' | 'audits' | 'settings'

/** What the whole company has to see to, whichever branch is chosen. */
export default function HaccpAlertsTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const [part, choose] = useState<Part>('alerts')
  return (
    <>
      <Parts
        aria-label={t('haccp.alertsAndNotifications')}
        value={part}
        onValueChange={choose}
        options={[
          { value: 'alerts', label: t('haccp.alertsTab') },
          { value: 'corrective-actions', label: t('haccp.correctiveActions') },
          { value: 'audits', label: t('haccp.audits') },
          { value: 'settings', label: t('haccp.settings') },
        ]}
      />
      {part === 'alerts' && <AlertList />}
      {part === 'corrective-actions' && <CorrectiveActions branchId={branchId} readOnly />}
      {part === 'audits' && <Audits branchId={branchId} readOnly />}
      {part === 'settings' && <AlertSettings />}
    </>
  )
}
