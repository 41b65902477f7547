import { lazyWithReload } from '@/core/routes'

/** What draws answers is large, and comes when a talk is first shown. */
export const Talk = lazyWithReload(() => import('./TalkPanel'))
