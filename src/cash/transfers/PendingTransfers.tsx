/*
 * Lists the cash that is on its way, for one branch or for all of them grouped by destination, and
 * opens the confirming dialog for the row whose button is pressed. Both cards draw their rows
 * through the same inner list, which keeps its own selection, so each branch section has its own
 * dialog.
 */
import { useState } from 'react'
import { formatDayAndClock } from '@/core/dates'
import { groupBy } from '@/core/groupBy'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney, Matter, Matters, More, Section } from '@/core/ui'
import { ConfirmBranchTransferDialog } from './ConfirmBranchTransferDialog'
import { type PendingBranchTransfer, useOrgPendingTransfers, usePendingTransfers } from './usePendingTransfers'

/**
 * Amounts of 20 and 30.5 are added as numbers first and formatted once, as 50.5.
 */
const sumOf = (transfers: readonly PendingBranchTransfer[]) =>
  formatMoney(transfers.reduce((sum, { amount }) => sum + amount, 0))

/** What waits to be taken, each with the button that takes it. */
function Waiting({ transfers }: { transfers: readonly PendingBranchTransfer[] }) {
  const { t } = useLanguage()
  // Holds the id and not the transfer, so the dialog is given the row from the current list on
  // each render.
  const [taken, take] = useState<string | null>(null)
  return (
    <>
      <Matters>
        {transfers.map((transfer) => (
          <Matter
            key={transfer.id}
            title={formatMoney(transfer.amount)}
            action={<Button onClick={() => take(transfer.id)}>{t('cashTransfer.accept')}</Button>}
          >
            {transfer.source_branch_name} / {transfer.source_register_name}, {formatDayAndClock(transfer.initiated_at)}
            {transfer.created_by_name && <br />}
            {transfer.created_by_name && t('cashTransfer.sentBy', { name: transfer.created_by_name })}
            {transfer.notes && <br />}
            {transfer.notes && `„${transfer.notes}”`}
          </Matter>
        ))}
      </Matters>
      {/* closes, too, when somebody else has taken it */}
      <ConfirmBranchTransferDialog
        transfer={transfers.find(({ id }) => id === taken) ?? null}
        onClose={() => take(null)}
      />
    </>
  )
}

/** On the page of a register: the cash on its way to its branch. */
export function PendingBranchTransfersCard({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { data: transfers } = usePendingTransfers(branchId)
  // Draws nothing while loading or when nothing is waiting. The title below relies on this, as it
  // reads the branch name from the first row.
  if (!transfers?.length) return null
  return (
    <Section title={t('cashTransfer.pendingTo', { branch: transfers[0]!.destination_branch_name })}>
      <Waiting transfers={transfers} />
    </Section>
  )
}

/** Above the list of registers: the same for all branches of the user. */
export function OrgPendingBranchTransfersCard() {
  const { t } = useLanguage()
  const { data: transfers } = useOrgPendingTransfers()
  if (!transfers?.length) return null
  // Grouped by id, so two branches of the same name stay apart. A group exists only because a
  // transfer fell into it, so its first row can be read without a check. Polish collation puts
  // Łódź after Lublin and before Malbork.
  const branches = [...groupBy(transfers, ({ destination_branch_id }) => destination_branch_id).values()].toSorted(
    ([one], [other]) => one!.destination_branch_name.localeCompare(other!.destination_branch_name, 'pl'),
  )
  return (
    <More open title={t('cashTransfer.pendingTransfers')} note={sumOf(transfers)} tone="wait">
      {branches.map((arriving) => (
        <Section key={arriving[0]!.destination_branch_id} title={arriving[0]!.destination_branch_name}>
          <Waiting transfers={arriving} />
        </Section>
      ))}
    </More>
  )
}
