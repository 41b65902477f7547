/*
 * Hands the branch to SellingMatter, together with a link to the point of sale as its `ready`
 * content.
 */
import { useLanguage } from '@/core/texts'
import { Matter, Matters } from '@/core/ui'
import { SellingMatter } from '@/organisation'

/** Leads a new company to its first sale. */
export default function FirstSaleWidget({ data: branchId }: { data: string | null }) {
  const { t } = useLanguage()
  // The type allows null, but the widget's isEmpty already counts a missing branch as empty.
  return (
    <SellingMatter
      branchId={branchId!}
      ready={
        <Matters aria-label={t('dashboard.widgets.firstSale')}>
          <Matter title={t('dashboard.readyForFirstSale')} to="/dashboard/pos" />
        </Matters>
      }
    />
  )
}
