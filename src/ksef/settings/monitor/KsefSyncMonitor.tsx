/*
 * Shows how sending to KSeF and fetching from it went for one integration. The outer component
 * loads the credentials and settles which one is watched; the inner one asks useMonitor for its
 * runs, sent invoices and counts. These feed the figures at the top and two tables below. The
 * refresh button fetches all of it again, the credentials included, since the time of the last
 * sync and the automatic settings come from them.
 */
import { RefreshCw } from 'lucide-react'
import { useState } from 'react'
import { formatMoment, writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, Button, EmptyState, Facts, Figures, Loaded, Section, Select, Stat, Table, type Tone } from '@/core/ui'
import { type ActiveCredential, useCredentials } from '../../useCredentials'
import { type Run, type Sent, useMonitor } from './useMonitor'

/**
 * Serves the states of sendings and of runs alike. A state that is not listed, such as confirmed
 * or completed, gets no tone of its own.
 */
const tones: Record<string, Tone | undefined> = {
  failed: 'wrong',
  rejected: 'wrong',
  pending: 'wait',
  in_progress: 'wait',
  sent: 'wait',
  offline: 'wait',
}
/**
 * Null passes through unformatted, so a moment that has not come leaves its cell empty.
 */
const moment = (instant: string | null) => instant && formatMoment(instant)

