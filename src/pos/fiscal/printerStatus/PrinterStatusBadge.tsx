/*
 * Shows one station's printer and offers what suits its state: reports or a preview while
 * connected, reconnecting and searching while not. The connection itself belongs to the parent,
 * which passes its state in and gets requests through callbacks. Kept here are the attempt started
 * by this button, the search results and the open preview. A reconnection that answers false leads
 * to a search after a short pause, and a printer chosen from its results goes back to the parent
 * through onApplyFoundPrinter.
 */
import { CircleCheck, CircleX, LoaderCircle, type LucideIcon, TriangleAlert } from 'lucide-react'
import { useEffect, useRef, useState } from 'react'
import { inBold, type TextKey, translate, useTranslate } from '@/core/texts'
import { Alert, Badge, Button, Checkbox, cx, notify } from '@/core/ui'
import type { DiscoveredPrinter, ScanProgress } from '../printer'
import { BrowserNote } from './BrowserNote'
import { EscPosPreviewDialog } from './EscPosPreviewDialog'
import { FiscalReports, type FiscalReportsProps } from './FiscalReports'
import { type ApplyFoundPrinter, FoundPrinters, ScanState } from './FoundPrinters'
import { tellFailure } from './tell'

/**
 * Lets the notice of the failed connection appear before the one that announces the search.
 */
const PAUSE_BEFORE_SCAN_MS = 400

export interface PrinterStatusBadgeProps extends FiscalReportsProps {
  isConnected: boolean
  isConnecting: boolean
  isReconnecting?: boolean
  /**
   * Null means that no printer is set, and then the badge draws nothing.
   */
  printerIp: string | null
  printerPort: number
  printerModel: string | null
  /** why the last attempt failed */
  error: string | null
  autoReconnectEnabled: boolean
  /**
   * False means that the printer was not reached, and it starts the search if onScan is given; a
   * rejection is only told.
   */
  onReconnect: () => Promise<boolean>
  onDisconnect: () => unknown
  onToggleAutoReconnect: (isEnabled: boolean) => void
  isFiscalPrinter?: boolean
  isScanning?: boolean
  scanProgress?: ScanProgress | null
  /**
   * Without it there is neither a search button nor a search after a failed connection.
   */
  onScan?: () => Promise<DiscoveredPrinter[]>
  onApplyFoundPrinter?: ApplyFoundPrinter
}

/**
 * The first match wins, so the order is the rule: an attempt under way hides the error of the last
 * one, and an error shows only while there is no connection.
 */
function stateOf(
  { isConnected, isConnecting, error }: PrinterStatusBadgeProps,
  isReconnecting: boolean,
): { text: TextKey; Icon: LucideIcon; look: string } {
  if (isConnecting) return { text: 'printer.linking', Icon: LoaderCircle, look: 'animate-spin text-amber-mark' }
  if (isReconnecting) return { text: 'printer.linkingAgain', Icon: LoaderCircle, look: 'text-amber-mark' }
  if (isConnected) return { text: 'printer.isLinked', Icon: CircleCheck, look: 'text-herb' }
  if (error) return { text: 'printer.linkFailed', Icon: TriangleAlert, look: 'text-amber' }
  return { text: 'printer.isUnlinked', Icon: CircleX, look: 'text-red' }
}

/** Looks for the printer where it may have moved to; a failed connection does so by itself, a moment later. */
function useScan(onScan: PrinterStatusBadgeProps['onScan']) {
  const [found, setFound] = useState<readonly DiscoveredPrinter[]>([])
  // Kept in a ref because the timer's handle has to outlive renders without causing one.
  const later = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Leaving the screen within the pause cancels the search that is still waiting; one that has
  // already begun is not stopped by this.
  useEffect(() => () => clearTimeout(later.current), [])
  const scan = () =>
    tellFailure(async () => {
      // Clears the old results first, so a search that fails leaves no outdated printers on offer.
      setFound([])
      const printers = await onScan!()
      setFound(printers)
      if (printers.length === 0) notify.info(translate('printer.noPrinters'))
    }, translate('printer.scanFailed'))
  const scanSoon = () => {
    later.current = setTimeout(() => {
      notify.info(translate('printer.scanningForIt'))
      // The promise can be dropped here because scan already tells its own failures through
      // tellFailure.
      void scan()
    }, PAUSE_BEFORE_SCAN_MS)
  }
  return { found, forget: () => setFound([]), scan, scanSoon }
}

