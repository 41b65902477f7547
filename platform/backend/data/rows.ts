/*
 * Writes the SQL text for rows that a request describes, while the compared values are gathered
 * apart from it. rows() puts together selection, conditions, order and range; a selected relation
 * leads through related() back into rows(), one level deeper. Aliases, counts, values and the
 * questions about the caller belong to the whole statement, so one writer serves one statement.
 * statement() comes last, because it puts in front what the other methods have gathered.
 */
import type { Operator } from '@/core/client/dataRequest'
import { Refusal } from '../refusal'
import type { Catalogue, Column, Source } from './catalogue'
import { type Fields, fieldsOf, limits, listOf, malformed, tooMuch, wholeNumber } from './input'
import type { Statement } from './statement'
import { Values } from './values'

/**
 * Doubling the quotes keeps a name in one piece: a"b becomes "a""b".
 */
export const quoted = (name: string) => `"${name.replaceAll('"', '""')}"`

/**
 * These signs go into the text as they stand, so an operator that is not listed must be refused.
 * "is" and "in" are handled before the lookup.
 */
const comparisons = new Map<Operator, string>([
  ['eq', '='],
  ['neq', '<>'],
  ['gt', '>'],
  ['gte', '>='],
  ['lt', '<'],
  ['lte', '<='],
  ['like', 'like'],
  ['ilike', 'ilike'],
])
/**
 * Looked up by identity: the string "true" or a 1 finds nothing and is refused.
 */
const states = new Map<unknown, string>([
  [null, 'is null'],
  [true, 'is true'],
  [false, 'is false'],
])

/**
 * Depth 0 means the outermost rows; conditions and nested rows stand deeper.
 */
interface Place {
  source: Source
  alias: string
  depth: number
}

/** Rows with their nested ones. */
interface Nesting extends Place {
  /** how many there may be */
  most: number
}

interface Wanted {
  relation: string
  chosen: unknown
  request: Fields
}

/** Turns the description of rows into the text of a statement. Every name in it comes from the catalogue. */
export class RowWriter {
  readonly values = new Values()
  /** what the outermost rows are asked for, nested rows and order included */
  readonly needed = new Set<string>()
  /** what conditions of columns ask about the caller: once for the whole statement */
  private readonly asked = new Map<string, string>()
  /**
   * Runs on through the whole statement, so an inner t3 cannot hide an outer one.
   */
  private aliases = 0
  /**
   * Both counts cover the whole statement, not one level, and relations in conditions count like
   * selected ones.
   */
  private relations = 0
  private conditions = 0

  constructor(private readonly catalogue: Catalogue) {}

  /** The statement with what its text refers to. */
  statement(text: string): Statement {
    // A text that begins with its own "with" is merged into this one: "with given as …" becomes
    // "with asked0 as materialized (…), given as …". Any other text simply follows after a space.
    const asked = [...this.asked].map(([call, name]) => `${name} as materialized (select ${call} as answer)`)
    const whole = asked.length
      ? `with ${asked.join(', ')}${text.replace(/^with |^/, (start) => (start ? ', ' : ' '))}`
      : text
    return { text: whole, values: this.values.list }
  }

