/*
 * Settles one transfer that is on its way: the user either picks a register of the receiving
 * branch and takes the cash, or sends it back after a second question. Both ways go through the
 * same runner, which marks the work as busy and closes the drawer on success. The parent owns
 * which transfer is open and clears it through onClose.
 */
import { useState } from 'react'
import { inPoland, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  confirm,
  Drawer,
  DrawerContent,
  Facts,
  Field,
  formatAmount,
  formatMoney,
  Select,
  useLast,
} from '@/core/ui'
import { useBranchRegisters } from './useBranchRegisters'
import type { PendingBranchTransfer } from './usePendingTransfers'
import { useTransferWrites } from './useTransferWrites'

/** Takes the cash that another branch has sent into a register, or sends it back. */
export function ConfirmBranchTransferDialog({
  transfer,
  onClose,
}: {
  /**
   * Null closes the drawer.
   */
  transfer: PendingBranchTransfer | null
  onClose: () => void
}) {
  const { t } = useLanguage()
  // The drawer opens and closes by transfer itself, while its content is drawn from shown, so the
  // two need not change at the same moment.
  const shown = useLast(transfer)
  return (
    <Drawer open={transfer !== null} onOpenChange={onClose}>
      {shown && (
        <DrawerContent
          title={t('cashTransfer.confirmTransferTitle', { branch: shown.source_branch_name })}
          description={t('cashTransfer.confirmTransferDescription')}
        >
          <Taking key={shown.id} transfer={shown} onDone={onClose} />
        </DrawerContent>
      )}
    </Drawer>
  )
}

/**
 * Keyed by the id of the transfer, so another transfer mounts it afresh and no chosen register or
 * busy mark carries over.
 */
function Taking({ transfer, onDone }: { transfer: PendingBranchTransfer; onDone: () => void }) {
  const { t, currentLanguage } = useLanguage()
  const { take, sendBack } = useTransferWrites()
  // The registers are those of the branch that receives the cash, not of the one that sent it.
  const { registers, optionsWithout } = useBranchRegisters(transfer.destination_branch_id)
  // Null until a register is picked. The confirm button is disabled till then, which is what
  // allows chosen! in its handler.
  const [chosen, choose] = useState<string | null>(null)
  // Tells which of the two calls is running, so that one button shows progress while the other is
  // disabled.
  const [busy, setBusy] = useState<'taking' | 'cancelling' | null>(null)
  // Undefined until a register is chosen, and the bar then gets neither label nor sum. With 200 in
  // the register and 50 on its way, it shows 250.
  const register = registers?.find(({ id }) => id === chosen)
  const sum = formatMoney(transfer.amount)

  // The call answers whether it succeeded. On false the drawer stays open with the chosen
  // register, so the user can try again.
  const run = async (what: 'taking' | 'cancelling', call: () => Promise<boolean>) => {
    setBusy(what)
    const isDone = await call()
    setBusy(null)
    if (isDone) onDone()
  }
  // The question comes before run, so nothing is marked busy while it is open, and declining it
  // changes nothing.
  const cancel = async () => {
    const isSure = await confirm({
      title: t('cashTransfer.cancelTransferTitle', { sum }),
      text: t('cashTransfer.cancelTransferConfirm', {
        register: transfer.source_register_name,
        branch: transfer.source_branch_name,
      }),
      action: t('cashTransfer.cancelTransfer'),
    })
    if (isSure) await run('cancelling', () => sendBack(transfer.id))
  }
  return (
    <>
      <Facts
        facts={[
          [t('cashTransfer.fromRegister'), transfer.source_register_name],
          [t('cashTransfer.day'), writeDay(transfer.transaction_date, currentLanguage)],
          [
            t('cashTransfer.sentAt'),
            new Date(transfer.initiated_at).toLocaleString('pl-PL', {
              ...inPoland,
              dateStyle: 'short',
              timeStyle: 'short',
            }),
          ],
          Boolean(transfer.created_by_name) && [t('cashTransfer.sender'), transfer.created_by_name],
          Boolean(transfer.notes) && [t('cash.notesLabel'), `„${transfer.notes}”`],
        ]}
      />
      <Field label={t('cashTransfer.destinationRegister')} className="my-5">
        <Select
          placeholder={t('cashTransfer.selectDestinationRegister')}
          options={optionsWithout()}
          value={chosen}
          onValueChange={choose}
        />
      </Field>
      <ActionBar
        label={register && t('cash.willBe', { balance: formatAmount(register.current_balance) })}
        sum={register && register.current_balance + transfer.amount}
        apart={
          <Button variant="plain" disabled={busy !== null} busy={busy === 'cancelling'} onClick={cancel}>
            {t('cashTransfer.cancelTransfer')}
          </Button>
        }
      >
        <Button
          variant="primary"
          disabled={!chosen || busy === 'cancelling'}
          busy={busy === 'taking'}
          onClick={() => run('taking', () => take(transfer.id, chosen!))}
        >
          {t('cashTransfer.confirmTransfer', { sum })}
        </Button>
      </ActionBar>
    </>
  )
}
