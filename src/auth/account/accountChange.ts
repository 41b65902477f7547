import type { User } from '@/core/client/session'
import { translate } from '@/core/texts'
import { confirm } from '@/core/ui'
import { endRecovery, readRecoveryAddress } from '../passwords/recovery'

/** Asks whoever is signed in whether a link may put another account in his place. */
export async function mayChangeAccount(present: User, arriving: User): Promise<boolean> {
  const accounts = { present: present.email, arriving: arriving.email }
  const agrees = await confirm({
    title: translate('auth.accountChange.title', accounts),
    text: translate('auth.accountChange.text', accounts),
    action: translate('auth.accountChange.change'),
    keep: translate('auth.accountChange.keep'),
    danger: false,
  })
  // the page for a new password is already open, and would change that of the account that stays
  if (!agrees && readRecoveryAddress().isRecovery) {
    endRecovery()
    window.location.replace('/dashboard')
  }
  return agrees
}
