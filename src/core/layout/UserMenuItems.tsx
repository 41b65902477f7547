/*
 * The account menu: who is signed in and where, the way to the settings and the sign-out. Its
 * links depend on what the sidebar offers: whoever lacks the settings entry is led to the account
 * page, and whoever lacks the one for work hours gets the time clock here. A shared till is left
 * with the sign-out alone.
 */
import { LogOut, Nfc, Settings } from 'lucide-react'
import { useOrganization, usePosTerminal } from '@/core/organisation'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem, DropdownMenuLabel, DropdownMenuLink, DropdownMenuSeparator, MenuAt } from '@/core/ui'
import type { MenuOfButton } from './MenuButton'
import { TIME_CLOCK, useNavigation } from './navigation'

const SETTINGS = '/dashboard/settings'
const WORK_HOURS = '/dashboard/work-hours'

/**
 * The default export is what `MenuButton` takes from the loaded module.
 */
export default function UserMenuItems(menu: MenuOfButton) {
  const { t } = useLanguage()
  const { user, signOut } = useSignedIn()
  const { currentOrganization } = useOrganization()
  const { isTerminal } = usePosTerminal()
  const navigation = useNavigation()
  // Compares whole paths, so the entry for `/dashboard/work-hours` does not answer for the time
  // clock below it.
  const mayOpen = (path: string) => navigation.some(({ items }) => items.some(({ href }) => href === path))
  return (
    <MenuAt {...menu} align="end" label={t('layout.account')}>
      <DropdownMenuLabel>
        <strong className="block truncate text-sm text-ink">{user?.email}</strong>
        {currentOrganization?.name}
      </DropdownMenuLabel>
      <DropdownMenuSeparator />
      {!isTerminal && (
        <>
          {/* the page that leads there otherwise is not for all */}
          {currentOrganization && !mayOpen(WORK_HOURS) && (
            <DropdownMenuLink to={TIME_CLOCK} icon={Nfc}>
              {t('layout.timeClock')}
            </DropdownMenuLink>
          )}
          <DropdownMenuLink to={mayOpen(SETTINGS) ? SETTINGS : '/dashboard/account'} icon={Settings}>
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
