/*
 * Asks for a reason, an optional photo and, where demanded, a manager's PIN, and then voids an
 * order. VoidDialog decides whether the form exists; VoidForm holds what was typed and looks up
 * what should be known beforehand, such as an invoice or cash to hand back. Confirming passes
 * everything to `voidOrder`, which answers with a reason for refusal or with nothing. On success
 * the history is invalidated and the parent is told.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Ban, Banknote, Camera, TriangleAlert, X } from 'lucide-react'
import { useMemo, useState } from 'react'
import { FileImage } from '@/core/files'
import { isNativeShell } from '@/core/native'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  FileDrop,
  formatMoney,
  IconButton,
  notify,
  PasswordInput,
  TextInput,
} from '@/core/ui'
import { HISTORY_KEY, useOrderInvoices } from '../list/useHistoryOrders'
import type { HistoryOrder } from '../records'
import { asPin, SHORTEST_PIN } from './managerPin'
import { useCashToReturn } from './useCashToReturn'
import { voidOrder } from './voidOrder'

/**
 * Gets a photo through the native shell. An error is logged and becomes null, which the form
 * treats as no photo, so voiding can go on without one.
 */
async function pickInShell(): Promise<File | null> {
  try {
    const { pickPhoto } = await import('@/core/native')
    return await pickPhoto()
  } catch (error) {
    console.error('[POSOrderHistory] void photo picker error:', error)
    return null
  }
}

/**
 * Shows either the drop area or the preview, so there is at most one photo, and it must be removed
 * before another is chosen. `file!` relies on `onFiles` being called with at least one file.
 */
function Photo({ photo, onChange }: { photo: File | null; onChange: (photo: File | null) => void }) {
  const { t } = useLanguage()
  return (
    <div className="grid gap-1.5">
      <p className="text-sm font-semibold">
        {t('posHistory.void.photo')} <span className="k-soft font-normal">{t('posHistory.void.optional')}</span>
      </p>
      {photo ? (
        <div className="relative w-fit">
          <FileImage file={photo} alt={t('posHistory.void.preview')} className="size-32 rounded-md object-cover" />
          <IconButton
            icon={X}
            label={t('posHistory.void.removePhoto')}
            variant="danger"
            className="absolute -top-2 -right-2 size-9 min-h-0 min-w-0 rounded-full"
            onClick={() => onChange(null)}
          />
        </div>
      ) : (
        <FileDrop
          accept={{ 'image/*': [] }}
          maxFiles={1}
          icon={Camera}
          camera
          pick={isNativeShell() ? pickInShell : undefined}
          onFiles={([file]) => onChange(file!)}
        >
          {t('posHistory.void.takePhoto')}
        </FileDrop>
      )}
    </div>
  )
}

/**
 * Mounted only with an order at hand, so `order` is not null here and the fields start anew at
 * each mount.
 */
function VoidForm({ order, firstReason, asksPin, onClose, onVoided }: VoidDialogProps & { order: HistoryOrder }) {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  const queryClient = useQueryClient()
  // `firstReason` counts at mounting only; a later change of the prop does not overwrite what was
  // typed.
  const [reason, setReason] = useState(firstReason)
  const [photo, setPhoto] = useState<File | null>(null)
  const [pin, setPin] = useState('')
  // Memoised so that the invoice hook gets the same array on each render while the order is the
  // same.
  const orders = useMemo(() => [order], [order])
  const invoice = useOrderInvoices(orders, true)?.get(order.id)
  // Stays 0 until the amount is known, and the notice about the drawer is shown only above 0.
  const { data: cash = 0 } = useCashToReturn(order.id)
  // An open order that already names a payment method has been paid in part, so the dialog
  // explains the voiding in other words.
  const isPartlyPaid = order.status === 'open' && order.payment_method !== ''
  const confirm = async () => {
    const organizationId = currentOrganization?.id
    // null says that no PIN was asked for, which an empty string would not tell apart from one
    // left blank.
    const refusal = await voidOrder({ organizationId, order, reason, photo, pin: asksPin ? pin : null })
    // A refusal ends here with the form still open, so reason, photo and PIN can be changed and
    // sent again.
    if (refusal) return void notify.error(t('posHistory.void.failed', { reason: refusal }))
    // Not awaited: the queries refetch on their own while the dialog is already being closed.
    void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
    notify.success(t(order.status === 'open' ? 'posHistory.void.unpaidDone' : 'posHistory.void.done'))
    onVoided()
  }
  // The confirm button checks just the length of the PIN, and only where one is asked for; whether
  // it is the right one is not decided in this form. The notices on invoice and cash inform but do
  // not block.
  return (
    <>
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <Ban aria-hidden className="flex-none text-amber" />
          {t(`posHistory.void.${order.receipt_number ? 'receipt' : 'order'}`, { number: order.order_number })}
        </DialogTitle>
        <DialogDescription>{t(isPartlyPaid ? 'posHistory.void.rest' : 'posHistory.void.meaning')}</DialogDescription>
      </DialogHeader>
      <div className="grid gap-5">
        <Field label={t('posHistory.void.reason')}>
          <TextInput value={reason} onValueChange={setReason} placeholder={t('posHistory.void.reasonSuch')} />
        </Field>
        <Photo photo={photo} onChange={setPhoto} />
        <Alert variant="wait">
          <TriangleAlert aria-hidden />
          {t('posHistory.void.stays')}
        </Alert>
        {invoice && (
          <Alert variant="wait">
            <TriangleAlert aria-hidden />
            {t('posHistory.void.invoiced', { number: invoice.invoiceNumber })}
          </Alert>
        )}
        {cash > 0 && (
          <Alert variant="wait">
            <Banknote aria-hidden />
            {t('posHistory.void.fromDrawer', { amount: formatMoney(cash) })}
          </Alert>
        )}
        {asksPin && (
          <Field label={t('posHistory.void.pinNeeded')}>
            <PasswordInput
              inputMode="numeric"
              autoComplete="one-time-code"
              placeholder={t('posHistory.void.pin')}
              value={pin}
              onValueChange={(typed) => setPin(asPin(typed))}
            />
          </Field>
        )}
      </div>
      <DialogFooter>
        <Button onClick={onClose}>{t('posHistory.void.cancel')}</Button>
        <Button icon={Ban} variant="danger" disabled={asksPin && pin.length < SHORTEST_PIN} onClick={confirm}>
          {t('posHistory.void.confirm')}
        </Button>
      </DialogFooter>
    </>
  )
}

export interface VoidDialogProps {
  /** the order to void; nothing keeps the dialog closed */
  order: HistoryOrder | null
  /** what stands in the reason at first */
  firstReason: string
  /**
   * whether a PIN has to be typed before the button can be pressed
   */
  asksPin: boolean
  onClose: () => void
  /**
   * called after a successful voiding; the dialog does not close itself, so the parent has to set
   * `order` to null
   */
  onVoided: () => void
}

/** Takes an order out of the sales, with a word on why. What was typed goes with the dialog. */
export function VoidDialog(props: VoidDialogProps) {
  const { order, onClose } = props
  return (
    <Dialog open={order !== null} onOpenChange={onClose}>
      <DialogContent>{order && <VoidForm {...props} order={order} />}</DialogContent>
    </Dialog>
  )
}
