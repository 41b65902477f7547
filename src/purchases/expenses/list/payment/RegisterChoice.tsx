/*
 * Lists the registers of a branch to pay an expense from, or offers to add one if the branch has
 * none. It writes nothing itself: the chosen id and the wish for a new register go back to the
 * caller, which decides what follows.
 */
import { Plus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Loaded } from '@/core/ui'
import { holdsLessThan, useBranchRegisters } from '../../shared/useBranchRegisters'

export function RegisterChoice({
  branchId,
  sum,
  disabled,
  onChoose,
  onAdd,
}: {
  branchId: string
  /** what it is to pay */
  sum: number
  /**
   * Set while a payment is being written, so a second click cannot send another.
   */
  disabled: boolean
  onChoose: (register: string) => void
  onAdd: () => void
}) {
  const { t } = useLanguage()
  const found = useBranchRegisters(branchId)
  // A register that holds less than the sum is marked but can still be chosen; the note warns and
  // does not forbid. With 50 in the register and 80 to pay, the note appears under its name.
  return (
    <Loaded from={found}>
      {(registers) =>
        registers.length === 0 ? (
          <>
            <p>{t('expenses.noCashRegister')}</p>
            <Button icon={Plus} onClick={onAdd}>
              {t('expenses.addCashRegister')}
            </Button>
          </>
        ) : (
          <fieldset className="-mx-4">
            <legend className="px-4 font-semibold">{t('expenses.paidFromRegister')}</legend>
            {registers.map((register) => (
              <Button
                key={register.id}
                variant="plain"
                className="w-full justify-start text-left"
                disabled={disabled}
                onClick={() => onChoose(register.id)}
              >
                <span>
                  {register.name}
                  {holdsLessThan(sum, register) && (
                    <span className="block text-sm text-amber">{t('expenses.tooLittleCash')}</span>
                  )}
                </span>
              </Button>
            ))}
          </fieldset>
        )
      }
    </Loaded>
  )
}
