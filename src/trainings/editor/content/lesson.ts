/*
 * Holds what the lesson forms agree on: how entries become what is saved, what a new lesson starts
 * with, and the key under which unsaved typing waits.
 */
import { Image, type LucideIcon, Play, Text } from 'lucide-react'
import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'
import type { Lesson } from '../useTraining'

const USUAL_MINUTES = 5

/** What the editor leaves of a text that was deleted. */
export const isBlank = (html: string) =>
  !/<(img|iframe|hr)\b/.test(html) && html.replace(/<[^>]*>|&nbsp;|\s/g, '') === ''

/**
 * Fields may be null while somebody writes, and the defaults are filled in when the entries are
 * parsed. A duration of null or 0 becomes 5 and 12 stays 12, while -1 and 2.5 are refused. Text
 * that is blank is saved as null.
 */
export const lessonEntries = z.object({
  title: requiredText(),
  duration_minutes: z
    .number()
    .int()
    .min(0)
    .nullable()
    .transform((minutes) => minutes || USUAL_MINUTES),
  content_type: z.enum(['text', 'video', 'image']),
  video_provider: z
    .enum(['youtube', 'vimeo', 'other'])
    .nullable()
    .transform((provider) => provider ?? 'youtube'),
  content_url: optionalText(),
  content_text: z
    .string()
    .nullable()
    .transform((html) => (html === null || isBlank(html) ? null : html)),
})

export type LessonEntries = z.input<typeof lessonEntries>
export type SavedLesson = z.output<typeof lessonEntries>

export const newLesson: LessonEntries = {
  title: '',
  duration_minutes: USUAL_MINUTES,
  content_type: 'text',
  video_provider: 'youtube',
  content_url: null,
  content_text: null,
}

/**
 * The Record type turns a content type without an icon into a type error.
 */
export const lessonIcons: Record<Lesson['content_type'], LucideIcon> = { text: Text, video: Play, image: Image }

/** Under which what is typed into a lesson waits to be saved. */
export const subjectOf = (lessonId: string) => `training lesson ${lessonId}`
