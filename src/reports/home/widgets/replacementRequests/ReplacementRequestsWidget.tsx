/*
 * Shows requests for somebody to take over a shift, the first five at once and the others behind a
 * fold. Each request is a component of its own, because useAnswer holds one mutation per request
 * and the busy state of its buttons must not spread to the others. Declining sends the answer
 * straight away, while accepting first asks for confirmation.
 */
import { writeDay, writeHours } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, confirm, Matter, Matters, More } from '@/core/ui'
import { type ReplacementRequest, useAnswer } from './requests'

const AT_ONCE = 5

export function ReplacementRequestsWidget({ data: requests }: { data: ReplacementRequest[] }) {
  const { t } = useLanguage()
  const draw = (some: readonly ReplacementRequest[]) => (
    <Matters aria-label={t('dashboard.replacementRequests')}>
      {some.map((request) => (
        <Request key={request.request_id} request={request} />
      ))}
    </Matters>
  )
  // Seven requests leave 2 here, which is also the count in the fold's title; with five or fewer
  // there is no fold.
  const rest = requests.slice(AT_ONCE)
  return (
    <>
      {draw(requests.slice(0, AT_ONCE))}
      {rest.length > 0 && (
        <More title={t('dashboard.andMore', { count: rest.length })} late>
          {draw(rest)}
        </More>
      )}
    </>
  )
}

function Request({ request }: { request: ReplacementRequest }) {
  const { t, locale } = useLanguage()
  const { answer, isAccepting, isDeclining } = useAnswer(request)
  const { requester_name, branch_name, shift_date, start_time, end_time, reason, ends_soon } = request
  const name = requester_name || t('dashboard.employee')
  const hours = writeHours(start_time ?? '', end_time ?? '')
  const ask = async () => {
    // Pairs without a value are filtered out, so a request without a branch name shows no bare
    // label.
    const facts = [
      [t('dashboard.dateLabel'), writeDay(shift_date, locale, { weekday: true })],
      [t('dashboard.hoursLabel'), hours],
      [t('dashboard.forEmployee'), name],
      [t('dashboard.branch'), branch_name],
    ].filter(([, value]) => value)
    // Nothing is sent until this promise settles, and then only if the user agreed. Both buttons
    // stay enabled meanwhile, since the mutation has not begun.
    const isSure = await confirm({
      title: t('dashboard.confirmAcceptReplacement'),
      text: (
        <>
          {facts.map(([label, value]) => (
            <span key={label} className="block">
              {label}: <b>{value}</b>
            </span>
          ))}
          <span className="mt-3 block">{t('dashboard.shiftWillBeAdded')}</span>
        </>
      ),
      action: t('dashboard.yesAcceptReplacement'),
      keep: t('common.cancel'),
      danger: false,
    })
    if (isSure) await answer(true)
  }
  // The buttons are for those who may answer and have not yet done so. The badge about expiring
  // hangs on the same condition, so it goes away once the user has answered.
  const isOpen = request.may_answer && request.response === null
  return (
    <Matter
      title={`${name} ${t('dashboard.lookingForReplacement')}`}
      answers={
        isOpen && (
          <>
            <Button busy={isDeclining} disabled={isAccepting} onClick={() => answer(false)}>
              {t('dashboard.cantDoIt')}
            </Button>
            <Button busy={isAccepting} disabled={isDeclining} onClick={ask}>
              {t('dashboard.illTakeIt')}
            </Button>
          </>
        )
      }
    >
      {`${writeDay(shift_date, locale, { weekday: true, year: false, begins: true })}, ${hours}`}
      {branch_name && <span className="block">{branch_name}</span>}
      {reason && <span className="block">{`${t('dashboard.reason')}: ${reason}`}</span>}
      {isOpen && ends_soon && <Badge tone="wrong">{t('dashboard.expiresSoon')}</Badge>}
      {request.response && <Badge>{t('dashboard.responded')}</Badge>}
      {request.is_own && <Badge>{t('dashboard.nobodyYet')}</Badge>}
    </Matter>
  )
}
