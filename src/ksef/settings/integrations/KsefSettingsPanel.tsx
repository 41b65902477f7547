/*
 * Lists an organisation's KSeF integrations, with their state and their branches, and opens the
 * sheet to add or edit one. The panel owns the two queries and a single opened state that drives
 * the one sheet beneath the list. Each row works out its own standing from the stored record and
 * the present time, and starts the connection test, the fetching of invoices and the removal
 * itself; only opening goes back up to the panel.
 */
import { Download, Pencil, PlugZap, Plus, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { writeMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, DropdownMenuItem, EmptyState, Loaded, notify, Row, Rows, useNow } from '@/core/ui'
import { useFetch } from '../../inbox/fetching/useFetch'
import { IntegrationSheet } from './IntegrationSheet'
import { standingOf } from './standing'
import { type Integration, useAssignedBranches, useIntegrations } from './useIntegrations'
import { useIntegrationActions } from './useIntegrationActions'

const MINUTE = 60_000

/** The companies that issue and get their invoices through KSeF. */
export function KsefSettingsPanel({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const integrations = useIntegrations(organizationId)
  // Falls back to an empty list, so the rows can be drawn before the branches arrive, at first
  // without branch names.
  const { data: branches = [] } = useAssignedBranches(organizationId)
  // Three cases in one value: null is closed, an empty object is open for a new integration, and
  // one with an integration is open for editing it. That is why open tests against null and not
  // for an integration.
  const [opened, setOpened] = useState<{ integration?: Integration } | null>(null)
  const add = (variant: 'primary' | 'quiet') => (
    <Button variant={variant} icon={Plus} onClick={() => setOpened({})}>
      {t('ksefSettings.add')}
    </Button>
  )
  return (
    <>
      <Loaded from={integrations}>
        {(known) =>
          known.length ? (
            <>
              <Rows large aria-label={t('ksefSettings.title')}>
                {known.map((integration) => (
                  <IntegrationRow
                    key={integration.id}
                    integration={integration}
                    branches={branches
                      .filter(({ ksef_credential_id }) => ksef_credential_id === integration.id)
                      .map(({ name }) => name)}
                    onOpen={() => setOpened({ integration })}
                  />
                ))}
              </Rows>
              <div className="pt-4">{add('quiet')}</div>
            </>
          ) : (
            <EmptyState title={t('ksefSettings.none')} action={add('primary')}>
              {t('ksefSettings.noneNote')}
            </EmptyState>
          )
        }
      </Loaded>
      <IntegrationSheet
        organizationId={organizationId}
        integration={opened?.integration}
        branches={branches}
        open={opened !== null}
        onClose={() => setOpened(null)}
      />
    </>
  )
}

function IntegrationRow({
  integration,
  branches,
  onOpen,
}: {
  integration: Integration
  branches: string[]
  onOpen: () => void
}) {
  const { t, count, locale } = useLanguage()
  const { test, remove } = useIntegrationActions()
  // The hook is bound to the organisation; what narrows a fetch to this row is the credential
  // handed to fetchAll.
  const { fetched, fetchAll } = useFetch(integration.organization_id)
  const isFetching = fetched !== null
  const fetchNow = async () => {
    // A problem comes back as a value and is shown for ten seconds; null for both dates means that
    // this row sets no period of its own.
    const problem = await fetchAll({ credential: integration.id, from: null, to: null })
    if (problem) notify.error(problem, { duration: 10_000 })
  }
  const now = useNow(MINUTE)
  const standing = standingOf(integration, now)
  const last = integration.last_sync_at
  // Only the expiring state carries a number, so it goes through count: 7 days left gives the text
  // for 7. The other states are looked up by their name, so a new state in standing.ts needs a
  // text under ksefSettings.is.
  const state =
    standing.state === 'expires' ? count(standing.days, 'ksefSettings.expires') : t(`ksefSettings.is.${standing.state}`)
  const isTest = integration.ksef_environment === 'test'
  return (
    <Row
      title={integration.name}
      value={isFetching ? t('ksefInvoices.fetching') : state}
      heavy={standing.state !== 'good'}
      tone={standing.state === 'missing' || standing.state === 'expired' ? 'wrong' : undefined}
      onOpen={onOpen}
      note={
        <>
          NIP {integration.nip}, {t(isTest ? 'ksefSettings.test' : 'ksefSettings.prod').toLowerCase()}
          {branches.length > 0 && `, ${branches.join(', ')}`}
          {last && (
            <span className="block">
              {t('ksefInvoices.lastFetch', { moment: writeMoment(last, locale, { year: false }) })}
            </span>
          )}
        </>
      }
    >
      <ActionMenu label={t('common.actions')}>
        <DropdownMenuItem icon={Pencil} onClick={onOpen}>
          {t('common.edit')}
        </DropdownMenuItem>
        <DropdownMenuItem icon={PlugZap} onClick={() => void test(integration)}>
          {t('ksefSettings.testConnection')}
        </DropdownMenuItem>
        <DropdownMenuItem icon={Download} disabled={isFetching} onClick={() => void fetchNow()}>
          {t('ksefSettings.fetchNow')}
        </DropdownMenuItem>
        <DropdownMenuItem icon={Trash2} danger onClick={() => void remove(integration)}>
          {t('ksefSettings.delete')}
        </DropdownMenuItem>
      </ActionMenu>
    </Row>
  )
}