/** How the backend's work with KSeF goes, one company at a time. */
export function KsefSyncMonitor({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const credentials = useCredentials()
  // Only the id is kept, and the integration is looked up in the loaded list at each render, so it
  // shows fresh data after a refresh.
  const [chosen, choose] = useState<string | null>(null)
  return (
    <Loaded from={credentials}>
      {(known) => {
        // Before a choice, or when the chosen integration is no longer in the list, the first one
        // is shown.
        const integration = known.find(({ id }) => id === chosen) ?? known[0]
        if (!integration) return <EmptyState title={t('ksefSettings.none')}>{t('ksefSettings.noneNote')}</EmptyState>
        // The select appears only when there is something to choose from. The key makes React
        // mount Watched anew for each integration, so no state of the tables passes from one to
        // the next.
        return (
          <>
            {known.length > 1 && (
              <Select
                aria-label={t('ksefMonitor.choose')}
                className="mb-4"
                value={integration.id}
                onValueChange={choose}
                options={known.map(({ id, name, nip, ksef_environment }) => ({
                  value: id,
                  label: `${name || nip} (${t(`ksefSettings.${ksef_environment}`)})`,
                }))}
              />
            )}
            <Watched key={integration.id} organizationId={organizationId} integration={integration} />
          </>
        )
      }}
    </Loaded>
  )
}

/**
 * A component of its own because useMonitor needs the id of an integration, and a hook cannot be
 * called after the early return for an empty list.
 */
function Watched({ organizationId, integration }: { organizationId: string; integration: ActiveCredential }) {
  const { t, locale } = useLanguage()
  const { runs, sent, counts, refresh } = useMonitor(organizationId, integration.id)
  // Counts within the loaded runs, which reach back a week. Until they arrive the answer is 0.
  const runsOf = (wanted: Run['status']) => (runs.data ?? []).filter(({ status }) => status === wanted).length
  const onOff = (isOn: boolean) => t(isOn ? 'ksefMonitor.on' : 'ksefMonitor.off')
  // The figures wait for the counts, not for the runs, so the number of runs may stand at 0 for a
  // moment. Waiting joins two states: with 2 sent and 1 pending the note says 3. Offline sendings
  // stand apart, under the errors, but do not turn that figure red.
  return (
    <>
      <Section
        title={t('ksefMonitor.overview')}
        tools={
          <Button variant="plain" icon={RefreshCw} onClick={refresh}>
            {t('common.refresh')}
          </Button>
        }
      >
        <Loaded from={counts}>
          {({ total, confirmed, sent: waiting, failed, pending, offline }) => (
            <Figures>
              <Stat
                label={t('ksefMonitor.sent')}
                value={total}
                note={t('ksefMonitor.sentNote', { confirmed, waiting: waiting + pending })}
              />
              <Stat
                label={t('ksefMonitor.synced')}
                value={runs.data?.length ?? 0}
                note={t('ksefMonitor.syncedNote', { done: runsOf('completed'), failed: runsOf('failed') })}
              />
              <Stat
                label={t('ksefMonitor.errors')}
                value={failed}
                tone={failed ? 'wrong' : undefined}
                note={t('ksefMonitor.offline', { count: offline })}
              />
            </Figures>
          )}
        </Loaded>
        <Facts
          facts={[
            [
              t('ksefMonitor.lastSync'),
              integration.last_sync_at ? writeMoment(integration.last_sync_at, locale) : t('ksefMonitor.never'),
            ],
            [t('ksefMonitor.autoSync'), onOff(integration.auto_sync_enabled)],
            [t('ksefMonitor.autoSend'), onOff(integration.auto_send_enabled)],
          ]}
        />
      </Section>
      <Section title={t('ksefMonitor.sending')}>
        <SentInvoices from={sent} />
      </Section>
      <Section title={t('ksefMonitor.runs')}>
        <Runs from={runs} />
      </Section>
    </>
  )
}

/**
 * The latest sendings, each row leading to its invoice in the dashboard.
 */
const SentInvoices = ({ from }: { from: ReturnType<typeof useMonitor>['sent'] }) => {
  const { t } = useLanguage()
  return (
    <Table<Sent>
      aria-label={t('ksefMonitor.sending')}
      rows={from.data}
      from={from}
      to={({ invoice_id }) => `/dashboard/invoices/${invoice_id}`}
      empty={<EmptyState title={t('ksefMonitor.nothingSentTitle')}>{t('ksefMonitor.nothingSent')}</EmptyState>}
      columns={[
        {
          key: 'number',
          head: t('ksefMonitor.number'),
          phone: 'title',
          // The number comes from the joined invoice, and the cell stays empty when there is none.
          cell: ({ invoices }) => invoices?.invoice_number,
          // An error goes before any reference. Without one, the reference kept with the invoice
          // is preferred to the one of the sending.
          second: ({ invoices, ksef_reference_number, error_message }) =>
            error_message || invoices?.ksef_invoice_reference || ksef_reference_number,
          className: 'whitespace-normal! wrap-anywhere',
        },
        {
          key: 'status',
          head: t('ksefMonitor.status'),
          phone: 'state',
          // The text key is built from the status, so a new status needs a text under
          // ksefMonitor.states, and an entry in tones if it is to be coloured.
          cell: ({ status }) => <Badge tone={tones[status]}>{t(`ksefMonitor.states.${status}`)}</Badge>,
        },
        {
          key: 'sent',
          head: t('ksefMonitor.sentAt'),
          phone: 'meta',
          cell: ({ submission_timestamp }) => moment(submission_timestamp),
        },
        {
          key: 'confirmed',
          head: t('ksefMonitor.confirmedAt'),
          wide: true,
          cell: ({ upo_received_at }) => moment(upo_received_at),
        },
      ]}
    />
  )
}

/**
 * The runs of the last week, 25 to a page. All of them are loaded beforehand, so paging does not
 * fetch.
 */
const Runs = ({ from }: { from: ReturnType<typeof useMonitor>['runs'] }) => {
  const { t } = useLanguage()
  return (
    <Table<Run>
      aria-label={t('ksefMonitor.runs')}
      rows={from.data}
      from={from}
      empty={<EmptyState title={t('ksefMonitor.noRunsTitle')}>{t('ksefMonitor.noRuns')}</EmptyState>}
      pageSize={25}
      columns={[
        {
          key: 'date',
          head: t('ksefMonitor.date'),
          phone: 'title',
          cell: ({ started_at }) => moment(started_at),
          // Stands under the date, where a failed run can tell its reason. The cell may wrap, as
          // such messages can be long.
          second: ({ error_message }) => error_message,
          className: 'whitespace-normal!',
        },
        {
          key: 'type',
          head: t('ksefMonitor.type'),
          phone: 'meta',
          // The column is a plain string in the table's type, so whatever is not 'download' reads
          // as an upload.
          cell: ({ sync_direction }) =>
            t(sync_direction === 'download' ? 'ksefMonitor.download' : 'ksefMonitor.upload'),
        },
        {
          key: 'status',
          head: t('ksefMonitor.status'),
          phone: 'state',
          // Runs have their own texts, apart from those of sendings, though both share the tones.
          cell: ({ status }) => <Badge tone={tones[status]}>{t(`ksefMonitor.runStates.${status}`)}</Badge>,
        },
        {
          key: 'done',
          head: t('ksefMonitor.done'),
          number: true,
          phone: 'sum',
          // Only invoices that succeeded, not all that were processed.
          cell: ({ invoices_success }) => invoices_success,
        },
        {
          key: 'skipped',
          head: t('ksefMonitor.skipped'),
          number: true,
          wide: true,
          cell: ({ invoices_skipped }) => invoices_skipped,
        },
      ]}
    />
  )
}
