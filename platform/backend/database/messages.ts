import { DatabaseError } from './database'

/**
 * PostgreSQL's own protocol, as far as prepared statements need it. Both engines speak it, and answers that are one
 * large text reach the caller without passing through objects in between.
 */

/** A parameter as it travels: text, bytes, or null. */
export type Parameter = string | Uint8Array | null

let buffer = Buffer.allocUnsafeSlow(64 * 1024)
let end = 0

function room(size: number): void {
  if (end + size <= buffer.length) return
  const larger = Buffer.allocUnsafeSlow(Math.max(buffer.length * 2, end + size))
  buffer.copy(larger, 0, 0, end)
  buffer = larger
}

function int16(value: number): void {
  room(2)
  end = buffer.writeInt16BE(value, end)
}

function int32(value: number): void {
  room(4)
  end = buffer.writeInt32BE(value, end)
}

function text(value: string): void {
  room(value.length * 3 + 1)
  end += buffer.write(value, end, 'utf8')
}

function name(value: string): void {
  text(value)
  buffer[end++] = 0
}

function message(type: string, write: () => void): void {
  room(5)
  buffer[end] = type.charCodeAt(0)
  const start = end + 1
  end = start + 4
  write()
  buffer.writeInt32BE(end - start, start)
}

/** Collects the messages of one request; `take` gives them as bytes of their own. */
export const request = {
  parse(statement: string, sql: string): void {
    if (sql.includes('\0')) throw new DatabaseError('invalid byte sequence for encoding "UTF8": 0x00', '22021')
    message('P', () => {
      name(statement)
      name(sql)
      int16(0)
    })
    message('D', () => name(`S${statement}`))
  },
  run(statement: string, values: readonly Parameter[]): void {
    message('B', () => {
      name('')
      name(statement)
      int16(values.length)
      for (const value of values) int16(value instanceof Uint8Array ? 1 : 0)
      int16(values.length)
      for (const value of values) {
        if (value === null) {
          int32(-1)
          continue
        }
        const start = end + 4
        int32(0)
        if (typeof value === 'string') text(value)
        else {
          room(value.length)
          buffer.set(value, end)
          end += value.length
        }
        buffer.writeInt32BE(end - start, start - 4)
      }
      int16(0)
    })
    message('E', () => {
      name('')
      int32(0)
    })
  },
  forget: (statement: string): void => message('C', () => name(`S${statement}`)),
  sync: (): void => message('S', () => {}),
  take(): Uint8Array<ArrayBuffer> {
    const taken = new Uint8Array(end)
    taken.set(buffer.subarray(0, end))
    end = 0
    return taken
  },
  drop(): void {
    end = 0
  },
}

export interface Column {
  name: string
  type: number
}

/** Gives each message of an answer with its place; messages are never cut here. */
interface Reader {
  /** a row's values begin here: their number, then each with its length */
  row?: (answer: Buffer, at: number) => void
  columns?: (columns: Column[]) => void
  parameters?: (types: number[]) => void
  /** a statement has run; the text says what it was and how many rows it touched */
  done?: (tag: string) => void
  failed?: (error: DatabaseError) => void
  noted?: (channel: string, payload: string) => void
}

const cstring = (answer: Buffer, at: number) => answer.toString('utf8', at, answer.indexOf(0, at))

/** Reads an answer up to its end and gives the state of the transaction: I none, T open, E failed. */
export function read(answer: Buffer, reader: Reader): string {
  let status = ''
  for (let at = 0; at < answer.length; at += 1 + answer.readInt32BE(at + 1)) {
    const body = at + 5
    switch (answer[at]) {
      case 0x44: // D
        reader.row?.(answer, body)
        break
      case 0x43: // C
        reader.done?.(cstring(answer, body))
        break
      case 0x54: // T
        reader.columns?.(columnsAt(answer, body))
        break
      case 0x74: // t
        reader.parameters?.(
          Array.from({ length: answer.readInt16BE(body) }, (_, index) => answer.readUInt32BE(body + 2 + index * 4)),
        )
        break
      case 0x45: // E
        reader.failed?.(errorAt(answer, body))
        break
      case 0x41: {
        // A
        const channel = cstring(answer, body + 4)
        reader.noted?.(channel, cstring(answer, body + 5 + Buffer.byteLength(channel)))
        break
      }
      case 0x5a: // Z
        status = String.fromCharCode(answer[body]!)
    }
  }
  return status
}

function columnsAt(answer: Buffer, at: number): Column[] {
  const columns: Column[] = []
  let place = at + 2
  for (let left = answer.readInt16BE(at); left > 0; left--) {
    const after = answer.indexOf(0, place) + 1
    columns.push({ name: answer.toString('utf8', place, after - 1), type: answer.readUInt32BE(after + 6) })
    place = after + 18
  }
  return columns
}

function errorAt(answer: Buffer, at: number): DatabaseError {
  const fields: Record<string, string> = {}
  for (let place = at; answer[place] !== 0;) {
    const after = answer.indexOf(0, place)
    fields[String.fromCharCode(answer[place]!)] = answer.toString('utf8', place + 1, after)
    place = after + 1
  }
  return new DatabaseError(fields.M ?? '', fields.C ?? 'XX000', fields.D ?? null, fields.H ?? null, fields.n ?? null)
}
