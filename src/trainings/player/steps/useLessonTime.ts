/*
 * Measures the visible time of one opened lesson and reports it through recordView: at the start,
 * every 30 seconds while visible, on hiding, and on leaving. Reports carry running totals under
 * one id, so a newer one can replace an older one still queued.
 */
import { useEffect } from 'react'
import { recordView } from './unsentSteps'

const EVERY_MS = 30_000

/** Records how long a lesson is before somebody's eyes: hidden pages do not count. */
export function useLessonTime(userId: string, assignmentId: string | undefined, lessonId: string | undefined): void {
  useEffect(() => {
    if (!assignmentId || !lessonId) return
    const id = crypto.randomUUID()
    const openedAt = new Date().toISOString()
    let seen = 0
    // Start of the current visible stretch; null while hidden.
    let since = document.hidden ? null : performance.now()
    const tell = () => {
      const now = since === null ? 0 : performance.now() - since
      recordView(userId, {
        p_id: id,
        p_assignment_id: assignmentId,
        p_lesson_id: lessonId,
        p_seconds: Math.round((seen + now) / 1000),
        p_opened_at: openedAt,
        p_closed_at: new Date().toISOString(),
      })
    }
    const turn = () => {
      if (document.hidden) {
        // Has to precede the addition, because tell adds the running stretch itself. With 40 s
        // seen and 20 s running it reports 60; the other way round it would report 80.
        tell()
        if (since !== null) seen += performance.now() - since
        since = null
      } else since ??= performance.now()
    }
    tell()
    const timer = setInterval(() => !document.hidden && tell(), EVERY_MS)
    document.addEventListener('visibilitychange', turn)
    return () => {
      clearInterval(timer)
      document.removeEventListener('visibilitychange', turn)
      tell()
    }
  }, [userId, assignmentId, lessonId])
}
