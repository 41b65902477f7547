/*
 * Lists the open delivery failures, with a button to send each again and one to mark it resolved.
 * The rows come from the gateway, and the employees' phones supply names where a failure carries
 * none. Both buttons go through hooks that have the failures read again after success, so nothing
 * here removes a row by hand.
 */
import { formatDayAndClock } from '@/core/dates'
import { failureOf, failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Badge, Button, Loaded, notify, Section, SkeletonLines } from '@/core/ui'
import {
  type DeliveryFailure,
  useResendDeliveryFailure,
  useResolveDeliveryFailure,
  useWaDeliveryFailures,
} from '../gateway/repair'
import { useEmployeeWaPhones } from '../phones/useEmployeeWaPhones'
import { buildPhoneDirectory } from '../phones/waPhone'

/**
 * A text of 140 characters is shown whole; from 141 on it is cut here and gets an ellipsis.
 */
const shownLetters = 140

/** Messages that the gateway has given up: somebody has to call, or to send them once more. */
export function DeliveryFailures() {
  const { t } = useLanguage()
  // Called without arguments, it asks for open failures only, with a limit of 100.
  const found = useWaDeliveryFailures()
  // Until the phones have loaded the directory is built from an empty list, and rows without a
  // name of their own show the number.
  const names = buildPhoneDirectory(useEmployeeWaPhones().data ?? [])
  // One mutation serves the whole list, so while a message is being sent again this button is
  // disabled in every row. Resolving has its own mutation and stays available meanwhile.
  const resend = useResendDeliveryFailure()
  const resolve = useResolveDeliveryFailure()
  // Counts the rows of the answer, not a total from the gateway. It is 0 before the first answer,
  // which hides the badge.
  const number = found.data?.length ?? 0
  const at = (instant?: string | null) => (instant ? formatDayAndClock(instant) : '—')
  // The name stored with the failure goes before the directory's; the row falls back to the number
  // when both are missing.
  const nameOf = ({ meta, phone }: DeliveryFailure) => meta?.employee_name ?? names.get(phone)
  return (
    <Section
      title={
        <>
          {t('notices.healer.failures')} {number > 0 && <Badge tone="wrong">{number}</Badge>}
        </>
      }
      note={t('notices.healer.failuresMean')}
    >
      <Loaded from={found} skeleton={<SkeletonLines lines={2} />}>
        {(failures) =>
          failures.length === 0 ? (
            <p className="k-soft">{t('notices.healer.noFailures')}</p>
          ) : (
            <ul className="k-rules">
              {failures.map((failure) => (
                <li key={failure.id}>
                  <div>
                    <b>
                      {nameOf(failure) ?? failure.phone}{' '}
                      <Badge tone="wrong">{t('notices.healer.attempts', { attempts: failure.attempts })}</Badge>
                    </b>
                    <span>{[failure.phone, failure.meta?.branch_name].filter(Boolean).join(', ')}</span>
                    <span>
                      {t('notices.healer.firstTry')}: {at(failure.first_attempted_at)} • {t('notices.healer.lastTry')}:{' '}
                      {at(failure.last_attempted_at)}
                    </span>
                    <span className="wa-words">
                      {failure.content?.slice(0, shownLetters)}
                      {(failure.content?.length ?? 0) > shownLetters && '…'}
                    </span>
                  </div>
                  <span className="wa-answers">
                    <Button
                      disabled={resend.isPending}
                      onClick={() =>
                        resend.mutate(failure.id, {
                          // Runs after the hook's own success step, which waits for the lists to
                          // be read again, so the message appears once the list is up to date.
                          onSuccess: () => notify.success(t('notices.healer.resent')),
                          onError: (error) => notify.error(`${t('notices.healer.notResent')}: ${failureText(error)}`),
                        })
                      }
                    >
                      {t('notices.healer.resend')}
                    </Button>
                    <Button
                      disabled={resolve.isPending}
                      onClick={() =>
                        resolve.mutate(failure.id, {
                          onSuccess: () => notify.success(t('notices.healer.resolved')),
                          onError: (error) => notify.error(failureOf(error)),
                        })
                      }
                    >
                      {t('notices.healer.resolve')}
                    </Button>
                  </span>
                </li>
              ))}
            </ul>
          )
        }
      </Loaded>
    </Section>
  )
}
