/*
 * Shows a rich-text editor with its toolbar and keeps it in step with `content` in both
 * directions. Each update of the editor becomes HTML, is noted in `echoes` and then goes to
 * `onChange`. When `content` changes, the echoes tell whether it is the editor's own text coming
 * back or a text that has to be set. Uploads from paste, drop and toolbar share one counter, which
 * the toolbar shows as a note.
 */
import { EditorContent, useEditor } from '@tiptap/react'
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react'
import '../lesson.css'
import { extensions } from './extensions'
import { takeDrop, takePaste, type Upload } from './pictures'
import { useEchoes } from './useEchoes'
import { WriterTools } from './WriterTools'
import './writer.css'

export interface WriterProps {
  /** the document as HTML */
  content: string
  /**
   * Gets the HTML after `withLines`, so an empty paragraph arrives as `<p><br></p>`.
   */
  onChange: (html: string) => void
  /** Stores a picture and gives the address under which it is shown. */
  onImageUpload?: Upload
  onFileUpload?: Upload
  placeholder: string
  minHeight?: string
  'aria-label'?: string
}

/** An empty line would have no height for readers. */
const withLines = (html: string) => html.replace(/<p([^>]*)><\/p>/g, '<p$1><br></p>')

export default function Writer({
  content,
  onChange,
  onImageUpload,
  onFileUpload,
  placeholder,
  minHeight = '300px',
  'aria-label': label,
}: WriterProps) {
  const [uploads, setUploads] = useState(0)
  // An undefined upload stays undefined, by which `takePaste`, `takeDrop` and the toolbar know
  // that nothing can be stored. A failure still reaches the caller, after the count has gone down.
  const counted = (upload: Upload | undefined): Upload | undefined =>
    upload &&
    (async (file) => {
      // Counts from the latest value, not from the one drawn: two pictures dropped together go 0,
      // 1, 2 and back to 0.
      setUploads((count) => count + 1)
      try {
        return await upload(file)
      } finally {
        setUploads((count) => count - 1)
      }
    })
  const uploadImage = counted(onImageUpload)
  const editor = useEditor({
    extensions: extensions(placeholder),
    content,
    editorProps: {
      attributes: {
        class: 'k-reading k-lesson__text',
        role: 'textbox',
        'aria-multiline': 'true',
        ...(label && { 'aria-label': label }),
      },
    },
  })

  const echoes = useEchoes<string>()
  const change = useEffectEvent(onChange)
  const paste = useEffectEvent((event: ClipboardEvent) => takePaste(editor, event, uploadImage))
  const drop = useEffectEvent((event: DragEvent) => takeDrop(editor, event, uploadImage))

  useEffect(() => {
    // where drawing takes long, the first editor is given up and another one takes its place
    if (editor.isDestroyed) return
    // `setOptions` replaces `editorProps` as a whole; without the spread the class, role and label
    // would be lost.
    editor.setOptions({
      editorProps: {
        ...editor.options.editorProps,
        handlePaste: (_, event) => paste(event),
        handleDrop: (_view, event, _slice, isMove) => !isMove && drop(event),
      },
    })
    const tell = () => {
      const html = withLines(editor.getHTML())
      // Must come before `change`: the text has to be known by the time it returns as `content`.
      // It is noted with its line breaks, since echoes are compared as whole strings.
      echoes.tell(html)
      change(html)
    }
    editor.on('update', tell)
    return () => void editor.off('update', tell)
  }, [editor, echoes])

  const filled = useRef<typeof editor>(null)
  useEffect(() => {
    if (editor.isDestroyed) return
    // it was made with this text
    const isNew = filled.current !== editor
    filled.current = editor
    // `isEcho` is asked even for a new editor, as the call also drops older entries. Setting the
    // text emits no update, so it is not told to `onChange` again.
    if (echoes.isEcho(content) || isNew) return
    // nobody has typed this, so there is nothing to undo
    editor.chain().setMeta('addToHistory', false).setContent(content, { emitUpdate: false }).run()
  }, [editor, content, echoes])

  return (
    <div className="k-writer" style={{ '--least': minHeight } as CSSProperties}>
      <WriterTools
        editor={editor}
        isUploading={uploads > 0}
        onImageUpload={uploadImage}
        onFileUpload={counted(onFileUpload)}
      />
      <EditorContent editor={editor} className="k-writer__text" />
    </div>
  )
}
