import { Pencil, PlugZap, Trash2 } from 'lucide-react'
import { reachesDevices } from '@/core/native'
import { useLanguage } from '@/core/texts'
import { Badge, IconButton, Row } from '@/core/ui'
import type { Terminal } from './useTerminals'

const lanModels = { pax_a35: 'PAX A35', sunmi_p3: 'Sunmi P3', other: 'LAN' }

interface Props {
  terminal: Terminal
  /** The one on which something is running, by its id. */
  busyId: string | null
  onTest: () => void
  onEdit: () => void
  onRemove: () => void
}

export function TerminalRow({ terminal, busyId, onTest, onEdit, onRemove }: Props) {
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
    const model = lanModels[terminal.terminal_model ?? 'other']
    return `${model} · ${terminal.terminal_ip ?? '—'}:${terminal.terminal_port ?? '—'}`
  }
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
      {provider === 'eservice' && reachesDevices() && (
        <IconButton
          icon={PlugZap}
          label={t('terminalSettings.test')}
          disabled={busyId !== null && busyId !== id}
          busy={busyId === id}
          onClick={onTest}
        />
      )}
      <IconButton icon={Pencil} label={t('terminalSettings.edit', { name })} onClick={onEdit} />
      <IconButton icon={Trash2} label={t('terminalSettings.remove', { name })} onClick={onRemove} />
    </Row>
  )
}
