/*
 * Shows the session resets reported by the gateway, and joins each with two other lists: the
 * accounts for the account's name and the employees' phones for the person's. Only the resets
 * decide whether the list can be drawn; the other two fill in names when they arrive.
 */
import { formatDayAndClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Loaded, Section, SkeletonLines } from '@/core/ui'
import { useWaAccounts } from '../gateway/accounts'
import { useWaSessionResets } from '../gateway/repair'
import { useEmployeeWaPhones } from '../phones/useEmployeeWaPhones'
import { buildPhoneDirectory } from '../phones/waPhone'
import { toneOf } from './reasons'

/** What the gateway has mended lately. */
export function SessionResets() {
  const { t, count } = useLanguage()
  // The hook's default limit of 100 has to agree with the note under the title.
  const found = useWaSessionResets()
  const accounts = useWaAccounts().data ?? []
  // A number found here is shown beside the name; one that is not found stands in the name's
  // place, and so appears once.
  const names = buildPhoneDirectory(useEmployeeWaPhones().data ?? [])
  // An account that is not in the list, or not loaded yet, is shown by the first 8 characters of
  // its id: "0a1b2c3d-4e5f" becomes "0a1b2c3d".
  const accountOf = (id: string) => accounts.find((account) => account.id === id)?.name ?? id.slice(0, 8)
  return (
    <Section title={t('notices.healer.resets')} note={t('notices.healer.lastHundred')}>
      <Loaded from={found} skeleton={<SkeletonLines lines={4} />}>
        {(resets) =>
          resets.length === 0 ? (
            <p className="k-soft">{t('notices.healer.noResets')}</p>
          ) : (
            <ul className="k-rules">
              {resets.map(({ id, phone, account_id, reason, files_deleted, created_at }) => (
                <li key={id}>
                  <div>
                    <b>
                      {names.get(phone) ?? phone}{' '}
                      <Badge tone={toneOf(reason)} icon={null}>
                        {t('notices.healer.reasons', reason) || '—'}
                      </Badge>
                    </b>
                    <span>
                      {names.has(phone) && `${phone} • `}
                      {t('notices.healer.account')}: {accountOf(account_id)} • {t('notices.healer.removed')}{' '}
                      {count(files_deleted, 'notices.healer.files')}
                    </span>
                  </div>
                  <span className="k-soft">{formatDayAndClock(created_at)}</span>
                </li>
              ))}
            </ul>
          )
        }
      </Loaded>
    </Section>
  )
}
