import type { Editor } from '@tiptap/react'

/** Remembers a place in the text while its author writes on; what is put there comes one after the other. */
export function holdPlace(editor: Editor, start: number) {
  let at = start
  let isOwn = false
  const follow = ({ transaction }: { transaction: { mapping: { map: (place: number, side: number) => number } } }) => {
    // what the author writes on comes after it
    at = transaction.mapping.map(at, isOwn ? 1 : -1)
  }
  editor.on('transaction', follow)
  return {
    put(content: object) {
      if (editor.isDestroyed) return
      isOwn = true
      editor.commands.insertContentAt(at, content, { updateSelection: false })
      isOwn = false
    },
    letGo() {
      editor.off('transaction', follow)
    },
  }
}
