/*
 * Asks for the address, customer and notes of an own delivery. The form keeps its entries to
 * itself until they are submitted, then trims and checks them. Only a delivery that passes
 * deliveryError reaches onSave, after which the dialog closes; cancelling closes it without
 * saving.
 */
import { Truck } from 'lucide-react'
import { type SyntheticEvent, useState } from 'react'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Textarea,
  TextInput,
} from '@/core/ui'
import type { OwnDeliveryInfo } from '../cart/state'

const empty: OwnDeliveryInfo = { customerName: '', customerPhone: '', deliveryAddress: '', deliveryInstructions: '' }

/** What keeps a delivery from being saved; null when nothing does. Entries are trimmed. */
export function deliveryError({ deliveryAddress, customerPhone }: OwnDeliveryInfo): string | null {
  // The address is checked first, so when both entries are wrong only this message shows. It has
  // to be trimmed by the caller, or a few spaces would pass as an address.
  if (!deliveryAddress) return translate('till.addressNeeded')
  // The phone may be left out. Otherwise it takes 6 to 20 characters, separators included, from
  // digits, spaces, plus, brackets and hyphens: "+48 (12) 600-700" has 16 and passes, "abc" fails.
  return customerPhone && !/^[\d +()-]{6,20}$/.test(customerPhone) ? translate('till.wrongPhone') : null
}

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  initial: OwnDeliveryInfo | null
  onSave: (delivery: OwnDeliveryInfo) => void
}

/** Where the restaurant's own courier takes this order. */
export function OwnDeliveryDialog({ open, onOpenChange, ...rest }: Props) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent>
        <DeliveryForm {...rest} onClose={() => onOpenChange(false)} />
      </DialogContent>
    </Dialog>
  )
}

function DeliveryForm({ initial, onSave, onClose }: Pick<Props, 'initial' | 'onSave'> & { onClose: () => void }) {
  const { t } = useLanguage()
  // React reads the initial value only when the form is mounted; a later change of it does not
  // touch what was typed.
  const [entered, setEntered] = useState(initial ?? empty)
  const [error, setError] = useState<string | null>(null)
  const bind = (name: keyof OwnDeliveryInfo) => ({
    value: entered[name],
    // Builds on the latest state, so that two fields changed in quick succession, as by autofill,
    // do not undo each other.
    onValueChange: (value: string) => setEntered((before) => ({ ...before, [name]: value })),
  })
  const save = (event: SyntheticEvent) => {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault()
    // Only this copy is trimmed; the fields keep what was typed when saving is refused.
    const delivery: OwnDeliveryInfo = {
      customerName: entered.customerName.trim(),
      customerPhone: entered.customerPhone.trim(),
      deliveryAddress: entered.deliveryAddress.trim(),
      deliveryInstructions: entered.deliveryInstructions.trim(),
    }
    const wrong = deliveryError(delivery)
    // Set before returning, so that null also clears the message of an earlier attempt.
    setError(wrong)
    if (wrong) return
    onSave(delivery)
    onClose()
  }
  return (
    <form className="grid gap-5" noValidate onSubmit={save}>
      <DialogHeader>
        <DialogTitle className="flex items-center gap-2">
          <Truck aria-hidden /> {t('till.byOwnCourier')}
        </DialogTitle>
        <DialogDescription>{t('till.afterPaying')}</DialogDescription>
      </DialogHeader>
      <Field label={t('till.deliveryAddress')} required>
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- nothing else has to be entered */}
        <Textarea autoFocus rows={2} placeholder="ul. Lipowa 12/4, 30-702 Kraków" {...bind('deliveryAddress')} />
      </Field>
      <div className="grid gap-5 sm:grid-cols-2">
        <Field label={t('till.customer')}>
          <TextInput autoComplete="off" placeholder="Anna Nowak" {...bind('customerName')} />
        </Field>
        <Field label={t('till.phone')}>
          <TextInput type="tel" autoComplete="off" placeholder="+48 600 700 800" {...bind('customerPhone')} />
        </Field>
      </div>
      <Field label={t('till.forCourier')}>
        <Textarea rows={2} placeholder={t('till.courierSuch')} {...bind('deliveryInstructions')} />
      </Field>
      {error && (
        <p role="alert" className="text-red">
          {error}
        </p>
      )}
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <Button type="submit" variant="primary">
          {t('till.saveDelivery')}
        </Button>
      </DialogFooter>
    </form>
  )
}
