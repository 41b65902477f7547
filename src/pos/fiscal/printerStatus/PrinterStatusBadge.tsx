import { Badge, Button, notify } from '@/core/ui'

export interface PrinterStatusBadgeProps {
  isConnected: boolean
  isConnecting: boolean
  isReconnecting?: boolean
  printerIp: string | null
  printerPort: number
  printerModel: string | null
  /** why the last attempt failed */
  error: string | null
  onReconnect: () => Promise<boolean>
}

function stateOf({ isConnected, isConnecting, isReconnecting, error }: PrinterStatusBadgeProps): string {
  if (isConnecting) return 'Łączenie...'
  if (isReconnecting && !isConnected) return 'Łączenie ponownie...'
  if (isConnected) return 'Połączona'
  return error ? 'Błąd połączenia' : 'Rozłączona'
}

/** Whether a station's printer is there, and the way to try it again. */
export function PrinterStatusBadge(props: PrinterStatusBadgeProps) {
  const { isConnected, printerIp, printerPort, printerModel, onReconnect } = props
  if (!printerIp) return null
  const reconnect = async () => {
    try {
      if (await onReconnect()) notify.success('Połączono z drukarką')
      else notify.error('Nie udało się połączyć z drukarką')
    } catch (failure) {
      notify.error((failure instanceof Error && failure.message) || 'Błąd połączenia')
    }
  }
  return (
    <div className="grid gap-4">
      <div className="flex items-start justify-between gap-4">
        <p>
          <strong className="block">{stateOf(props)}</strong>
          {printerIp}:{printerPort}
        </p>
        <Badge tone={isConnected ? undefined : 'wait'}>{isConnected ? 'Online' : 'Offline'}</Badge>
      </div>
      {printerModel && (
        <p>
          <span className="k-soft block">Model drukarki</span>
          {printerModel}
        </p>
      )}
      {!isConnected && <Button onClick={reconnect}>Połącz ponownie</Button>}
    </div>
  )
}
