/*
 * Tests the queue of unsent steps against a mocked backend, with localStorage as the only thing
 * that outlives a simulated reload. The cases cover sending later and per user, a refused step,
 * and a step replaced while its older version is on the way.
 */
import { beforeEach, expect, it, vi } from 'vitest'

/**
 * The vi.mock factory runs before the imports, so what it uses has to be hoisted as well.
 */
const backend = vi.hoisted(() => ({ user: 'iga', answer: vi.fn() }))
vi.mock('@/core/client/backendClient', () => ({
  backendClient: {
    connection: { whenReached: new Set() },
    auth: { getSession: () => Promise.resolve({ data: { user: { id: backend.user } } }) },
    // The answer is asked for in signal, because send chains it onto the call before awaiting.
    call: (name: string, args: object) => ({ signal: () => backend.answer(name, args) as unknown }),
  },
}))

const arrives = { data: null, error: null }
/**
 * Status 0 stands for a request that was not heard, so its step stays queued; the 403 below is an
 * answer, so its step is dropped.
 */
const unreached = { data: null, error: { status: 0 } }
const refused = { data: null, error: { status: 403 } }

/** The page as it is after a reload. */
async function load() {
  // Gives a fresh module with empty memory, while localStorage keeps the queued steps.
  vi.resetModules()
  const steps = await import('./unsentSteps')
  steps.keepSendingSteps()
  const isFinished = (lesson: string) => steps.isFinished(steps.finished.get().lessons, 'given', lesson)
  return { ...steps, isFinished }
}
const lessonsSent = () => backend.answer.mock.calls.map(([, args]) => (args as { p_lesson_id: string }).p_lesson_id)

beforeEach(() => {
  localStorage.clear()
  backend.answer.mockReset().mockResolvedValue(unreached)
})

it('sends what was finished without a network once there is one, for whoever has finished it', async () => {
  const tram = await load()
  tram.finishLesson('iga', 'given', 'fire')
  tram.finishLesson('ola', 'given', 'knives')
  await vi.waitFor(() => expect(backend.answer).toHaveBeenCalled())
  const page = await load()
  expect(page.isFinished('fire')).toBe(true)
  await vi.waitFor(() => expect(page.finished.get().isWaiting).toBe(true))
  backend.answer.mockReset().mockResolvedValue(arrives)
  // Repeated because sendSteps returns at once while another run is still busy. Only iga's step
  // may go out here, since ola's belongs to another user.
  await vi.waitFor(async () => {
    await page.sendSteps()
    expect(lessonsSent()).toEqual(['fire'])
  })
  backend.user = 'ola'
  await page.sendSteps()
  // Put back by hand: the object is shared with the next test and beforeEach does not reset it.
  backend.user = 'iga'
  expect(lessonsSent()).toEqual(['fire', 'knives'])
  expect(page.finished.get().isWaiting).toBe(false)
})

it('lets nothing that was refused hold up the rest, and loses no newer step of the same lesson', async () => {
  const page = await load()
  let arrive: (answer: object) => void = () => undefined
  // The first request hangs until arrive is called, the second is refused, and later ones succeed.
  backend.answer.mockReset().mockReturnValueOnce(new Promise((resolve) => (arrive = resolve)))
  backend.answer.mockResolvedValueOnce(refused).mockResolvedValue(arrives)
  const view = (seconds: number) => ({
    p_id: 'view',
    p_assignment_id: 'given',
    p_lesson_id: 'fire',
    p_seconds: seconds,
  })
  page.recordView('iga', view(1))
  await vi.waitFor(() => expect(backend.answer).toHaveBeenCalledOnce())
  // Takes the place of view(1) in the queue under the same key while that one is still being sent.
  // When view(1) arrives, the stored step differs from the sent one and therefore stays.
  page.recordView('iga', view(30))
  page.finishLesson('iga', 'given', 'knives')
  // on its way is not without a network
  expect(page.finished.get().isWaiting).toBe(false)
  arrive(arrives)
  await vi.waitFor(() => expect(localStorage.getItem('kelmora_training_steps')).toBe('{}'))
  // Order of the calls: view with 1 second, the refused view with 30, then the finished lesson,
  // which carries no p_seconds.
  expect(backend.answer.mock.calls.map(([, args]) => (args as { p_seconds?: number }).p_seconds)).toEqual([
    1,
    30,
    undefined,
  ])
})
