/*
 * Checks how files are shrunk, stored, removed, signed and named, with the backend's `files` and
 * the picture worker replaced by mocks. Tests that need an answer from them set it first, then
 * look at the calls made, at the hook's result or at what an in-memory store keeps.
 */
import { renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, it, vi } from 'vitest'
import { backendClient } from '@/core/client/backendClient'
import { useAttachment } from './attachments/useAttachment'
import { formatFileSize } from './dropzone/formatFileSize'
import { compressImage } from './fileCompression'
import { inWorker } from './pictures/inWorker'
import { scanName } from './scanner/scanResult'
import { removeStorageFiles } from './storageRemove'
import { storeOnce } from './storeOnce'
import { useSignedAvatarUrl } from './useSignedAvatarUrl'

vi.mock('./pictures/inWorker', () => ({ inWorker: vi.fn() }))
const files = vi.spyOn(backendClient, 'files')
// Forgets recorded calls but not the answers that were set, so a test should not count on starting
// without them.
afterEach(() => vi.clearAllMocks())

/**
 * One byte per character makes `size` the exact size of the file.
 */
const file = (size: number, type: string) => new File(['x'.repeat(size)], 'faktura', { type })

it('uploads a picture smaller, or as it is when that gains nothing', async () => {
  const photo = file(100, 'image/jpeg')
  const work = vi.mocked(inWorker)
  const smaller = file(40, 'image/jpeg')
  work.mockResolvedValueOnce(smaller)
  expect(await compressImage(photo)).toBe(smaller)
  // 140 bytes are more than the original 100, so the original comes back.
  work.mockResolvedValueOnce(file(140, 'image/jpeg'))
  expect(await compressImage(photo)).toBe(photo)

  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {})
  // A failing worker costs only a warning; the upload can go on with the original.
  work.mockRejectedValueOnce(new Error('unreadable'))
  expect(await compressImage(photo)).toBe(photo)
  expect(warn).toHaveBeenCalledOnce()

  // Forgets the three calls above, so that the last expectation speaks of the PDF alone.
  work.mockClear()
  const document = file(100, 'application/pdf')
  expect(await compressImage(document)).toBe(document)
  expect(work).not.toHaveBeenCalled()
})

it('removes each named file once, in one request, and tells when that fails', async () => {
  const remove = vi.fn().mockResolvedValue({ data: [], error: null })
  files.mockReturnValue({ remove } as never)
  // Trimming makes ` a ` and `a` the same name and the blank or absent entries drop out, which
  // leaves `a` and `b`.
  await removeStorageFiles('task-photos', [' a ', 'a', '', null, undefined, 'b'])
  expect(remove.mock.calls).toEqual([[['a', 'b']]])
  // Neither call has a name left, so the number of requests stays at one.
  await removeStorageFiles('task-photos', [' ', null])
  await removeStorageFiles('task-photos', null)
  expect(remove).toHaveBeenCalledOnce()
  const error = new Error('refused')
  remove.mockResolvedValue({ data: null, error })
  await expect(removeStorageFiles('task-photos', ['a'])).rejects.toBe(error)
})

it('stores a file once when it is chosen anew after a lost answer, and leaves none that was refused', async () => {
  const stored = new Set<string>()
  files.mockReturnValue({
    upload: async (path: string) => {
      // A second upload to the same path is answered with the code that `storeOnce` takes for
      // "already there".
      if (stored.has(path)) return { data: null, error: { code: '23505' } }
      stored.add(path)
      return { data: path, error: null }
    },
    remove: async ([path]: string[]) => stored.delete(path!),
  } as never)
  const rows = new Set<string>()
  // Each call makes a new `File` of equal name, size and time, so its place can be found again
  // only by the key, not by the object. `answer` is what naming the file throws; null lets it
  // succeed.
  const choose = (answer: { status: number } | null, owner = 'ola') =>
    storeOnce(
      'employee-documents',
      new File(['x'], 'umowa.pdf', { lastModified: 1 }),
      (name, mark) => `${owner}/${mark}-${name}`,
      async ({ id }) => {
        // 403 is a refusal and leaves no row. With 0 the row is written and only the answer is
        // lost.
        if (answer?.status !== 403) rows.add(id)
        if (answer) throw answer
      },
      { isChosenAnew: true },
    ).catch(() => {})
  const kept = () => [stored.size, rows.size]
  // The upload succeeds, the row is refused, and the stored file is taken away again.
  await choose({ status: 403 })
  expect(kept()).toEqual([0, 0])
  await choose({ status: 0 })
  // Another owner gives another path and so another key: the same file counts as a second one.
  await choose(null, 'iga')
  expect(kept()).toEqual([2, 2])
  // refused now, but there since the first try
  await choose({ status: 403 })
  // The upload meets the existing path and the same id is added to the set again, so both counts
  // stay at two. Success also forgets the key.
  await choose(null)
  expect(kept()).toEqual([2, 2])
  // With the key forgotten the file gets a new mark and id, hence a third path and a third row.
  await choose(null)
  expect(kept()).toEqual([3, 3])
})

