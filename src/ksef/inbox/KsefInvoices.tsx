/*
 * Shows the inbox of purchase invoices: tools and tabs above, the list on one side and the open
 * invoice on the other. Filters live in state, while the page and the open invoice live in the
 * address, so that a reload or the Back button finds them again. Inbox turns filters and page into
 * a query, and OpenOne works out from its result and the address which invoice is open and which
 * comes next. Finishing one calls show with the next, which changes the address and thereby the
 * open invoice.
 */
import { Download, FileText } from 'lucide-react'
import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { useSearchParams } from 'react-router'
import { writeDay, writeMoment } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Button,
  ButtonLink,
  EmptyState,
  Loaded,
  PageHeader,
  Pages,
  PageTools,
  SearchInput,
  Select,
  Split,
  Tabs,
  useIsWide,
  useSettledPress,
} from '@/core/ui'
import { type ActiveCredential, useCredentials } from '../useCredentials'
import { FetchSheet } from './fetching/FetchSheet'
import './inbox.css'
import { Incoming } from './Incoming'
import { InvoiceList, sumOf } from './InvoiceList'
import { type Filters, noFilters, PAGE_SIZE, type Status, useKsefInvoices, useOpenInvoice } from './useKsefInvoices'

/**
 * The order here is the order in the filter, and each value needs a text under
 * ksefInvoices.statuses.
 */
const STATUSES: readonly Status[] = ['pending', 'processed', 'linked_to_expense', 'ignored', 'error']

/** Purchase invoices that suppliers have sent through KSeF, one press from being expenses. */
export default function KsefInvoices() {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const credentials = useCredentials()
  if (!organizationId) return null
  return (
    <>
      <PageHeader title={t('ksefInvoices.title')} />
      <Loaded from={credentials}>
        {(companies) =>
          companies.length ? <Inbox organizationId={organizationId} companies={companies} /> : <NotConnected />
        }
      </Loaded>
    </>
  )
}

function NotConnected() {
  const { t } = useLanguage()
  const { isAdministrator } = useOrganization()
  const tabs = usePermissions().getSettingsTabs()
  // Whoever may not open the KSeF settings gets no button there, but the advice to ask an
  // administrator.
  const mayConnect = isAdministrator || tabs.includes('ksef')
  return (
    <EmptyState
      icon={FileText}
      title={t('ksefInvoices.notConnected')}
      action={mayConnect && <ButtonLink to="/dashboard/settings?tab=ksef">{t('ksefInvoices.connect')}</ButtonLink>}
    >
      {t('ksefInvoices.notConnectedNote')} {!mayConnect && t('ksefInvoices.askAdministrator')}
    </EmptyState>
  )
}

/**
 * An empty first page gives way to Nothing, but an empty later page still goes to OpenOne, whose
 * pager leads back.
 */
