/*
 * Sets the order of what stands in the bar above the products. The parts take no props: they read
 * the shared state themselves, so the bar passes nothing down.
 */
import { ArrowLeft } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconLink } from '@/core/ui'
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
  // In fullscreen the link back to the modules is left out, so fullscreen has to be left before
  // the link is there again.
  const isFullscreen = useScreen((state) => state.isFullscreen)
  return (
    <div className="k-board__bar">
      {!isFullscreen && <IconLink icon={ArrowLeft} label={t('till.toModules')} to="/dashboard/pos" variant="quiet" />}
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
