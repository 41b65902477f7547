/*
 * Asks KSeF about a span of days for one account and shows which of the company's own sales
 * invoices are not here, so that they can be brought over. The page holds only the question;
 * useOwnInvoices holds the answer, the failures and the progress. A check fills found, which
 * brings up the counts and, if something is lacking, the Missing table. That table keeps its own
 * search and choice and hands invoices to importThese, which takes those that arrived out of found
 * once the run is over. Full success leads back to the list of invoices.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { dayAfter, getPolishToday, shortDay } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  AlertTitle,
  Button,
  DateInput,
  Field,
  formatAmount,
  matches,
  PageHeader,
  Progress,
  SearchInput,
  Select,
  Table,
} from '@/core/ui'
import type { MissingInvoice } from '../serverFunctions'
import { useCredentials } from '../useCredentials'
import { useIsHere } from '../useIsHere'
import { type Failure, type Question, useOwnInvoices } from './useOwnInvoices'

const INVOICES = '/dashboard/invoices'
const DAYS_BEFORE = 30

/** Finds sales invoices that were issued elsewhere under the company's NIP, and brings them over. */
export default function KsefImport() {
  const { t, count } = useLanguage()
  const navigate = useNavigate()
  const isHere = useIsHere()
  const { data: credentials = [] } = useCredentials()
  const { found, failures, progress, check, importThese } = useOwnInvoices(useOrganization().currentOrganization?.id)
  // The function runs for the first render only, so a page left open past midnight keeps its days.
  // With today at 31 March, the question begins as 1 March to 31 March.
  const [question, setQuestion] = useState<Question>(() => ({
    credential: null,
    from: dayAfter(getPolishToday(), -DAYS_BEFORE),
    to: getPolishToday(),
  }))
  // Replaces just the named fields. What was found stays on the page until the next check, and an
  // import goes by the account kept in found, not by the one chosen here since.
  const change = (changes: Partial<Question>) => setQuestion({ ...question, ...changes })
  // the only one needs no choice
  const credential = question.credential ?? (credentials.length === 1 ? credentials[0]!.id : null)
  return (
    <>
      <PageHeader title={t('ksefImport.title')} back={{ to: INVOICES, label: t('ksefImport.back') }} />
      <p className="k-soft">{t('ksefImport.description')}</p>
      <div className="k-form">
        {credentials.length > 0 && (
          <Field label={t('ksefImport.account')}>
            <Select
              placeholder={t('ksefImport.chooseAccount')}
              value={credential}
              onValueChange={(id) => change({ credential: id })}
              options={credentials.map(({ id, name, nip, ksef_environment }) => ({
                value: id,
                label: `${name} — NIP: ${nip} (${ksef_environment})`,
              }))}
            />
          </Field>
        )}
        <Field label={t('ksefImport.from')} short>
          <DateInput value={question.from} onValueChange={(from) => change({ from })} />
        </Field>
        <Field label={t('ksefImport.to')} short>
          <DateInput value={question.to} onValueChange={(to) => change({ to })} />
        </Field>
        <Button
          variant={found?.missing.length ? 'quiet' : 'primary'}
          disabled={progress !== null}
          onClick={() => check({ ...question, credential })}
        >
          {t('ksefImport.check')}
        </Button>
      </div>
      {found && (
        <p className="mb-4">
          {[
            count(found.total, 'ksefImport.found'),
            t('ksefImport.known', { known: found.known }),
            count(found.missing.length, 'ksefImport.lacking'),
          ].join(', ')}
          .
        </p>
      )}
      {progress && (
        <Progress
          className="mb-4"
          label={t('ksefImport.importing')}
          value={progress.done}
          max={progress.asked}
          text={`${progress.done} / ${progress.asked}`}
        />
      )}
      <Failures failures={failures} />
      {Boolean(found?.missing.length) && (
        <Missing
          missing={found!.missing}
          isImporting={progress !== null}
          onImport={async (invoices) => {
            // One failure is enough to stay on the page, where the reasons are listed and the
            // failed ones can be tried again. isHere is asked after the import has ended, since a
            // long one gives time to go elsewhere, and nobody should be pulled back from there.
            if ((await importThese(invoices)) && isHere()) void navigate(INVOICES)
          }}
        />
      )}
    </>
  )
}

