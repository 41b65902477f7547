/*
 * Lists the cash operations of one shift and, while editing, lets a manager add or remove them or
 * put cash into a safe. Every write runs through change(), which blocks the buttons, shows the
 * outcome as a toast and refreshes the operations, the branch's safes and the parent's data. The
 * two input panels share one state, so at most one of them is open.
 */
import { useQueryClient } from '@tanstack/react-query'
import { ArrowDown, ArrowUp, Banknote, Trash2, Vault } from 'lucide-react'
import { useState } from 'react'
import type { Row } from '@/core/client/tables'
import { formatClock } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, confirm, formatMoney, formatSigned, IconButton, toast } from '@/core/ui'
import { useIds } from '../../useWrite'
import { addOperation, deleteOperation, depositToSafe } from '../corrections'
import { operationsKey, safesKey, useBranchSafes, useOperations } from './useReview'
import { OperationPanel, SafePanel } from './CashPanels'

type Shift = Row<'pos_cashier_shifts'>

/** The cash that was put into a shift's drawer or taken out of it; a manager adds what is missing. */
export function CashMoves({
  shift,
  isEditing,
  onUpdated,
}: {
  shift: Shift
  isEditing: boolean
  onUpdated: () => Promise<void>
}) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  // Until the operations and safes have loaded, both are empty lists: no operations are shown and
  // the safe button is hidden.
  const { data: operations = [] } = useOperations(shift.id)
  const { data: safes = [] } = useBranchSafes(shift.branch_id)
  const [panel, setPanel] = useState<'safe' | 'operation' | null>(null)
  const [isBusy, setBusy] = useState(false)
  const { idFor, forget } = useIds()

  // Takes a call that is already under way and resolves to true only if it succeeded. The
  // backend's words, if there are any, become the text of the error toast.
  const change = async (problem: Promise<string | null>, done: string, description?: string): Promise<boolean> => {
    setBusy(true)
    const said = await problem
    setBusy(false)
    // Compared with null and not tested for truth, so that an empty message still counts as a
    // failure.
    if (said !== null) {
      toast({ title: t('closedShifts.error'), description: said, variant: 'destructive' })
      return false
    }
    // Reached only after success. A failed attempt leaves the ids alone, so that trying again with
    // the same entries need not become a second booking.
    forget()
    toast({ title: done, description })
    // Safes are refreshed after every change, because removing a deposit alters a safe as much as
    // making one. The result is returned only when all three refreshes have finished.
    await Promise.all([
      queryClient.invalidateQueries({ queryKey: operationsKey(shift.id) }),
      queryClient.invalidateQueries({ queryKey: safesKey(shift.branch_id) }),
      onUpdated(),
    ])
    return true
  }
  const remove = async ({ id, operation_type, amount, reason }: (typeof operations)[number]) => {
    // The question names direction, amount and reason, so the manager sees which operation will
    // go. Filtering drops a missing reason together with its comma.
    const isMeant = await confirm({
      title: t('shiftReview.removeQuestion'),
      text: [
        `${t(operation_type === 'cash_in' ? 'shiftReview.payIn' : 'shiftReview.payOut')}: ${formatMoney(amount)}`,
        reason,
      ]
        .filter(Boolean)
        .join(', '),
      action: t('shiftReview.removeOperation'),
    })
    if (isMeant) await change(deleteOperation(id), t('shiftReview.operationRemoved'))
  }
  // Choosing the open panel again closes it, and choosing the other one replaces it.
  const toggle = (next: 'safe' | 'operation') => setPanel(panel === next ? null : next)
  return (
    <div className="grid grid-cols-1 gap-3">
      {operations.length > 0 && (
        <ul>
          {operations.map((operation) => {
            const { id, operation_type, amount, reason, created_by_name, created_at } = operation
            // Amounts carry no direction themselves; the type decides arrow, label and sign. A
            // cash_out of 5 is shown as -5, and anything other than cash_in is treated as money
            // going out.
            const isIn = operation_type === 'cash_in'
            const Way = isIn ? ArrowUp : ArrowDown
            return (
              <li key={id} className="flex items-center gap-2 py-1">
                <Way aria-hidden className={isIn ? 'size-4 flex-none text-herb' : 'size-4 flex-none text-red'} />
                <span className="min-w-0 flex-1">
                  <span className="block truncate">
                    {t(isIn ? 'shiftReview.payIn' : 'shiftReview.payOut')}
                    {reason && `, ${reason}`}
                  </span>
                  <small className="block text-sm text-soft">
                    {created_by_name} · {formatClock(created_at)}
                  </small>
                </span>
                {formatSigned(isIn ? amount : -amount)}
                {isEditing && (
                  <IconButton
                    icon={Trash2}
                    label={t('shiftReview.removeOperation')}
                    disabled={isBusy}
                    onClick={() => remove(operation)}
                  />
                )}
              </li>
            )
          })}
        </ul>
      )}
      {isEditing && (
        <div className="flex flex-wrap gap-2">
          {safes.length > 0 && shift.cash_register_id && (
            <Button icon={Vault} aria-expanded={panel === 'safe'} onClick={() => toggle('safe')}>
              {t('shiftReview.toSafe')}
            </Button>
          )}
          <Button icon={Banknote} aria-expanded={panel === 'operation'} onClick={() => toggle('operation')}>
            {t('shiftReview.operation')}
          </Button>
        </div>
      )}
      {panel === 'safe' && (
        <SafePanel
          shift={shift}
          safes={safes}
          isBusy={isBusy}
          onClose={() => setPanel(null)}
          onDeposit={(safe, amount) =>
            change(
              depositToSafe(shift.id, safe, amount, idFor({ safe, amount })),
              t('shiftReview.deposited'),
              formatMoney(amount),
            )
          }
        />
      )}
      {panel === 'operation' && (
        <OperationPanel
          shift={shift}
          isBusy={isBusy}
          onClose={() => setPanel(null)}
          onAdd={async (kind, amount, reason) => {
            // The id is requested for exactly these three entries, so a different amount or reason
            // counts as another operation.
            const operation = addOperation(shift.id, kind, amount, reason, idFor({ kind, amount, reason }))
            // The panel closes only after success; on failure it stays open, with the error shown
            // in a toast.
            if (await change(operation, t('shiftReview.operationAdded'))) setPanel(null)
          }}
        />
      )}
    </div>
  )
}
