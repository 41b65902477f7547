/*
 * Gives one form field two ways in: typing or pasting into the textarea, and a button that clicks
 * a hidden file input. Both end in the same onValueChange, so the form sees plain text whichever
 * way was used.
 */
import { Upload } from 'lucide-react'
import { useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type BoundField, Button, FileInput, Textarea } from '@/core/ui'

/** A certificate or a key: pasted, or read from the file that KSeF has given. */
export function PemField({ field, accept }: { field: BoundField<string | null>; accept: string }) {
  const { t } = useLanguage()
  const chooser = useRef<HTMLInputElement>(null)
  const [name, setName] = useState<string | null>(null)
  return (
    <>
      <Textarea {...field} rows={3} spellCheck={false} placeholder="-----BEGIN" className="font-mono text-xs" />
      <div className="flex items-center gap-3">
        <Button icon={Upload} onClick={() => chooser.current?.click()}>
          {t('ksefSettings.chooseFile')}
        </Button>
        <span className="k-soft text-sm">{name}</span>
        <FileInput
          ref={chooser}
          hidden
          accept={accept}
          onFiles={async ([file]) => {
            // The whole text of the file replaces the entry; its name is set only after the
            // reading has succeeded.
            field.onValueChange(await file!.text())
            setName(file!.name)
          }}
        />
      </div>
    </>
  )
}
