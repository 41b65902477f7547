/*
 * Enters documents, corrective actions and audits, with dates counted from today so that the
 * sample doesn't age. Text files are stored first, because a document's row carries the path and
 * size of its file. Documents and audits belong to the whole organization, while corrective
 * actions belong to the first branch.
 */
import type { Sample } from '#backend/sample/sample'
import { dayAfter, getPolishToday } from '@/core/dates'
import { minutesAgo } from './when'

const DAY = 24 * 60

/**
 * `ends` is days from today: -3 expired three days ago, and without it the document has no last
 * day. Only an entry with `contents` gets a file.
 */
const documents = [
  { title: 'Księga HACCP', document_type: 'procedure', document_number: 'HACCP-01', version: '3.2', tags: ['haccp'] },
  {
    title: 'Mycie rąk',
    document_type: 'instruction',
    document_number: 'GHP-04',
    description: 'Wisi przy każdej umywalce w kuchni i na barze.',
    tags: ['higiena', 'kuchnia'],
    contents:
      '1. Zmocz dłonie ciepłą wodą.\n2. Myj mydłem 30 sekund, także kciuki i nadgarstki.\n3. Spłucz i osusz ręcznikiem papierowym.\n',
  },
  { title: 'Szkolenie z higieny, cały zespół', document_type: 'training', document_number: 'SZK-2026', ends: 19 },
  { title: 'Badanie wody', document_type: 'certificate', document_number: 'W/118/26', ends: -3 },
  { title: 'Umowa na odbiór odpadów', document_type: 'other', document_number: 'U/7/2026', ends: 210 },
]

/**
 * Here `days` counts back to the issue and `ends` counts ahead to the deadline. A verified action
 * needs at least 5 days, or its verification would lie in the future.
 */
const actions = [
  {
    days: 1,
    source_type: 'temperature',
    status: 'in_progress',
    issue_description: 'Chłodnia mięsna nie trzyma 4 °C po dostawie',
    root_cause: 'Drzwi stoją otwarte przy rozładunku.',
    action_taken: 'Mięso przeniesione do chłodni warzywnej, serwis zamówiony.',
    ends: 3,
  },
  {
    days: 2,
    source_type: 'complaint',
    status: 'open',
    issue_description: 'Gość znalazł kawałek folii w sałatce',
    action_taken: 'Folię z serów zdejmujemy przy stole przygotowań, nie przy wydawce.',
    ends: 7,
  },
  {
    days: 40,
    source_type: 'audit',
    status: 'verified',
    issue_description: 'Brak dat otwarcia na sosach',
    action_taken: 'Etykiety i marker przy każdej lodówce.',
  },
]

const audits = [
  {
    days: 12,
    audit_type: 'internal',
    auditor_name: 'Magda Kowalczyk',
    overall_score: 92,
    overall_result: 'passed',
    areas_audited: ['kuchnia', 'bar', 'magazyn'],
    recommendations: ['Wymienić uszczelkę w witrynie deserów'],
  },
  {
    days: 44,
    audit_type: 'sanepid',
    auditor_name: 'Anna Lis',
    auditor_organization: 'PSSE Warszawa',
    overall_result: 'passed_with_remarks',
    areas_audited: ['kuchnia', 'zaplecze'],
    recommendations: ['Opisywać datę otwarcia sosów', 'Osobna deska do drobiu'],
    corrective_actions_required: true,
  },
]

export async function fillDocuments(sample: Sample): Promise<void> {
  const { insert, storeFile, organization: organization_id, branches, people } = sample
  // An absent number stays undefined rather than becoming today, which leaves the date out.
  const dayIn = (days: number | undefined) => (days === undefined ? undefined : dayAfter(getPolishToday(), days))
  // The callback is async, so this is a list of promises, which Promise.all later resolves in the
  // same order. `place` only spreads out the creation dates: the first document is 27 days old,
  // the fifth 63.
  const rows = documents.map(async ({ ends, contents, ...document }, place) => {
    // A random name keeps paths from clashing, and the branch's id is the folder. The row's
    // file_url has to be this same path: nameless-document-files.ts looks for the path, up to its
    // first dot, inside file_url.
    const path = `${branches[0]}/${crypto.randomUUID()}.txt`
    // A Blob's size is in bytes of UTF-8, so Polish letters make it larger than the length of the
    // text.
    const file = contents && new Blob([contents], { type: 'text/plain' })
    if (file) await storeFile('haccp_documents', path, file)
    // Validity spans 365 days when there is an end: 19 gives a start 346 days ago. Without an end
    // the start falls 165 days ago, from the 200 put in its place. Spreading an undefined `file`
    // adds nothing, so such a row has no file fields.
    return {
      organization_id,
      ...document,
      valid_from: dayIn((ends ?? 200) - 365),
      valid_to: dayIn(ends),
      ...(file && { file_url: path, file_name: `${document.title}.txt`, file_size: file.size }),
      created_by: people.manager,
      created_at: minutesAgo((place + 3) * 9 * DAY),
    }
  })
  // One failed upload rejects the whole, and then no document, action or audit is entered.
  await insert('haccp_documents', await Promise.all(rows))
  // A verified action was done two days after its issue and checked three days later: with 40 days
  // the dates fall 40, 38 and 35 days ago. Other statuses get none of these closing fields.
  await insert(
    'haccp_corrective_actions',
    actions.map(({ days, ends, ...action }) => ({
      organization_id,
      branch_id: branches[0],
      ...action,
      deadline: dayIn(ends),
      issue_date: minutesAgo(days * DAY),
      created_by: people.manager,
      ...(action.status === 'verified' && {
        action_date: minutesAgo((days - 2) * DAY),
        verification_date: minutesAgo((days - 5) * DAY),
        verified_by: people.manager,
      }),
    })),
  )
  await insert(
    'haccp_audits',
    audits.map(({ days, ...audit }) => ({
      organization_id,
      ...audit,
      audit_date: minutesAgo(days * DAY),
      recorded_by: people.manager,
    })),
  )
}
