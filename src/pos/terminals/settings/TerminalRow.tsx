/*
 * Shows one terminal with its provider and whatever identifies it, and offers the actions that
 * fit. The row carries out nothing itself: each click calls a handler from its props. What is
 * offered depends on the provider and on whether this device reaches terminals, and what is locked
 * depends mostly on busyId, which the parent shares among its rows.
 */
import { FileDown, Pencil, PlugZap, ReceiptText, Trash2, Undo2 } from 'lucide-react'
import { reachesDevices } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, Button, DropdownMenuItem, DropdownMenuSeparator, Row } from '@/core/ui'
import type { Terminal } from './useTerminals'

const lanModels = { pax_a35: 'PAX A35', sunmi_p3: 'Sunmi P3', other: 'LAN' }

interface Props {
  terminal: Terminal
  /** The one on which something is running, by its id. */
  busyId: string | null
  onCloseDay: () => void
  onSummary: () => void
  onRefund: () => void
  onStatement: () => void
  onTest: () => void
  onEdit: () => void
  onRemove: () => void
}

/**
 * The rest pattern gathers the handlers under one name, so a new one in Props arrives as
 * on.something without being listed here.
 */
export function TerminalRow({ terminal, busyId, ...on }: Props) {
  const { t } = useLanguage()
  const { id, name, provider, is_active } = terminal
  const about = () => {
    if (provider === 'gptom') return `TID: ${terminal.gptom_tid ?? '—'}`
    if (provider === 'app2app')
      return [
        t(`cardTerminal.brand.${terminal.app2app_brand ?? 'eservice'}`),
        t(`cardTerminal.environment.${terminal.app2app_env ?? 'prod'}`),
      ].join(' — ')
    if (provider === 'ingenico') return t('terminalSettings.merchant', { id: terminal.ingenico_merchant_id ?? '—' })
    // Reached by the providers not handled above, eservice among them; these are described by
    // model and network address.
    const model = lanModels[terminal.terminal_model ?? 'other']
    return `${model} · ${terminal.terminal_ip ?? '—'}:${terminal.terminal_port ?? '—'}`
  }
  const isHere = reachesDevices()
  // True in every row while any terminal is at work. With busyId "b", row "b" shows its day close
  // as busy and row "a" has it disabled, while the device items in both menus are locked.
  // Statement, edit and remove stay open.
  const isBusy = busyId !== null
  // the server reaches those that it drives from anywhere
  const canClose = isHere || provider === 'gptom'
  // Day close is disabled rather than hidden out of reach, and its title then tells why. The
  // device items of the menu are left out altogether.
  return (
    <Row
      title={
        <span className="flex flex-wrap items-center gap-x-2">
          {name}
          <Badge>{provider.toUpperCase()}</Badge>
          {!is_active && <Badge tone="wait">{t('terminalSettings.inactive')}</Badge>}
        </span>
      }
      note={about()}
    >
      <Button
        busy={busyId === id}
        disabled={!canClose || (isBusy && busyId !== id)}
        title={t(canClose ? 'terminalDay.meaning' : 'terminalDay.onTablet')}
        onClick={on.onCloseDay}
      >
        {t('terminalDay.closeDay')}
      </Button>
      <ActionMenu label={t('terminalSettings.actions', { name })}>
        {provider === 'eservice' && isHere && (
          <>
            <DropdownMenuItem icon={ReceiptText} disabled={isBusy} onClick={on.onSummary}>
              {t('terminalDay.summary')}
            </DropdownMenuItem>
            <DropdownMenuItem icon={PlugZap} disabled={isBusy} onClick={on.onTest}>
              {t('terminalSettings.test')}
            </DropdownMenuItem>
          </>
        )}
        {(provider === 'eservice' || provider === 'app2app') && isHere && (
          <DropdownMenuItem icon={Undo2} disabled={isBusy} onClick={on.onRefund}>
            {t('cardRefund.manual.open')}
          </DropdownMenuItem>
        )}
        <DropdownMenuItem icon={FileDown} onClick={on.onStatement}>
          {t('terminalPayments.statement')}
        </DropdownMenuItem>
        <DropdownMenuSeparator />
        <DropdownMenuItem icon={Pencil} onClick={on.onEdit}>
          {t('terminalSettings.edit')}
        </DropdownMenuItem>
        <DropdownMenuItem icon={Trash2} danger onClick={on.onRemove}>
          {t('terminalSettings.remove')}
        </DropdownMenuItem>
      </ActionMenu>
    </Row>
  )
}
