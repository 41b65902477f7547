import type { Tables } from './schema'

/** What a query reads: rows with named columns, and the ways from them to other tables. */
export interface Source {
  row: object
  relations: object
}

export type TableName = keyof Tables

/** The table at the other end of a relation. */
export type Target<Relation> = Relation extends { to: infer Name extends TableName } ? Tables[Name] : never

type Text<Key> = Key & string
/** "name:relation" → relation */
type RelationIn<Key> = Key extends `${string}:${infer Relation}` ? Relation : Key
/** "name:relation" → name */
type NameIn<Key> = Key extends `${infer Name}:${string}` ? Name : Key

export type Selection<From extends Source> = readonly (
  | '*'
  | keyof From['row']
  | {
      readonly [Relation in keyof From['relations'] as Relation | `${string}:${Text<Relation>}`]?:
        | 'count'
        | Selection<Target<From['relations'][Relation]>>
    }
)[]

/** The selection itself when it is right, else the words that say what is wrong with a relation. */
export type Checked<From extends Source, Chosen> = [Wrong<From, Chosen>] extends [never] ? Chosen : Wrong<From, Chosen>

type Wrong<From extends Source, Chosen> =
  Selection<From> extends Chosen
    ? never
    : Chosen extends readonly (infer Item)[]
      ? Item extends object
        ? { [Key in keyof Item]: WrongRelation<From, RelationIn<Key>, Item[Key]> }[keyof Item]
        : never
      : never

type WrongRelation<From extends Source, Relation, Chosen> = Relation extends keyof From['relations']
  ? Wrong<Target<From['relations'][Relation]>, Chosen>
  : `There is no relation "${Text<Relation>}" here, or more than one: name its column`

type Flat<Type> = { [Key in keyof Type]: Type[Key] }
type KeysOf<Item> = Item extends object ? keyof Item : never
type ValueAt<Item, Key> = Item extends { readonly [Each in Key & PropertyKey]: infer Value } ? Value : never

type Related<From extends Source, Key, Chosen> =
  RelationIn<Key> extends infer Relation extends keyof From['relations']
    ? Chosen extends 'count'
      ? number
      : From['relations'][Relation] extends { many: true }
        ? Selected<Target<From['relations'][Relation]>, Chosen>[]
        : Selected<Target<From['relations'][Relation]>, Chosen> | null
    : never

type SelectedItems<From extends Source, Item> = Flat<
  {
    [
      Column in keyof From['row'] as Column extends NameIn<KeysOf<Item>>
        ? never
        : Column extends ('*' extends Item ? keyof From['row'] : Item)
          ? Column
          : never
    ]: From['row'][Column]
  } & {
    [Key in KeysOf<Item> as NameIn<Key> & string]: Related<From, Key, ValueAt<Item, Key>>
  }
>

/** The row that a selection brings. A related row may be null even where it must exist: rights can hide it. */
export type Selected<From extends Source, Chosen> = Chosen extends readonly (infer Item)[]
  ? SelectedItems<From, Item>
  : never

/** The nested rows of a selection by their names. */
export type NestedIn<From extends Source, Chosen> = Chosen extends readonly (infer Item)[]
  ? {
      [Key in KeysOf<Item> as NameIn<Key> & string]: {
        from: Target<From['relations'][RelationIn<Key> & keyof From['relations']]>
        chosen: ValueAt<Item, Key>
      }
    }
  : never
