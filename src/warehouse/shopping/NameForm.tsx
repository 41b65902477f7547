import { X } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton, TextInput } from '@/core/ui'

const focus = (field: HTMLInputElement | null) => field?.focus()

/** One name and its button. After it was saved, the next one can be typed, unless the form closes. */
export function NameForm({
  label,
  action,
  placeholder,
  start = '',
  mayBeEmpty = false,
  isFocused = false,
  onSave,
  onClose,
}: {
  label: string
  action: string
  placeholder?: string
  start?: string
  mayBeEmpty?: boolean
  /** For one that opens by a press. */
  isFocused?: boolean
  /** The id is for what is new; a second try has the same one. */
  onSave: (name: string, id: string) => Promise<boolean>
  onClose?: () => void
}) {
  const { t } = useLanguage()
  const [name, setName] = useState(start)
  const [id, setId] = useState(() => crypto.randomUUID())
  const [isSaving, setSaving] = useState(false)
  const isReady = mayBeEmpty || name.trim() !== ''
  const save = async () => {
    if (!isReady || isSaving) return
    setSaving(true)
    const isDone = await onSave(name.trim(), id)
    setSaving(false)
    if (!isDone) return
    setName('')
    setId(crypto.randomUUID())
    onClose?.()
  }
  return (
    <form
      className="flex w-full items-center gap-2 py-1"
      onSubmit={(event) => {
        event.preventDefault()
        void save()
      }}
    >
      <TextInput
        ref={isFocused ? focus : undefined}
        className="min-w-0 flex-1"
        aria-label={label}
        placeholder={placeholder}
        autoComplete="off"
        value={name}
        onValueChange={setName}
        onKeyDown={(event) => event.key === 'Escape' && onClose?.()}
      />
      <Button type="submit" busy={isSaving} disabled={!isReady}>
        {action}
      </Button>
      {onClose && <IconButton icon={X} label={t('common.cancel')} onClick={onClose} />}
    </form>
  )
}
