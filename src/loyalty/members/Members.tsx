/*
 * Shows a programme's members as a table with search, sorting and pages, each row linking to that
 * member's profile. The question lives in useMembers: the search box, the column heads and the
 * pager only hand a partial change to it, a new query follows, and its answer comes back through
 * found. The columns depend on whether the programme counts points or stamps, and an empty answer
 * reads differently depending on whether something was searched for.
 */
import { UsersRound } from 'lucide-react'
import type { ReactNode } from 'react'
import { shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { type Column, EmptyState, Pages, PageTools, SearchInput, Table } from '@/core/ui'
import { MEMBERS } from '../shared/paths'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { readablePhone } from './readablePhone'
import { type Member, type MemberOrder, MEMBERS_PAGE_SIZE, useMembers } from './useMembers'

/** Who has joined, newest first. */
export function Members({
  program,
  nextStep,
}: {
  program: LoyaltyProgram
  /** What brings the first guests, while there are none. */
  nextStep?: ReactNode
}) {
  const { t } = useLanguage()
  const { found, asked, change } = useMembers(program.id)
  const members = found.data
  const isPoints = program.type === 'points'
  // True only when the answer has come and is empty without a search; while it loads, members is
  // undefined and this stays false. The search box is hidden by it, so a search that finds nothing
  // must not set it, or the guest could not be looked for again.
  const hasNone = members?.length === 0 && !asked.search

  // The key of a column with sortBy must be one of MemberOrder, because onSortChange passes it on
  // with a bare cast. That is why the stamps column has no sortBy: the backend is given no such
  // order.
  const columns: Column<Member>[] = [
    {
      key: 'name',
      head: t('loyalty.members.name'),
      phone: 'title',
      cell: ({ full_name }) => <b>{full_name || t('loyalty.members.noName')}</b>,
      sortBy: ({ full_name }) => full_name,
    },
    {
      key: 'phone',
      head: `${t('loyalty.members.phone')}, ${t('loyalty.members.email').toLowerCase()}`,
      phone: 'meta',
      cell: ({ phone }) => phone && readablePhone(phone),
      second: ({ email }) => email ?? '—',
    },
    isPoints
      ? {
          key: 'points',
          head: t('loyalty.members.points'),
          number: true,
          phone: 'sum',
          cell: ({ points_balance }) => points_balance,
          sortBy: ({ points_balance }) => points_balance,
        }
      : {
          key: 'stamps',
          head: t('loyalty.members.stamps'),
          number: true,
          phone: 'sum',
          // A member may come without card numbers. In a programme of 10 stamps, two nulls read "0
          // / 10".
          cell: ({ stamps_collected, stamps_required }) =>
            `${stamps_collected ?? 0} / ${stamps_required ?? program.stamps_required}`,
        },
    {
      key: 'visits',
      head: t('loyalty.members.visits'),
      number: true,
      cell: ({ total_visits }) => total_visits,
      sortBy: ({ total_visits }) => total_visits,
    },
    {
      key: 'joined',
      head: t('loyalty.members.joined'),
      phone: 'state',
      cell: ({ joined_at }) => shortDay(toPolishDay(joined_at)),
      sortBy: ({ joined_at }) => joined_at,
    },
  ]
  // The total is taken from the first row, as each row carries the count of the whole result;
  // without rows it is 0.
  return (
    <>
      <PageTools
        search={
          !hasNone && (
            <SearchInput
              aria-label={t('loyalty.members.search')}
              placeholder={t('loyalty.members.search')}
              delay={300}
              value={asked.search}
              onValueChange={(search) => change({ search })}
            />
          )
        }
      />
      <Table
        aria-label={t('loyalty.parts.customers')}
        rows={members}
        from={found}
        columns={columns}
        rowKey={({ membership_id }) => membership_id}
        to={({ membership_id }) => `${MEMBERS}/${membership_id}`}
        sort={{ key: asked.sort, down: asked.down }}
        onSortChange={({ key, down }) => change({ sort: key as MemberOrder, down })}
        empty={
          <EmptyState icon={UsersRound} title={t('loyalty.members.none')} action={hasNone && nextStep}>
            {t(hasNone ? 'loyalty.members.willCome' : 'loyalty.members.noneFound')}
          </EmptyState>
        }
      />
      <Pages
        from={found}
        page={asked.page}
        pageSize={MEMBERS_PAGE_SIZE}
        total={members?.[0]?.total_count ?? 0}
        onPageChange={(page) => change({ page })}
      />
    </>
  )
}