/**
 * The list stands until the next check or import empties it.
 */
function Failures({ failures }: { failures: Failure[] }) {
  const { t } = useLanguage()
  if (failures.length === 0) return null
  return (
    <Alert variant="destructive" className="mb-4">
      <AlertTitle>{t('ksefImport.failed')}</AlertTitle>
      <ul>
        {failures.map(({ invoice, reason }) => (
          <li key={invoice.ksef_reference_number}>
            {invoice.invoice_number}: {reason}
          </li>
        ))}
      </ul>
    </Alert>
  )
}

function Missing({
  missing,
  isImporting,
  onImport,
}: {
  missing: MissingInvoice[]
  isImporting: boolean
  onImport: (invoices: MissingInvoice[]) => Promise<void>
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  // Holds KSeF numbers, not invoices, so a choice outlives a new search and a new missing list.
  // Numbers that have been imported may stay in it; picked leaves them out.
  const [chosen, choose] = useState<string[]>([])
  // One text is searched for all four fields, so a search may hit the number, the buyer, the NIP
  // or the KSeF number alike. The button for importing all takes these rows, not the whole of
  // missing: with 40 missing and 3 matching the search, it imports 3.
  const shown = missing.filter((invoice) =>
    matches(
      [invoice.invoice_number, invoice.buyer_name, invoice.buyer_nip, invoice.ksef_reference_number].join(' '),
      search,
    ),
  )
  // Taken from missing and not from shown, so chosen rows that the search now hides are still
  // counted and imported.
  const picked = missing.filter(({ ksef_reference_number: number }) => chosen.includes(number))
  return (
    <section>
      <h2 className="mb-3">{t('ksefImport.missing', { count: missing.length })}</h2>
      <div className="k-tools">
        <SearchInput
          aria-label={t('ksefImport.search')}
          placeholder={t('ksefImport.search')}
          value={search}
          onValueChange={setSearch}
        />
        <div className="k-tools__end">
          <Button disabled={picked.length === 0 || isImporting} onClick={() => onImport(picked)}>
            {t('ksefImport.importChosen', { count: picked.length })}
          </Button>
          <Button variant="primary" disabled={shown.length === 0 || isImporting} onClick={() => onImport(shown)}>
            {t('ksefImport.importAll', { count: shown.length })}
          </Button>
        </div>
      </div>
      <Table
        aria-label={t('ksefImport.missing', { count: missing.length })}
        rows={shown}
        rowKey={({ ksef_reference_number }) => ksef_reference_number}
        empty={t('ksefImport.noneFound')}
        selected={chosen}
        onSelectedChange={choose}
        columns={[
          { key: 'number', head: t('ksefImport.number'), phone: 'title', cell: ({ invoice_number }) => invoice_number },
          {
            key: 'date',
            head: t('ksefImport.date'),
            phone: 'meta',
            // Without a date the cell stays empty, and shortDay is not called.
            cell: ({ issue_date }) => issue_date && shortDay(issue_date),
          },
          {
            key: 'buyer',
            head: t('ksefImport.buyer'),
            phone: 'meta',
            className: 'lg:w-full',
            // An empty name falls through to the NIP as well, hence || and not ??.
            cell: ({ buyer_name, buyer_nip }) => buyer_name || buyer_nip,
          },
          {
            key: 'gross',
            head: t('ksefImport.gross'),
            money: true,
            phone: 'sum',
            // Złoty go without a currency, as the usual case; another currency is named after the
            // amount, such as EUR.
            cell: ({ gross_amount, currency_code }) =>
              currency_code === 'PLN' ? formatAmount(gross_amount) : `${formatAmount(gross_amount)} ${currency_code}`,
          },
          {
            key: 'ksef',
            head: t('ksefImport.ksefNumber'),
            wide: true,
            cell: ({ ksef_reference_number }) => ksef_reference_number,
          },
        ]}
      />
    </section>
  )
}
