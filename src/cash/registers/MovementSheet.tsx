/*
 * Shows one movement in a drawer and switches between reading it and editing it. The parent opens
 * and closes the drawer through the movement prop, while the sheet itself remembers which movement
 * is being edited. The reading view takes the newest copy from the list, works out whether the
 * movement was settled by something else, and offers correction and deletion only if it wasn't.
 * Verifying and printing don't depend on that.
 */
import { Link } from 'react-router'
import { writeDay } from '@/core/dates'
import { Download, Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, Checkbox, confirm, Drawer, DrawerContent, Facts, formatMoney, useLast } from '@/core/ui'
import { kindOf } from '../papers/cashPapers'
import { downloadCashDocumentPdf } from '../papers/downloadPapers'
import { EditCashTransactionForm } from './EditCashTransactionForm'
import { descriptionOf, editorOf, type Movement, type RegisterWithBranch } from './records'
import { useMovementWrites } from './useMovementWrites'
import { useVerify } from './useVerify'

/** All that is known of one movement, and the ways to correct, delete and print it. */
export function MovementSheet({
  movement,
  listed,
  register,
  onClose,
}: {
  /**
   * Null closes the drawer.
   */
  movement: Movement | null
  /** The movements as they are now: the opened one may have changed since. */
  listed: readonly Movement[] | undefined
  register: RegisterWithBranch
  onClose: () => void
}) {
  const { t } = useLanguage()
  // The drawer opens and closes with movement, but its content hangs on shown, so the content need
  // not vanish at the moment movement turns null.
  const shown = useLast(movement)
  // Holds the movement itself and not a mere flag, so that opening another one starts in the
  // reading view.
  const [edited, edit] = useState<Movement | null>(null)
  // Compared by identity, which is why onEdit stores shown and not the newest copy: a different
  // object with the same id would not match.
  const isEdited = edited !== null && edited === shown
  // Undefined while the list is missing or when it no longer holds this movement, and then the
  // reading view falls back to shown.
  const newest = listed?.find(({ transaction_id }) => transaction_id === shown?.transaction_id)
  return (
    <Drawer open={movement !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent
          title={`${isEdited ? `${t('cash.editTransaction')} ` : ''}${kindOf(shown)} ${formatMoney(shown.amount)}`}
        >
          {isEdited ? (
            <EditCashTransactionForm movement={shown} onCancel={() => edit(null)} onDone={onClose} />
          ) : (
            <Known movement={newest ?? shown} register={register} onEdit={() => edit(shown)} onDone={onClose} />
          )}
        </DrawerContent>
      )}
    </Drawer>
  )
}

function Known({
  movement,
  register,
  onEdit,
  onDone,
}: {
  movement: Movement
  register: RegisterWithBranch
  onEdit: () => void
  onDone: () => void
}) {
  const { t, currentLanguage } = useLanguage()
  const { canEdit, canDelete } = useModulePermissions('cash_registers')
  const { removeMovement } = useMovementWrites()
  const verify = useVerify()
  const kind = kindOf(movement)
  // Transfers come in two sorts: between branches, marked by branch_transfer_id, and between
  // registers, marked by related_transaction_id. Both show the transfer category, but only the
  // first sort is closed to correction here.
  const isOfBranches = movement.branch_transfer_id !== null
  const isTransfer = isOfBranches || movement.related_transaction_id !== null
  // The first match wins, so a movement of a shift that also has an expense_id gives
  // 'cash.ofShift'. The result is a text key that explains why editing and deleting are not
  // offered, or a falsy value when nothing else settled the movement.
  const settledElsewhere = isOfBranches
    ? 'cash.branchTransfer'
    : movement.is_of_shift
      ? 'cash.ofShift'
      : movement.is_wage
        ? 'cash.ofWage'
        : movement.is_of_report
          ? 'cash.ofReport'
          : movement.expense_id && 'cash.ofExpense'

  // Half of a transfer gets its own warning text, since deleting it takes the other half along.
  const remove = async () => {
    const isSure = await confirm({
      title: t('cash.deleteTransactionConfirm', { kind, sum: formatMoney(movement.amount) }),
      text: t(movement.related_transaction_id ? 'cash.deleteTransferDescription' : 'cash.deleteTransactionDescription'),
      action: `${t('cash.deleteTransaction')} ${kind}`,
    })
    // The sheet closes only after a confirmed and successful removal, and otherwise stays as it
    // was.
    if (isSure && (await removeMovement(movement.transaction_id))) onDone()
  }
  return (
    <>
      <Facts
        facts={[
          [t('cash.transactionDescriptionLabel'), descriptionOf(movement)],
          Boolean(movement.expense_id) && [
            t('cash.document'),
            <Link key="expense" to={`/dashboard/expenses/${movement.expense_id}/edit`}>
              {movement.expense_invoice_number}
            </Link>,
          ],
          [t('cash.date'), writeDay(movement.transaction_date, currentLanguage)],
          [t('cash.balanceAfter'), formatMoney(movement.balance_after)],
          [t('cash.categoryLabel'), isTransfer ? t('cash.transferCategory') : movement.category],
          [t('cash.notesLabel'), movement.notes],
          [t('cash.author'), [movement.creator_name ?? t('cash.user'), editorOf(movement)].filter(Boolean).join(' / ')],
        ]}
      />
      {settledElsewhere && <p className="my-4">{t(settledElsewhere)}</p>}
      <div className="my-5">
        <Checkbox
          label={t('cash.verify')}
          value={verify.valueOf(movement)}
          onValueChange={(value) => verify.set(movement, value)}
        />
      </div>
      <ActionBar
        apart={
          !settledElsewhere &&
          canDelete && (
            <Button variant="plain" icon={Trash2} onClick={remove}>
              {t('cash.deleteTransaction')}
            </Button>
          )
        }
      >
        <Button icon={Download} onClick={() => downloadCashDocumentPdf(movement, register)}>
          {kind}
        </Button>
        {!settledElsewhere && canEdit && (
          <Button icon={Pencil} onClick={onEdit}>
            {t('cash.editTransaction')}
          </Button>
        )}
      </ActionBar>
    </>
  )
}
