import { keep, read, TALK_KEY } from './keeping'
import { SALES_CHAT_GREETING } from './words'

export interface Message {
  role: 'user' | 'assistant'
  content: string
}

/** What the next page of the site shows again. */
interface KeptTalk {
  isOpen: boolean
  isSmall: boolean
  messages: Message[]
  /** the visitor was asked how he can be reached, and has not said it yet */
  owesContact: boolean
}

function restore(): KeptTalk {
  const begun: KeptTalk = {
    isOpen: false,
    isSmall: false,
    messages: [{ role: 'assistant', content: SALES_CHAT_GREETING }],
    owesContact: false,
  }
  try {
    return { ...begun, ...(JSON.parse(read(TALK_KEY) ?? '') as Partial<KeptTalk>) }
  } catch {
    return begun
  }
}

export const kept = restore()

/** The browser may show a page again as it was left, while the talk has gone on elsewhere. */
export const reread = () => Object.assign(kept, restore())

export const change = (changes: Partial<KeptTalk>) => keep(TALK_KEY, JSON.stringify(Object.assign(kept, changes)))
