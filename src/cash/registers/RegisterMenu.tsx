/*
 * Offers the actions on a whole register: editing, switching it on or off, and deleting. Switching
 * needs canEdit, the other two need canManage, and somebody with neither gets no menu. The edit
 * dialog stands beside the menu and not inside it, so it doesn't depend on the menu staying open.
 */
import { Power, Settings, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { ActionMenu, confirm, DropdownMenuCheckboxItem, DropdownMenuItem, DropdownMenuSeparator } from '@/core/ui'
import type { Register } from './records'
import { useRegisterWrites } from './useRegisterWrites'

/**
 * Loaded by a dynamic import, so the edit form's code isn't part of the menu's own bundle.
 */
const EditCashRegisterDialog = afterPage(
  async () => (await import('./EditCashRegisterDialog')).EditCashRegisterDialog,
  ({ open }) => open,
)

/** What one does with a register as a whole. */
export function RegisterMenu({ register }: { register: Register }) {
  const { t } = useLanguage()
  const { canEdit, canManage } = useModulePermissions('cash_registers')
  const [isEdited, edit] = useState(false)
  const { switchActive, mayRemove, removeRegister } = useRegisterWrites()
  const navigate = useNavigate()
  const { id, name, is_active } = register

  const remove = async () => {
    // Asked before the confirmation, so that nobody confirms a deletion that can't go through.
    if (!(await mayRemove(id))) return
    const isSure = await confirm({
      title: t('cash.deleteCashRegisterConfirm', { name }),
      text: t('cash.deleteCashRegisterDescription'),
      action: t('cash.deleteCashRegister'),
    })
    // Leaves for the list only once the register is really gone; a refused removal keeps the
    // person where they are.
    if (isSure && (await removeRegister(id))) await navigate('/dashboard/cash-registers')
  }
  // Has to stay below the hooks, which React needs to be called in the same order on each render.
  if (!canEdit && !canManage) return null
  return (
    <>
      <ActionMenu label={`${name}: ${t('cash.registerActions')}`}>
        {canManage && (
          <DropdownMenuItem icon={Settings} onClick={() => edit(true)}>
            {t('cash.editCashRegister')}
          </DropdownMenuItem>
        )}
        {canEdit && (
          <DropdownMenuCheckboxItem icon={Power} value={is_active} onValueChange={(on) => switchActive(id, on)}>
            {t('cash.activeLabel')}
          </DropdownMenuCheckboxItem>
        )}
        {canManage && (
          <>
            <DropdownMenuSeparator />
            <DropdownMenuItem icon={Trash2} danger onClick={remove}>
              {t('cash.deleteCashRegister')}
            </DropdownMenuItem>
          </>
        )}
      </ActionMenu>
      <EditCashRegisterDialog register={register} open={isEdited} onOpenChange={edit} />
    </>
  )
}
