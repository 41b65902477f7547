/*
 * Lists companies for the operator, a page at a time, under headings by the month of joining. The
 * search text and the page number feed one query, and the page state is keyed by that text. Rows
 * arrive flat and are grouped here, while the counts shown are read from the rows themselves,
 * since a page may hold just part of a month. The drawer for a new company keeps its own open
 * state beside the list.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { shortDay, toPolishDay, writeMonth } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Loaded, Pages, Row, Rows, SearchInput, Section, usePageOf } from '@/core/ui'
import { SoonErased } from './trash/SoonErased'
import { COMPANIES_PAGE_SIZE, type ListedCompany, useCompanies } from './useCompanies'

const NewCompany = afterPage(
  async () => (await import('./NewCompany')).NewCompany,
  ({ open }) => open,
)

/** All companies by the month in which they joined, so that growth is read from the headings. */
export function CompanyList({ openId }: { openId: string | undefined }) {
  const { t, locale } = useLanguage()
  const [search, setSearch] = useState('')
  const [page, turnTo] = usePageOf(search)
  const found = useCompanies(search, page)
  const [isAdding, setAdding] = useState(false)
  // The trash outranks the status: a row with deleted_at reads as in the trash even while its
  // status is 'active'. An active company gives null, which the row's filter drops, so its note is
  // the token alone without a dangling dot.
  const state = ({ deleted_at, status }: ListedCompany) =>
    deleted_at ? t('operator.trash.inTrash') : status === 'active' ? null : t('operator.company.inactive')
  // The day is taken in Polish time before the month is cut from it: a company created at 22:30
  // UTC on 30 June 2024 joined on 1 July in Poland, so it stands under 2024-07. A heading reads
  // month_count from the group's first row, as joined.length would miss those on another page.
  return (
    <>
      <div className="k-tools">
        <SearchInput
          aria-label={t('operator.companies.search')}
          placeholder={t('operator.companies.search')}
          delay={300}
          value={search}
          onValueChange={setSearch}
        />
        <Button variant="primary" icon={Plus} title={t('operator.newCompany.title')} onClick={() => setAdding(true)}>
          {t('operator.newCompany.open')}
        </Button>
      </div>
      {!search && page === 1 && <SoonErased />}
      <Loaded from={found}>
        {(companies) => (
          <>
            {[...groupBy(companies, ({ created_at }) => toPolishDay(created_at).slice(0, 7))].map(([month, joined]) => (
              <Section
                key={month}
                title={
                  <>
                    {writeMonth(month, locale)} <small className="k-soft">{joined[0]!.month_count}</small>
                  </>
                }
              >
                <Rows>
                  {joined.map((company) => (
                    <Row
                      key={company.id}
                      title={company.name}
                      note={[company.token, state(company)].filter(Boolean).join(' · ')}
                      value={shortDay(toPolishDay(company.created_at), { year: false })}
                      to={`/dashboard/admin/organization/${company.id}`}
                      selected={company.id === openId}
                    />
                  ))}
                </Rows>
              </Section>
            ))}
            {companies.length === 0 && <EmptyState title={t('operator.companies.none')} />}
            <Pages
              from={found}
              page={page}
              pageSize={COMPANIES_PAGE_SIZE}
              total={companies[0]?.total_count ?? 0}
              onPageChange={turnTo}
            />
          </>
        )}
      </Loaded>
      <NewCompany open={isAdding} onOpenChange={setAdding} />
    </>
  )
}
