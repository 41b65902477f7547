import type { FunctionAnswer } from '@/core/client/functions'

/** What a server function answers; its failure is thrown. */
export async function answered<Data>(call: Promise<FunctionAnswer<Data>>): Promise<NonNullable<Data>> {
  const { data, error } = await call
  if (error) throw error
  return data!
}
