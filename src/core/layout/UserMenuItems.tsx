import { LogOut, Settings } from 'lucide-react'
import { useOrganization } from '@/core/organisation'
import { isOffered } from '@/core/routes/rooms'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem, DropdownMenuLabel, DropdownMenuLink, DropdownMenuSeparator, MenuAt } from '@/core/ui'
import type { MenuOfButton } from './MenuButton'

export default function UserMenuItems(menu: MenuOfButton) {
  const { t } = useLanguage()
  const { user, signOut } = useSignedIn()
  const { currentOrganization } = useOrganization()
  return (
    <MenuAt {...menu} align="end" label={t('layout.account')}>
      <DropdownMenuLabel>
        <strong className="block truncate text-sm text-ink">{user?.email}</strong>
        {currentOrganization?.name}
      </DropdownMenuLabel>
      <DropdownMenuSeparator />
      {isOffered('/dashboard/settings') && (
        <>
          <DropdownMenuLink to="/dashboard/settings" icon={Settings}>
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
