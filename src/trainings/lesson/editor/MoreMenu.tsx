/*
 * Offers the less common formats in a menu: line styles, alignment, quotes, code blocks and a
 * horizontal rule. A table of entries drives it, each knowing how to tell whether it is on and how
 * to switch itself. The menu asks the editor which are on, ticks those, and leaves the change to
 * the entry's own command.
 */
import { type Editor, useEditorState } from '@tiptap/react'
import {
  AlignCenter,
  AlignJustify,
  AlignLeft,
  AlignRight,
  Code,
  Ellipsis,
  type LucideIcon,
  Minus,
  Strikethrough,
  TextQuote,
  Underline,
} from 'lucide-react'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  DropdownMenu,
  DropdownMenuCheckboxItem,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSeparator,
  DropdownMenuTrigger,
  IconButton,
} from '@/core/ui'
import { backToText } from './backToText'

interface Entry {
  /**
   * Serves as text key, as React key and as the mark of what is on, so it must be unique across
   * the groups.
   */
  name: TextIn<'lessonEditor'>
  icon: LucideIcon
  isOn: (editor: Editor) => boolean
  /**
   * Has to switch both ways, because the menu calls it without passing on the new value of the
   * box.
   */
  run: (editor: Editor) => boolean
}

const alignment = (side: 'left' | 'center' | 'right' | 'justify', icon: LucideIcon): Entry => ({
  name: side,
  icon,
  isOn: (editor) => editor.isActive({ textAlign: side }),
  // Choosing the side that is already set takes the alignment away again.
  run: (editor) => editor.commands.toggleTextAlign(side),
})

/**
 * Each group is followed by a separator and takes its key from its first entry, so none may be
 * empty. Whatever an entry writes must also be allowed by cleanLessonHtml, or readers will not see
 * it; the four alignments, for instance, pass its check of the style attribute.
 */
const groups: Entry[][] = [
  [
    {
      name: 'underline',
      icon: Underline,
      isOn: (editor) => editor.isActive('underline'),
      run: (editor) => editor.commands.toggleUnderline(),
    },
    {
      name: 'strike',
      icon: Strikethrough,
      isOn: (editor) => editor.isActive('strike'),
      run: (editor) => editor.commands.toggleStrike(),
    },
  ],
  [
    alignment('left', AlignLeft),
    alignment('center', AlignCenter),
    alignment('right', AlignRight),
    alignment('justify', AlignJustify),
  ],
  [
    {
      name: 'blockquote',
      icon: TextQuote,
      isOn: (editor) => editor.isActive('blockquote'),
      run: (editor) => editor.commands.toggleBlockquote(),
    },
    {
      name: 'codeBlock',
      icon: Code,
      isOn: (editor) => editor.isActive('codeBlock'),
      run: (editor) => editor.commands.toggleCodeBlock(),
    },
  ],
]

/** What few lessons need. */
export function MoreMenu({ editor }: { editor: Editor }) {
  const { t } = useLanguage()
  const on = useEditorState({
    editor,
    // Gives the names of all that is on at the selection, in the order of the table: underlined
    // text in a centred paragraph gives 'underline' and 'center'.
    selector: () =>
      groups
        .flat()
        .filter(({ isOn }) => isOn(editor))
        .map(({ name }) => name),
  })
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <IconButton icon={Ellipsis} label={t('lessonEditor.more')} />
      </DropdownMenuTrigger>
      <DropdownMenuContent finalFocus={backToText(editor)}>
        {groups.map((entries) => (
          <div key={entries[0]!.name} className="contents">
            {entries.map(({ name, icon, run }) => (
              <DropdownMenuCheckboxItem
                key={name}
                icon={icon}
                value={on.includes(name)}
                onValueChange={() => void run(editor)}
              >
                {t(`lessonEditor.${name}`)}
              </DropdownMenuCheckboxItem>
            ))}
            <DropdownMenuSeparator />
          </div>
        ))}
        <DropdownMenuItem icon={Minus} onClick={() => void editor.commands.setHorizontalRule()}>
          {t('lessonEditor.horizontalRule')}
        </DropdownMenuItem>
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
