/*
 * Shows a dialog in which an administrator ticks people and gives them one template. The ticked
 * ids are the state that the checkbox list, the button and the giving share. The dialog closes by
 * itself when giving succeeds; otherwise it stays open with whoever is still ticked.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  CheckboxGroup,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Loaded,
} from '@/core/ui'
import { useGiveTemplate, useReceivers } from './useGiveTemplate'

interface Given {
  organizationId: string
  template: { id: string; name: string }
}

/** Gives a template to many people at once. */
export function GiveTemplate({ onClose, ...given }: Given & { onClose: () => void }) {
  const { t } = useLanguage()
  return (
    <Dialog open onOpenChange={onClose}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('permissionTemplates.giveTitle', { name: given.template.name })}</DialogTitle>
          <DialogDescription>{t('permissionTemplates.giveDescription')}</DialogDescription>
        </DialogHeader>
        <Receivers {...given} onClose={onClose} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * Keeps the ticks inside the dialog's content, so they are gone once the dialog is unmounted.
 */
function Receivers({ organizationId, template, onClose }: Given & { onClose: () => void }) {
  const { t } = useLanguage()
  const people = useReceivers(organizationId)
  const [chosen, choose] = useState<string[]>([])
  // The callback unticks one person and works on the latest list, so several calls in a row add
  // up. With a, b and c ticked, a call for b leaves a and c, and pressing the button again sends
  // those two.
  const give = useGiveTemplate(organizationId, template.id, (person) =>
    choose((left) => left.filter((id) => id !== person)),
  )
  return (
    <>
      <Loaded from={people}>
        {(known) => (
          <CheckboxGroup
            aria-label={t('permissionTemplates.receivers')}
            value={chosen}
            onValueChange={choose}
            disabled={give.isPending}
            options={known.map(({ employee_id, full_name, email }) => ({
              value: employee_id,
              label: full_name || email || t('permissionTemplates.noName'),
            }))}
          />
        )}
      </Loaded>
      <DialogFooter>
        <Button onClick={onClose}>{t('permissionTemplates.cancel')}</Button>
        <Button
          variant="primary"
          disabled={chosen.length === 0}
          busy={give.isPending}
          onClick={() => give.mutate(chosen, { onSuccess: onClose })}
        >
          {t('permissionTemplates.give')}
        </Button>
      </DialogFooter>
    </>
  )
}
