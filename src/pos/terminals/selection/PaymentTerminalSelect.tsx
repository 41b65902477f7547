import { Field, Select } from '@/core/ui'
import type { PaymentTerminalSelection } from './usePaymentTerminalSelection'

/** Which card terminal takes the payment; with a single one there is nothing to ask. */
export function PaymentTerminalSelect({
  selection: { terminals, selectedId, select },
  className,
}: {
  selection: PaymentTerminalSelection
  className?: string
}) {
  if (terminals.length < 2) return null
  return (
    <Field label="Terminal kartowy" className={className}>
      <Select
        placeholder="Wybierz terminal…"
        options={terminals.map(({ id, name }) => ({ value: id, label: name }))}
        value={selectedId}
        onValueChange={select}
      />
    </Field>
  )
}
