import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, SkeletonLines } from '@/core/ui'
import { PRICE_LISTS } from '../../shared/pages'
import { useTradeRights } from '../../shared/useTradeRights'
import type { Offer, Offers } from './useOffers'

/** Draws what is offered, or says why nothing can be ordered for this branch. */
export function Offered({
  offers: { list, offers, hasList },
  isInternal,
  children,
}: {
  offers: Offers
  /** The supplier is the company itself, so that its own people can offer something. */
  isInternal: boolean
  children: (offered: Offer[]) => ReactNode
}) {
  const { t } = useLanguage()
  const { canSell } = useTradeRights()
  const help = isInternal && canSell && <ButtonLink to={PRICE_LISTS}>{t('b2b.toPriceLists')}</ButtonLink>
  if (!hasList || list.isError)
    return (
      <EmptyState title={t('b2b.noPriceList')} action={help}>
        {t(help ? 'b2b.noInternalPriceListDesc' : 'b2b.noPriceListDesc')}
      </EmptyState>
    )
  if (offers.isError || offers.data?.length === 0)
    return (
      <EmptyState title={t('b2b.noProductsInPriceList')} action={help}>
        {t('b2b.partnerHasNoProducts')}
      </EmptyState>
    )
  return offers.data ? children(offers.data) : <SkeletonLines lines={8} />
}
