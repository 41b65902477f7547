/*
 * Lists an organisation's WhatsApp accounts and leads each of them through adding, linking again
 * and deleting. Two pieces of state steer the dialogs: one flag for the form, and the id of the
 * account whose code is shown. A new account, a reconnected one and a press on the code button all
 * end in setting that id, which opens the same code dialog.
 */
import { Plus } from 'lucide-react'
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, confirm, EmptyState, Loaded, notify, Section, SkeletonLines } from '@/core/ui'
import { type GatewayAccount, useDeleteWaAccount, useReconnectWaAccount, useWaAccounts } from '../gateway/accounts'
import { WaAccountCard } from './WaAccountCard'
import { WaQrDialog } from './WaQrDialog'

const NewAccount = afterPage(
  async () => (await import('./NewAccount')).NewAccount,
  ({ open }) => open,
)

/** How long the gateway takes to begin with a new account. */
const beginsAfterMs = 1000

export function WaAccountsTab() {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const accounts = useWaAccounts()
  const reconnect = useReconnectWaAccount()
  const remove = useDeleteWaAccount()
  const [isAdding, setAdding] = useState(false)
  // The id alone is kept, and the name is looked up in the current list at each render. Null means
  // that the code dialog is closed.
  const [paired, setPaired] = useState<string | null>(null)
  const onError = (error: Error) => notify.error(`${t('notices.accounts.failed')}: ${failureText(error)}`)

  // The form hands over no id of what it added, so the new account is looked for in the list after
  // a pause.
  const pairNewest = () =>
    setTimeout(() => {
      // Read from the cache when the timer fires, since the list this function closed over is the
      // one from before the wait. The last entry is taken for the newest; with no list or an empty
      // one nothing opens.
      const newest = cache.getQueryData<GatewayAccount[]>(['wa-accounts'])?.at(-1)
      // one that is linked already is not the new one, which the gateway does not list yet
      if (newest && !newest.connected) setPaired(newest.id)
    }, beginsAfterMs)
  // The code dialog opens only once the gateway has accepted the request; after an error it stays
  // as it was.
  const join = ({ id }: GatewayAccount) =>
    reconnect.mutate(id, {
      onSuccess: () => {
        notify.success(t('notices.accounts.reconnecting'))
        setPaired(id)
      },
      onError,
    })
  const ask = async ({ id, name }: GatewayAccount) => {
    const question = {
      title: t('notices.accounts.askDelete'),
      text: `${name}. ${t('notices.accounts.deleteMeans')}`,
      action: t('notices.accounts.delete'),
      keep: t('common.cancel'),
    }
    // Nothing is deleted until the question is answered with yes. The name stands in its text, so
    // that it is clear which account is meant.
    if (await confirm(question))
      remove.mutate(id, { onSuccess: () => notify.success(t('notices.accounts.deleted')), onError })
  }
  return (
    <Section
      title={t('notices.accounts.title')}
      className="wa-narrow"
      tools={
        <Button variant="primary" icon={Plus} onClick={() => setAdding(true)}>
          {t('notices.accounts.add')}
        </Button>
      }
    >
      <Loaded from={accounts} skeleton={<SkeletonLines lines={2} />}>
        {(list) =>
          list.length === 0 ? (
            <EmptyState title={t('notices.accounts.none')} />
          ) : (
            <ul className="k-rules wa-accounts">
              {list.map((account) => (
                <WaAccountCard
                  key={account.id}
                  account={account}
                  onShowCode={() => setPaired(account.id)}
                  onReconnect={() => join(account)}
                  onDelete={() => void ask(account)}
                />
              ))}
            </ul>
          )
        }
      </Loaded>
      <NewAccount open={isAdding} onClose={() => setAdding(false)} onAdded={pairNewest} />
      <WaQrDialog
        accountId={paired}
        name={accounts.data?.find(({ id }) => id === paired)?.name ?? ''}
        onClose={() => setPaired(null)}
      />
    </Section>
  )
}
