/** The list of all texts.ts, from which the type of a text's key is made. */
export function textFiles(): [file: string, text: string] {
  const rooms = Object.keys(import.meta.glob('/src/**/texts.ts')).map((file) => file.slice(5, -3))
  const lines = rooms.toSorted().map((room) => `  '${room}': typeof import('@/${room}').default`)
  const text = [
    '// Made by "npm run types" from the names of the files.',
    'export interface Rooms {',
    ...lines,
    '}',
    '',
  ]
  return ['src/core/texts/rooms.gen.ts', text.join('\n')]
}
