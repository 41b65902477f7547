/*
 * Opens a popover with a strip of kinds and the form that belongs to the chosen one. Each form
 * changes the editor by itself and calls `close` when it is done. The popover keeps the chosen
 * kind while it is closed, but opening it with the cursor in a link turns to the link form.
 */
import { type Editor, useEditorState } from '@tiptap/react'
import { ChevronDown, FileText, Image, Link, Play } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Popover, PopoverContent, PopoverTrigger, Strip } from '@/core/ui'
import { backToText } from '../backToText'
import type { Upload } from '../pictures'
import { FileForm } from './FileForm'
import { FilmForm } from './FilmForm'
import { ImageForm } from './ImageForm'
import { LinkForm } from './LinkForm'

type Kind = 'link' | 'image' | 'film' | 'file'

/** Links, pictures, films and files. */
export function InsertPopover({
  editor,
  onImageUpload,
  onFileUpload,
}: {
  editor: Editor
  /**
   * Undefined keeps the picture form, only without its upload button.
   */
  onImageUpload: Upload | undefined
  onFileUpload: Upload | undefined
}) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // Just the form of this kind is mounted, so changing the kind discards an address typed in the
  // form before.
  const [kind, setKind] = useState<Kind>('image')
  const isInLink = useEditorState({ editor, selector: () => editor.isActive('link') })
  const open = (next: boolean) => {
    // Done on opening alone: within the open popover the author can still change to another kind.
    if (next && isInLink) setKind('link')
    setOpen(next)
  }
  // Forms call this after their insertion; a change that comes from the popover itself goes
  // through `open`.
  const close = () => {
    // at once: whoever writes on does not wait until the popover has faded
    editor.view.focus()
    setOpen(false)
  }
  // `as const` keeps the values as literals, so that what the strip reports fits `Kind`.
  const kinds = [
    { value: 'link', label: t('lessonEditor.link'), icon: Link },
    { value: 'image', label: t('lessonEditor.image'), icon: Image },
    { value: 'film', label: t('lessonEditor.film'), icon: Play },
    { value: 'file', label: t('lessonEditor.file'), icon: FileText },
  ] as const
  // When the popover closes in some other way, `backToText` focuses the text. Both the strip and
  // the form below it check `onFileUpload`, so a file can neither be chosen nor drawn without it.
  return (
    <Popover open={isOpen} onOpenChange={open}>
      <PopoverTrigger>
        <Button variant="plain" aria-pressed={isInLink}>
          {t('lessonEditor.insert')} <ChevronDown aria-hidden />
        </Button>
      </PopoverTrigger>
      <PopoverContent className="k-writer__insert" finalFocus={backToText(editor)}>
        <Strip
          aria-label={t('lessonEditor.insert')}
          options={kinds.filter(({ value }) => value !== 'file' || onFileUpload)}
          value={kind}
          onValueChange={setKind}
        />
        {kind === 'link' && <LinkForm editor={editor} onDone={close} />}
        {kind === 'image' && <ImageForm editor={editor} upload={onImageUpload} onDone={close} />}
        {kind === 'film' && <FilmForm editor={editor} onDone={close} />}
        {kind === 'file' && onFileUpload && <FileForm editor={editor} upload={onFileUpload} onDone={close} />}
      </PopoverContent>
    </Popover>
  )
}