function Inbox({ organizationId, companies }: { organizationId: string; companies: ActiveCredential[] }) {
  const { t } = useLanguage()
  const [filters, setFilters] = useState<Filters>(noFilters)
  const [isFetching, setFetching] = useState(false)
  const [address, setAddress] = useSearchParams()
  // A page that is missing, 0 or not a number counts as 1.
  const page = Number(address.get('page')) || 1
  const found = useKsefInvoices(organizationId, filters, page)
  // New filters may leave fewer pages, so the list goes back to the first one. The open invoice is
  // kept in the address, and the entry is replaced so that Back does not lead to a page number
  // counted under the former filters.
  const change = (changes: Partial<Filters>) => {
    setFilters({ ...filters, ...changes })
    const invoice = address.get('invoice')
    if (page > 1) setAddress(invoice ? { invoice } : {}, { replace: true })
  }
  // Null stands for every company. The same choices serve the filter and the sheet for fetching;
  // the filter is left out when there is a single company.
  const choices = [
    { value: null, label: t('ksefInvoices.everyCompany') },
    ...companies.map(({ id, name, nip }) => ({ value: id as string | null, label: name, note: `NIP ${nip}` })),
  ]
  const fetchButton = (
    <Button icon={Download} onClick={() => setFetching(true)}>
      {t('ksefInvoices.fetch')}
    </Button>
  )
  // Undefined until the first answer. It belongs to the filters in force, so only the chosen tab
  // can show it.
  const count = found.data?.total
  return (
    <>
      <PageTools
        search={
          <SearchInput
            aria-label={t('ksefInvoices.search')}
            placeholder={t('ksefInvoices.search')}
            delay={300}
            value={filters.search}
            onValueChange={(search) => change({ search })}
          />
        }
        period={{ value: filters.days, onValueChange: (days) => change({ days }), clearable: true }}
        filters={
          <>
            {companies.length > 1 && (
              <Select<string | null>
                aria-label={t('ksefInvoices.everyCompany')}
                options={choices}
                value={filters.credential}
                onValueChange={(credential) => change({ credential })}
              />
            )}
            <Select<Status | null>
              aria-label={t('ksefInvoices.everyStatus')}
              value={filters.status}
              onValueChange={(status) => change({ status })}
              options={[
                { value: null, label: t('ksefInvoices.everyStatus') },
                ...STATUSES.map((value) => ({ value, label: t(`ksefInvoices.statuses.${value}`) })),
              ]}
            />
          </>
        }
        second={fetchButton}
      />
      <Tabs<Filters['links']>
        aria-label={t('ksefInvoices.states')}
        value={filters.links}
        onValueChange={(links) => change({ links })}
        tabs={(['unlinked', 'linked', 'all'] as const).map((value) => ({
          value,
          label: t(`ksefInvoices.${value}`),
          ...(value === filters.links && count !== undefined && { count }),
        }))}
      />
      <Loaded from={found}>
        {({ invoices }) =>
          invoices.length || page > 1 ? (
            <OpenOne found={found} page={page} filters={filters} {...{ organizationId, companies }} />
          ) : (
            <Nothing companies={companies} filters={filters} action={fetchButton} />
          )
        }
      </Loaded>
      <FetchSheet organizationId={organizationId} companies={choices} open={isFetching} onOpenChange={setFetching} />
    </>
  )
}

function Nothing({
  companies,
  filters,
  action,
}: {
  companies: ActiveCredential[]
  filters: Filters
  action: React.ReactNode
}) {
  const { t, locale } = useLanguage()
  // Comparing as text works because change spreads over the former filters, which keeps the order
  // of the keys. Another tab than the first counts as narrowed, too.
  const isNarrowed = JSON.stringify(filters) !== JSON.stringify(noFilters)
  if (isNarrowed) return <EmptyState title={t('ksefInvoices.noneFound')}>{t('ksefInvoices.noneFoundNote')}</EmptyState>
  // Companies that were never fetched drop out through the empty array, and the latest of the
  // others comes last when sorted. If none is left, last is undefined and the page says that
  // nothing was ever fetched.
  const last = companies
    .flatMap(({ last_sync_at }) => last_sync_at ?? [])
    .toSorted()
    .at(-1)
  if (!last)
    return (
      <EmptyState title={t('ksefInvoices.neverFetched')} action={action}>
        {t('ksefInvoices.neverFetchedNote')}
      </EmptyState>
    )
  return (
    <EmptyState title={t('ksefInvoices.allDone')} action={action}>
      {t('ksefInvoices.lastFetch', { moment: writeMoment(last, locale, { year: false }) })}{' '}
      {t('ksefInvoices.allDoneNote')}
    </EmptyState>
  )
}

