/*
 * Shows the payment method and the delivery platform of an order as buttons that turn into a
 * select when pressed. The parent owns whether a field is being edited. Both fields go through
 * `useChoice`, which writes the correction first, then reports the change upwards and ends the
 * editing.
 */
import { Pencil, Truck } from 'lucide-react'
import { useState } from 'react'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { useLanguage } from '@/core/texts'
import { Badge, Button, Select } from '@/core/ui'
import type { BranchPaymentMethod } from '../list/useHistoryOrders'
import { paymentLook } from '../payment'
import { type HistoryOrder, isPaidInParts } from '../records'
import { changePaymentMethod, changePlatform, platformName } from './corrections'

interface EditProps {
  order: HistoryOrder
  isEdited: boolean
  onEdit: (isEdited: boolean) => void
  onChanged: (change: Partial<HistoryOrder>) => void
}

/** Takes one choice at a time; the same one again only ends the change. */
function useChoice({ onEdit, onChanged }: EditProps) {
  const [isWriting, setWriting] = useState(false)
  return async (isSame: boolean, change: Partial<HistoryOrder>, write: () => Promise<boolean>) => {
    // A choice made while another is being written is dropped, so two corrections from the same
    // field do not overlap.
    if (isWriting) return
    if (isSame) return onEdit(false)
    setWriting(true)
    const isDone = await write()
    setWriting(false)
    // After a failed write the select stays open and still shows the old value, because the parent
    // was told of no change.
    if (!isDone) return
    onChanged(change)
    onEdit(false)
  }
}

function Change() {
  const { t } = useLanguage()
  return (
    <>
      <span className="k-soft font-normal">{t('posHistory.change')}</span>
      <Pencil aria-hidden />
    </>
  )
}

export function PaymentChoice({ methods, ...props }: EditProps & { methods: readonly BranchPaymentMethod[] }) {
  const { t } = useLanguage()
  const choose = useChoice(props)
  const { order, isEdited, onEdit } = props
  const { icon: Icon, label } = paymentLook(order.payment_method, methods)
  if (!order.payment_method) return null
  // One method cannot replace several payments, so an order paid in parts gets a badge without a
  // button, even if `isEdited` is set.
  if (isPaidInParts(order)) return <Badge icon={Icon}>{label}</Badge>
  if (!isEdited)
    return (
      <Button onClick={() => onEdit(true)}>
        <Icon aria-hidden /> {label} <Change />
      </Button>
    )
  return (
    <Select
      aria-label={t('posHistory.paymentMethod')}
      className="w-56"
      options={methods.map(({ code, name }) => ({ value: code, label: name }))}
      value={order.payment_method}
      onValueChange={(code) =>
        void choose(code === order.payment_method, { payment_method: code }, () =>
          changePaymentMethod(order, code, methods),
        )
      }
    />
  )
}

/**
 * Stands for "no platform" in the select, whose values are strings here; it is turned back into
 * null before the choice is compared and written.
 */
const NONE = 'none'
const platforms = DELIVERY_PLATFORMS.map(({ source, name }) => ({ value: source as string, label: name as string }))

export function PlatformChoice(props: EditProps) {
  const { t } = useLanguage()
  const choose = useChoice(props)
  const { order, isEdited, onEdit } = props
  // An order without a platform offers nothing to change. So once "none" is chosen and the parent
  // merges the null, this field disappears.
  if (!order.source) return null
  if (!isEdited)
    return (
      <Button onClick={() => onEdit(true)}>
        <Truck aria-hidden /> {platformName(order.source)} <Change />
      </Button>
    )
  return (
    <Select
      aria-label={t('posHistory.platform')}
      className="w-56"
      options={[{ value: NONE, label: t('posHistory.noPlatform') }, ...platforms]}
      value={order.source}
      onValueChange={(value) => {
        const source = value === NONE ? null : value
        void choose(source === order.source, { source }, () => changePlatform(order, source))
      }}
    />
  )
}
