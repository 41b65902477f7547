import { randomUUID } from 'node:crypto'
import type { Insert } from '@/core/client/tables'
import { given, type Person } from '../person'

type Told = Omit<Insert<'contractors'>, 'id' | 'organization_id'> & { nip: string }

/** The id of a supplier or buyer; whoever deals with him for the first time enters him. */
export async function contractorOf({ client }: Person, organization: string, told: Told): Promise<string> {
  const known = await given(client.from('contractors').select(['id']).eq('nip', told.nip).limit(1))
  if (known[0]) return known[0].id
  const id = randomUUID()
  await given(
    client
      .from('contractors')
      .insert({ ...told, id, organization_id: organization })
      .select(['id']),
  )
  return id
}
