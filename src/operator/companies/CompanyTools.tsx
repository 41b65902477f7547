/*
 * Offers what can be done with one company, chosen by its state: a badge alone for the operator's
 * own, a way back for one in the trash, and otherwise a status switch with a menu for removal.
 * Calls to the backend share one busy flag, raised only once a question has been answered with
 * yes.
 */
import { RotateCcw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, Button, confirm, DropdownMenuItem, Switch } from '@/core/ui'
import { type Company, useCompanyActions } from './useCompany'

/** Whether the company's people get in, and the way into the trash. Nobody does that to the operator's own company. */
export function CompanyTools({ company }: { company: Company }) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { changeStatus, moveToTrash, restore } = useCompanyActions()
  const [isBusy, setBusy] = useState(false)
  const { id, status, is_own, deleted_at } = company
  const name = company.company_name || company.name
  // The flag is lowered on failure too, or the controls would stay disabled. The promise's boolean
  // passes through finally unchanged, which `remove` relies on.
  const during = async (work: Promise<boolean>) => {
    setBusy(true)
    return work.finally(() => setBusy(false))
  }
  // Asked before deleted_at, so the own company gets no button in either state. These early
  // returns must stay below the hooks, which React needs in the same order at each render.
  if (is_own) return <Badge className="mr-4">{t('operator.company.own')}</Badge>
  if (deleted_at)
    return (
      <Button icon={RotateCcw} busy={isBusy} onClick={() => void during(restore(id))}>
        {t('operator.trash.restore')}
      </Button>
    )
  const remove = async () => {
    const isMeant = await confirm({
      title: t('operator.company.toTrash.title', { name }),
      text: t('operator.company.toTrash.text'),
      action: t('operator.company.toTrash.action'),
    })
    // The page is left only when the move answers true; after a no or a failed move the operator
    // stays with the company.
    if (isMeant && (await during(moveToTrash(id)))) void navigate('/dashboard/admin')
  }
  const switchTo = async (isOn: boolean) => {
    // Switching on needs no question, as `||` stops at true. The switch shows the stored status,
    // so a declined question leaves it where it was.
    const isMeant =
      isOn ||
      (await confirm({
        title: t('operator.company.switchOff.title', { name }),
        text: t('operator.company.switchOff.text'),
        action: t('operator.company.switchOff.action'),
      }))
    if (isMeant) await during(changeStatus(id, isOn ? 'active' : 'inactive'))
  }
  return (
    <>
      <Switch
        label={t(status === 'active' ? 'operator.company.active' : 'operator.company.inactive')}
        value={status === 'active'}
        disabled={isBusy}
        onValueChange={(isOn) => void switchTo(isOn)}
      />
      <ActionMenu label={t('operator.company.actions', { name })}>
        <DropdownMenuItem icon={Trash2} danger disabled={isBusy} onClick={() => void remove()}>
          {t('operator.company.delete')}
        </DropdownMenuItem>
      </ActionMenu>
    </>
  )
}
