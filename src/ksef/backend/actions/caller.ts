import type { FunctionContext } from '#backend/functions/serverFunction'
import { refuse } from '#backend/functions/serverFunction'
import { DocumentProblem } from '../document/problem'
import { AwaitedNumber } from '../document/references'
import { type Credential, readCredential } from '../system/connection'
import { KsefFailure } from '../system/failure'

export type Organisation = { organization_id: string } | { organizationId: string }

export const organisationOf = (body: Organisation): string =>
  'organization_id' in body ? body.organization_id : body.organizationId

/** Whoever deals with purchase invoices, and whoever keeps the integrations. */
export async function requireKsef(body: Organisation, { run, requireUser }: FunctionContext): Promise<string> {
  await requireUser()
  const organisation = organisationOf(body)
  const [right] = await run<{ has: boolean }>(
    `select $1 = any (access.orgs_with('invoices_ksef', 'access')) or $1 = any (access.orgs_with('settings', 'settings_tabs:ksef')) as has`,
    [organisation],
  )
  return right?.has ? organisation : refuse('Nie masz prawa do faktur z KSeF. Poproś o nie administratora.', 403)
}

export async function ownCredential(context: FunctionContext, organisation: string, id: string): Promise<Credential> {
  const credential = await readCredential(context.backend, id)
  return credential.organization_id === organisation
    ? credential
    : refuse('Tej integracji KSeF nie ma w tej firmie.', 404)
}

/** What is no fault of the program is an answer, not a failed call. */
export async function told<Result extends { success: boolean; error?: string }>(
  work: () => Promise<Result>,
): Promise<Result | { success: false; error: string }> {
  try {
    return await work()
  } catch (error) {
    if (error instanceof KsefFailure || error instanceof DocumentProblem || error instanceof AwaitedNumber)
      return { success: false, error: error.message }
    throw error
  }
}
