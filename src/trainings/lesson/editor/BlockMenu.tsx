/*
 * Shows what kind of block the caret is in and lets the writer change it. The editor holds the
 * state: the menu reads the level from it and sends its choice back as a command.
 */
import { type Editor, useEditorState } from '@tiptap/react'
import { Check, ChevronDown } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, DropdownMenu, DropdownMenuContent, DropdownMenuItem, DropdownMenuTrigger } from '@/core/ui'
import { backToText } from './backToText'

/**
 * These match h1 to h3, the only headings that cleanLessonHtml lets through to readers.
 */
const levels = [1, 2, 3] as const

/** A paragraph, or a heading of one of three sizes. */
export function BlockMenu({ editor }: { editor: Editor }) {
  const { t } = useLanguage()
  const present = useEditorState({
    editor,
    // Null stands for no heading at all, so other blocks are named as a paragraph too.
    selector: () => levels.find((level) => editor.isActive('heading', { level })) ?? null,
  })
  const nameOf = (level: number | null) =>
    level === null ? t('lessonEditor.paragraph') : t('lessonEditor.heading', { level })
  const choose = (level: (typeof levels)[number] | null) => {
    // Choosing the level that is already set takes it away: in a heading 2, pressing heading 2
    // gives a paragraph.
    if (level === null || level === present) editor.chain().focus().setParagraph().run()
    else editor.chain().focus().setHeading({ level }).run()
  }
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="plain" aria-label={t('lessonEditor.block', { name: nameOf(present) })}>
          {nameOf(present)} <ChevronDown aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent finalFocus={backToText(editor)}>
        {[...levels, null].map((level) => (
          <DropdownMenuItem key={level} icon={level === present ? Check : undefined} onClick={() => choose(level)}>
            {nameOf(level)}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
