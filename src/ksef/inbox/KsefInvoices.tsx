import { Download, FileText } from 'lucide-react'
import { useState } from 'react'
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
import { type Filters, noFilters, type PurchaseInvoice, type Status, useKsefInvoices } from './useKsefInvoices'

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

function Inbox({ organizationId, companies }: { organizationId: string; companies: ActiveCredential[] }) {
  const { t } = useLanguage()
  const [filters, setFilters] = useState<Filters>(noFilters)
  const [isFetching, setFetching] = useState(false)
  const found = useKsefInvoices(organizationId, filters, true)
  const change = (changes: Partial<Filters>) => setFilters({ ...filters, ...changes })
  const choices = [
    { value: null, label: t('ksefInvoices.everyCompany') },
    ...companies.map(({ id, name, nip }) => ({ value: id as string | null, label: name, note: `NIP ${nip}` })),
  ]
  const fetchButton = (
    <Button icon={Download} onClick={() => setFetching(true)}>
      {t('ksefInvoices.fetch')}
    </Button>
  )
  const count = found.data?.length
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
        {(invoices) =>
          invoices.length ? (
            <OpenOne invoices={invoices} companies={companies} />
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
  const isNarrowed = JSON.stringify(filters) !== JSON.stringify(noFilters)
  if (isNarrowed) return <EmptyState title={t('ksefInvoices.noneFound')}>{t('ksefInvoices.noneFoundNote')}</EmptyState>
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
function OpenOne({ invoices, companies }: { invoices: PurchaseInvoice[]; companies: ActiveCredential[] }) {
  const { t, locale } = useLanguage()
  const [address, setAddress] = useSearchParams()
  const [isGoingOn, setGoingOn] = useState(false)
  const isBeside = useIsWide('64rem')
  const asked = address.get('invoice')
  const open = invoices.find(({ id }) => id === asked) ?? (isBeside ? invoices[0] : undefined)
  const next = open && invoices[invoices.indexOf(open) + 1]
  const show = (id: string | undefined, goesOn = false) => {
    setGoingOn(goesOn)
    setAddress(id ? { invoice: id } : {}, { replace: goesOn || isBeside })
  }
  // a finger or a key that comes down twice makes one expense, not two
  const { dropMistaken, noteMove } = useSettledPress(open ? [open.id] : [])
  const number = open?.invoice_number || open?.ksef_reference_number
  const said = open && [
    open.issue_date
      ? t('ksefInvoices.ofDay', { number, day: writeDay(open.issue_date, locale, { year: false }) })
      : number,
    open.seller_nip && `NIP ${open.seller_nip}`,
  ]
  return (
    <div className="k-inbox">
      <Split
        list={<InvoiceList invoices={invoices} openId={open?.id} onOpen={(id) => show(id)} />}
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
