import { LogOut, Settings } from 'lucide-react'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem, DropdownMenuLabel, DropdownMenuLink, DropdownMenuSeparator, MenuAt } from '@/core/ui'
import type { MenuOfButton } from './MenuButton'
import { useNavigation } from './navigation'

const SETTINGS = '/dashboard/settings'

export default function UserMenuItems(menu: MenuOfButton) {
  const { t } = useLanguage()
  const { user, signOut } = useSignedIn()
  const { currentOrganization } = useOrganization()
  const { isTerminal } = usePosTerminal()
  const mayOpenSettings = useNavigation().some(({ items }) => items.some(({ href }) => href === SETTINGS))
  return (
    <MenuAt {...menu} align="end" label={t('layout.account')}>
      <DropdownMenuLabel>
        <strong className="block truncate text-sm text-ink">{user?.email}</strong>
        {currentOrganization?.name}
      </DropdownMenuLabel>
      <DropdownMenuSeparator />
      {!isTerminal && (
        <>
          <DropdownMenuLink to={mayOpenSettings ? SETTINGS : '/dashboard/account'} icon={Settings}>
            {t('nav.settings')}
          </DropdownMenuLink>
          <DropdownMenuSeparator />
        </>
      )}
      <DropdownMenuItem icon={LogOut} onClick={() => void signOut()}>
        {t('auth.signOut')}
      </DropdownMenuItem>
    </MenuAt>
  )
}
