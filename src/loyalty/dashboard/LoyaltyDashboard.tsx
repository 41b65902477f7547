/*
 * Decides what the loyalty section opens with: an invitation to create a program, or the figures
 * and members of the one that exists. The program query steers the choice, and a found program is
 * handed down through the render functions of LoyaltyPage. The figures and the suggested next step
 * each run a query of their own by the program's id, so they fill in independently of each other.
 */
import { Gift, QrCode } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Figures, formatWhole, PageHeader, Stat } from '@/core/ui'
import { Members } from '../members/Members'
import { useLoyaltyRewards } from '../rewards/useLoyaltyRewards'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import { hasGuestsApp } from '../shared/guestsApp'
import { NoGuestsApp } from '../shared/NoGuestsApp'
import { PROGRAM, QR_CODES, REWARDS } from '../shared/paths'
import { StampCard } from '../shared/StampCard'
import { type LoyaltyProgram, useLoyaltyProgram } from '../shared/useLoyaltyProgram'
import { useLoyaltyStats } from '../shared/useLoyaltyStats'

export default function LoyaltyDashboard() {
  // Only null means that there is no program. While the query loads, data is undefined, so control
  // goes on to LoyaltyPage and the invitation doesn't flash up first.
  const hasNone = useLoyaltyProgram().data === null
  if (hasNone) return <Beginning />
  return (
    <LoyaltyPage part={null} lead={(program) => <ProgramFigures program={program} />}>
      {(program) => (
        <>
          <ProgramFigures program={program} />
          <Members program={program} nextStep={<NextStep programId={program.id} />} />
        </>
      )}
    </LoyaltyPage>
  )
}

function Beginning() {
  const { t } = useLanguage()
  return (
    <>
      <PageHeader title={t('nav.loyalty')} />
      <div className="flex flex-wrap items-center gap-x-20 gap-y-10">
        <EmptyState
          className="max-w-md"
          title={t('loyalty.begin.title')}
          action={
            <div className="grid justify-items-start gap-4">
              <NoGuestsApp />
              <ButtonLink variant="primary" to={PROGRAM}>
                {t('loyalty.createProgram')}
              </ButtonLink>
            </div>
          }
        >
          {t('loyalty.begin.text')}
        </EmptyState>
        <StampCard collected={3} required={10} className="-rotate-3 gap-3 p-7 [--size:3.25rem]" />
      </div>
    </>
  )
}

/** A programme begins with a reward; then guests need to hear of it. */
function NextStep({ programId }: { programId: string }) {
  const { t } = useLanguage()
  const rewards = useLoyaltyRewards(programId).data
  // While the rewards load, the length is undefined and not 0, so this step is offered only once
  // the list is known to be empty.
  if (rewards?.length === 0)
    return (
      <ButtonLink variant="primary" icon={Gift} to={REWARDS}>
        {t('loyalty.notes.noRewards')}
      </ButtonLink>
    )
  if (!hasGuestsApp()) return <NoGuestsApp />
  return (
    <ButtonLink variant="primary" icon={QrCode} to={QR_CODES}>
      {t('loyalty.begin.invite')}
    </ButtonLink>
  )
}

function ProgramFigures({ program }: { program: LoyaltyProgram }) {
  const { t } = useLanguage()
  // Until the statistics arrive, the figures fall back to 0. The field stampsThisWeek supplies the
  // weekly count for both kinds of program; only its label changes with the type.
  const stats = useLoyaltyStats(program.id).data
  return (
    <Figures lead>
      <Stat
        hero
        label={t('loyalty.parts.customers')}
        value={formatWhole(stats?.totalCustomers ?? 0)}
        note={t('loyalty.thisWeek', { count: stats?.newThisWeek ?? 0 })}
      />
      <Stat
        label={t(program.type === 'stamps' ? 'loyalty.stampsOfWeek' : 'loyalty.pointsOfWeek')}
        value={formatWhole(stats?.stampsThisWeek ?? 0)}
      />
      <Stat label={t('loyalty.rewardsUsed')} value={formatWhole(stats?.totalRedemptions ?? 0)} />
    </Figures>
  )
}
