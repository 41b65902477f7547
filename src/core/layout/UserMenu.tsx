/*
 * Shows the first letter of the signed-in user's email, or U without one, on a button that opens
 * the account menu.
 */
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Avatar, AvatarFallback } from '@/core/ui'
import { MenuButton } from './MenuButton'

/**
 * Constant across renders, so that `MenuButton` does not start its timer anew.
 */
const load = () => import('./UserMenuItems')

export function UserMenu() {
  const { t } = useLanguage()
  const email = useSignedIn().user?.email
  return (
    <MenuButton load={load} className="k-btn k-btn--plain k-btn--icon">
      <Avatar>
        <AvatarFallback>{email?.charAt(0).toUpperCase() || 'U'}</AvatarFallback>
      </Avatar>
      <span className="k-sr">
        , {email}, {t('layout.account')}
      </span>
    </MenuButton>
  )
}
