import { ArrowLeft, History } from 'lucide-react'
import { ButtonLink, IconButton } from '@/core/ui'
import { DeliveryButton } from '../../delivery/DeliveryButton'
import { OfflineSyncBadge } from '../../offline/OfflineSyncBadge'
import { screen, useScreen } from '../state'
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
      <IconButton
        icon={History}
        variant="quiet"
        label="Historia zamówień"
        onClick={() => screen.set({ orderHistoryOpen: true })}
      />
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
