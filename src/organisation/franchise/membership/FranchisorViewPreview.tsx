/*
 * Shows a member organisation one day of sales as the owner of the network would see them. The
 * chosen day lives here and goes both to the query and to DailySalesTable, whose setDay changes
 * it; a new day is a new query key, so the sales are then read for that day.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { DailySalesTable } from '../DailySalesTable'
import { type FranchiseMembership, useFranchiseeFranchisorView } from '../useFranchise'

/** The same table that the network's owner has of this organisation. */
export function FranchisorViewPreview({ membership }: { membership: FranchiseMembership }) {
  const { t } = useLanguage()
  // getPolishToday is passed, not called, so React runs it once for the first render. The day then
  // stays as chosen, even when midnight passes while the page is open.
  const [day, setDay] = useState(getPolishToday)
  const sales = useFranchiseeFranchisorView(membership.id, day)
  return (
    <section className="grid gap-3">
      <header>
        <h4 className="font-semibold">{t('franchise.ownersView', { name: membership.owner_org_name })}</h4>
        <p className="k-soft">{t('franchise.ownersViewAbout')}</p>
      </header>
      <DailySalesTable
        day={day}
        setDay={setDay}
        sales={sales}
        emptyTitle={t('franchise.ownerSeesNothing')}
        emptySubtitle={t('franchise.checkSharing')}
      />
    </section>
  )
}
