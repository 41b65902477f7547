import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Strip } from '@/core/ui'
import { Protocols } from './Protocols'
import { Stations } from './Stations'

const lists = { protocols: Protocols, stations: Stations }

/** What the pest-control company found, and what the staff sees at the traps between its visits. */
export default function PestControlTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const [list, show] = useState<keyof typeof lists>('protocols')
  const List = lists[list]
  return (
    <List
      branchId={branchId}
      when={
        <div className="k-when">
          <Strip
            aria-label={t('haccp.dddRegister')}
            value={list}
            onValueChange={show}
            options={[
              { value: 'protocols', label: t('haccp.dddProtocols') },
              { value: 'stations', label: t('haccp.monitoringStations') },
            ]}
          />
        </div>
      }
    />
  )
}
