/*
 * Edits a booked movement with the same fields and schema that movementForm offers. The movement
 * is mapped to entries, the form reports which of them changed, and only those are sent under the
 * movement's id.
 */
import type { z } from 'zod'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Alert, Button, Form, SubmitButton, useForm } from '@/core/ui'
import { type MovementEntries, MovementFields, movementSchema } from './movementForm'
import { isReceiptType, type Movement } from './records'
import { useMovementWrites } from './useMovementWrites'

/**
 * The form knows two kinds, so the types that isReceiptType accepts become 'receipt' and the
 * others 'payment'. A missing description becomes an empty text, while category and notes go in as
 * they are.
 */
const entriesOf = (
  movement: Pick<Movement, 'transaction_type' | 'amount' | 'description' | 'category' | 'transaction_date' | 'notes'>,
): MovementEntries => ({
  transaction_type: isReceiptType(movement.transaction_type) ? 'receipt' : 'payment',
  amount: movement.amount,
  description: movement.description ?? '',
  category: movement.category,
  transaction_date: movement.transaction_date,
  notes: movement.notes,
})

/** Corrects a movement; what it was booked for stays. */
export function EditCashTransactionForm({
  movement,
  onCancel,
  onDone,
}: {
  movement: Movement
  onCancel: () => void
  onDone: () => void
}) {
  const { t } = useLanguage()
  const { changeMovement } = useMovementWrites()
  const id = movement.transaction_id
  const form = useForm(movementSchema, {
    values: entriesOf(movement),
    newest: async () => entriesOf(await newestRow('cash_transactions', id)),
  })
  // One half of a transfer between registers has its direction and category fixed by the pair, so
  // those fields are hidden and a notice says what is being edited.
  const isTransfer = movement.related_transaction_id !== null

  const save = async (_entries: z.output<typeof movementSchema>, changes: Partial<z.output<typeof movementSchema>>) => {
    // Saving without changes just closes the form, and a refused write keeps it open.
    if (Object.keys(changes).length && !(await changeMovement(id, changes))) return false
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onCancel}>{t('cash.cancel')}</Button>
          <SubmitButton>{t('cash.save')}</SubmitButton>
        </ActionBar>
      }
    >
      {isTransfer && <Alert>{t('cash.halfOfTransfer')}</Alert>}
      <MovementFields form={form} hasKind={!isTransfer} hasCategory={!isTransfer} />
    </Form>
  )
}
