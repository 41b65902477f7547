/*
 * Runs `storeInlinePictures` on a real editor with three pictures from two sources, where one
 * upload succeeds and the other fails.
 */
import Image from '@tiptap/extension-image'
import { Editor } from '@tiptap/react'
import StarterKit from '@tiptap/starter-kit'
import { expect, it, vi } from 'vitest'
import { storeInlinePictures } from './pictures'

it('stores pictures that came within a text, and leaves one there that cannot be stored', async () => {
  const [pizza, oven] = ['AAAA', 'BBBB'].map((bytes) => `data:image/png;base64,${bytes}`)
  // Without `allowBase64` the pictures would be dropped while the content is read.
  const editor = new Editor({
    element: document.createElement('div'),
    extensions: [StarterKit, Image.configure({ allowBase64: true })],
    content: `<p>Piec</p><img src="${pizza}"><p>i pizza</p><img src="${oven}"><img src="${pizza}">`,
  })
  const upload = vi.fn<(file: File) => Promise<string>>()
  upload.mockResolvedValueOnce('/files/pizza.png').mockRejectedValueOnce(new Error('no network'))
  await storeInlinePictures(editor, upload)
  const sources = [...editor.getHTML().matchAll(/src="([^"]+)"/g)].map(([, source]) => source)
  // The first source stands in the text twice and both places get the stored address; the failed
  // one keeps its data.
  expect(sources).toEqual(['/files/pizza.png', oven, '/files/pizza.png'])
  // Two calls for three pictures: each source is uploaded once.
  expect(upload.mock.calls.map(([{ type }]) => type)).toEqual(['image/png', 'image/png'])
})
