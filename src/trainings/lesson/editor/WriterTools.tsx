/*
 * Draws the toolbar and runs its commands on the editor. Two tables describe the toggles for marks
 * and lists, and one function turns their rows into buttons. What is pressed or disabled is read
 * from the editor through `useEditorState`, because the cursor moves without this component being
 * drawn by its parent. The upload functions are merely handed on to the insert popover.
 */
import { type Editor, useEditorState } from '@tiptap/react'
import { Bold, Highlighter, Italic, List, ListOrdered, type LucideIcon, Redo2, Undo2 } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { IconButton } from '@/core/ui'
import { BlockMenu } from './BlockMenu'
import { InsertPopover } from './insert/InsertPopover'
import { MoreMenu } from './MoreMenu'
import type { Upload } from './pictures'

/**
 * A row's name serves three ends: React key, last part of the text key `lessonEditor.…`, and the
 * name asked of `isActive`. Renaming one means changing the texts as well.
 */
interface Tool {
  /** names the text and says to the editor whether it holds at the cursor */
  name: 'bold' | 'italic' | 'highlight' | 'bulletList' | 'orderedList'
  icon: LucideIcon
  /**
   * Focuses the text before toggling, so that the author can write on at once.
   */
  run: (editor: Editor) => void
}

/**
 * The rows stand in the order of the buttons. `highlight` needs its own extension in
 * `extensions.ts`; bold and italic come with StarterKit.
 */
const marks: Tool[] = [
  { name: 'bold', icon: Bold, run: (editor) => void editor.chain().focus().toggleBold().run() },
  { name: 'italic', icon: Italic, run: (editor) => void editor.chain().focus().toggleItalic().run() },
  { name: 'highlight', icon: Highlighter, run: (editor) => void editor.chain().focus().toggleHighlight().run() },
]
const lists: Tool[] = [
  { name: 'bulletList', icon: List, run: (editor) => void editor.chain().focus().toggleBulletList().run() },
  { name: 'orderedList', icon: ListOrdered, run: (editor) => void editor.chain().focus().toggleOrderedList().run() },
]

/** Stays on top while one writes, on a phone above its keyboard. */
export function WriterTools({
  editor,
  isUploading,
  onImageUpload,
  onFileUpload,
}: {
  editor: Editor
  isUploading: boolean
  onImageUpload: Upload | undefined
  /**
   * Undefined takes files out of the popover's choices altogether.
   */
  onFileUpload: Upload | undefined
}) {
  const { t } = useLanguage()
  const state = useEditorState({
    editor,
    // Runs again as the editor changes, and the component is drawn anew when the result differs in
    // value. With the cursor on bold text in a bulleted list, `active` is `['bold', 'bulletList']`
    // and these two buttons are pressed.
    selector: () => ({
      active: [...marks, ...lists].filter(({ name }) => editor.isActive(name)).map(({ name }) => name),
      canUndo: editor.can().undo(),
      canRedo: editor.can().redo(),
    }),
  })
  const button = ({ name, icon, run }: Tool) => (
    <IconButton
      key={name}
      icon={icon}
      label={t(`lessonEditor.${name}`)}
      aria-pressed={state.active.includes(name)}
      onClick={() => run(editor)}
    />
  )
  return (
    <div
      className="k-writer__tools"
      role="toolbar"
      tabIndex={-1}
      aria-label={t('lessonEditor.tools')}
      // the keyboard of a phone stays up
      onMouseDown={(event) => event.preventDefault()}
    >
      <BlockMenu editor={editor} />
      {marks.map(button)}
      <hr />
      {lists.map(button)}
      <hr />
      <InsertPopover editor={editor} onImageUpload={onImageUpload} onFileUpload={onFileUpload} />
      <MoreMenu editor={editor} />
      <output className="k-writer__note">{isUploading && t('lessonEditor.uploading')}</output>
      <IconButton
        icon={Undo2}
        label={t('lessonEditor.undo')}
        disabled={!state.canUndo}
        onClick={() => void editor.chain().focus().undo().run()}
      />
      <IconButton
        icon={Redo2}
        label={t('lessonEditor.redo')}
        disabled={!state.canRedo}
        onClick={() => void editor.chain().focus().redo().run()}
      />
    </div>
  )
}
