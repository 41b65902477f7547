/*
 * Shows the code for one account and watches the account list until that account counts as
 * connected. The outer component decides by the account id whether the dialog is open; the inner
 * one goes from a spinner to the code and then to the good news. Once connected, it closes itself
 * through the parent's callback after a short pause.
 */
import { CircleCheck } from 'lucide-react'
import { useEffect, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { Dialog, DialogContent, DialogHeader, DialogTitle, Spinner, useLast } from '@/core/ui'
import { useWaAccountQr, useWaAccounts } from '../gateway/accounts'
import { QrCanvas } from './QrCanvas'

/** How long the good news stays. */
const closesAfterMs = 500

/** Links a phone with the gateway: it scans the code, which changes every few seconds. */
export function WaQrDialog({
  accountId,
  name,
  onClose,
}: {
  accountId: string | null
  name: string
  onClose: () => void
}) {
  const { t } = useLanguage()
  const paired = useLast(accountId)
  // Without an account, null goes in here instead of the empty name that the parent passes at that
  // moment.
  const shown = useLast(accountId && name)
  return (
    <Dialog open={accountId !== null} onOpenChange={onClose}>
      <DialogContent closeOnOutsideClick className="wa-pair">
        <DialogHeader>
          <DialogTitle>
            {t('notices.accounts.scan')} - {shown}
          </DialogTitle>
        </DialogHeader>
        {paired && <Pairing accountId={paired} onClose={onClose} />}
      </DialogContent>
    </Dialog>
  )
}

function Pairing({ accountId, onClose }: { accountId: string; onClose: () => void }) {
  const { t } = useLanguage()
  const qr = useWaAccountQr(accountId).data?.qr
  const account = useWaAccounts().data?.find(({ id }) => id === accountId)
  // An account that the list does not hold yet counts as not connected.
  const isConnected = account?.connected ?? false
  // The parent passes a new function at each render. Kept in a ref, it is no dependency of the
  // effect, so a render during the pause does not start the 500 ms again.
  const close = useRef(onClose)
  useEffect(() => {
    if (!isConnected) return
    const timer = setTimeout(() => close.current(), closesAfterMs)
    // Stops the closing when the dialog's content goes away or the connection drops before the
    // time is up.
    return () => clearTimeout(timer)
  }, [isConnected])
  // Asked before the code, so that a code still in the cache is not shown for an account that is
  // already linked.
  if (isConnected)
    return (
      <div className="wa-joined">
        <CircleCheck aria-hidden />
        <b>{t('notices.accounts.joined')}</b>
        {account?.phoneNumber && <span>+{account.phoneNumber}</span>}
      </div>
    )
  if (!qr)
    return (
      <div className="wa-joined">
        <Spinner />
        <span>{t('notices.accounts.makingCode')}</span>
      </div>
    )
  return (
    <>
      <QrCanvas text={qr} />
      <p className="k-help">{t('notices.accounts.howToScan')}</p>
    </>
  )
}
