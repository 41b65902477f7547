import { ArrowLeft } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ButtonLink } from '@/core/ui'
import { DeliveryOrdersButton } from '../../delivery/DeliveryOrdersButton'
import { OfflineSyncBadge, Synchronising } from '../../offline/OfflineSyncBadge'
import { useScreen } from '../state'
import { HistoryButton } from './HistoryButton'
import { MoreMenu } from './MoreMenu'
import { ProductSearch } from './ProductSearch'
import { ServedTable } from './ServedTable'
import { StationBadge } from './StationBadge'

export function TopBar() {
  const { t } = useLanguage()
  const isFullscreen = useScreen((state) => state.isFullscreen)
  return (
    <div className="k-board__bar">
      {!isFullscreen && (
        <ButtonLink
          to="/dashboard/pos"
          className="k-btn--icon"
          aria-label={t('till.toModules')}
          title={t('till.toModules')}
        >
          <ArrowLeft aria-hidden />
        </ButtonLink>
      )}
      <StationBadge />
      <OfflineSyncBadge />
      <Synchronising />
      <ServedTable />
      <ProductSearch />
      <DeliveryOrdersButton />
      <HistoryButton />
      <MoreMenu />
    </div>
  )
}
