import type { Editor } from '@tiptap/react'
import { youtubeIdOf } from '../films'
import { holdPlace } from './place'
import { putBlock } from './putBlock'

export type Upload = (file: File) => Promise<string>

export const watchPage = (id: string) => `https://www.youtube.com/watch?v=${id}`

/** Puts uploaded pictures where they were pasted or dropped, in their order. One that fails is left out. */
async function insertPictures(editor: Editor, files: File[], at: number, upload: Upload): Promise<void> {
  const place = holdPlace(editor, at)
  const uploads = files.map((file) => upload(file).catch(() => ''))
  for (const uploaded of uploads) {
    const src = await uploaded
    if (src) place.put({ type: 'image', attrs: { src } })
  }
  place.letGo()
}

/** True when the paste is a picture, or the address of a film. */
export function takePaste(editor: Editor, { clipboardData }: ClipboardEvent, upload: Upload | undefined): boolean {
  const first = clipboardData?.items[0]
  const file = upload && first?.type.startsWith('image') ? first.getAsFile() : null
  if (file && upload) {
    if (!editor.state.selection.empty) editor.commands.deleteSelection()
    void insertPictures(editor, [file], editor.state.selection.from, upload)
    return true
  }
  const text = clipboardData?.getData('text/plain').trim() ?? ''
  const film = /^https?:\/\/\S+$/.test(text) && editor.state.selection.empty ? youtubeIdOf(text) : undefined
  return film !== undefined && putBlock(editor, 'youtube', watchPage(film))
}

/** True when the drop brings pictures from outside of the text. */
export function takeDrop(editor: Editor, event: DragEvent, upload: Upload | undefined): boolean {
  const pictures = [...(event.dataTransfer?.files ?? [])].filter(({ type }) => /image/i.test(type))
  if (!upload || !pictures.length) return false
  const at = editor.view.posAtCoords({ left: event.clientX, top: event.clientY })
  event.preventDefault()
  if (at) void insertPictures(editor, pictures, at.pos, upload)
  return true
}
