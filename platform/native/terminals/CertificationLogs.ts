/*
 * Collects log lines in memory, writes them to a folder for each label, and packs these folders
 * into one zip file. `write` only fills the buffers; `capture` must come before `list` or
 * `packAll` can see anything of them. What lies on disk is read anew each time, so folders kept by
 * an earlier run count too.
 */
import { mkdirSync, readdirSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import { crc32 } from 'node:zlib'

const KINDS = ['dev', 'bus', 'comm'] as const

/** What the terminal's library writes down, and the copies that somebody keeps of it: a folder for each test. */
export class CertificationLogs {
  /**
   * Lines not yet captured. They live in memory only, and `clear` does not touch them.
   */
  readonly #new: Record<(typeof KINDS)[number], string[]> = { dev: [], bus: [], comm: [] }

  constructor(
    private readonly folder: string,
    /** Gets the package that is ready to be sent. */
    private readonly share: (file: string) => void = () => undefined,
  ) {}

  write(kind: (typeof KINDS)[number], text: string): void {
    this.#new[kind].push(`${new Date().toISOString()} ${text}\n`)
  }

  list(): { label: string; bytes: number }[] {
    return this.#tests().map(({ label, files }) => ({
      label,
      bytes: files.reduce((sum, file) => sum + statSync(file).size, 0),
    }))
  }

  /** Keeps what is new since the last time. */
  capture(label: string): { label: string; files: string[]; bytes: number } {
    // Kinds without new lines get no file, and with none at all it throws before a folder is made.
    const files = KINDS.filter((kind) => this.#new[kind].length > 0)
    if (files.length === 0) throw new Error('NO_LOGS')
    // a label is what somebody typed, and no path
    const folder = join(this.folder, encodeURIComponent(label).replaceAll('.', '%2E'))
    // The same label may be used again: the folder may exist, and the new lines are added to its
    // files.
    mkdirSync(folder, { recursive: true })
    let bytes = 0
    for (const kind of files) {
      // `splice(0)` takes the lines out, so the next capture holds only what came later.
      const text = this.#new[kind].splice(0).join('')
      // Counts UTF-8 bytes, not characters, and only those of this capture; `list` gives the size
      // of the whole files.
      bytes += Buffer.byteLength(text)
      writeFileSync(join(folder, `${kind}.log`), text, { flag: 'a' })
    }
    return { label, files: files.map((kind) => `${kind}.log`), bytes }
  }

  packAll(): { bytes: number } {
    const files = this.#tests().flatMap(({ label, files }) =>
      files.map((file) => ({
        name: `${label.replaceAll('/', '_')}/${file.split(/[\\/]/).at(-1)}`,
        content: readFileSync(file),
      })),
    )
    if (files.length === 0) throw new Error('NO_LOGS')
    const content = zip(files)
    // Lies beside the folders of the tests. `#tests` looks at folders only, so an earlier package
    // is not packed into the next.
    const file = join(this.folder, 'logs.zip')
    writeFileSync(file, content)
    this.share(file)
    return { bytes: content.length }
  }

  clear(): void {
    rmSync(this.folder, { recursive: true, force: true })
  }

  /**
   * Turns folder names back into labels: `1%2E2` is `1.2` again. A folder that does not exist yet
   * counts as no tests.
   */
  #tests(): { label: string; files: string[] }[] {
    try {
      return readdirSync(this.folder, { withFileTypes: true })
        .filter((entry) => entry.isDirectory())
        .map(({ name }) => ({
          label: decodeURIComponent(name),
          files: readdirSync(join(this.folder, name)).map((file) => join(this.folder, name, file)),
        }))
    } catch {
      return []
    }
  }
}

/** A package without compression. */
function zip(files: { name: string; content: Buffer }[]): Buffer {
  const parts: Buffer[] = []
  const index: Buffer[] = []
  let offset = 0
  for (const { name, content } of files) {
    const title = Buffer.from(name)
    // These 26 bytes stand in the same order in a file's own header and in its index entry, so one
    // buffer serves both. The method at 4 stays 0, stored as is, which is why both sizes are
    // equal.
    const facts = Buffer.alloc(26)
    facts.writeUInt16LE(20, 0)
    facts.writeUInt16LE(0x0800, 2) // names are UTF-8
    facts.writeUInt16LE(0x21, 8) // 1 January 1980
    facts.writeUInt32LE(crc32(content), 10)
    facts.writeUInt32LE(content.length, 14)
    facts.writeUInt32LE(content.length, 18)
    facts.writeUInt16LE(title.length, 22)
    const place = Buffer.alloc(14)
    // Where the file's own header begins. A first file with a name of 5 bytes and a content of 10
    // takes 4 + 26 + 5 + 10 = 45, so the second begins at 45.
    place.writeUInt32LE(offset, 10)
    const part = Buffer.concat([Buffer.from('PK\x03\x04'), facts, title, content])
    parts.push(part)
    index.push(Buffer.from('PK\x01\x02\x14\x00', 'latin1'), facts, place, title)
    offset += part.length
  }
  const list = Buffer.concat(index)
  const end = Buffer.alloc(22)
  end.write('PK\x05\x06', 'latin1')
  end.writeUInt16LE(files.length, 8)
  end.writeUInt16LE(files.length, 10)
  end.writeUInt32LE(list.length, 12)
  // After the loop `offset` is the length of all parts, which is where the index starts.
  end.writeUInt32LE(offset, 16)
  return Buffer.concat([...parts, list, end])
}
