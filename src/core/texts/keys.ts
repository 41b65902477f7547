import type { Rooms } from './rooms.gen'

type Names<Group> = keyof Group & (string | number)

type KeysOf<Group> = {
  [Name in Names<Group>]: Group[Name] extends readonly unknown[] ? `${Name}` : `${Name}.${KeysOf<Group[Name]>}`
}[Names<Group>]

type GroupsOf<Group> = {
  [Name in Names<Group>]: Group[Name] extends readonly unknown[]
    ? never
    : `${Name}` | `${Name}.${GroupsOf<Group[Name]>}`
}[Names<Group>]

/** The dotted path of a text, such as "haccp.waste.title". */
export type TextKey = { [Room in keyof Rooms]: KeysOf<Omit<Rooms[Room], 'refused'>> }[keyof Rooms]

type At<Group, Path> = Path extends keyof Group
  ? Group[Path]
  : Path extends `${infer Name extends Names<Group>}.${infer Rest}`
    ? At<Group[Name], Rest>
    : Record<never, never>

/** What a text is called within its group, such as "title". */
export type TextIn<Group extends TextGroup> = { [Room in keyof Rooms]: KeysOf<At<Rooms[Room], Group>> }[keyof Rooms]

/** The path that some texts share, such as "haccp.waste". */
export type TextGroup = { [Room in keyof Rooms]: GroupsOf<Omit<Rooms[Room], 'refused'>> }[keyof Rooms]
