import { type FunctionContext, refuse } from './serverFunction'

/** Says who calls, when he is of the operator's staff. */
export async function requireOperator(
  { run, requireUser }: FunctionContext,
  refusal = 'To może zrobić tylko operator',
): Promise<string> {
  const uid = await requireUser()
  const [caller] = await run<{ operates: boolean }>('select access.operator() as operates')
  return caller?.operates ? uid : refuse(refusal, 403)
}
