/*
 * Shows companies with the number of their linked branches and, once one is opened, that company's
 * branches in place of the list. The panel itself holds the opened company and the search text;
 * Companies loads the pages and hands a clicked row back through onOpen, after which
 * LinkedBranches loads the branches by its id. PlatformGuide stays below either view.
 */
import { ArrowLeft, ExternalLink } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, ButtonLink, type Column, Pages, SearchInput, Section, Table, usePageOf } from '@/core/ui'
import { LinkedBranches } from './LinkedBranches'
import { PlatformGuide } from './PlatformGuide'
import { type DeliveryCompany, LINKS_PAGE_SIZE, useDeliveryCompanies } from './useLinks'

/** Where platforms are attached to a location of the aggregator. */
const AGGREGATOR_PANEL_URL = 'https://manager.hubrise.com'

/** Links customers' branches to the delivery platforms in their place. */
export default function HubriseOnboardingPanel() {
  const { t } = useLanguage()
  // Null shows the list. This is the row as it was when opened, so later refetches of the list do
  // not alter it.
  const [open, setOpen] = useState<DeliveryCompany | null>(null)
  // Kept here because opening a company unmounts Companies; on the way back the search text is
  // still there.
  const [search, setSearch] = useState('')
  return (
    <>
      <Section
        title={t('operator.delivery.title')}
        note={t('operator.delivery.description')}
        tools={
          <ButtonLink
            variant="plain"
            icon={ExternalLink}
            href={AGGREGATOR_PANEL_URL}
            target="_blank"
            rel="noopener noreferrer"
          >
            {t('operator.delivery.panel')}
          </ButtonLink>
        }
      >
        {open ? (
          <>
            <div className="mb-3 flex flex-wrap items-center gap-3">
              <Button icon={ArrowLeft} onClick={() => setOpen(null)}>
                {t('operator.tabs.organizations')}
              </Button>
              <h3>{open.name}</h3>
            </div>
            <LinkedBranches company={open} />
          </>
        ) : (
          <Companies search={search} onSearch={setSearch} onOpen={setOpen} />
        )}
      </Section>
      <PlatformGuide />
    </>
  )
}

function Companies({
  search,
  onSearch,
  onOpen,
}: {
  search: string
  onSearch: (text: string) => void
  /**
   * Gets the whole row, since the heading and the disconnect question need the name as well as the
   * id.
   */
  onOpen: (company: DeliveryCompany) => void
}) {
  const { t, count } = useLanguage()
  const [page, turnTo] = usePageOf(search)
  // Takes the same search as the page number above, so both belong to one text.
  const found = useDeliveryCompanies(search, page)
  const columns: Column<DeliveryCompany>[] = [
    { key: 'name', head: t('operator.trash.organization'), phone: 'title', cell: ({ name }) => <b>{name}</b> },
    {
      key: 'branches',
      head: t('operator.delivery.branches'),
      phone: 'meta',
      cell: ({ branch_count }) => count(branch_count, 'operator.trash.branches'),
    },
    {
      key: 'connected',
      head: t('operator.delivery.connected'),
      phone: 'state',
      // With 2 of 5 branches linked the badge reads "2 / 5"; with none linked a soft text replaces
      // it.
      cell: ({ branch_count, connected_count }) =>
        connected_count > 0 ? (
          <Badge>
            {connected_count} / {branch_count}
          </Badge>
        ) : (
          <span className="text-soft">{t('operator.delivery.none')}</span>
        ),
    },
  ]
  // The pager takes its total from total_count on the first row, so an empty result, or one still
  // loading, counts as 0.
  return (
    <>
      <div className="mb-3 max-w-md">
        <SearchInput
          aria-label={t('operator.delivery.search')}
          placeholder={t('operator.delivery.search')}
          delay={300}
          value={search}
          onValueChange={onSearch}
        />
      </div>
      <Table
        aria-label={t('operator.tabs.organizations')}
        rows={found.data}
        from={found}
        columns={columns}
        onOpen={onOpen}
        empty={t('operator.delivery.noMatch')}
      />
      <Pages
        from={found}
        page={page}
        pageSize={LINKS_PAGE_SIZE}
        total={found.data?.[0]?.total_count ?? 0}
        onPageChange={turnTo}
      />
    </>
  )
}
