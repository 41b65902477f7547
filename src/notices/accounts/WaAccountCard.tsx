/*
 * Draws one account as a list item: its name, a badge for the state of its link, its number and
 * three buttons. It holds no state and sends no request; a press calls back to the parent, which
 * knows the account it belongs to. The reason for a cut shows only while the account is not
 * connected.
 */
import { QrCode, RefreshCw, Trash2, Wifi, WifiOff } from 'lucide-react'
import { type TextIn, useLanguage } from '@/core/texts'
import { Badge, IconButton } from '@/core/ui'
import type { GatewayAccount } from '../gateway/accounts'

export function WaAccountCard({
  account: { name, phoneNumber, connected, disconnectReason },
  onShowCode,
  onReconnect,
  onDelete,
}: {
  account: GatewayAccount
  onShowCode: () => void
  onReconnect: () => void
  onDelete: () => void
}) {
  const { t } = useLanguage()
  // Adds the account's name, so that the same button differs from card to card: for an account
  // called Center, the English text is "Connect again: Center".
  const label = (action: TextIn<'notices.accounts'>) => `${t(`notices.accounts.${action}`)}: ${name}`
  return (
    <li>
      <div>
        <b>
          {name}{' '}
          <Badge tone={connected ? undefined : 'wrong'} icon={connected ? Wifi : WifiOff}>
            {t(connected ? 'notices.accounts.connected' : 'notices.accounts.cut')}
          </Badge>
        </b>
        {phoneNumber && <span>+{phoneNumber}</span>}
        {!connected && disconnectReason && (
          <span>
            {t('notices.accounts.reason')}: {disconnectReason}
          </span>
        )}
      </div>
      <IconButton variant="plain" icon={QrCode} label={label('showCode')} onClick={onShowCode} />
      <IconButton variant="plain" icon={RefreshCw} label={label('reconnect')} onClick={onReconnect} />
      <IconButton variant="plain" icon={Trash2} label={label('delete')} onClick={onDelete} />
    </li>
  )
}