/** The list, and the open one beside it. When that is done, the next one takes its place. */
function OpenOne({
  found,
  page,
  filters,
  organizationId,
  companies,
}: {
  found: ReturnType<typeof useKsefInvoices>
  page: number
  filters: Filters
  organizationId: string
  companies: ActiveCredential[]
}) {
  const { t, locale } = useLanguage()
  const [address, setAddress] = useSearchParams()
  const [isGoingOn, setGoingOn] = useState(false)
  const top = useRef<HTMLDivElement>(null)
  const isBeside = useIsWide('64rem')
  const { invoices, following, total } = found.data!
  // The invoice after this page is within reach as well, so the last one on the page has a next
  // one, too.
  const inReach = following ? [...invoices, following] : invoices
  const asked = address.get('invoice')
  const elsewhere = useOpenInvoice(organizationId, filters, asked).data
  // The address decides first, among the invoices in reach and then by a query of its own, as a
  // link may name one from another page. With neither, the first of the list opens, but only where
  // there is room beside it; on a narrow screen it would cover the list.
  const open = inReach.find(({ id }) => id === asked) ?? elsewhere ?? (isBeside ? invoices[0] : undefined)
  // An open invoice from elsewhere is not in the array, so indexOf gives -1 and the next one is at
  // 0, the first of the list. After the last in reach there is none.
  const next = open && inReach[inReach.indexOf(open) + 1]
  // Builds the whole query, so whatever is not given here disappears from the address. Page 1 is
  // left out, as it is what a missing page means.
  const addressOf = (invoice: string | undefined, at = page) => ({
    ...(invoice && { invoice }),
    ...(at > 1 && { page: String(at) }),
  })
  // On a narrow screen opening an invoice adds to the history, so Back returns to the list. Beside
  // the list, or when going on after a finished one, the entry is replaced, or Back would step
  // through every invoice looked at.
  const show = (id: string | undefined, goesOn = false) => {
    setGoingOn(goesOn)
    setAddress(addressOf(id), { replace: goesOn || isBeside })
  }
  // No invoice is named for the new page, so on a wide screen its first one opens. The list keeps
  // its scroll position by itself, hence the way back to its top.
  const turn = (to: number) => {
    setAddress(addressOf(undefined, to))
    top.current?.scrollIntoView()
  }
  // it moves up when the one before has left the list; where that stays, it is on the next page
  const isOnNextPage = open !== undefined && open === following && !found.isFetching
  // Say the last invoice of page 1 is booked. Under the unlinked tab it leaves the list, the
  // following one moves onto page 1, and nothing needs to turn. Under the tab for all it stays, so
  // the page turns to 2 with the same invoice open.
  const follow = useEffectEvent(() => {
    setAddress(addressOf(open!.id, page + 1), { replace: true })
    top.current?.scrollIntoView()
  })
  // Runs only when the flag changes. The flag waits for fetching to end, since before that nobody
  // can tell whether the finished invoice leaves the list.
  useEffect(() => {
    if (isOnNextPage) follow()
  }, [isOnNextPage])
  // the first one opens by itself, and stays open when another one becomes the first
  const opened = found.isPlaceholderData ? undefined : open?.id
  // Writes the opened invoice into the address if it is not there yet. While the former page still
  // stands in for the new one, opened is undefined, or the first invoice of the wrong page would
  // be kept.
  const keep = useEffectEvent(() => opened !== asked && setAddress(addressOf(opened), { replace: true }))
  useEffect(() => {
    if (opened) keep()
  }, [opened])
  // a finger or a key that comes down twice makes one expense, not two
  const { dropMistaken, noteMove } = useSettledPress(open ? [open.id] : [])
  const number = open?.invoice_number || open?.ksef_reference_number
  // The line under the seller's name: number with day, then the NIP. Without a date the number
  // stands alone, and empty parts are left out when joined.
  const said = open && [
    open.issue_date
      ? t('ksefInvoices.ofDay', { number, day: writeDay(open.issue_date, locale, { year: false }) })
      : number,
    open.seller_nip && `NIP ${open.seller_nip}`,
  ]
  return (
    <div className="k-inbox">
      <Split
        list={
          <div ref={top}>
            <InvoiceList found={found.data!} isFirstPage={page === 1} openId={open?.id} onOpen={(id) => show(id)} />
            <Pages from={found} page={page} pageSize={PAGE_SIZE} total={total} onPageChange={turn} />
          </div>
        }
        title={
          open && (
            <>
              {open.seller_name || open.seller_nip}
              <small>{said!.filter(Boolean).join(', ')}</small>
            </>
          )
        }
        tools={
          open && (
            <b className="k-inbox__sum">
              {sumOf(open)}
              {open.gross_amount !== null && <small> zł</small>}
            </b>
          )
        }
        onClose={() => show(undefined)}
        empty={t('ksefInvoices.choose')}
      >
        {open && (
          <div className="k-inbox__open" onClickCapture={dropMistaken}>
            <Incoming
              key={open.id}
              invoice={open}
              isFromTest={companies.find(({ id }) => id === open.ksef_credential_id)?.ksef_environment === 'test'}
              next={next}
              isGoingOn={isGoingOn}
              onReady={noteMove}
              onDone={() => show(next?.id, true)}
            />
          </div>
        )}
      </Split>
    </div>
  )
}
