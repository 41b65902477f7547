/*
 * Is the page on which an organisation configures its guest app, split into settings, look and
 * publication. The outer component checks the permission and the organisation, then hands over to
 * Configuration, which loads the app once and passes the same row to whichever part is open. Look
 * and publication need a stored app; until there is one they point to the settings, where it is
 * created.
 */
import { useOrganization } from '@/core/organisation'
import { usePosPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { EmptyState, PageHeader, RecordPage, RefusedState, Spinner, useAddressPart, useLeaving } from '@/core/ui'
import { CashierGate } from '@/pos/cashier'
import { AppLook } from './AppLook'
import { AppPublication } from './AppPublication'
import { AppSettings } from './AppSettings'
import { useGuestApp } from './useGuestApp'

/**
 * The order in which the parts are listed. The texts for their labels are looked up by these
 * values, so a new part needs a text as well as a branch in the rendering below.
 */
const parts = ['settings', 'look', 'publication'] as const

/** The organisation's own app for its guests: the menu by its name, in its look, at its address. */
export default function WhiteLabelAppConfig() {
  const { t } = useLanguage()
  const { canAccessSales, loading } = usePosPermissions()
  const organizationId = useOrganization().currentOrganization?.id
  // The save hook further down takes the current organisation without checking it, and this
  // condition is what makes that hold. The key builds the configuration anew for another
  // organisation, so unsaved entries do not move over.
  if (canAccessSales && organizationId)
    return (
      <CashierGate>
        <Configuration key={organizationId} organizationId={organizationId} />
      </CashierGate>
    )
  // Reached while permissions load, when the right to sales is missing, or when there is no
  // organisation. The spinner keeps a refusal from flashing up before the permissions are known.
  return (
    <>
      <PageHeader title={t('guestApp.title')} back={{ to: '/dashboard/pos', label: t('common.back') }} />
      {loading ? <Spinner /> : <RefusedState />}
    </>
  )
}

function Configuration({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const found = useGuestApp(organizationId)
  const [part, openPart] = useAddressPart(parts.map((value) => ({ value })))
  const mayLeave = useLeaving()
  // Null both while the query has no data yet and when there is no app; the page gets the query
  // itself as well, which can tell the two apart.
  const app = found.data ?? null
  const first = <EmptyState title={t('guestApp.settingsFirst')}>{t('guestApp.settingsFirstNote')}</EmptyState>
  // Another part opens only after mayLeave has answered yes, because switching unmounts the form
  // with what was typed in it. In the rendering, publication is what remains once the other cases
  // are ruled out.
  return (
    <RecordPage
      title={t('guestApp.title')}
      back={{ to: '/dashboard/pos', label: t('common.back') }}
      from={found}
      parts={parts.map((value) => ({
        value,
        label: t(`guestApp.parts.${value}`),
        note:
          value === 'settings'
            ? t(app?.is_active ? 'guestApp.active' : 'guestApp.inactive')
            : value === 'look' && app && t(`guestApp.layouts.${app.layout_variant}`),
      }))}
      value={part}
      onValueChange={(next) => void mayLeave(document.body).then((may) => may && openPart(next))}
    >
      {(open) =>
        open === 'settings' ? (
          <AppSettings app={app} organizationId={organizationId} />
        ) : !app ? (
          first
        ) : open === 'look' ? (
          <AppLook app={app} />
        ) : (
          <AppPublication app={app} />
        )
      }
    </RecordPage>
  )
}
