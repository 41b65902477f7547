/*
 * Picks one of five things to show: a spinner, an error with a retry, a hint to set up the menu, a
 * note that nothing matches, or the tiles.
 */
import { Package } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, ErrorState, Spinner } from '@/core/ui'
import { Tiles } from '../../tiles/Tiles'
import { useScreen } from '../state'
import { useTill } from '../TillProvider'
import { useGoods } from './useMenu'

/** What can be sold in the chosen category, or why there is nothing. */
export function Products() {
  const { t } = useLanguage()
  const { startDataState, reloadStartData } = useTill()
  const view = useScreen((state) => state.viewMode)
  const { products, sets, selectedCategoryId, searchText, isMenuEmpty } = useGoods()

  // The state of loading is checked before the goods, since an empty menu means something only
  // once the data is there.
  if (startDataState === 'loading')
    return (
      <div className="grid place-items-center">
        <Spinner />
      </div>
    )
  if (startDataState === 'failed') return <ErrorState onRetry={reloadStartData} />
  if (isMenuEmpty)
    return (
      <EmptyState
        icon={Package}
        title={t('till.noMenu')}
        action={<ButtonLink to="/dashboard/pos/config">{t('till.setUp')}</ButtonLink>}
      />
    )
  // The menu has goods, but none fit the chosen category and search. A category with sets alone
  // still gets its tiles.
  if (products.length + sets.length === 0) return <EmptyState icon={Package} title={t('pos.noProducts')} />
  // another category begins at its top
  return <Tiles key={selectedCategoryId} products={products} sets={sets} view={view} searchText={searchText} />
}
