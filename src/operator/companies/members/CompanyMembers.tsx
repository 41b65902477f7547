/*
 * Lists a company's people with their role, the state of their account and the versions of the app
 * they were seen using. Search, status and page feed the query, and one set of actions is shared
 * by the rows, so that work on one member is known to the others. A newly made password travels
 * from a row's menu up to this component and from there into a dialog.
 */
import { Check } from 'lucide-react'
import { useState } from 'react'
import { APP_VERSION } from '@/core/build'
import { formatDayAndClock, shortDay, toPolishDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Pages, PageTools, SearchInput, Section, Select, Table, usePageOf } from '@/core/ui'
import type { Company } from '../useCompany'
import { MemberActions } from './MemberActions'
import { NewPassword } from './NewPassword'
import { type CompanyMember, MEMBERS_PAGE_SIZE, type MemberStatus, useMemberActions, useMembers } from './useMembers'
import { isVersionOlder } from './versions'

/** Who works in a company, and whether each of them can sign in. */
export function CompanyMembers({ company }: { company: Company }) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const [status, setStatus] = useState<MemberStatus>('active')
  // A page number holds for one search under one status, so the key joins both: going from "active
  // jan" to "all jan" is a different list.
  const listed = `${status} ${search}`
  const [page, turnTo] = usePageOf(listed)
  const found = useMembers(company.id, search, status, page)
  const actions = useMemberActions(company.id)
  // Kept outside the table, so that the dialog does not hang on a row that is read again after the
  // action.
  const [made, setMade] = useState<{ email: string; password: string } | null>(null)

  // Builds the column for either kind of app; the key picks the matching pair of version and
  // seen_at fields.
  const version = (head: string, key: 'native' | 'web'): Column<CompanyMember> => ({
    key,
    head,
    wide: true,
    cell: (member) => {
      // Somebody seen without a recorded version gets a question mark, and somebody with neither
      // gets an empty cell.
      const used = member[`${key}_version`] || (member[`${key}_seen_at`] && '?')
      if (!used) return null
      // Only the native app carries a build number: version 2.1.0 with build 45 reads "v2.1.0
      // (45)".
      const build = key === 'native' && member.native_build ? ` (${member.native_build})` : ''
      const isOlder = isVersionOlder(used, APP_VERSION)
      return (
        <span
          className={isOlder ? 'font-semibold text-amber' : undefined}
          title={t(isOlder ? 'operator.members.olderVersion' : 'operator.members.currentVersion', {
            version: APP_VERSION,
          })}
        >
          v{used}
          {build}
        </span>
      )
    },
    second: (member) => member[`${key}_seen_at`] && formatDayAndClock(member[`${key}_seen_at`]!),
  })
  const columns: Column<CompanyMember>[] = [
    {
      key: 'name',
      head: t('operator.members.who'),
      phone: 'title',
      // what can be done for somebody stays in sight beside the list of companies
      className: 'k-grows',
      // Plain members get no mark. Any role besides 'member' and 'admin' is shown as the
      // operator's staff.
      cell: ({ full_name, role }) => (
        <>
          <b>{full_name || '—'}</b>{' '}
          {role !== 'member' && (
            <small className="k-soft">
              {t(role === 'admin' ? 'operator.members.administrator' : 'operator.members.operatorsStaff')}
            </small>
          )}
        </>
      ),
      second: ({ email }) => email || '—',
    },
    {
      key: 'account',
      head: t('operator.members.account'),
      phone: 'state',
      cell: (member) => <AccountState {...member} />,
      second: ({ joined_at }) => t('operator.members.since', { day: shortDay(toPolishDay(joined_at)) }),
    },
    version(t('operator.members.native'), 'native'),
    version(t('operator.members.web'), 'web'),
    {
      key: 'actions',
      head: t('operator.members.actions'),
      tools: true,
      // The address can be taken as present, because the menu offers a new password only to
      // members who have one.
      cell: (member) => (
        <MemberActions
          member={member}
          actions={actions}
          onPassword={(password) => setMade({ email: member.email!, password })}
        />
      ),
    },
  ]
  // The heading uses the company's own member_count, which search and filter leave alone, while
  // paging goes by the total carried on the found rows. The heading can thus say 12 above a list
  // of three.
  return (
    <Section title={`${t('operator.members.title')} (${company.member_count})`}>
      <PageTools
        search={
          <SearchInput
            aria-label={t('operator.members.search')}
            placeholder={t('operator.members.search')}
            delay={300}
            value={search}
            onValueChange={setSearch}
          />
        }
        filters={
          <Select<MemberStatus>
            aria-label={t('operator.members.account')}
            value={status}
            onValueChange={setStatus}
            options={(['active', 'inactive', 'all'] as const).map((value) => ({
              value,
              label: t(`operator.members.filter.${value}`),
            }))}
          />
        }
      />
      <Table
        aria-label={t('operator.members.title')}
        rows={found.data}
        from={found}
        columns={columns}
        rowKey={({ user_id }) => user_id}
        empty={t('operator.members.none')}
      />
      <Pages
        from={found}
        page={page}
        pageSize={MEMBERS_PAGE_SIZE}
        total={found.data?.[0]?.total_count ?? 0}
        onPageChange={turnTo}
      />
      <NewPassword made={made} onClose={() => setMade(null)} />
    </Section>
  )
}

/**
 * The order of the checks matters: whoever has left is shown as such even if the address was never
 * confirmed. By the last return email_confirmed_at is known to be set, so there is a moment to
 * format.
 */
function AccountState({ employment_status, email_confirmed_at }: CompanyMember) {
  const { t } = useLanguage()
  if (employment_status !== 'active')
    return (
      <span title={t('operator.members.leftHint')}>
        <Badge>{t('operator.members.left')}</Badge>
      </span>
    )
  if (!email_confirmed_at)
    return (
      <span title={t('operator.members.unconfirmedHint')}>
        <Badge tone="wait" icon={null}>
          {t('operator.members.unconfirmed')}
        </Badge>
      </span>
    )
  return (
    <span title={t('operator.members.activatedAt', { moment: formatDayAndClock(email_confirmed_at) })}>
      <Badge icon={Check}>{t('operator.members.active')}</Badge>
    </span>
  )
}
