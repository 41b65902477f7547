/*
 * Shows the members of the loyalty programme that LoyaltyPage provides, under a heading with their
 * number.
 */
import { useLanguage } from '@/core/texts'
import { formatWhole, RecordHead } from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { useLoyaltyStats } from '../shared/useLoyaltyStats'
import { Members } from './Members'

export default function LoyaltyCustomers() {
  return (
    <LoyaltyPage part="customers">
      {(program) => (
        <>
          <Head program={program} />
          <Members program={program} />
        </>
      )}
    </LoyaltyPage>
  )
}

function Head({ program }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  // Shows 0 until the statistics have arrived. The count comes from them, not from the list below.
  const total = useLoyaltyStats(program.id).data?.totalCustomers ?? 0
  return <RecordHead title={`${t('loyalty.parts.customers')} (${formatWhole(total)})`} />
}
