/*
 * Shows the WhatsApp notices page to super administrators and a refusal to everybody else. The
 * page puts the send mode switch, a button for writing a message and the status line above a row
 * of tabs, each with its own screen. The send mode comes from one hook that both the page and the
 * switch call: the page uses it to pick the first tab, the switch to show and change it.
 */
import { Lock, Send } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { failureOf } from '@/core/queries'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, notify, PageHeader, Switch, TabPanel, Tabs } from '@/core/ui'
import { WaAccountsTab } from '../accounts/WaAccountsTab'
import { useWaPendingMessages } from '../approval/useWaPendingMessages'
import { useWaSendMode } from '../approval/useWaSendMode'
import { WaApprovalTab } from '../approval/WaApprovalTab'
import { WaHealerTab } from '../healer/WaHealerTab'
import { WaHistoryTab } from '../history/WaHistoryTab'
import { WaPhonesTab } from '../phones/WaPhonesTab'
import { WaNotificationsTab } from '../recurring/WaNotificationsTab'
import { WaStatusCards } from './WaStatusCards'
import './notices.css'

/**
 * The dialog comes through a dynamic import, which keeps its code out of the page's own chunk. The
 * import picks the named export, as that module has no default one.
 */
const WaSendDialog = afterPage(
  async () => (await import('./WaSendDialog')).WaSendDialog,
  ({ open }) => open,
)

export default function WhatsAppNotifications() {
  const { t } = useLanguage()
  const { isSuperAdmin, loading } = useOrganization()
  // Draws nothing until the role is known; otherwise a super administrator would see the refusal
  // for a moment. Page is mounted only after this test, so its queries do not start for other
  // people.
  if (loading) return null
  if (isSuperAdmin) return <Page />
  return (
    <>
      <PageHeader title={t('notices.title')} />
      <EmptyState icon={Lock} title={t('common.accessDenied')}>
        {t('notices.operatorOnly')}
      </EmptyState>
    </>
  )
}

/**
 * The order here is the order of the tabs. Each key is also the tab's value and the end of its
 * label key, notices.parts.<key>, so a new tab needs a text there too.
 */
const parts = {
  pending: WaApprovalTab,
  history: WaHistoryTab,
  notifications: WaNotificationsTab,
  accounts: WaAccountsTab,
  phones: WaPhonesTab,
  healer: WaHealerTab,
} satisfies Record<string, () => ReactNode>
type Part = keyof typeof parts

function Page() {
  const { t } = useLanguage()
  const { sendMode } = useWaSendMode()
  // Counts as 0 until the list is there. The badge prints up to 9 as it is, and 10 or more as 9+.
  const waiting = useWaPendingMessages().data?.length ?? 0
  // The mode is read for the first render only, so switching it later does not pull the reader
  // away from the open tab.
  const [part, setPart] = useState<Part>(sendMode === 'auto' ? 'history' : 'pending')
  const [isSending, setSending] = useState(false)
  return (
    <div className="wa-page">
      <PageHeader title={t('notices.title')}>
        <SendMode />
        <Button variant="plain" icon={Send} title={t('notices.send.title')} onClick={() => setSending(true)}>
          <span className="wa-reach">{t('notices.send.title')}</span>
        </Button>
      </PageHeader>
      <p className="wa-purpose">{t('notices.purpose')}</p>
      <WaStatusCards />
      <Tabs
        aria-label={t('notices.title')}
        value={part}
        onValueChange={setPart}
        tabs={(Object.keys(parts) as Part[]).map((value) => ({
          value,
          label: t(`notices.parts.${value}`),
          ...(value === 'pending' && { count: waiting > 9 ? '9+' : waiting, waiting: true }),
        }))}
      >
        {Object.entries(parts).map(([value, Screen]) => (
          <TabPanel key={value} value={value} className="wa-part">
            <Screen />
          </TabPanel>
        ))}
      </Tabs>
      <WaSendDialog open={isSending} onOpenChange={setSending} />
    </div>
  )
}

function SendMode() {
  const { t } = useLanguage()
  const { sendMode, setMode, isSaving } = useWaSendMode()
  // Catches its own failures, which is why the switch may drop the promise with void. The success
  // notice waits for setMode, so it does not appear for a mode that was not saved.
  const change = async (isAuto: boolean) => {
    const mode = isAuto ? 'auto' : 'preview'
    try {
      await setMode(mode)
      notify.success(t(`notices.mode.${mode}.done`))
    } catch (error) {
      // the switch goes back to what is stored
      notify.error(failureOf(error))
    }
  }
  return (
    <label className="wa-mode">
      <Switch
        aria-label={t('notices.mode.auto.name')}
        value={sendMode === 'auto'}
        disabled={isSaving}
        onValueChange={(isAuto) => void change(isAuto)}
      />
      <span data-mode={sendMode}>
        {t(`notices.mode.${sendMode}.name`)}
        <small>{t(`notices.mode.${sendMode}.says`)}</small>
      </span>
    </label>
  )
}
