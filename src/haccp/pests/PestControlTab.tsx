/*
 * Switches between the protocols and the stations of one branch; the choice is local state and
 * starts with the protocols.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Parts } from '../registers/Parts'
import { Protocols } from './Protocols'
import { Stations } from './Stations'

/**
 * The keys are also the type of the chosen part, so an option's value must be one of them, and
 * each component must accept branchId.
 */
const parts = { protocols: Protocols, stations: Stations }

/** What the pest-control company found, and what the staff sees at the traps between its visits. */
export default function PestControlTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const [part, choose] = useState<keyof typeof parts>('protocols')
  const Shown = parts[part]
  return (
    <>
      <Parts
        aria-label={t('haccp.dddRegister')}
        value={part}
        onValueChange={choose}
        options={[
          { value: 'protocols', label: t('haccp.dddProtocols') },
          { value: 'stations', label: t('haccp.monitoringStations') },
        ]}
      />
      <Shown branchId={branchId} />
    </>
  )
}