it('keeps the row of a file that could not be removed', async () => {
  const row = { id: 'x', file_name: 'a.pdf', file_path: 'org/a.pdf', file_size: 1, mime_type: null, display_name: null }
  const eq = vi.fn().mockResolvedValue({ error: null })
  const from = vi.spyOn(backendClient, 'from').mockReturnValue({ delete: () => ({ eq }) } as never)
  const remove = vi.fn().mockResolvedValueOnce({ data: null, error: new Error('refused') })
  files.mockReturnValue({ remove } as never)
  const { result } = renderHook(() => useAttachment(row, 'expense_attachments', 'expense-documents'))
  // The file goes before its row. When its removal fails, `from` must not be called, so the row
  // stays and the removal can be tried again.
  expect([await result.current.remove(), from.mock.calls]).toEqual([false, []])
  remove.mockResolvedValue({ data: ['org/a.pdf'], error: null })
  expect([await result.current.remove(), eq.mock.calls]).toEqual([true, [['id', 'x']]])
})

// Encoded paths are decoded, while `100%.jpg` is no valid encoding and stays as it is. Old tokens
// fall away, addresses elsewhere pass unchanged, and a reference lacking bucket or path shows
// nothing.
it.each([
  ['employee-avatars/org/user/avatar-1.jpg', 'employee-avatars: org/user/avatar-1.jpg'],
  ['https://k.pl/storage/v1/object/sign/employee-avatars/org/Ja%C5%9B.jpg?token=old', 'employee-avatars: org/Jaś.jpg'],
  ['https://k.pl/storage/v1/object/public/photos/100%.jpg', 'photos: 100%.jpg'],
  ['https://elsewhere.example/face.jpg?size=2', 'https://elsewhere.example/face.jpg?size=2'],
  ['avatar.jpg', null],
  ['employee-avatars/', null],
  ['', null],
])('shows the picture %s from %s', async (reference, shown) => {
  // The pretended address spells out bucket and path, which shows how the reference was split.
  files.mockImplementation(
    (bucket) => ({ signedUrl: async (path: string) => ({ data: `${bucket}: ${path}`, error: null }) }) as never,
  )
  const { result } = renderHook(() => useSignedAvatarUrl(reference))
  await waitFor(() => expect(result.current).toEqual({ signedUrl: shown, isLoading: false }))
})

it('shows no picture of the person before', async () => {
  const answers: ((url: string) => void)[] = []
  files.mockReturnValue({
    signedUrl: () => new Promise((resolve) => answers.push((data) => resolve({ data, error: null }))),
  } as never)
  const { result, rerender } = renderHook(({ of }) => useSignedAvatarUrl(of), { initialProps: { of: 'photos/ola' } })
  rerender({ of: 'photos/iga' })
  // Answers are collected in the order of the requests: 0 is for `ola`, 1 for `iga`. The newer one
  // is answered first, so the older arrives late.
  answers[1]!('iga')
  await waitFor(() => expect(result.current.signedUrl).toBe('iga'))
  answers[0]!('ola')
  await Promise.resolve()
  expect(result.current.signedUrl).toBe('iga')
})

it('writes sizes and the names of scans', () => {
  // Units step by 1024: 1536 is 1.5 KB. 1_048_575 is one byte short of a megabyte, so it stays in
  // KB and rounds to 1024.
  const sizes = [0, 1000, 1536, 1_048_575, 52_428_800].map(formatFileSize)
  expect(sizes).toEqual(['0 Bytes', '1000 Bytes', '1.5 KB', '1024 KB', '50 MB'])
  const names = ['paragon.png', 'a.b.c', 'skan', ''].map(scanName)
  expect(names).toEqual(['paragon_scan.jpg', 'a.b_scan.jpg', 'skan_scan.jpg', 'scan_scan.jpg'])
})
