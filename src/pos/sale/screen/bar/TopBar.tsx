import { ArrowLeft } from 'lucide-react'
import { ButtonLink } from '@/core/ui'
import { DeliveryButton } from '../../delivery/DeliveryButton'
import { OfflineSyncBadge } from '../../offline/OfflineSyncBadge'
import { useScreen } from '../state'
import { CashierButton } from './CashierButton'
import { MoreMenu } from './MoreMenu'
import { ProductSearch } from './ProductSearch'
import { StationBadge } from './StationBadge'

export function TopBar() {
  const isFullscreen = useScreen((state) => state.isFullscreen)
  return (
    <div className="k-board__bar">
      {!isFullscreen && (
        <ButtonLink
          to="/dashboard/pos"
          className="k-btn--icon"
          aria-label="Powrót do wyboru modułu"
          title="Powrót do wyboru modułu"
        >
          <ArrowLeft aria-hidden />
        </ButtonLink>
      )}
      <ProductSearch />
      <DeliveryButton />
      <div className="k-board__state">
        <OfflineSyncBadge />
        <StationBadge />
      </div>
      <CashierButton />
      <MoreMenu />
    </div>
  )
}
