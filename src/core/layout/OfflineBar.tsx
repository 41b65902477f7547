/*
 * Shows a bar while the browser is offline or the backend cannot be reached, and nothing
 * otherwise. On the POS it has a milder tone; on other pages it offers a link to the POS, if the
 * user's navigation has that entry.
 */
import { Calculator, WifiOff } from 'lucide-react'
import { useLocation } from 'react-router'
import { useNetworkStatus } from '@/core/network'
import { useLanguage } from '@/core/texts'
import { Banner, ButtonLink } from '@/core/ui'
import { useNavigation } from './navigation'

/** Says what still works while the network or the backend is away. */
export function OfflineBar() {
  const { t } = useLanguage()
  const isOnPos = useLocation().pathname.startsWith('/dashboard/pos')
  const { isOnline, isBackendReachable } = useNetworkStatus(undefined, 'late')
  const maySell = useNavigation().some(({ items }) => items.some(({ href }) => href === '/dashboard/pos'))
  // This return has to stay below the hooks, which React needs in the same order on each render.
  if (isOnline && isBackendReachable) return null
  if (isOnPos)
    return (
      <Banner tone="wait" icon={WifiOff} className="k-topline">
        {t('layout.offlinePos')}
      </Banner>
    )
  return (
    <Banner
      tone="wrong"
      icon={WifiOff}
      className="k-topline"
      action={
        maySell && (
          <ButtonLink to="/dashboard/pos" icon={Calculator}>
            <span>{t('layout.goToPos')}</span>
          </ButtonLink>
        )
      }
    >
      {t('layout.offline')}
    </Banner>
  )
}
