import { existsSync, readdirSync, readFileSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { setTimeout as wait } from 'node:timers/promises'

/** Where people work: the product's address, and the letters that it writes to them. */
export interface Site {
  readonly url: string
  /** How devices ask it there. */
  asks: (address: string, init?: RequestInit) => Promise<Response>
  /** The newest e-mail to somebody. */
  mailTo: (address: string) => Promise<string>
  /** Opens the link by which somebody confirms his address. */
  opensLink: (address: string) => Promise<void>
}

/** Without a mail server, letters lie in the server's own folder. */
export function lettersIn(dataFolder: string, url: () => string): Pick<Site, 'mailTo' | 'opensLink'> {
  const mail = join(dataFolder, 'mail')
  const mailTo = async (address: string): Promise<string> => {
    for (let tries = 0; tries < 500; tries++) {
      const letters = existsSync(mail) ? readdirSync(mail) : []
      const newest = letters
        .filter((name) => name.includes(address))
        .sort()
        .at(-1)
      if (newest) {
        const text = readFileSync(join(mail, newest), 'utf8')
        rmSync(join(mail, newest))
        return text
      }
      await wait(10)
    }
    throw new Error(`No e-mail has reached ${address}`)
  }
  return {
    mailTo,
    async opensLink(address) {
      const link = new URL((await mailTo(address)).match(/http:\S+\/token\/link\?\S+/)![0])
      const body = new URLSearchParams({ key: link.searchParams.get('key')! })
      await fetch(`${url()}${link.pathname}`, { method: 'POST', body, redirect: 'manual' })
    },
  }
}
