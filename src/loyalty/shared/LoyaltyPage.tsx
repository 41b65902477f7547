/*
 * Frames each part of the loyalty programme. It loads the programme and takes one of three ways:
 * with a programme it shows the part beside the index, without one it offers to create it, and
 * until that is known it shows an empty frame that follows the query.
 */
import type { ReactNode } from 'react'
import { useNavigate } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Live, PageHeader, RecordPage, useLeaving } from '@/core/ui'
import { type PartName, usePartNotes } from './parts'
import { LOYALTY, PROGRAM } from './paths'
import { type LoyaltyProgram, useLoyaltyProgram } from './useLoyaltyProgram'

/** One part of the loyalty programme beside the index of all; on a phone it opens over that. */
export function LoyaltyPage({
  part,
  back = LOYALTY,
  lead,
  children,
}: {
  /** Null shows the index, and with room for both its first part. */
  part: PartName | null
  /** Where a phone's way out leads. */
  back?: string
  /**
   * Handed to the record page as its lead; like the children, it is called only once there is a
   * programme.
   */
  lead?: (program: LoyaltyProgram) => ReactNode
  children: (program: LoyaltyProgram) => ReactNode
}) {
  const { t } = useLanguage()
  const found = useLoyaltyProgram()
  if (found.data) return <OfProgram {...{ part, back, lead, children }} program={found.data} />
  // Undefined means that no answer has come yet, while null means that there is no programme.
  // Treating them alike would offer a new programme to somebody whose own is still loading.
  if (found.data === undefined)
    return (
      <RecordPage title={t('nav.loyalty')} parts={[]} value={null} onValueChange={() => {}} from={found}>
        {() => null}
      </RecordPage>
    )
  return (
    <>
      <PageHeader title={t('nav.loyalty')} back={{ to: LOYALTY, label: t('common.back') }} />
      <EmptyState
        title={t('loyalty.programFirst')}
        action={
          <ButtonLink variant="primary" to={PROGRAM}>
            {t('loyalty.createProgram')}
          </ButtonLink>
        }
      />
    </>
  )
}

/**
 * A component of its own because usePartNotes needs a programme, and hooks may not be called after
 * the early returns above.
 */
function OfProgram({
  part,
  back,
  lead,
  program,
  children,
}: {
  part: PartName | null
  back: string
  lead?: (program: LoyaltyProgram) => ReactNode
  program: LoyaltyProgram
  children: (program: LoyaltyProgram) => ReactNode
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  // Asks before unsaved work is left. Navigation waits for the answer and is dropped if it is no.
  // The value that was picked is not looked at: the way out leads to back in any case.
  const mayLeave = useLeaving()
  const parts = usePartNotes(program)
  return (
    <RecordPage
      title={program.name}
      note={
        <>
          {t(program.type === 'stamps' ? 'loyalty.stampsProgram' : 'loyalty.pointsProgram')} ·{' '}
          {program.is_active ? (
            <Live good>{t('loyalty.active')}</Live>
          ) : (
            <span className="text-red">{t('loyalty.inactive')}</span>
          )}
        </>
      }
      wide
      parts={parts}
      value={part}
      onValueChange={() => void mayLeave(document.body).then((may) => may && navigate(back))}
      lead={lead?.(program)}
    >
      {() => children(program)}
    </RecordPage>
  )
}
