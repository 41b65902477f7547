/*
 * Fills facility_issues from a short table of made-up faults, with times counted back in hours
 * from the moment of filling. Optional fields become null, apart from status and branch, which
 * fall back to reported and the first branch. The notes go through the same noteWriter as those of
 * the equipment.
 */
import type { Sample } from '#backend/sample/sample'
import { noteWriter, type SampleNote } from './notes'

interface Issue {
  hoursAgo: number
  title: string
  category: string
  priority: string
  status?: string
  branch?: 0 | 1
  /**
   * A key of people, as are the writers named in notes.
   */
  by: string
  description?: string
  contractor?: [name: string, phone: string]
  estimated?: number
  actual?: number
  notes?: SampleNote[]
}

const issues: Issue[] = [
  {
    hoursAgo: 14,
    title: 'Cieknie rura pod zlewem w kuchni',
    category: 'plumbing',
    priority: 'critical',
    by: 'cook',
    description: 'Podstawiłam wiadro, zakręciłam ciepłą wodę.',
  },
  {
    hoursAgo: 92,
    title: 'Nie działa wentylator nad piecem',
    category: 'hvac',
    priority: 'high',
    status: 'in_progress',
    by: 'manager',
    contractor: ['Wentylacja Kozak', '601 772 310'],
    estimated: 1200,
    notes: [
      [3, 'manager', 'Kozak przyjedzie w czwartek przed otwarciem.'],
      [1, 'owner', 'Silnik zamówiony, będzie za dwa dni.'],
    ],
  },
  {
    hoursAgo: 170,
    title: 'Przepalone lampy w ogródku',
    category: 'electrical',
    priority: 'low',
    branch: 1,
    by: 'waiter',
  },
  {
    hoursAgo: 900,
    title: 'Pęknięta płytka przy wejściu',
    category: 'structural',
    priority: 'normal',
    status: 'resolved',
    by: 'manager',
    estimated: 350,
    actual: 320,
  },
]

export async function addIssues({ run, insert, organization, branches, people }: Sample): Promise<void> {
  // One hour is 3,600,000 milliseconds; the result is a moment in UTC, not a calendar day.
  const ago = (hours: number) => new Date(Date.now() - hours * 3_600_000).toISOString()
  const written = await noteWriter({ run, people })
  // A resolved issue is dated 60 hours after its report: the tile, reported 900 hours ago, was
  // resolved 840 hours ago. One reported less than 60 hours ago would be resolved in the future.
  await insert(
    'facility_issues',
    issues.map((issue) => ({
      organization_id: organization,
      branch_id: branches[issue.branch ?? 0],
      title: issue.title,
      category: issue.category,
      priority: issue.priority,
      status: issue.status ?? 'reported',
      description: issue.description ?? null,
      contractor_name: issue.contractor?.[0] ?? null,
      contractor_phone: issue.contractor?.[1] ?? null,
      estimated_cost: issue.estimated ?? null,
      actual_cost: issue.actual ?? null,
      reported_by: people[issue.by],
      created_at: ago(issue.hoursAgo),
      resolved_at: issue.status === 'resolved' ? ago(issue.hoursAgo - 60) : null,
      notes_history: written(issue.notes),
    })),
  )
}
