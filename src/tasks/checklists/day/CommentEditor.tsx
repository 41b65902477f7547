/*
 * Edits one comment whose text is held by the caller. It closes only after `onSave` resolves; a
 * rejected save leaves it open with the text intact.
 */
import { useLanguage } from '@/core/texts'
import { Button, notify, Textarea } from '@/core/ui'

/**
 * Kept outside the component so that React sees the same ref function on every render. An inline
 * one would be called again after each keystroke and take the focus back.
 */
const focus = (field: HTMLTextAreaElement | null) => field?.focus()

/** Stays open with its text until that is saved. */
export function CommentEditor({
  text,
  onType,
  onSave,
  onClose,
}: {
  text: string
  onType: (text: string) => void
  onSave: () => Promise<unknown>
  onClose: () => void
}) {
  const { t } = useLanguage()
  const save = async () => {
    try {
      await onSave()
    } catch {
      // `useMarkItem` reports the failure in its own `onError`, so a second message here would
      // repeat it.
      return // the screen has said so
    }
    notify.success(t('checklists.commentSaved'))
    onClose()
  }
  return (
    <div className="k-job__do">
      <Textarea
        ref={focus}
        rows={2}
        aria-label={t('checklists.comment')}
        placeholder={t('checklists.commentPlaceholder')}
        value={text}
        onValueChange={onType}
      />
      <Button onClick={onClose}>{t('checklists.cancel')}</Button>
      <Button variant="primary" onClick={save}>
        {t('checklists.save')}
      </Button>
    </div>
  )
}
