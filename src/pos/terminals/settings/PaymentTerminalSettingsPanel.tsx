/*
 * Puts together the card terminal settings of a branch: the switch for card payments, open
 * refunds, the list of terminals and the dialogs that belong to them. The rows only pass clicks
 * up; the panel holds the state that opens each dialog, and closing one sets its state back to
 * null. Day close, summary and connection test run through workOn, which records the terminal
 * being worked on. Day close and summary are handed setReport, so their reports open in the same
 * dialog as the printout of a manual refund.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, Rows, Rule, Rules, Section } from '@/core/ui'
import { usePOSBranchSettings } from '@/pos/catalog'
import { closeDay, showSummaryReport } from '../dayClose/terminalDay'
import { type TerminalReport, TerminalReportDialog } from '../dayClose/TerminalReportDialog'
import { ManualRefundDialog } from '../refund/ManualRefundDialog'
import { OpenRefundsOfBranch } from '../refund/OpenRefunds'
import { StatementDialog } from '../report/StatementDialog'
import { TerminalRow } from './TerminalRow'
import { useConnectionTest } from './tools/useConnectionTest'
import { type Terminal, useDeleteTerminal, useTerminals } from './useTerminals'

/**
 * Imported dynamically, apart from the panel's own code. The condition treats 'new' and an
 * existing terminal alike as a reason to have the dialog; only null means that nothing is edited.
 */
const TerminalDialog = afterPage(
  async () => (await import('./form/TerminalDialog')).TerminalDialog,
  ({ edited }) => edited !== null,
)

/** Whether the branch takes cards by terminal, and on which ones. */
export function PaymentTerminalSettingsPanel({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { settings, saving, updateSettings } = usePOSBranchSettings(branchId)
  const terminals = useTerminals(branchId)
  const removal = useDeleteTerminal()
  const test = useConnectionTest()
  // null while the dialog is closed, 'new' to add a terminal, or the terminal to change.
  const [edited, setEdited] = useState<Terminal | 'new' | null>(null)
  const [refundedOn, setRefundedOn] = useState<Terminal | null>(null)
  const [statementOf, setStatementOf] = useState<Terminal | null>(null)
  const [report, setReport] = useState<TerminalReport | null>(null)
  // An id rather than a flag, so that a row can tell its own work from that of another terminal.
  const [busyTerminalId, setBusyTerminalId] = useState<string | null>(null)

  /** One terminal at a time: the plugin has a single one in its hand. */
  const workOn = async ({ id }: Terminal, work: () => Promise<void>) => {
    // Every row receives this id and locks its device actions by it, which is what keeps work on a
    // second terminal from being started meanwhile.
    setBusyTerminalId(id)
    try {
      await work()
    } finally {
      // Runs after a failure too; otherwise the rows would stay locked until the panel is mounted
      // again.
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
    // Removal stays outside workOn, so it marks no terminal as busy and locks no row.
    if (isSure) removal.mutate(id)
  }

  // The switch reads as off and cannot be moved until the settings have loaded, and it is locked
  // again while a change is being saved. The title of a refund printout takes its name from
  // refundedOn, so ManualRefundDialog may call onPrintout only while a terminal is set there.
  return (
    <>
      <Section
        beside
        title={t('terminalSettings.terminals')}
        note={t('terminalSettings.terminalsNote')}
        tools={
          <Button icon={Plus} onClick={() => setEdited('new')}>
            {t('terminalSettings.add')}
          </Button>
        }
      >
        <Rules>
          <Rule
            title={t('terminalSettings.enabled')}
            note={t('terminalSettings.enabledNote')}
            value={settings?.terminal_payments_enabled === true}
            disabled={!settings || saving}
            onValueChange={(on) => updateSettings({ terminal_payments_enabled: on })}
          />
        </Rules>
        <OpenRefundsOfBranch branchId={branchId} />
        <Loaded from={terminals}>
          {(listed) =>
            listed.length ? (
              <Rows aria-label={t('terminalSettings.terminals')}>
                {listed.map((terminal) => (
                  <TerminalRow
                    key={terminal.id}
                    terminal={terminal}
                    busyId={busyTerminalId}
                    onCloseDay={() => void workOn(terminal, () => closeDay(terminal, setReport))}
                    onSummary={() => void workOn(terminal, () => showSummaryReport(terminal, setReport))}
                    onRefund={() => setRefundedOn(terminal)}
                    onStatement={() => setStatementOf(terminal)}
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
      <ManualRefundDialog
        branchId={branchId}
        terminal={refundedOn}
        onPrintout={(lines) => setReport({ title: t('cardRefund.manual.receipt', { name: refundedOn!.name }), lines })}
        onClose={() => setRefundedOn(null)}
      />
      <StatementDialog branchId={branchId} terminal={statementOf} onClose={() => setStatementOf(null)} />
      <TerminalReportDialog branchId={branchId} report={report} onClose={() => setReport(null)} />
      <TerminalDialog branchId={branchId} edited={edited} onClose={() => setEdited(null)} />
    </>
  )
}
