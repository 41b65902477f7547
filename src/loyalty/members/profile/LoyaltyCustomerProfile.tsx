/*
 * Shows one member: contact details, the running stamp card or the points, earlier cards, stamps
 * and rewards, and the button that erases it all. The route gives the membership id, LoyaltyPage
 * gives the programme, and Profile joins the two. Only the member's own query decides whether the
 * page is shown; cards, stamps and rewards load beside it under the same id, and their sections
 * stay out until they have rows.
 */
import { ArrowLeft } from 'lucide-react'
import { useParams } from 'react-router'
import { shortDay, toPolishDay } from '@/core/dates'
import { PhoneLink } from '@/core/PhoneLink'
import { useLanguage } from '@/core/texts'
import { Badge, EmptyState, Facts, formatNumber, IconLink, Loaded, RecordHead, Row, Rows, Section } from '@/core/ui'
import { LoyaltyPage } from '../../shared/LoyaltyPage'
import { MEMBERS } from '../../shared/paths'
import { StampCard } from '../../shared/StampCard'
import type { LoyaltyProgram } from '../../shared/useLoyaltyProgram'
import { readablePhone } from '../readablePhone'
import { EraseMember } from './EraseMember'
import { StampHistory } from './StampHistory'
import { useCards, useMember, useRedemptions } from './useMember'

export default function LoyaltyCustomerProfile() {
  const id = useParams().id!
  // The key makes a fresh Profile for another id, so no state of one guest is carried over to the
  // next.
  return (
    <LoyaltyPage part="customers" back={MEMBERS}>
      {(program) => <Profile key={id} id={id} program={program} />}
    </LoyaltyPage>
  )
}

function Profile({ id, program }: { id: string; program: LoyaltyProgram }) {
  const { t } = useLanguage()
  // Cards still loading, or failed, count as none: the card section is hidden and the large card
  // shows no stamps, while the rest of the profile is there.
  const cards = useCards(id).data ?? []
  // Cards come newest first, so this is the newest active one. Without one the large card falls
  // back to 0 collected of the programme's own number, for example 0 of 10.
  const running = cards.find(({ status }) => status === 'active')
  return (
    <Loaded from={useMember(id)}>
      {(member) => {
        // The query succeeds with null for an unknown id, so this is an answer and not a failure.
        if (!member) return <EmptyState title={t('loyalty.profile.notFound')} />
        // The joined customer can be missing; the empty object then leaves the name, phone and
        // email undefined, the title falls back to the text for no name, and the visits and
        // joining day still show.
        const { full_name, phone, email } = member.loyalty_customers ?? {}
        return (
          <>
            <div className="flex items-center gap-2">
              <span className="-ml-3 max-lg:hidden">
                <IconLink variant="plain" icon={ArrowLeft} label={t('loyalty.profile.back')} to={MEMBERS} />
              </span>
              <RecordHead title={full_name || t('loyalty.profile.noName')} />
            </div>
            <div className="mt-2 mb-6 grid items-start gap-x-12 gap-y-6 lg:grid-cols-[auto_minmax(0,1fr)] lg:[&_.k-facts]:[--names:6.5rem]">
              {program.type === 'stamps' && (
                <StampCard
                  collected={running?.stamps_collected ?? 0}
                  required={running?.stamps_required ?? program.stamps_required}
                />
              )}
              <Facts
                facts={[
                  [t('loyalty.members.phone'), phone && <PhoneLink number={readablePhone(phone)} />],
                  [t('loyalty.members.email'), email && <a href={`mailto:${email}`}>{email}</a>],
                  [t('loyalty.members.visits'), member.total_visits],
                  program.type === 'points' && [t('loyalty.members.points'), formatNumber(member.points_balance)],
                  [t('loyalty.members.joined'), shortDay(toPolishDay(member.joined_at))],
                ]}
              />
            </div>
            {cards.length > 0 && <Cards cards={cards} />}
            <div className="mt-6 grid items-start gap-x-12 gap-y-6 xl:grid-cols-[1.4fr_1fr]">
              <div>
                <StampHistory membershipId={id} />
              </div>
              <div>
                <RewardHistory membershipId={id} />
              </div>
            </div>
            <EraseMember id={id} name={full_name || t('loyalty.profile.noName')} />
          </>
        )
      }}
    </Loaded>
  )
}

/**
 * Maps a stored card status to the key of its text; note that "completed" reads as "full". A
 * status that is not listed here falls to the third argument of t in Cards and is shown as
 * expired, so a new status needs its line here.
 */
const cardStates = {
  active: 'loyalty.profile.cardStates.active',
  completed: 'loyalty.profile.cardStates.full',
  used: 'loyalty.profile.cardStates.used',
} as const

/**
 * Takes the cards from Profile, which needs them for the running one too, and is drawn only when
 * there is at least one. Each card shows its own stamps_required, which can differ from the
 * programme's present number.
 */
function Cards({ cards }: { cards: NonNullable<ReturnType<typeof useCards>['data']> }) {
  const { t } = useLanguage()
  return (
    <Section title={`${t('loyalty.profile.cards')} (${cards.length})`}>
      <Rows>
        {cards.map(({ id, status, stamps_collected, stamps_required, created_at }) => (
          <Row
            key={id}
            title={
              <span className="flex flex-wrap items-center gap-x-4 gap-y-1">
                <StampCard small collected={stamps_collected} required={stamps_required} />
                {t('loyalty.profile.cardStamps', { collected: stamps_collected, required: stamps_required })}
              </span>
            }
            note={`${t('loyalty.profile.made')}: ${shortDay(toPolishDay(created_at))}`}
            value={t(cardStates, status, t('loyalty.profile.cardStates.expired'))}
          />
        ))}
      </Rows>
    </Section>
  )
}

/**
 * Gives nothing while the rewards load, after a failure and when none were taken. A reward without
 * its joined record gets a general name. A status other than "pending" and "used" is printed as it
 * is stored, untranslated.
 */
function RewardHistory({ membershipId }: { membershipId: string }) {
  const { t } = useLanguage()
  const taken = useRedemptions(membershipId).data ?? []
  if (!taken.length) return null
  return (
    <Section title={`${t('loyalty.profile.rewards')} (${taken.length})`}>
      <Rows>
        {taken.map(({ id, code, status, redeemed_at, loyalty_rewards: reward }) => (
          <Row
            key={id}
            title={reward?.name ?? t('loyalty.profile.reward')}
            note={`${t('loyalty.profile.code')}: ${code} · ${shortDay(toPolishDay(redeemed_at))}`}
            value={
              status === 'pending' ? (
                <Badge tone="wait">{t('loyalty.profile.waits')}</Badge>
              ) : status === 'used' ? (
                t('loyalty.profile.redeemed')
              ) : (
                status
              )
            }
          />
        ))}
      </Rows>
    </Section>
  )
}
