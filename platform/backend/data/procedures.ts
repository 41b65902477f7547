import { createHash } from 'node:crypto'
import type { Limit } from '../auth/limits'
import { Refusal } from '../refusal'
import type { Catalogue, Procedure } from './catalogue'
import { type Fields, fieldsOf, listOf, malformed } from './input'
import { quoted, RowWriter } from './rows'
import { asJson, limitOf, type Statement } from './statement'

const argumentsOf = (request: Fields) => fieldsOf(request.args ?? {}, 'args')

/** Of several procedures with the name, the one that takes these arguments. */
export function findProcedure(catalogue: Catalogue, name: string, request: Fields): Procedure {
  const args = argumentsOf(request)
  const given = Object.keys(args)
  const procedure = (catalogue.procedures.get(name) ?? [])
    .filter(({ parameters }) => given.every((key) => parameters.some((parameter) => parameter.name === key)))
    .filter(({ parameters }) =>
      parameters.every((parameter) => parameter.optional || Object.hasOwn(args, parameter.name)),
    )
    .sort((one, other) => one.parameters.length - other.parameters.length)[0]
  if (!procedure) throw new Refusal(404, 'PGRST202', `There is no function ${name}(${given.sort().join(', ')})`)
  return procedure
}

/**
 * What a guess by this call is counted under, besides the caller: whose secret it tries, or null for his own. Undefined
 * where nothing can be guessed.
 */
export const guessedBy = ({ guess }: Procedure, request: Fields) =>
  guess ? (guess.of === null ? null : argumentsOf(request)[guess.of]) : undefined

/** Places and tokens from outside may be made up: however many come, they fill so many counters and no more. */
const counterOf = (value: unknown) => createHash('sha256').update(String(value)).digest().readUInt16BE() % 1000

/**
 * How often guests may call. Thousands of phones may have one address, so it is counted for each restaurant by itself, and
 * a phone that has a token first uses up what one phone may do.
 */
export function paceOf({ name, pace }: Procedure, request: Fields, network: string): Limit[] {
  if (!pace) return []
  const { minutes, address, phone } = pace
  const args = argumentsOf(request)
  const here = `${name} at ${counterOf(args[address.place])} from ${network}`
  const ofAll: Limit = [here, address.most, minutes]
  return phone ? [[`${here} by ${counterOf(args[phone.token])}`, phone.most, minutes], ofAll] : [ofAll]
}

/** The statement that calls the procedure. */
export function procedureStatement(catalogue: Catalogue, procedure: Procedure, request: Fields): Statement {
  if (procedure.changesData) refuseConditions(procedure.name, request)
  const args = argumentsOf(request)
  const writer = new RowWriter(catalogue)
  const values = Object.keys(args).map((key) => {
    const { type } = procedure.parameters.find((parameter) => parameter.name === key)!
    return `${quoted(key)} => ${writer.values.add(args[key], type)}`
  })
  const call = `public.${quoted(procedure.name)}(${values.join(', ')})`
  return writer.statement(result(writer, procedure, call, request))
}

/** A condition can fail for some rows only, and would then undo what the procedure has done. */
function refuseConditions(name: string, { where = [], nested = {}, select = [] }: Fields): void {
  const conditions = [listOf(where, 'where'), Object.keys(fieldsOf(nested, 'nested'))]
  const relations = listOf(select, 'select').filter((item) => typeof item !== 'string')
  if (conditions.concat(relations).flat().length > 0)
    throw malformed(`${name} changes data: its rows are taken as they come, without conditions and relations`)
}

function result(writer: RowWriter, { gives, source }: Procedure, call: string, request: Fields): string {
  switch (gives) {
    case 'nothing':
      return `select null as body, 1 as count, ${call} as done`
    case 'value':
      return `select to_json(${call})::text as body, 1 as count`
    case 'values':
      return `select coalesce(json_agg(r), '[]')::text as body, count(*) as count from ${call} r`
    case 'row':
      // a row without any value is no row
      return `select row_to_json(r)::text as body, 1 as count from (${writer.rows(source, call, {})}) r where not r is null`
    case 'rows': {
      const limit = limitOf(request)
      const rows = writer.rows(source, 'given', { select: ['*'], ...request, limit })
      const total = request.count
        ? `(select count(*) from (${writer.rows(source, 'given', { select: [], where: request.where })}) r)`
        : 'count(*)'
      return `with given as materialized (select * from ${call})
        select ${asJson(request)} as body, ${total} as count from (${rows}) r`
    }
  }
}
