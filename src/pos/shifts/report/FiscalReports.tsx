import type { ComponentType } from 'react'
import type { ReportScope } from './reportScope'

/** The branch's daily fiscal reports; the page has no such tab before there is something in it. */
export const FiscalReports: ComponentType<ReportScope> | null = null
