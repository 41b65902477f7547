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

const isInline = (node: { type: { name: string }; attrs: Record<string, unknown> }) =>
  node.type.name === 'image' && String(node.attrs.src).startsWith('data:image/')

/** Stores pictures that came within a text like any other: left in it, they would all have to load before its first word. */
export async function storeInlinePictures(editor: Editor, upload: Upload): Promise<void> {
  const sources = new Set<string>()
  editor.state.doc.descendants((node) => {
    if (isInline(node)) sources.add(node.attrs.src as string)
  })
  for (const source of sources) {
    const picture = await (await fetch(source)).blob()
    const name = `zdjecie.${picture.type.split('/')[1]}`
    const stored = await upload(new File([picture], name, { type: picture.type })).catch(() => '')
    if (!stored || editor.isDestroyed) continue
    editor.commands.command(({ tr }) => {
      tr.doc.descendants((node, at) => {
        if (node.type.name === 'image' && node.attrs.src === source)
          tr.setNodeMarkup(at, undefined, { ...node.attrs, src: stored })
      })
      return true
    })
  }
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
  // the editor puts the text in first
  if (upload && clipboardData?.getData('text/html').includes('data:image/'))
    setTimeout(() => void storeInlinePictures(editor, upload))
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
