import type { ComponentType } from 'react'
import type { ReportScope } from './reportScope'

/** Sales without a printed receipt, and voided ones; the page has no such tab before there is something in it. */
export const UnprintedReceipts: ComponentType<ReportScope> | null = null

/** How many they are, for the tab's name. */
export const useUnprintedCount = (_scope: ReportScope): number | undefined => undefined
