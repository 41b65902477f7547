import type { Editor } from '@tiptap/react'

/** Remembers a place in the text while its author writes on; what is put there comes one after the other. */
export function holdPlace(editor: Editor, start: number) {
  let at = start
  const follow = ({ transaction }: { transaction: { mapping: { map: (place: number) => number } } }) => {
    at = transaction.mapping.map(at)
  }
  editor.on('transaction', follow)
  return {
    put(content: object) {
      if (!editor.isDestroyed) editor.commands.insertContentAt(at, content, { updateSelection: false })
    },
    letGo() {
      editor.off('transaction', follow)
    },
  }
}