  /** Whether the caller may read the column in the row that stands under the alias. */
  mayRead({ name }: Source, { guard }: Column, alias: string): string {
    // The same call, letter for letter, shares one name: its first use makes asked0, later ones
    // refer to it. It is answered outside the row, so its arguments cannot name a column of the
    // row.
    const condition = guard!.condition.replaceAll(/(?<=\bSELECT (?:unnest\()?)access\.\w+\([^()]*\)/g, (call) => {
      if (!this.asked.has(call)) this.asked.set(call, `asked${this.asked.size}`)
      return `(select answer from ${this.asked.get(call)})`
    })
    // The condition sees a row of just these columns under the name of the source, so it can be
    // used unchanged whatever the alias is.
    const judged = guard!.columns.map((column) => `${alias}.${quoted(column)}`)
    return `(select ${condition} from (select ${judged.join(', ')}) ${quoted(name)})`
  }

  /** The column as the caller reads it: empty where he may not. */
  read(source: Source, column: Column, alias: string): string {
    // Conditions, order and links read columns this way too, so a value he may not see counts as
    // null there and cannot be found out by filtering or sorting.
    const text = `${alias}.${quoted(column.name)}`
    return column.guard ? `(case when ${this.mayRead(source, column, alias)} then ${text} end)` : text
  }

  /** "select … from …": rows of a source, each with its nested rows. */
  rows(source: Source, from: string, request: Fields, depth = 0, link?: (alias: string) => string): string {
    // At least 1, since related() divides by it. A limit that is no whole number is refused later,
    // in range().
    const most = Math.max(1, Number(request.limit ?? limits.rows))
    const place = { source, alias: `t${this.aliases++}`, depth, most }
    const columns = this.selection(place, request)
    const where = [...(link ? [link(place.alias)] : []), ...this.where(place, request.where)]
    const order = this.order(place, request.order)
    const found = [
      ` from ${from} ${place.alias}`,
      where.length ? ` where ${where.join(' and ')}` : '',
      order,
      this.range(request),
    ].join('')
    // From here on the selection and the order must be written, as they fill the set of needed
    // columns.
    if (depth > 0 || !request.offset) return `select ${columns.join(', ')}${found}`
    // the rows before a later page would get their nested rows too, only to be passed over
    const needed = [...this.needed].map((name) => `${place.alias}.${quoted(name)}`)
    // With limit 50 and offset 100, nested rows are fetched for 50 rows instead of 150. The same
    // alias inside and outside lets the written columns fit both, and the order is repeated
    // because a subquery does not guarantee its own.
    return `select ${columns.join(', ')} from (select ${needed.join(', ')}${found}) ${place.alias}${order}`
  }

  /** The conditions that rows of the source must meet, for the alias under which they stand. */
  where({ source, alias, depth }: Place, conditions: unknown = []): string[] {
    // Nested rows hand their depth on to their conditions, so relations and groups use up the same
    // limit. Directly under the outermost rows, eight groups inside each other pass and a ninth is
    // refused.
    if (depth > limits.depth) throw tooMuch('The query is nested too deeply')
    // One deeper even for the outermost rows, so that columns used only in conditions are not
    // noted as needed: the conditions are met inside the subquery.
    const inside = { source, alias, depth: depth + 1 }
    // The brackets keep an "or" together beside the "and" that joins the outer conditions. An
    // empty pair of them would be no SQL.
    const group = (conditions: unknown, joint: string) => {
      const parts = this.where(inside, conditions)
      if (parts.length === 0) throw malformed('A group of conditions must hold one')
      return `(${parts.join(joint)})`
    }
    return listOf(conditions, 'where').map((condition) => {
      // A group counts as well as its members: "any" with three comparisons makes four.
      if (++this.conditions > limits.conditions) throw tooMuch('The query has too many conditions')
      if (Array.isArray(condition)) return this.comparison(inside, condition)
      const { any, all, not, having, where } = fieldsOf(condition, 'A condition')
      if (any !== undefined) return group(any, ' or ')
      if (all !== undefined) return group(all, ' and ')
      if (not !== undefined) return `not ${group(not, ' and ')}`
      // Without a "where" the link alone remains, which asks whether there is a related row at
      // all.
      const { target, link } = this.relation(inside, having)
      const related = { source: target, alias: `t${this.aliases++}`, depth: depth + 1 }
      const meets = [link(related.alias), ...this.where(related, where)]
      return `exists (select from public.${quoted(target.name)} ${related.alias} where ${meets.join(' and ')})`
    })
  }

  private comparison(place: Place, [name, operator, value]: unknown[]): string {
    const { type } = this.column(place, name)
    const text = this.text(place, name)
    if (operator === 'is') {
      const state = states.get(value)
      if (state) return `${text} ${state}`
      throw malformed(`${String(name)} can be null, true or false`)
    }
    // In SQL a comparison with null is never true, not even <>, so the answer would be empty
    // without a word.
    if (value === null || value === undefined)
      throw new Refusal(400, '22004', `${String(name)} is compared with no value: ask whether it "is" null`)
    if (operator === 'in') return this.isAmong(text, type, listOf(value, 'The values'))
    const sign = comparisons.get(operator as Operator)
    if (!sign) throw malformed(`There is no operator ${JSON.stringify(operator)}`)
    if (!sign.endsWith('like')) return `${text} ${sign} ${this.values.add(value, type)}`
    // Patterns need text: a number such as 12.50 is cast, and then matches 12%.
    return `${text}${type === 'text' ? '' : '::text'} ${sign} ${this.values.add(value, 'text')}`
  }

  /** A few values are compared with each row, for the sake of its plan; many are looked up. */
  private isAmong(text: string, type: string, values: unknown[]): string {
    // Either way the list is one parameter, however many values it holds; an empty one matches no
    // row.
    const list = this.values.addList(values, type)
    return values.length > 50 ? `${text} in (select unnest(${list}))` : `${text} = any (${list})`
  }

  private column({ source, depth }: Place, name: unknown): Column {
    const column = source.columns.get(name as string)
    // the database hides these in its tables, but not in the rows that a procedure gives
    if (!column || column.hidden)
      throw new Refusal(400, '42703', `${source.name} has no column ${JSON.stringify(name)}`)
    // The guard's columns are needed as well, because the outer select judges the guard again from
    // what the subquery passes on.
    if (depth === 0) for (const needed of [column.name, ...(column.guard?.columns ?? [])]) this.needed.add(needed)
    return column
  }

  private text(place: Place, name: unknown): string {
    return this.read(place.source, this.column(place, name), place.alias)
  }

  private relation(place: Place, name: unknown) {
    const relation = place.source.relations.get(name as string)
    if (!relation) {
      const known = `${place.source.name} has no relation ${JSON.stringify(name)}, or more than one: name its column`
      throw new Refusal(400, '42P01', known)
    }
    if (++this.relations > limits.relations) throw tooMuch('The query has too many relations')
    const target = this.catalogue.tables.get(relation.to)!
    // A function, as the alias of the related rows is given only later. Keys of several columns
    // are joined pair by pair, and a key that the caller may not read is null and links to
    // nothing.
    const link = (alias: string) =>
      relation.on
        .map(([here, there]) => `${this.read(target, target.columns.get(there)!, alias)} = ${this.text(place, here)}`)
        .join(' and ')
    return { relation, target, link }
  }

  private selection(place: Nesting, { select = ['*'], nested = {} }: Fields): string[] {
    const related = new Map<string, Wanted>()
    const columns = new Set<string>()
    const narrowed = fieldsOf(nested, 'nested')
    for (const item of listOf(select, 'select')) {
      if (item === '*') {
        for (const column of place.source.columns.values()) if (!column.hidden) columns.add(column.name)
      } else if (typeof item === 'string') columns.add(this.column(place, item).name)
      else
        for (const [key, chosen] of Object.entries(fieldsOf(item, 'A nested selection'))) {
          // "cook:cook_id" gives the name cook and the relation cook_id; "test_lines" alone serves
          // as both.
          const [, name, relation = name] = /^(\w{1,63})(?::(\w+))?$/.exec(key) ?? []
          if (!name) throw malformed(`${JSON.stringify(key)} names no relation`)
          if (related.has(name)) throw malformed(`Two relations are named ${JSON.stringify(name)}`)
          // Only own keys count, so a relation called "constructor" does not pick up what every
          // object inherits.
          const request = Object.hasOwn(narrowed, name) ? fieldsOf(narrowed[name], 'nested') : {}
          related.set(name, { relation: relation!, chosen, request })
        }
    }
    // A misspelt name would otherwise leave the nested rows unfiltered without anyone noticing.
    for (const name of Object.keys(narrowed))
      if (!related.has(name)) throw malformed(`No nested rows are named ${JSON.stringify(name)}`)
    // A column gives way to a relation of its name, or the row would hold that name twice. A
    // guarded column is an expression and needs its name given back.
    return [
      ...[...columns]
        .filter((name) => !related.has(name))
        .map(
          (name) => `${this.text(place, name)}${place.source.columns.get(name)!.guard ? ` as ${quoted(name)}` : ''}`,
        ),
      ...[...related].map(([name, wanted]) => `${this.related(place, wanted, related.size)} as ${quoted(name)}`),
    ]
  }

  private related(place: Nesting, { relation: name, chosen, request }: Wanted, siblings: number): string {
    if (place.depth >= limits.depth) throw tooMuch('The query is nested too deeply')
    const { relation, target, link } = this.relation(place, name)
    const from = `public.${quoted(target.name)}`
    // A count needs no columns, only rows. The chosen columns also override a "select" inside the
    // narrowing request.
    const select = chosen === 'count' ? [] : listOf(chosen, 'A nested selection')
    const rows = this.rows(target, from, { ...request, select }, place.depth + 1, link)
    if (chosen === 'count') return `(select count(*) from (${rows}) r)`

    // nested rows multiply: what is large for its place counts towards a limit of the whole answer
    const values = place.most * siblings
    // For 1000 rows with two relations each, 16 MiB are shared by 2000 values: what is larger than
    // 8388 bytes goes through access.nested.
    const large = `> ${Math.floor(limits.uncounted / values)}`
    if (relation.many) {
      // One row more than allowed is fetched, so that the count can tell 10,000 rows from too
      // many. A limit of the request is already held to 10,000 by range().
      const all = request.limit === undefined ? `${rows} limit ${limits.rows + 1}` : rows
      // json_agg gives null for no rows, which becomes an empty list.
      return `(select coalesce(case when pg_column_size(json_agg(r)) ${large} or count(*) > ${limits.rows}
        then access.nested(json_agg(r), count(*)) else json_agg(r) end, '[]') from (${all}) r)`
    }
    if (values <= limits.rows) return `(select row_to_json(r) from (${rows}) r)`
    // "offset 0" keeps Postgres from merging the subquery, which could build the JSON once for its
    // size and again for the answer.
    return `(select case when pg_column_size(one) ${large} then access.nested(one) else one end
      from (select row_to_json(r) as one from (${rows}) r offset 0) r)`
  }

  private order(place: Place, order: unknown = []): string {
    const terms = listOf(order, 'order').map((term) => {
      // Direction and nulls go into the text as words, so nothing but the listed ones may pass.
      const [name, direction = 'asc', nulls] = listOf(term, 'An order')
      if (direction !== 'asc' && direction !== 'desc') throw malformed('Rows are ordered asc or desc')
      if (nulls !== undefined && nulls !== 'first' && nulls !== 'last') throw malformed('Nulls come first or last')
      return `${this.text(place, name)} ${direction}${nulls ? ` nulls ${nulls}` : ''}`
    })
    return terms.length ? ` order by ${terms.join(', ')}` : ''
  }

  private range({ limit, offset }: Fields): string {
    // the planner has to know how many rows are wanted; unknown numbers cost it 4 ms with every call
    const rows = limit === undefined ? '' : ` limit ${wholeNumber(limit, 'limit')}`
    // 10,000 passes, 10,001 is refused. A limit of 0 is valid and gives no rows.
    if (Number(limit ?? 0) > limits.rows) throw tooMuch(`One answer holds at most ${limits.rows} rows`)
    if (!offset) return rows
    return `${rows} offset ${this.values.add(wholeNumber(offset, 'offset'), 'bigint')}`
  }
}
