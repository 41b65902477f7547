import { Plus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, Loaded } from '@/core/ui'
import { useBranchRegisters } from '../../shared/useBranchRegisters'

export function RegisterChoice({
  branchId,
  disabled,
  onChoose,
  onAdd,
}: {
  branchId: string
  disabled: boolean
  onChoose: (register: string) => void
  onAdd: () => void
}) {
  const { t } = useLanguage()
  const found = useBranchRegisters(branchId)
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
            {registers.map(({ id, name }) => (
              <Button
                key={id}
                variant="plain"
                className="w-full justify-start"
                disabled={disabled}
                onClick={() => onChoose(id)}
              >
                {name}
              </Button>
            ))}
          </fieldset>
        )
      }
    </Loaded>
  )
}
