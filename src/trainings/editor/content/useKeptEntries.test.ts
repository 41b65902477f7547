/*
 * Checks that typing survives a reload of the page and is laid over what others have changed
 * meanwhile. A fake IndexedDB stands in for the browser's, and each load imports the modules anew,
 * so no module state carries over.
 */
import 'fake-indexeddb/auto'
import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, it, vi } from 'vitest'
import { z } from 'zod'

vi.mock('@/core/signedIn', () => ({ useSignedIn: () => ({ user: { id: 'magda' } }) }))
const saved = { title: 'Olej', text: 'Wyłącz palnik.' }
const lesson = z.object({ title: z.string(), text: z.string() })

/** The form of the lesson, as a page shows it that was just loaded. */
async function load(row = saved) {
  // Without this the later loads would get the same modules again, along with whatever they hold
  // in memory.
  vi.resetModules()
  const [{ useForm }, { useUnsentIsRead }, { useKeptEntries, useStart }] = await Promise.all([
    import('@/core/ui'),
    import('@/core/unsent'),
    import('./useKeptEntries'),
  ])
  const isRead = renderHook(useUnsentIsRead)
  // useStart looks at the kept entries on its first render only, so the form has to wait for them.
  await waitFor(() => expect(isRead.result.current).toBe(true))
  const { result, unmount } = renderHook(() => {
    const form = useForm(lesson, { values: useStart(row, 'lesson'), newest: async () => row })
    useKeptEntries(form, 'lesson')
    // React Hook Form keeps dirtyFields up to date for those who read it while rendering.
    return { form, changed: Object.keys(form.formState.dirtyFields) }
  })
  await act(async () => undefined)
  const type = (text: string) => act(() => result.current.form.setValue('text', text, { shouldDirty: true }))
  return {
    read: () => ({ ...result.current.form.getValues(), changed: result.current.changed }),
    type,
    result,
    unmount,
  }
}

it('brings back what was typed before the page was loaded anew, beside what others have changed', async () => {
  const first = await load()
  first.type('Wyłącz palnik. Przykryj.')
  // Makes the hook write at once instead of after its pause of 800 ms; the wait of 50 ms then
  // gives the storage time to finish.
  document.dispatchEvent(new Event('visibilitychange'))
  await new Promise((resolve) => setTimeout(resolve, 50))

  const second = await load({ ...saved, title: 'Gdy zapali się olej' })
  // The title comes from the new row and the text from what was kept. Only the text counts as
  // changed, because the title was not typed.
  expect(second.read()).toEqual({ title: 'Gdy zapali się olej', text: 'Wyłącz palnik. Przykryj.', changed: ['text'] })
  // After the reset nothing differs from the row, and unmounting writes that without the pause, so
  // the third load finds nothing kept.
  act(() => second.result.current.form.reset())
  second.unmount()
  await new Promise((resolve) => setTimeout(resolve, 50))
  expect((await load()).read()).toEqual({ ...saved, changed: [] })
})
