/*
 * Lets the user pick one of the networks and shows its sales for a day. The choice of network
 * lives in `SalesTab`, the day in the dashboard below it. With a single network its name stands in
 * place of the picker, and with none there is an invitation to create one, its button subject to
 * permission.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { EmptyState, Loaded, type QueryLike, Strip } from '@/core/ui'
import { DailySalesTable } from './DailySalesTable'
import { CreateFranchiseNetworkDialog } from './networks/CreateFranchiseNetworkDialog'
import { type FranchiseNetwork, useFranchiseSalesSummary } from './useFranchise'

function NetworkSalesDashboard({ networkId }: { networkId: string }) {
  const { t } = useLanguage()
  // The function itself is passed, so today is worked out once, on mounting. The dashboard has no
  // key, so the chosen day survives a switch to another network.
  const [day, setDay] = useState(getPolishToday)
  const sales = useFranchiseSalesSummary(networkId, day)
  return <DailySalesTable day={day} setDay={setDay} sales={sales} emptySubtitle={t('franchise.askMembers')} />
}

/** What the members of the organisation's networks sell. */
export function SalesTab({ networks }: { networks: QueryLike<FranchiseNetwork[]> }) {
  const { t } = useLanguage()
  const [chosen, setChosen] = useState<string | null>(null)
  return (
    <Loaded from={networks}>
      {(found) => {
        // Only the id is kept in state and the network is looked up in the current list. Before
        // any choice, or when the chosen one has gone from the list, the first is shown.
        const shown = found.find(({ id }) => id === chosen) ?? found[0]
        // Reached only with an empty list, since otherwise the first network would have been
        // taken.
        if (!shown)
          return (
            <EmptyState
              title={t('franchise.createToSee')}
              action={
                <PermissionGate module="franchise" action="create">
                  <CreateFranchiseNetworkDialog />
                </PermissionGate>
              }
            />
          )
        return (
          <>
            {found.length === 1 ? (
              <h2 className="mb-4">{shown.name}</h2>
            ) : (
              <div className="mb-4 flex flex-wrap items-center gap-3">
                <span>{t('franchise.network')}</span>
                <Strip
                  aria-label={t('franchise.network')}
                  value={shown.id}
                  onValueChange={setChosen}
                  options={found.map(({ id, name }) => ({ value: id, label: name }))}
                />
              </div>
            )}
            <NetworkSalesDashboard networkId={shown.id} />
          </>
        )
      }}
    </Loaded>
  )
}
