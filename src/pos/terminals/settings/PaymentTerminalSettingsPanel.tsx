import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, Rows, Rule, Rules, Section } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { TerminalDialog } from './form/TerminalDialog'
import { TerminalRow } from './TerminalRow'
import { useConnectionTest } from './tools/useConnectionTest'
import { type Terminal, useDeleteTerminal, useTerminals } from './useTerminals'

/** Whether the branch takes cards by terminal, and on which ones. */
export function PaymentTerminalSettingsPanel({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { settings, saving, updateSettings } = usePOSBranchSettings(branchId)
  const terminals = useTerminals(branchId)
  const removal = useDeleteTerminal()
  const test = useConnectionTest()
  const [edited, setEdited] = useState<Terminal | 'new' | null>(null)
  const [busyTerminalId, setBusyTerminalId] = useState<string | null>(null)

  /** One terminal at a time: the plugin has a single one in its hand. */
  const workOn = async ({ id }: Terminal, work: () => Promise<void>) => {
    setBusyTerminalId(id)
    try {
      await work()
    } finally {
      setBusyTerminalId(null)
    }
  }
  const remove = async ({ id, name }: Terminal) => {
    const isSure = await confirm({
      title: t('terminalSettings.removeTitle', { name }),
      text: t('terminalSettings.removeText'),
      keep: t('terminalSettings.removeKeep'),
      action: t('terminalSettings.removeAction'),
    })
    if (isSure) removal.mutate(id)
  }

  return (
    <>
      <Rules>
        <Rule
          title={t('terminalSettings.enabled')}
          note={t('terminalSettings.enabledNote')}
          value={settings?.terminal_payments_enabled === true}
          disabled={!settings || saving}
          onValueChange={(on) => updateSettings({ terminal_payments_enabled: on })}
        />
      </Rules>
      <Section
        title={t('terminalSettings.terminals')}
        tools={
          <Button icon={Plus} onClick={() => setEdited('new')}>
            {t('terminalSettings.add')}
          </Button>
        }
      >
        <p className="pb-3 text-soft">{t('terminalSettings.terminalsNote')}</p>
        <Loaded from={terminals}>
          {(listed) =>
            listed.length ? (
              <Rows aria-label={t('terminalSettings.terminals')}>
                {listed.map((terminal) => (
                  <TerminalRow
                    key={terminal.id}
                    terminal={terminal}
                    busyId={busyTerminalId}
                    onTest={() => void workOn(terminal, () => test(terminal))}
                    onEdit={() => setEdited(terminal)}
                    onRemove={() => void remove(terminal)}
                  />
                ))}
              </Rows>
            ) : (
              <p>{t('terminalSettings.none')}</p>
            )
          }
        </Loaded>
      </Section>
      <TerminalDialog branchId={branchId} edited={edited} onClose={() => setEdited(null)} />
    </>
  )
}
