import { backendClient } from '@/core/client/backendClient'
import type { Procedures } from '@/core/client/schema'
import { isUnheard } from '@/core/queries'
import { createStore } from '@/core/store'

type Step = {
  [Name in 'finish_training_lesson' | 'record_training_lesson_view']: {
    userId: string
    procedure: Name
    args: Procedures[Name]['args']
  }
}['finish_training_lesson' | 'record_training_lesson_view']
type Steps = Record<string, Step>

const KEY = 'kelmora_training_steps'
const AGAIN_MS = 20_000
/** A lost connection may hold a request for long. */
const ATTEMPT_MS = 20_000

/** Where the browser stores nothing, a step lives as long as the page. */
let steps: Steps = {}

function read(): Steps {
  try {
    steps = JSON.parse(localStorage.getItem(KEY) ?? '{}') as Steps
  } catch (error) {
    console.warn('[trainings]', error)
  }
  return steps
}

function write(next: Steps): void {
  steps = next
  try {
    localStorage.setItem(KEY, JSON.stringify(next))
  } catch (error) {
    console.warn('[trainings]', error)
  }
}

const lessonKey = (assignmentId: string, lessonId: string) => `${assignmentId}/${lessonId}`

/** Whether something could not be sent: until all of it is. */
let isCutOff = false

/** Lessons finished on this device, sent or not: they count at once. Some wait when there is no network. */
export const finished = createStore<{ lessons: ReadonlySet<string>; isWaiting: boolean }>({
  lessons: new Set(),
  isWaiting: false,
})
export const isFinished = (lessons: ReadonlySet<string>, assignmentId: string, lessonId: string) =>
  lessons.has(lessonKey(assignmentId, lessonId))

/** Told when the backend has learnt of a finished lesson. */
export const whenLessonSent = new Set<() => void>()

function look(): void {
  const waiting = Object.values(read()).flatMap(({ procedure, args }) =>
    procedure === 'finish_training_lesson' ? [lessonKey(args.p_assignment_id!, args.p_lesson_id!)] : [],
  )
  finished.set(({ lessons }) => ({
    lessons: waiting.every((key) => lessons.has(key)) ? lessons : new Set([...lessons, ...waiting]),
    isWaiting: isCutOff && waiting.length > 0,
  }))
}

/** False when the next one would fare no better. What the backend refuses belongs to nothing any more. */
async function send(key: string, step: Step): Promise<boolean> {
  const { error } = await backendClient
    .call(step.procedure as 'finish_training_lesson', step.args as Procedures['finish_training_lesson']['args'])
    .signal(AbortSignal.timeout(ATTEMPT_MS))
  if (error && isUnheard(error.status)) return false
  const { [key]: sent, ...others } = read()
  // a newer step of the same name stays
  if (JSON.stringify(sent) === JSON.stringify(step)) write(others)
  look()
  if (step.procedure === 'finish_training_lesson') for (const tell of whenLessonSent) tell()
  return true
}

let isSending = false

/** Only whoever has made a step sends it. */
export async function sendSteps(): Promise<void> {
  if (isSending || !Object.keys(read()).length) return
  if (!navigator.onLine) {
    isCutOff = true
    return look()
  }
  isSending = true
  try {
    const me = (await backendClient.auth.getSession()).data?.user.id
    const next = () => Object.entries(read()).find(([, { userId }]) => userId === me)
    let isHeard = true
    for (let entry = next(); entry && isHeard; entry = next()) isHeard = await send(...entry)
    isCutOff = !isHeard
    look()
  } finally {
    isSending = false
  }
}

function keep(key: string, step: Step): void {
  write({ ...read(), [key]: step })
  look()
  void sendSteps()
}

export const finishLesson = (userId: string, assignmentId: string, lessonId: string): void =>
  keep(lessonKey(assignmentId, lessonId), {
    userId,
    procedure: 'finish_training_lesson',
    args: { p_assignment_id: assignmentId, p_lesson_id: lessonId, p_completed_at: new Date().toISOString() },
  })

/** The latest says all that earlier ones said of the same opening. */
export const recordView = (userId: string, args: Procedures['record_training_lesson_view']['args']): void =>
  keep(`view ${args.p_id}`, { userId, procedure: 'record_training_lesson_view', args })

let hasBegun = false

/** From now on what waits is sent: at once, when the network comes back, and every few seconds. */
export function keepSendingSteps(): void {
  if (hasBegun) return
  hasBegun = true
  const trySending = () => void sendSteps()
  window.addEventListener('online', trySending)
  backendClient.connection.whenReached.add(trySending)
  setInterval(trySending, AGAIN_MS)
  look()
  trySending()
}
