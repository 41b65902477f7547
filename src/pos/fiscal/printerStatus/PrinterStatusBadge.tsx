import { CircleCheck, CircleX, LoaderCircle, TriangleAlert } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { Alert, Badge, Button, Checkbox, cx, notify } from '@/core/ui'
import type { DiscoveredPrinter, ScanProgress } from '../printer'
import { BrowserNote } from './BrowserNote'
import { EscPosPreviewDialog } from './EscPosPreviewDialog'
import { FiscalReports, type FiscalReportsProps } from './FiscalReports'
import { type ApplyFoundPrinter, FoundPrinters, ScanState } from './FoundPrinters'
import { tellFailure } from './tell'

const PAUSE_BEFORE_SCAN_MS = 400

export interface PrinterStatusBadgeProps extends FiscalReportsProps {
  isConnected: boolean
  isConnecting: boolean
  isReconnecting?: boolean
  printerIp: string | null
  printerPort: number
  printerModel: string | null
  /** why the last attempt failed */
  error: string | null
  autoReconnectEnabled: boolean
  onReconnect: () => Promise<boolean>
  onDisconnect: () => unknown
  onToggleAutoReconnect: (isEnabled: boolean) => void
  isFiscalPrinter?: boolean
  isScanning?: boolean
  scanProgress?: ScanProgress | null
  onScan?: () => Promise<DiscoveredPrinter[]>
  onApplyFoundPrinter?: ApplyFoundPrinter
}

function stateOf({ isConnected, isConnecting, error }: PrinterStatusBadgeProps, isReconnecting: boolean) {
  if (isConnecting) return { text: 'Łączenie...', Icon: LoaderCircle, look: 'animate-spin text-amber-mark' }
  if (isReconnecting) return { text: 'Łączenie ponownie...', Icon: LoaderCircle, look: 'text-amber-mark' }
  if (isConnected) return { text: 'Połączona', Icon: CircleCheck, look: 'text-herb' }
  if (error) return { text: 'Błąd połączenia', Icon: TriangleAlert, look: 'text-amber' }
  return { text: 'Rozłączona', Icon: CircleX, look: 'text-red' }
}

/** Looks for the printer where it may have moved to; a failed connection does so by itself, a moment later. */
function useScan(onScan: PrinterStatusBadgeProps['onScan']) {
  const [found, setFound] = useState<readonly DiscoveredPrinter[]>([])
  const later = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(later.current), [])
  const scan = () =>
    tellFailure(async () => {
      setFound([])
      const printers = await onScan!()
      setFound(printers)
      if (printers.length === 0) notify.info('Nie znaleziono drukarek w sieci.')
    }, 'Błąd skanowania sieci')
  const scanSoon = () => {
    later.current = setTimeout(() => {
      notify.info('Skanuję sieć w poszukiwaniu drukarki...')
      void scan()
    }, PAUSE_BEFORE_SCAN_MS)
  }
  return { found, forget: () => setFound([]), scan, scanSoon }
}

/** A station's printer: whether it is there, how to get it back, and what it prints by itself. */
export function PrinterStatusBadge(props: PrinterStatusBadgeProps) {
  const { isConnected, printerIp, printerPort, printerModel, isFiscalPrinter = true, isScanning = false } = props
  const [isPreviewOpen, setPreviewOpen] = useState(false)
  const [isConnectingHere, setConnectingHere] = useState(false)
  const { found, forget, scan, scanSoon } = useScan(props.onScan)
  if (!printerIp) return null

  const isReconnecting = (isConnectingHere || props.isReconnecting === true) && !isConnected
  const { text, Icon, look } = stateOf(props, isReconnecting)
  const connect = async () => {
    setConnectingHere(true)
    await tellFailure(async () => {
      if (await props.onReconnect()) return void notify.success('Połączono z drukarką')
      notify.error('Nie udało się połączyć z drukarką')
      if (props.onScan) scanSoon()
    }, 'Błąd połączenia')
    setConnectingHere(false)
  }
  const disconnect = () =>
    tellFailure(async () => {
      await props.onDisconnect()
      notify.info('Rozłączono z drukarką')
    }, 'Błąd rozłączenia')

  return (
    <div className="grid gap-4">
      <div className="flex items-start gap-3">
        <Icon aria-hidden className={cx('mt-0.5 shrink-0', look)} />
        <p className="min-w-0 flex-1">
          <strong className="block">{text}</strong>
          {printerIp}:{printerPort}
        </p>
        <Badge className={cx((isConnected || isReconnecting) && 'rounded-sm bg-ink px-2 text-sheet')}>
          {isConnected ? 'Online' : 'Offline'}
        </Badge>
      </div>
      <BrowserNote />
      {printerModel && (
        <p>
          <span className="k-soft block text-sm">Model drukarki</span>
          {printerModel}
        </p>
      )}
      <Checkbox
        value={props.autoReconnectEnabled}
        onValueChange={props.onToggleAutoReconnect}
        label={
          <>
            Automatyczne wznawianie
            <span className="k-soft block text-sm">Połącz ponownie przy utracie sygnału</span>
          </>
        }
      />
      {isConnected ? (
        <div className="grid grid-cols-2 gap-2">
          <Button onClick={disconnect}>Rozłącz</Button>
          {isFiscalPrinter ? (
            <FiscalReports {...props} />
          ) : (
            <Button onClick={() => setPreviewOpen(true)}>Podgląd wydruku</Button>
          )}
        </div>
      ) : (
        <div className="grid gap-2">
          <Button busy={isConnectingHere} disabled={isConnectingHere || isScanning} onClick={connect}>
            {isConnectingHere ? 'Łączenie...' : 'Połącz ponownie'}
          </Button>
          {props.onScan && (
            <Button busy={isScanning} disabled={isConnectingHere || isScanning} onClick={scan}>
              {isScanning ? 'Skanuję sieć...' : 'Znajdź drukarkę w sieci (zmieniło się IP)'}
            </Button>
          )}
          {isScanning && props.scanProgress && <ScanState progress={props.scanProgress} />}
          {!isScanning && found.length > 0 && (
            <FoundPrinters
              printers={found}
              isCurrent={({ ip, port }) => ip === printerIp && port === printerPort}
              onApply={props.onApplyFoundPrinter}
              onApplied={forget}
            />
          )}
        </div>
      )}
      <Alert role="note">
        <strong>Automatyczne wznawianie:</strong> System sprawdza połączenie co 30 sekund i automatycznie łączy się
        ponownie w przypadku utraty sygnału. Paragony będą drukować się płynnie, nawet po chwilowej awarii sieci.
      </Alert>
      {!isFiscalPrinter && <EscPosPreviewDialog open={isPreviewOpen} onClose={() => setPreviewOpen(false)} />}
    </div>
  )
}
