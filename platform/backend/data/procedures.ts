import { Refusal } from '../refusal'
import type { Catalogue, Procedure } from './catalogue'
import { type Fields, fieldsOf } from './input'
import { quoted, RowWriter } from './rows'
import { asJson, expectedOf, type Statement } from './statement'

/** The statement that calls a procedure; of several with its name, the one that takes these arguments. */
export function procedureStatement(catalogue: Catalogue, name: string, request: Fields): Statement {
  const args = fieldsOf(request.args ?? {}, 'args')
  const given = Object.keys(args)
  const procedure = (catalogue.procedures.get(name) ?? [])
    .filter(({ parameters }) => given.every((key) => parameters.some((parameter) => parameter.name === key)))
    .filter(({ parameters }) =>
      parameters.every((parameter) => parameter.optional || Object.hasOwn(args, parameter.name)),
    )
    .sort((one, other) => one.parameters.length - other.parameters.length)[0]
  if (!procedure) throw new Refusal(404, 'PGRST202', `There is no function ${name}(${given.sort().join(', ')})`)

  const writer = new RowWriter(catalogue)
  const values = given.map((key) => {
    const { type } = procedure.parameters.find((parameter) => parameter.name === key)!
    return `${quoted(key)} => ${writer.values.add(args[key], type)}`
  })
  const call = `public.${quoted(name)}(${values.join(', ')})`
  return { text: result(writer, procedure, call, request), values: writer.values.list }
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
      const limit = expectedOf(request) ? 2 : request.limit
      const rows = writer.rows(source, 'given', { select: ['*'], ...request, limit })
      const total = request.count
        ? `(select count(*) from (${writer.rows(source, 'given', { select: [], where: request.where })}) r)`
        : 'count(*)'
      return `with given as materialized (select * from ${call})
        select ${asJson(request)} as body, ${total} as count from (${rows}) r`
    }
  }
}
