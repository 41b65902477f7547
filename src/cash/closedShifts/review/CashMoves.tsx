import { useQueryClient } from '@tanstack/react-query'
import { ArrowDown, ArrowUp, Banknote, Trash2, Vault, X } from 'lucide-react'
import { type KeyboardEvent, type ReactNode, useState } from 'react'
import type { Row } from '@/core/client/tables'
import { formatClock } from '@/core/dates'
import { round2 } from '@/core/money'
import { useLanguage } from '@/core/texts'
import { Button, formatMoney, formatSigned, IconButton, MoneyInput, Select, Strip, TextInput, toast } from '@/core/ui'
import { addOperation, deleteOperation, depositToSafe } from '../corrections'
import { operationsKey, safesKey, useBranchSafes, useOperations } from './useReview'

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
  const { data: operations = [] } = useOperations(shift.id)
  const { data: safes = [] } = useBranchSafes(shift.branch_id)
  const [panel, setPanel] = useState<'safe' | 'operation' | null>(null)
  const [isBusy, setBusy] = useState(false)

  const change = async (problem: Promise<string | null>, done: string, description?: string): Promise<boolean> => {
    setBusy(true)
    const said = await problem
    setBusy(false)
    if (said !== null) {
      toast({ title: t('closedShifts.error'), description: said, variant: 'destructive' })
      return false
    }
    toast({ title: done, description })
    await Promise.all([
      queryClient.invalidateQueries({ queryKey: operationsKey(shift.id) }),
      queryClient.invalidateQueries({ queryKey: safesKey(shift.branch_id) }),
      onUpdated(),
    ])
    return true
  }
  const toggle = (next: 'safe' | 'operation') => setPanel(panel === next ? null : next)
  return (
    <div className="grid grid-cols-1 gap-3">
      {operations.length > 0 && (
        <ul>
          {operations.map(({ id, operation_type, amount, reason, created_by_name, created_at }) => {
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
                    onClick={() => change(deleteOperation(id), t('shiftReview.operationRemoved'))}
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
            change(depositToSafe(shift.id, safe, amount), t('shiftReview.deposited'), formatMoney(amount))
          }
        />
      )}
      {panel === 'operation' && (
        <OperationPanel
          shift={shift}
          isBusy={isBusy}
          onClose={() => setPanel(null)}
          onAdd={async (kind, amount, reason) => {
            if (await change(addOperation(shift.id, kind, amount, reason), t('shiftReview.operationAdded')))
              setPanel(null)
          }}
        />
      )}
    </div>
  )
}

/** In a small form inside the settlement's, Enter does what its own button does. */
const onEnter = (act: () => unknown) => (event: KeyboardEvent) => {
  if (event.key !== 'Enter') return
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
  if (!cash || difference === null || counted === null) return null
  const isExplained = Math.sign(difference) === Math.sign(cash) && Math.abs(difference) >= Math.abs(cash)
  return (
    <p className="text-sm text-soft">
      {isExplained
        ? t('shiftReview.explains', { difference: formatMoney(round2(difference - cash)) })
        : t('shiftReview.movesCount', { counted: formatMoney(round2(counted + cash)) })}
    </p>
  )
}

function SafePanel({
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

function OperationPanel({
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
