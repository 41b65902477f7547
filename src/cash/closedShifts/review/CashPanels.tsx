/*
 * Two small forms for cash that moved without being written down in the shift: one for a deposit
 * into a safe, one for money paid out or brought. Each keeps what is typed in its own state and
 * hands it to onDeposit or onAdd, so storing is left to the parent, as is closing. On the way, the
 * typed amount goes to Outcome with a sign, negative for cash that left the drawer, and Outcome
 * foretells what it does to the shift's cash difference. While isBusy is set, neither form sends
 * anything.
 */
import { Vault, X } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useState } from 'react'
import type { Row } from '@/core/client/tables'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney, IconButton, MoneyInput, Select, Strip, TextInput, toast } from '@/core/ui'

type Shift = Row<'pos_cashier_shifts'>

/** In a small form inside the settlement's, Enter does what its own button does. */
const onEnter = (act: () => unknown) => (event: KeyboardEvent) => {
  if (event.key !== 'Enter') return
  // Inside an outer form the browser would take Enter in an input as submitting that form, so the
  // default is stopped before the panel's own action runs.
  event.preventDefault()
  act()
}

function Panel({ title, onClose, children }: { title: string; onClose: () => void; children: ReactNode }) {
  const { t } = useLanguage()
  return (
    <section className="grid gap-2 rounded-md bg-paper p-4">
      <header className="flex items-center justify-between">
        <h3>{title}</h3>
        <IconButton icon={X} label={t('closedShifts.close')} onClick={onClose} />
      </header>
      {children}
    </section>
  )
}

/** What the settlement will say; the backend decides by the same rule. */
function Outcome({ shift, cash }: { shift: Shift; cash: number }) {
  const { t } = useLanguage()
  const { cash_difference: difference, closing_cash: counted } = shift
  // Nothing can be foretold without an amount, or for a shift that has no counted cash or no
  // stored difference.
  if (!cash || difference === null || counted === null) return null
  // The cash explains the difference when it brings it nearer to zero. With -50 and a payout of
  // 50, |-50 + 50| = 0 is below 50, so the text names a difference of 0. With +20 the same payout
  // gives 70, so the counted cash moves instead, say from 500 to 450. An equal distance, such as
  // -50 with 100 paid out, does not count as explained.
  const isExplained = Math.abs(difference - cash) < Math.abs(difference)
  return (
    <p className="text-sm text-soft">
      {isExplained
        ? t('shiftReview.explains', { difference: formatMoney(round2(difference - cash)) })
        : t('shiftReview.movesCount', { counted: formatMoney(round2(counted + cash)) })}
    </p>
  )
}

/** Cash that goes into a safe. */
export function SafePanel({
  shift,
  safes,
  isBusy,
  onClose,
  onDeposit,
}: {
  shift: Shift
  safes: readonly { id: string; name: string; current_balance: number }[]
  isBusy: boolean
  onClose: () => void
  onDeposit: (safeId: string, amount: number) => Promise<boolean>
}) {
  const { t } = useLanguage()
  const [safe, setSafe] = useState<string | null>(null)
  const [amount, setAmount] = useState<number | null>(null)
  const deposit = async () => {
    // Enter gets here even while the button is disabled, so the same conditions are checked again.
    // The fields empty only when onDeposit resolves to true; on false the safe and the amount stay
    // for another try.
    if (isBusy || !safe || !amount || !(await onDeposit(safe, amount))) return
    setSafe(null)
    setAmount(null)
  }
  return (
    <Panel title={t('shiftReview.safeTitle')} onClose={onClose}>
      <Select
        aria-label={t('shiftReview.safe')}
        placeholder={t('shiftReview.chooseSafe')}
        options={safes.map(({ id, name, current_balance }) => ({
          value: id,
          label: `${name} (${formatMoney(current_balance)})`,
        }))}
        value={safe}
        onValueChange={setSafe}
      />
      <MoneyInput
        aria-label={t('shiftReview.amount')}
        placeholder={t('shiftReview.amount')}
        value={amount}
        onValueChange={setAmount}
        onKeyDown={onEnter(deposit)}
      />
      <Outcome shift={shift} cash={-(amount ?? 0)} />
      <Button icon={Vault} busy={isBusy} disabled={!safe || !amount} onClick={deposit}>
        {t('shiftReview.deposit')}
      </Button>
    </Panel>
  )
}

/** Cash that was paid out, or brought. */
export function OperationPanel({
  shift,
  isBusy,
  onClose,
  onAdd,
}: {
  shift: Shift
  isBusy: boolean
  onClose: () => void
  onAdd: (kind: 'cash_in' | 'cash_out', amount: number, reason: string) => Promise<void>
}) {
  const { t } = useLanguage()
  const [kind, setKind] = useState<'cash_in' | 'cash_out'>('cash_out')
  const [amount, setAmount] = useState<number | null>(null)
  const [reason, setReason] = useState('')
  const add = async () => {
    if (isBusy) return
    // The direction travels in kind, not as a sign on the amount, and the reason may be empty. A
    // missing or zero amount falls through to the message below, because this button stays enabled
    // without one.
    if (amount) return onAdd(kind, amount, reason.trim())
    toast({ title: t('closedShifts.error'), description: t('shiftReview.badAmount'), variant: 'destructive' })
  }
  return (
    <Panel title={t('shiftReview.operationTitle')} onClose={onClose}>
      <Strip
        aria-label={t('shiftReview.operationTitle')}
        options={[
          { value: 'cash_out', label: t('shiftReview.payOut') },
          { value: 'cash_in', label: t('shiftReview.payIn') },
        ]}
        value={kind}
        onValueChange={setKind}
      />
      <MoneyInput
        aria-label={t('shiftReview.amount')}
        placeholder={t('shiftReview.amount')}
        value={amount}
        onValueChange={setAmount}
        onKeyDown={onEnter(add)}
      />
      <TextInput
        aria-label={t('shiftReview.reason')}
        placeholder={t('shiftReview.reason')}
        value={reason}
        onValueChange={setReason}
        onKeyDown={onEnter(add)}
      />
      <Outcome shift={shift} cash={kind === 'cash_in' ? (amount ?? 0) : -(amount ?? 0)} />
      <Button busy={isBusy} onClick={add}>
        {t('shiftReview.add')}
      </Button>
    </Panel>
  )
}
