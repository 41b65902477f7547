import type { Editor } from '@tiptap/react'

/** What floats over the text gives the keyboard back to it. */
export const backToText = (editor: Editor) => () => {
  editor.view.focus()
  return false
}
