/*
 * Warns of KSeF credentials that are ending or have ended, one line for each, with a link to the
 * settings. A single ended one turns heading and tone of the whole banner.
 */
import { X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Banner, ButtonLink, IconButton } from '@/core/ui'
import type { EndingCredential } from './useDashboardPage'

/** Without a way to KSeF no invoice leaves the company; who looks after it hears of it in time. */
export function KsefBanner({ credentials }: { credentials: readonly EndingCredential[] }) {
  const { t, count } = useLanguage()
  // Kept nowhere else, so the banner is back once the component is mounted anew.
  const [isClosed, setClosed] = useState(false)
  if (isClosed || credentials.length === 0) return null
  // 0 days counts as ended, here as in the lines below: 3 reads as ending in 3, 0 and -3 as ended
  // 0 and 3 days ago.
  const isAnyOver = credentials.some(({ days_until_expiry }) => days_until_expiry <= 0)
  return (
    <Banner
      tone={isAnyOver ? 'wrong' : 'wait'}
      className="mb-6"
      action={
        <>
          <ButtonLink to="/dashboard/settings?tab=ksef">{t('dashboard.ksef.toSettings')}</ButtonLink>
          <IconButton icon={X} label={t('dashboard.ksef.close')} onClick={() => setClosed(true)} />
        </>
      }
    >
      <b>{t(isAnyOver ? 'dashboard.ksef.over' : 'dashboard.ksef.ending')}</b>
      {credentials.map(({ id, name, is_production, is_certificate, days_until_expiry: days }) => (
        <p key={id}>
          {`${name} (${is_production ? 'PRODUKCJA' : 'TEST'}) ` +
            t(is_certificate ? 'dashboard.ksef.certificate' : 'dashboard.ksef.token') +
            ' ' +
            count(Math.abs(days), days <= 0 ? 'dashboard.ksef.endedAgo' : 'dashboard.ksef.endsIn')}
        </p>
      ))}
    </Banner>
  )
}
