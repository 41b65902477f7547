import type { Condition, Operator, Order, Rows } from './dataRequest'
import type { NestedIn, Source, Target } from './selection'

/** Conditions on rows. Every method gives a new object and leaves this one as it was. */
class Conditions<From extends Source> {
  constructor(protected readonly rows: Rows = {}) {}

  protected with(change: Partial<Rows>): this {
    const copy = Object.assign(Object.create(Object.getPrototypeOf(this)) as this, this)
    return Object.assign(copy, { rows: { ...this.rows, ...change } })
  }

  private and(condition: Condition): this {
    return this.with({ where: [...(this.rows.where ?? []), condition] })
  }

  private compare(column: string, operator: Operator, value: unknown): this {
    return this.and([column, operator, value])
  }

  get where(): readonly Condition[] {
    return this.rows.where ?? []
  }

  eq<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'eq', value)
  }

  /** Leaves out empty values too, as the database compares. */
  neq<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'neq', value)
  }

  gt<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'gt', value)
  }

  gte<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'gte', value)
  }

  lt<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'lt', value)
  }

  lte<Name extends keyof From['row'] & string>(column: Name, value: NonNullable<From['row'][Name]>): this {
    return this.compare(column, 'lte', value)
  }

  in<Name extends keyof From['row'] & string>(column: Name, values: readonly NonNullable<From['row'][Name]>[]): this {
    return this.compare(column, 'in', values)
  }

  /** null for empty; true and false compare without skipping empty values when negated */
  is(column: keyof From['row'] & string, value: null | boolean): this {
    return this.compare(column, 'is', value)
  }

  notNull(column: keyof From['row'] & string): this {
    return this.and({ not: [[column, 'is', null]] })
  }

  /** % stands for any text and _ for any character, unless a backslash stands before it. */
  like(column: keyof From['row'] & string, pattern: string): this {
    return this.compare(column, 'like', pattern)
  }

  /** The same, whatever the case. */
  ilike(column: keyof From['row'] & string, pattern: string): this {
    return this.compare(column, 'ilike', pattern)
  }

  /** One of these is enough: .or((row) => row.is('branch_id', null).eq('branch_id', id)) */
  or(build: (row: Conditions<From>) => Conditions<From>): this {
    return this.and({ any: build(new Conditions()).where })
  }

  /** All of these together; for one side of an either-or. */
  all(build: (row: Conditions<From>) => Conditions<From>): this {
    return this.and({ all: build(new Conditions()).where })
  }

  /** Not all of these together: .not((row) => row.in('id', ids)) */
  not(build: (row: Conditions<From>) => Conditions<From>): this {
    return this.and({ not: build(new Conditions()).where })
  }

  /** Keeps only rows with such a related row: .having('profiles', (person) => person.eq('employment_status', 'active')) */
  having<Name extends keyof From['relations'] & string>(
    relation: Name,
    build?: (row: Conditions<Target<From['relations'][Name]>>) => Conditions<Target<From['relations'][Name]>>,
  ): this {
    return this.and({ having: relation, where: build?.(new Conditions()).where ?? [] })
  }
}

/** Conditions, order and range of a list of rows, and of the rows nested in them. */
export class Listing<From extends Source, Chosen> extends Conditions<From> {
  order(column: keyof From['row'] & string, direction: 'asc' | 'desc' = 'asc', nulls?: 'first' | 'last'): this {
    const order: Order = nulls ? [column, direction, nulls] : [column, direction]
    return this.with({ order: [...(this.rows.order ?? []), order] })
  }

  limit(limit: number): this {
    return this.with({ limit })
  }

  /** From the one row to the other, both included, counted from 0. */
  range(from: number, to: number): this {
    return this.with({ offset: from, limit: to - from + 1 })
  }

  /** Narrows, orders or limits the rows nested under this name: .nested('pos_order_items', (item) => item.order('id')) */
  nested<Name extends keyof NestedIn<From, Chosen> & string>(
    name: Name,
    build: (rows: NestedListing<NestedIn<From, Chosen>[Name]>) => NestedListing<NestedIn<From, Chosen>[Name]>,
  ): this {
    const before = new Listing(this.rows.nested?.[name]) as NestedListing<NestedIn<From, Chosen>[Name]>
    const { rows } = build(before) as unknown as { rows: Rows }
    return this.with({ nested: { ...this.rows.nested, [name]: rows } })
  }
}

type NestedListing<Nested> = Nested extends { from: infer From extends Source; chosen: infer Chosen }
  ? Listing<From, Chosen>
  : never
