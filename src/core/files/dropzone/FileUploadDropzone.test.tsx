/*
 * Tests the dropzone together with its queue for the scanner, with the scanner dialog mocked by
 * two plain buttons. A small form owns the file list, as a real caller would, and records the
 * names in each list it is handed. The tests choose files, answer the dialogs in turn and compare
 * the recorded lists.
 */
import { render, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useState } from 'react'
import { expect, it, vi } from 'vitest'
import '@/core/texts/translations'
import type { DocumentScannerDialogProps } from '../scanner/DocumentScannerDialog'
import { FileUploadDropzone } from './FileUploadDropzone'

// Vitest lifts this call above the imports, so the dropzone's lazy import receives the mock as
// well.
vi.mock('../scanner/DocumentScannerDialog', () => ({
  // The dialog is labelled with the file's name, which lets a test wait for the scanner to reach a
  // certain picture.
  DocumentScannerDialog: ({ file, onScanComplete, onSkip, onOpenChange }: DocumentScannerDialogProps) => (
    <dialog open aria-label={file?.name}>
      <button
        onClick={() => {
          onScanComplete(new File(['scan'], `${file?.name}_scan`, { type: 'image/jpeg' }))
          // The scan must be handed over first, while its picture is still the one in the scanner;
          // closing then moves the queue on.
          onOpenChange(false)
        }}
      >
        Zastosuj
      </button>
      <button
        onClick={() => {
          // Skipping and closing both end the same scan. The second call finds its picture already
          // gone and must not drop the next one.
          onSkip()
          onOpenChange(false)
        }}
      >
        Pomiń
      </button>
    </dialog>
  ),
}))

/**
 * The type decides whether a file is offered to the scanner: `image/png` is, `application/pdf` is
 * not.
 */
const picture = (name: string) => new File([name], name, { type: 'image/png' })
const document = (name: string) => new File([name], name, { type: 'application/pdf' })

/**
 * Renders the form with the given files and returns the recorded lists with helpers to choose
 * files and press dialog buttons.
 */
function open(initial: File[]) {
  const lists: string[][] = []
  function Form() {
    const [files, setFiles] = useState(initial)
    const change = (next: File[]) => {
      // One entry for each change the dropzone reports, so a test also notices a change too many.
      lists.push(next.map(({ name }) => name))
      setFiles(next)
    }
    return <FileUploadDropzone files={files} onFilesChange={change} />
  }
  const { container } = render(<Form />)
  const user = userEvent.setup()
  const choose = (...files: File[]) => user.upload(container.querySelector('input')!, files)
  const inScanner = async (name: string, button: string) => {
    // The dialog is loaded lazily and comes up after the choice, so it has to be waited for.
    await screen.findByRole('dialog', { name })
    await user.click(screen.getByRole('button', { name: button }))
  }
  return { lists, choose, inScanner, user }
}

// The PDF `b` is passed over by the scanner. Skipping `a` reports no change, so two lists are
// expected: one from adding and one from the scan of `c`, which keeps its third place.
it('offers each new picture to the scanner and puts the scan in its place', async () => {
  const { lists, choose, inScanner } = open([])
  await choose(picture('a'), document('b'), picture('c'))
  await inScanner('a', 'Pomiń')
  await inScanner('c', 'Zastosuj')
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(lists).toEqual([
    ['a', 'b', 'c'],
    ['a', 'b', 'c_scan'],
  ])
})

// Nine files and two more make eleven, of which the first ten stay: `b` is cut off. Its scan finds
// no place in the list, so the only change reported is the one from adding.
it('takes no more files than it may hold, nor their scans', async () => {
  const nine = Array.from({ length: 9 }, (_, at) => document(String(at)))
  const { lists, choose, inScanner } = open(nine)
  await choose(picture('a'), picture('b'))
  await inScanner('a', 'Pomiń')
  await inScanner('b', 'Zastosuj')
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(lists).toEqual([[...nine.map(({ name }) => name), 'a']])
})
