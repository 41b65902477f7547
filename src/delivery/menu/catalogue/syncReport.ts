import type { translate } from '@/core/texts'
import type { SyncReport } from '../../serverFunctions'

const shownWarnings = 6

/** What staff are told after a synchronisation: how much has reached the platforms, and the first of what has not. */
export function describeSync(report: SyncReport, t: typeof translate) {
  const { products_synced, deals_synced, images_synced, sold_out_pushed, warnings } = report
  const parts = [
    t('deliveryMenu.synced.products', { count: products_synced }),
    deals_synced > 0 && t('deliveryMenu.synced.deals', { count: deals_synced }),
    images_synced > 0 && t('deliveryMenu.synced.images', { count: images_synced }),
  ].filter(Boolean)
  const soldOut = sold_out_pushed > 0 ? ` ${t('deliveryMenu.synced.soldOut', { count: sold_out_pushed })}` : ''
  const left = warnings.length - shownWarnings
  return {
    done: `${parts.join(', ')} ${t('deliveryMenu.synced.where')}${soldOut}`,
    warnings: warnings.slice(0, shownWarnings),
    more: left > 0 ? t('deliveryMenu.synced.more', { count: left }) : null,
  }
}
