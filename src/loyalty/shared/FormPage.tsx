import type { ReactNode } from 'react'
import { useParams } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Loaded, PageHeader } from '@/core/ui'
import { PROGRAM } from './paths'
import { type LoyaltyProgram, useLoyaltyProgram } from './useLoyaltyProgram'

/** A page on which something of the programme is written: a new one, or the one whose id stands in the address. */
export function FormPage({
  titles,
  back,
  children,
}: {
  /** Of a new one, and of one that is stored. */
  titles: [fresh: string, stored: string]
  back: { to: string; label: string }
  children: (program: LoyaltyProgram, id: string | undefined) => ReactNode
}) {
  const { t } = useLanguage()
  const id = useParams().id
  return (
    <>
      <PageHeader title={titles[id ? 1 : 0]} back={back} />
      <Loaded from={useLoyaltyProgram()}>
        {(own) =>
          own === null ? (
            <EmptyState
              title={t('loyalty.programFirst')}
              action={<ButtonLink to={PROGRAM}>{t('loyalty.createProgram')}</ButtonLink>}
            />
          ) : (
            children(own, id)
          )
        }
      </Loaded>
    </>
  )
}
