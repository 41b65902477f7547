/*
 * Asks for a name and an optional description and hands both to the caller's `onSave`. The outer
 * component draws the frame and reports a closing through `onClose`; the inner one holds what is
 * typed and closes by itself only after `onSave` has resolved. Whether the dialog is open or busy
 * is for the caller to say.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogClose,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Textarea,
  TextInput,
} from '@/core/ui'

interface Named {
  busy: boolean
  /**
   * Has to reject when saving fails, since a resolved promise closes the dialog. The name comes
   * trimmed, the description as null when it was left blank.
   */
  onSave: (name: string, description: string | null) => Promise<unknown>
  onClose: () => void
}

/** Keeps the present layout under a name. */
export function SaveTemplateDialog({ open, ...named }: Named & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={(next) => !next && named.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('dashboard.layoutEditor.saveAsTemplateTitle')}</DialogTitle>
          <DialogDescription>{t('dashboard.layoutEditor.saveAsTemplateDescription')}</DialogDescription>
        </DialogHeader>
        <Fields {...named} />
      </DialogContent>
    </Dialog>
  )
}

function Fields({ busy, onSave, onClose }: Named) {
  const { t } = useLanguage()
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  // Needs no check of the name: the button that calls it is disabled while the trimmed name is
  // empty.
  const save = async () => {
    try {
      // A name typed as '  Summer ' is saved as 'Summer'. A description of blanks only is trimmed
      // to '', which `||` turns into null.
      await onSave(name.trim(), description.trim() || null)
    } catch {
      // told already; what was typed stays
      return
    }
    // Not reached after a failure, because the catch returns first.
    onClose()
  }
  return (
    <>
      <Field label={t('dashboard.layoutEditor.templateName')}>
        <TextInput
          value={name}
          onValueChange={setName}
          placeholder={t('dashboard.layoutEditor.templateNamePlaceholder')}
        />
      </Field>
      <Field label={t('dashboard.layoutEditor.templateDescription')}>
        <Textarea
          value={description}
          onValueChange={setDescription}
          placeholder={t('dashboard.layoutEditor.templateDescriptionPlaceholder')}
        />
      </Field>
      <DialogFooter>
        <DialogClose>
          <Button disabled={busy}>{t('common.cancel')}</Button>
        </DialogClose>
        <Button variant="primary" busy={busy} disabled={!name.trim()} onClick={save}>
          {t(busy ? 'dashboard.saving' : 'common.save')}
        </Button>
      </DialogFooter>
    </>
  )
}
