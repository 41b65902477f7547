import { TextSelection } from '@tiptap/pm/state'
import type { Editor } from '@tiptap/react'

/** Puts a picture or film at the cursor, which then stands in the line below: what comes next does not replace it. */
export const putBlock = (editor: Editor, type: 'image' | 'youtube', src: string): boolean =>
  editor
    .chain()
    .insertContent({ type, attrs: { src } })
    .command(({ tr, state }) => {
      const below = tr.selection.to
      if (!tr.doc.resolve(below).nodeAfter?.isTextblock) tr.insert(below, state.schema.nodes.paragraph!.create())
      tr.setSelection(TextSelection.create(tr.doc, below + 1)).scrollIntoView()
      return true
    })
    .run()
