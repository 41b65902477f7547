import { existsSync, readFileSync, readdirSync, statSync } from 'node:fs'
import { join } from 'node:path'

/** The newest e-mail to the address that a server without a mail server wrote after the given moment. */
export async function letterTo(dataFolder: string, address: string, since: number): Promise<string> {
  const mail = join(dataFolder, 'mail')
  for (let tries = 0; tries < 100; tries++) {
    const found = (existsSync(mail) ? readdirSync(mail) : [])
      .map((name) => ({ file: join(mail, name), written: statSync(join(mail, name)).mtimeMs }))
      .filter(({ written }) => written >= since)
      .sort((a, b) => b.written - a.written)
      .map(({ file }) => readFileSync(file, 'utf8'))
      .find((text) => text.includes(address))
    if (found) return found
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  throw new Error(`No e-mail reached ${address}`)
}
