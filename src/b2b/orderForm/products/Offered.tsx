import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { EmptyState, SkeletonLines } from '@/core/ui'
import type { Offer, Offers } from './useOffers'

/** Draws what is offered, or says why nothing can be ordered for this branch. */
export function Offered({
  offers: { list, offers, hasList },
  children,
}: {
  offers: Offers
  children: (offered: Offer[]) => ReactNode
}) {
  const { t } = useLanguage()
  if (!hasList || list.isError) return <EmptyState title={t('b2b.noPriceList')}>{t('b2b.noPriceListDesc')}</EmptyState>
  if (offers.isError || offers.data?.length === 0)
    return <EmptyState title={t('b2b.noProductsInPriceList')}>{t('b2b.partnerHasNoProducts')}</EmptyState>
  return offers.data ? children(offers.data) : <SkeletonLines lines={8} />
}
