/*
 * Shows the employee's picture and, for whoever may edit employees, turns it into a button with a
 * menu to replace or remove it. Both choices run through attempt(), which shows the button as busy
 * and reports the outcome, while useAvatar stores and clears away. The component keeps no picture
 * of its own: a new one arrives through the props.
 */
import { ImageUp, Trash } from 'lucide-react'
import { useState } from 'react'
import { smallEnough } from '@/core/files'
import { usePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  Button,
  confirm,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
  notify,
} from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { chooseImage } from './chooseImage'
import { EmployeeAvatar } from './EmployeeAvatar'
import { useAvatar } from './useAvatar'

/**
 * The text employee.imageTooLarge names this limit in words, so the two must change together.
 */
const MOST_MB = 10

/** The employee's picture; whoever may edit the employee changes it there. */
export function EmployeeAvatarUpload({
  currentAvatarUrl: picture,
  employeeName: name,
  ...employee
}: EmployeeHere & {
  /** as the profile names it */
  currentAvatarUrl: string | null
  employeeName: string | null
}) {
  const { t } = useLanguage()
  const mayChange = usePermissions().hasModulePermission('employees', 'edit')
  const { upload, remove } = useAvatar(employee, picture)
  const [isBusy, setBusy] = useState(false)

  const attempt = async (work: () => Promise<void>, done: TextKey, failed: TextKey) => {
    setBusy(true)
    try {
      await work()
      notify.success(t(done))
    } catch (error) {
      // The reason found in the error comes first, the general text only when there is none. The
      // error ends here, so the busy sign is taken off after a failure too.
      notify.error(failureText(error) || t(failed))
    }
    setBusy(false)
  }
  const change = async () => {
    const chosen = await chooseImage()
    if (!chosen) return
    // The accept setting of a browser's file input is only a hint, so another kind of file can
    // still arrive.
    if (!chosen.type.startsWith('image/')) return notify.error(t('employee.invalidImageType'))
    const image = await smallEnough(chosen, MOST_MB, () => t('employee.imageTooLarge'))
    if (!image) return
    await attempt(() => upload(image), 'employee.avatarUploaded', 'employee.avatarUploadError')
  }
  const askToRemove = async () => {
    if (await confirm({ title: t('employee.confirmDeleteAvatar'), action: t('employee.deletePhoto') }))
      await attempt(remove, 'employee.avatarDeleted', 'employee.avatarDeleteError')
  }

  const face = <EmployeeAvatar picture={picture} name={name} />
  // This return stands below the hooks, because React needs them called in the same order at each
  // rendering.
  if (!mayChange) return face
  const words = t(picture ? 'employee.changePhoto' : 'employee.addPhoto')
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="plain" className="k-btn--icon" aria-label={words} title={words} busy={isBusy}>
          {face}
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <DropdownMenuItem icon={ImageUp} onClick={() => void change()}>
          {words}
        </DropdownMenuItem>
        {picture && (
          <DropdownMenuItem icon={Trash} danger onClick={() => void askToRemove()}>
            {t('employee.deletePhoto')}
          </DropdownMenuItem>
        )}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
