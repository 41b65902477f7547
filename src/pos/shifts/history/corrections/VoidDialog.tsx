import { useQueryClient } from '@tanstack/react-query'
import { Ban, Camera, TriangleAlert, X } from 'lucide-react'
import { useState } from 'react'
import { FileImage } from '@/core/files'
import { isNativeShell } from '@/core/native'
import { useOrganization } from '@/core/organisation'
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
  IconButton,
  notify,
  PasswordInput,
  TextInput,
} from '@/core/ui'
import { HISTORY_KEY } from '../list/useHistoryOrders'
import type { HistoryOrder } from '../records'
import { asPin, SHORTEST_PIN } from './managerPin'
import { voidOrder } from './voidOrder'

async function pickInShell(): Promise<File | null> {
  try {
    const { pickPhoto } = await import('@/core/native')
    return await pickPhoto()
  } catch (error) {
    console.error('[POSOrderHistory] void photo picker error:', error)
    return null
  }
}

function Photo({ photo, onChange }: { photo: File | null; onChange: (photo: File | null) => void }) {
  return (
    <div className="grid gap-1.5">
      <p className="text-sm font-semibold">
        Zdjęcie anulowanego paragonu <span className="k-soft font-normal">(opcjonalne)</span>
      </p>
      {photo ? (
        <div className="relative w-fit">
          <FileImage file={photo} alt="Podgląd" className="size-32 rounded-md object-cover" />
          <IconButton
            icon={X}
            label="Usuń zdjęcie"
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
          Zrób zdjęcie lub wybierz plik
        </FileDrop>
      )}
    </div>
  )
}

function VoidForm({ order, firstReason, asksPin, onClose, onVoided }: VoidDialogProps & { order: HistoryOrder }) {
  const { currentOrganization } = useOrganization()
  const queryClient = useQueryClient()
  const [reason, setReason] = useState(firstReason)
  const [photo, setPhoto] = useState<File | null>(null)
  const [pin, setPin] = useState('')
  const confirm = async () => {
    const organizationId = currentOrganization?.id
    const refusal = await voidOrder({ organizationId, order, reason, photo, pin: asksPin ? pin : null })
    if (refusal) return void notify.error(`Błąd anulacji: ${refusal}`)
    void queryClient.invalidateQueries({ queryKey: HISTORY_KEY })
    notify.success('Paragon anulowany')
    onVoided()
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <Ban aria-hidden className="flex-none text-amber" />
          {order.receipt_number ? 'Anulacja paragonu' : 'Anulacja zamówienia'} #{order.order_number}
        </DialogTitle>
        <DialogDescription>
          Anulowane zamówienie nie będzie wliczane do statystyk sprzedaży. Ta operacja jest nieodwracalna.
        </DialogDescription>
      </DialogHeader>
      <div className="grid gap-5">
        <Field label="Powód anulacji">
          <TextInput
            value={reason}
            onValueChange={setReason}
            placeholder="np. błędnie nabity paragon, zwrot towaru..."
          />
        </Field>
        <Photo photo={photo} onChange={setPhoto} />
        <Alert variant="wait">
          <TriangleAlert aria-hidden />
          Anulowane zamówienie pozostanie widoczne w historii z oznaczeniem "ANULOWANO", ale nie będzie wliczane do
          statystyk zmiany i raportów kasjerskich.
        </Alert>
        {asksPin && (
          <Field label="PIN menedżera (wymagany do anulowania)">
            <PasswordInput
              inputMode="numeric"
              autoComplete="one-time-code"
              placeholder="PIN menedżera"
              value={pin}
              onValueChange={(typed) => setPin(asPin(typed))}
            />
          </Field>
        )}
      </div>
      <DialogFooter>
        <Button onClick={onClose}>Anuluj</Button>
        <Button icon={Ban} variant="danger" disabled={asksPin && pin.length < SHORTEST_PIN} onClick={confirm}>
          Potwierdź anulację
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
  asksPin: boolean
  onClose: () => void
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
