/*
 * Sums up the gateway in one paragraph: the state of every account, then three figures. Accounts
 * and figures come from two separate queries, so one can still be loading or have failed while the
 * other is already shown.
 */
import { failureOf } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Skeleton } from '@/core/ui'
import { useWaAccounts } from '../gateway/accounts'
import { useWaStats } from '../gateway/messages'

/** Whether it works at all, in one line of words. */
export function WaStatusCards() {
  const { t } = useLanguage()
  const accounts = useWaAccounts()
  const stats = useWaStats()
  // A first load that failed gives a dash instead of a number, so a failure is not read as a real
  // zero.
  const figure = (name: 'todayFailed' | 'todaySent' | 'activeNotifications') => {
    // Missing data counts as 0, which keeps the failed figure from turning red before there is an
    // answer; from 1 upwards it does.
    const value = stats.data?.[name] ?? 0
    return (
      <span data-tone={name === 'todayFailed' && value > 0 ? 'wrong' : undefined}>
        {t(`notices.pulse.${name}`)}:{' '}
        {stats.isLoading ? <Skeleton width="1.5rem" /> : <b>{stats.isLoadingError ? '—' : value}</b>}
      </span>
    )
  }
  return (
    <p className="wa-pulse">
      <span className="k-sr">{t('notices.pulse.connection')}: </span>
      {accounts.isLoading && <Skeleton width="12rem" />}
      {accounts.data?.map(({ id, name, phoneNumber, connected }) => (
        <span key={id} className="k-live" data-tone={connected ? 'good' : 'wrong'}>
          {phoneNumber ? `+${phoneNumber}` : name} {t(connected ? 'notices.pulse.connected' : 'notices.pulse.cut')}
        </span>
      ))}
      {!accounts.isLoading && !accounts.data?.length && <span data-tone="wrong">{t('notices.pulse.none')}</span>}
      {accounts.error && <span data-tone="wrong">{failureOf(accounts.error)}</span>}
      {figure('todayFailed')}
      {figure('todaySent')}
      {figure('activeNotifications')}
    </p>
  )
}
