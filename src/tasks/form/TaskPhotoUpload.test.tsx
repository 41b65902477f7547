/*
 * Checks that photos above the size limit are in the task's list as soon as they are chosen, and
 * that each is later replaced by its compressed version or dropped when it stays too large. The
 * test holds compression back and finishes it by hand.
 */
import { act, fireEvent, render } from '@testing-library/react'
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import { TaskPhotoUpload } from './TaskPhotoUpload'

vi.mock('../records/photos/TaskPhotos', () => ({ TaskPhotos: () => null }))
vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: null }) }))
/**
 * Mock factories run before the imports, so the function they hand out has to be hoisted with
 * them.
 */
const compressImage = vi.hoisted(() => vi.fn<(file: File) => Promise<File>>())
vi.mock('@/core/files/fileCompression', () => ({ compressImage }))

/**
 * The size is only claimed, so a 30 MB photo needs no such memory.
 */
const photo = (name: string, megabytes: number) =>
  Object.defineProperty(new File(['x'], name, { type: 'image/jpeg' }), 'size', { value: megabytes * 1024 * 1024 })

it('a large photo is in the task at once, and gives way to its smaller self or leaves', async () => {
  let chosen: readonly File[] = []
  function Form() {
    const [photos, setPhotos] = useState<readonly File[]>([])
    chosen = photos
    return <TaskPhotoUpload saved={[]} onRemoveSaved={() => {}} photos={photos} onChange={setPhotos} />
  }
  const finish: ((smaller: File) => void)[] = []
  compressImage.mockImplementation(() => new Promise((resolve) => finish.push(resolve)))
  const { container } = render(<Form />)
  const [large, hopeless, smaller] = [photo('a.jpg', 11), photo('b.jpg', 30), photo('a.jpg', 1)]
  fireEvent.change(container.querySelector('input[type=file]')!, { target: { files: [large, hopeless] } })
  await vi.waitFor(() => expect(chosen).toEqual([large, hopeless]))
  // Both end before the form is drawn again, so the second result must build on the first and not
  // on the old list.
  await act(async () => {
    finish[0]!(smaller)
    finish[1]!(hopeless)
  })
  expect(chosen).toHaveLength(1)
  expect(chosen[0]).toBe(smaller)
})
