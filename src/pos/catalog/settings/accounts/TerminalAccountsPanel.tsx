/*
 * Lists the accounts of shared tills, creates new ones, renews their passwords and switches
 * whether voiding needs a PIN. New credentials are not copied into state of their own: they stay
 * in the result of the mutation that made them, and its presence opens the dialog. Closing the
 * dialog resets that mutation, which discards the password here. Accounts are listed and renewed
 * by organisation, while creating one and the PIN switch also take the branch.
 */
import { KeyRound, Plus, TabletSmartphone } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, Rule, Rules } from '@/core/ui'
import { SettingsSection } from '../SettingsSection'
import { CredentialsDialog } from './CredentialsDialog'
import {
  useChangeVoidNeedsPin,
  useCreateTerminalAccount,
  useRenewTerminalPassword,
  useTerminalAccounts,
  useVoidNeedsPin,
} from './useTerminalAccounts'

interface Place {
  branchId: string
  organizationId: string
}

/** Accounts with which shared tablets sign in; whoever sells there says so by a PIN. */
export function TerminalAccountsPanel({ branchId, organizationId }: Place) {
  const { t } = useLanguage()
  const accounts = useTerminalAccounts(organizationId)
  const creation = useCreateTerminalAccount(organizationId, branchId)
  // One mutation serves all rows. Its variables hold the id being renewed, so that row shows as
  // busy while the buttons of all rows are disabled and a second renewal cannot start over the
  // first.
  const renewal = useRenewTerminalPassword(organizationId)
  // The name is only for the question; the account is found by its id. Nothing is sent unless the
  // question is answered with yes.
  const renew = async (id: string, name: string) => {
    const isSure = await confirm({
      title: t('posConfig.accounts.newPasswordQuestion', { name }),
      text: t('posConfig.accounts.newPasswordNote'),
      action: t('posConfig.accounts.setPassword'),
    })
    if (isSure) renewal.mutate(id)
  }
  return (
    <SettingsSection
      title={
        <>
          <TabletSmartphone aria-hidden className="mr-2 inline" />
          {t('posConfig.accounts.accounts')}
        </>
      }
      description={t('posConfig.accounts.accountsNote')}
    >
      <Loaded from={accounts} skeleton={<output className="text-soft">{t('common.loading')}</output>}>
        {(listed) =>
          listed.length ? (
            <ul>
              {listed.map(({ id, full_name, email }) => (
                <li key={id} className="flex items-center justify-between gap-4 border-b border-line py-1.5">
                  <div className="min-w-0 wrap-anywhere">
                    <span className="font-semibold">{full_name || t('posConfig.accounts.terminal')}</span>
                    <p className="text-sm text-soft">{email}</p>
                  </div>
                  <Button
                    icon={KeyRound}
                    className="shrink-0"
                    busy={renewal.isPending && renewal.variables === id}
                    disabled={renewal.isPending}
                    onClick={() => renew(id, full_name || email || t('posConfig.accounts.terminal'))}
                  >
                    {t('posConfig.accounts.newPassword')}
                  </Button>
                </li>
              ))}
            </ul>
          ) : (
            <p className="text-soft">{t('posConfig.accounts.noTerminals')}</p>
          )
        }
      </Loaded>
      <Button
        icon={Plus}
        className="justify-self-end"
        busy={creation.isPending}
        disabled={!branchId}
        onClick={() => creation.mutate()}
      >
        {creation.isPending ? t('posConfig.accounts.creating') : t('posConfig.accounts.addTerminal')}
      </Button>
      <VoidPinSwitch branchId={branchId} organizationId={organizationId} />
      {creation.data && (
        <CredentialsDialog
          title={t('posConfig.accounts.terminalMade')}
          account={creation.data}
          onClose={() => creation.reset()}
        />
      )}
      {renewal.data && (
        <CredentialsDialog
          title={t('posConfig.accounts.terminalPassword')}
          account={renewal.data}
          onClose={() => renewal.reset()}
        />
      )}
    </SettingsSection>
  )
}

/**
 * While a change is under way the switch shows the value that was asked for and is locked;
 * afterwards it shows the loaded setting again, so a failed change falls back to what was loaded.
 */
function VoidPinSwitch({ branchId, organizationId }: Place) {
  const { t } = useLanguage()
  // Counts as off until the setting has been loaded.
  const { data: isNeeded = false } = useVoidNeedsPin(branchId)
  const change = useChangeVoidNeedsPin(organizationId, branchId)
  return (
    <div className="pt-4">
      <Rules>
        <Rule
          title={t('posConfig.accounts.voidPin')}
          note={t('posConfig.accounts.voidPinNote')}
          value={change.isPending ? change.variables : isNeeded}
          disabled={change.isPending}
          onValueChange={(on) => change.mutate(on)}
        />
      </Rules>
    </div>
  )
}
