import { KeyRound, Plus, TabletSmartphone } from 'lucide-react'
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
  const accounts = useTerminalAccounts(organizationId)
  const creation = useCreateTerminalAccount(organizationId, branchId)
  const renewal = useRenewTerminalPassword(organizationId)
  const renew = async (id: string, name: string) => {
    const isSure = await confirm({
      title: `Nadać nowe hasło: ${name}?`,
      text: 'Dotychczasowe przestanie działać. Tablet z tym kontem wyloguje się i trzeba na nim wpisać nowe hasło, więc nie rób tego w trakcie sprzedaży.',
      action: 'Nadaj nowe hasło',
    })
    if (isSure) renewal.mutate(id)
  }
  return (
    <SettingsSection
      title={
        <>
          <TabletSmartphone aria-hidden className="mr-2 inline" />
          Konta logowania terminala (multikasjer)
        </>
      }
      description="Dedykowane konto na współdzielony tablet. Po zalogowaniu kelnerzy nabijają na siebie PIN-em — bez wylogowywania. Konto ma dostęp tylko do POS (bez HR i wynagrodzeń). To nie terminal płatniczy: te dodasz na stronie eService."
    >
      <Loaded from={accounts} skeleton={<output className="text-soft">Ładowanie…</output>}>
        {(listed) =>
          listed.length ? (
            <ul>
              {listed.map(({ id, full_name, email }) => (
                <li key={id} className="flex items-center justify-between gap-4 border-b border-line py-1.5">
                  <div className="min-w-0 wrap-anywhere">
                    <span className="font-semibold">{full_name || 'Terminal POS'}</span>
                    <p className="text-sm text-soft">{email}</p>
                  </div>
                  <Button
                    icon={KeyRound}
                    className="shrink-0"
                    busy={renewal.isPending && renewal.variables === id}
                    disabled={renewal.isPending}
                    onClick={() => renew(id, full_name || email || 'Terminal POS')}
                  >
                    Nowe hasło
                  </Button>
                </li>
              ))}
            </ul>
          ) : (
            <p className="text-soft">Brak terminali — dodaj pierwszy.</p>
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
        {creation.isPending ? 'Tworzę…' : 'Dodaj terminal POS'}
      </Button>
      <VoidPinSwitch branchId={branchId} organizationId={organizationId} />
      {creation.data && (
        <CredentialsDialog title="Terminal POS utworzony" account={creation.data} onClose={() => creation.reset()} />
      )}
      {renewal.data && (
        <CredentialsDialog title="Nowe hasło terminala" account={renewal.data} onClose={() => renewal.reset()} />
      )}
    </SettingsSection>
  )
}

function VoidPinSwitch({ branchId, organizationId }: Place) {
  const { data: isNeeded = false } = useVoidNeedsPin(branchId)
  const change = useChangeVoidNeedsPin(organizationId, branchId)
  return (
    <div className="pt-4">
      <Rules>
        <Rule
          title="PIN menedżera do anulowania paragonu"
          note="Gdy włączone, anulowanie paragonu w tym lokalu wymaga PIN-u menedżera."
          value={change.isPending ? change.variables : isNeeded}
          disabled={change.isPending}
          onValueChange={(on) => change.mutate(on)}
        />
      </Rules>
    </div>
  )
}
