/*
 * Shows a branch's payment methods in a dialog, where they can be added, edited and deleted.
 * PaymentMethods holds one piece of state that decides whether the list or the form fills the
 * dialog. The form returns to the list by clearing that state, and deleting asks for confirmation
 * first.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, confirm, Dialog, DialogContent, DialogDescription, DialogHeader, DialogTitle } from '@/core/ui'
import { EntryList } from '../entries/EntryList'
import { EntryRow } from '../entries/EntryRow'
import { type Entries, useDeleteEntry } from '../entries/useEntryChanges'
import { PaymentMethodForm } from './PaymentMethodForm'
import { isSystemPaymentMethod, type PaymentMethod, paymentMethodIcon } from './paymentMethods'
import { usePaymentMethods } from './usePaymentMethods'

export const PaymentMethodsDialog = ({
  open,
  onOpenChange,
  branchId,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
}) => {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>{t('posConfig.payments.title')}</DialogTitle>
          <DialogDescription>{t('posConfig.payments.note')}</DialogDescription>
        </DialogHeader>
        <PaymentMethods branchId={branchId} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * Kept apart from the dialog's frame and placed inside DialogContent, so the title stays the same
 * while list and form take turns.
 */
function PaymentMethods({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const methods = usePaymentMethods(branchId)
  // Null shows the list, 'new' an empty form, and a row the form for that method.
  const [edited, setEdited] = useState<PaymentMethod | 'new' | null>(null)
  const entries: Entries = { table: 'pos_payment_methods', list: ['pos-payment-methods', branchId] }
  const removal = useDeleteEntry(entries, { done: () => t('posConfig.payments.deleted') })

  // The hooks above must all run before this early return, since React needs the same hooks in
  // each render. The form is also told of another method already marked as delivery platform,
  // leaving out the edited one. A new method's place is the length of the list: with three methods
  // it gets 3.
  if (edited)
    return (
      <PaymentMethodForm
        branchId={branchId}
        method={edited === 'new' ? null : edited}
        platform={methods.data?.find((one) => one.is_delivery_platform && one !== edited)}
        place={methods.data?.length ?? 0}
        onClose={() => setEdited(null)}
      />
    )
  // Reached only for methods that are not system ones, as the rows for cash and card get no
  // onDelete.
  const remove = async ({ id, name }: PaymentMethod) => {
    const title = t('posConfig.payments.deleteQuestion', { name })
    // Nothing is deleted unless the awaited question is answered with yes.
    if (await confirm({ title, action: t('posConfig.payments.delete') })) removal.mutate(id)
  }
  return (
    <EntryList
      from={methods}
      none={<p>{t('posConfig.payments.none')}</p>}
      add={t('posConfig.payments.add')}
      onAdd={() => setEdited('new')}
    >
      {(method) => (
        <EntryRow
          key={method.id}
          entries={entries}
          entry={method}
          icon={paymentMethodIcon(method.icon)}
          badges={<Badge>{method.code}</Badge>}
          note={method.is_delivery_platform && t('posConfig.payments.platforms')}
          onEdit={() => setEdited(method)}
          onDelete={isSystemPaymentMethod(method.code) ? undefined : () => remove(method)}
        />
      )}
    </EntryList>
  )
}
