/*
 * Moves cash from a shift's drawer into a safe, or shows that it has to go there, before the
 * drawer is counted. The section shows earlier transfers, asks whether money should go, and mounts
 * the form only on a yes. The form hands the amount and the safe to the caller's deposit function.
 * When that succeeds, the caller is told that its count no longer holds, and in either case the
 * transfer history is marked stale so that it is read again.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, cx, Field, formatMoney, Input, normalizeDecimalInput, Select } from '@/core/ui'
import { amountOf } from '../count/cashCount'
import type { CashierShift } from '../shift/records'
import { YesNo } from '../count/YesNo'
import { SafeTransferHistory } from './SafeTransferHistory'
import { transfersKey } from './useSafeTransfers'

export interface SafeRegister {
  id: string
  name: string
  current_balance: number
}

/** Moves money out of the drawer; resolves to whether it was moved. */
export type SafeDeposit = (amount: number, safeRegisterId: string) => Promise<boolean>

/** Whether the shift's cash can go to a safe: not once it is confirmed. While nobody knows the safes, there may be one. */
export const hasWayToSafe = (shift: CashierShift, safeRegisters: readonly SafeRegister[] | null): boolean =>
  shift.cash_register_id !== null && !shift.cash_confirmed_at && safeRegisters?.length !== 0

interface SafeDepositProps {
  shiftId: string
  /**
   * Stands in for the counted cash while closingCash is null. With 800 expected, nothing counted
   * and 300 typed, the form shows 500 as the rest.
   */
  expectedCash: number
  cashLimitExceeded: boolean
  minDepositRequired: number
  maxCashInRegister: number | null
  /** null before the drawer is counted */
  closingCash: number | null
  /**
   * While this is null the select has no options and a placeholder of its own, so no safe id can
   * be picked and the button stays disabled.
   */
  safeRegisters: readonly SafeRegister[] | null
  onSafeDeposit: SafeDeposit
  /** the drawer has to be counted anew */
  onDeposited: () => void
}

function Transfer({
  shiftId,
  cashLimitExceeded,
  minDepositRequired,
  expectedCash,
  closingCash,
  safeRegisters,
  onSafeDeposit,
  onDeposited,
}: SafeDepositProps) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const [chosenSafeId, setChosenSafeId] = useState<string | null>(null)
  const [safeDepositAmount, setSafeDepositAmount] = useState('')
  // A lone safe is selected without being stored as a choice, so it follows the list if that
  // arrives later. With two safes and no choice this stays null, which blocks the transfer.
  const selectedSafeId = chosenSafeId ?? (safeRegisters?.length === 1 ? safeRegisters[0]!.id : null)
  const depositAmount = amountOf(safeDepositAmount)
  // The minimum itself is enough: with 150 required, 150 passes and 149.99 shows the warning and
  // disables the button. With a minimum of 0, the separate check for an amount above 0 still keeps
  // an empty transfer out.
  const depositSufficient = depositAmount >= minDepositRequired

  // Clears the field and reports the deposit only when the caller resolves to true, so after a
  // refusal the amount is still there to try again.
  const deposit = async () => {
    if (!selectedSafeId) return
    const isDone = await onSafeDeposit(depositAmount, selectedSafeId)
    if (isDone) {
      setSafeDepositAmount('')
      onDeposited()
    }
    // also without an answer: the cash may have been moved
    await queryClient.invalidateQueries({ queryKey: transfersKey(shiftId) })
  }
  return (
    <div className={cx('grid gap-3 rounded-md p-4', cashLimitExceeded ? 'bg-red-tint' : 'bg-paper')}>
      <h3>{t('toSafe.title')}</h3>
      <Select
        aria-label={t('toSafe.safe')}
        placeholder={t(safeRegisters ? 'toSafe.choose' : 'toSafe.unread')}
        options={(safeRegisters ?? []).map(({ id, name, current_balance }) => ({
          value: id,
          label: `${name} (${formatMoney(current_balance)})`,
        }))}
        value={selectedSafeId}
        onValueChange={setChosenSafeId}
      />
      <Field label={t('toSafe.amount')}>
        <Input
          inputMode="decimal"
          autoComplete="off"
          placeholder={
            cashLimitExceeded
              ? t('toSafe.least', { amount: minDepositRequired.toFixed(2) })
              : t('toSafe.amountPlaceholder')
          }
          value={safeDepositAmount}
          onChange={({ target }) => setSafeDepositAmount(normalizeDecimalInput(target.value))}
        />
      </Field>
      {depositAmount > 0 &&
        (depositSufficient ? (
          <p>{t('toSafe.rest', { amount: formatMoney(round2((closingCash ?? expectedCash) - depositAmount)) })}</p>
        ) : (
          <p className="text-red">{t('toSafe.tooLittle', { amount: formatMoney(minDepositRequired) })}</p>
        ))}
      <Button
        variant={cashLimitExceeded ? 'danger' : 'quiet'}
        disabled={!selectedSafeId || depositAmount <= 0 || !depositSufficient}
        onClick={deposit}
      >
        {t('toSafe.move')}
      </Button>
    </div>
  )
}

/** Asks whether money goes to a safe before the drawer is counted; above the branch's limit it has to. */
export function SafeDepositSection(props: SafeDepositProps) {
  const { t } = useLanguage()
  const { shiftId, cashLimitExceeded, expectedCash, maxCashInRegister } = props
  // Above the limit the answer starts as yes, so the form is open at once. Answering no unmounts
  // the form, and the typed amount and chosen safe go with it.
  const [isWanted, setWanted] = useState(cashLimitExceeded)
  return (
    <section className="grid gap-3">
      <SafeTransferHistory shiftId={shiftId} />
      <YesNo question={t('toSafe.question')} value={isWanted} onChange={setWanted} mustBeYes={cashLimitExceeded} />
      {cashLimitExceeded && (
        <p>
          {t('toSafe.required', { expected: formatMoney(expectedCash), limit: formatMoney(maxCashInRegister ?? 0) })}
        </p>
      )}
      {isWanted && <Transfer {...props} />}
    </section>
  )
}