/** A station's printer: whether it is there, how to get it back, and what it prints by itself. */
export function PrinterStatusBadge(props: PrinterStatusBadgeProps) {
  const t = useTranslate()
  const { isConnected, printerIp, printerPort, printerModel, isFiscalPrinter = true, isScanning = false } = props
  const [isPreviewOpen, setPreviewOpen] = useState(false)
  const [isConnectingHere, setConnectingHere] = useState(false)
  const { found, forget, scan, scanSoon } = useScan(props.onScan)
  // Stands below all the hooks, since React needs them called in the same order on every render; a
  // new hook has to go above this line.
  if (!printerIp) return null

  // Either this button's attempt or one reported by the parent counts, and both give way as soon
  // as the connection is there, even if the promise is still pending.
  const isReconnecting = (isConnectingHere || props.isReconnecting === true) && !isConnected
  const { text, Icon, look } = stateOf(props, isReconnecting)
  // Reports success or failure and schedules the search only after a plain false. A thrown error
  // skips straight to tellFailure, which shows it, and the busy state is reset in each case.
  const connect = async () => {
    setConnectingHere(true)
    await tellFailure(async () => {
      if (await props.onReconnect()) return void notify.success(t('printer.linkedNow'))
      notify.error(t('printer.notLinkedNow'))
      if (props.onScan) scanSoon()
    }, t('printer.linkFailed'))
    setConnectingHere(false)
  }
  const disconnect = () =>
    tellFailure(async () => {
      // The callback may be synchronous or return a promise; awaiting covers both, and the notice
      // comes only after it has finished without an error.
      await props.onDisconnect()
      notify.info(t('printer.unlinkedNow'))
    }, t('printer.unlinkFailed'))

  return (
    <div className="grid gap-4">
      <div className="flex items-start gap-3">
        <Icon aria-hidden className={cx('mt-0.5 shrink-0', look)} />
        <p className="min-w-0 flex-1">
          <strong className="block">{t(text)}</strong>
          {printerIp}:{printerPort}
        </p>
        <Badge className={cx((isConnected || isReconnecting) && 'rounded-sm bg-ink px-2 text-sheet')}>
          {isConnected ? 'Online' : 'Offline'}
        </Badge>
      </div>
      <BrowserNote />
      {printerModel && (
        <p>
          <span className="k-soft block text-sm">{t('printer.model')}</span>
          {printerModel}
        </p>
      )}
      <Checkbox
        value={props.autoReconnectEnabled}
        onValueChange={props.onToggleAutoReconnect}
        label={
          <>
            {t('printer.resumes')}
            <span className="k-soft block text-sm">{t('printer.resumesNote')}</span>
          </>
        }
      />
      {isConnected ? (
        <div className="grid grid-cols-2 gap-2">
          <Button onClick={disconnect}>{t('printer.unlink')}</Button>
          {isFiscalPrinter ? (
            <FiscalReports {...props} />
          ) : (
            <Button onClick={() => setPreviewOpen(true)}>{t('printer.preview')}</Button>
          )}
        </div>
      ) : (
        <div className="grid gap-2">
          <Button busy={isConnectingHere} disabled={isConnectingHere || isScanning} onClick={connect}>
            {t(isConnectingHere ? 'printer.linking' : 'printer.linkAgain')}
          </Button>
          {props.onScan && (
            <Button busy={isScanning} disabled={isConnectingHere || isScanning} onClick={scan}>
              {t(isScanning ? 'printer.scanning' : 'printer.findPrinter')}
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
      <Alert role="note">{inBold(t('printer.howItResumes'))}</Alert>
      {!isFiscalPrinter && <EscPosPreviewDialog open={isPreviewOpen} onClose={() => setPreviewOpen(false)} />}
    </div>
  )
}
