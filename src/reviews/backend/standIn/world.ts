/** What Google knows, in its own forms. */
export interface PlayedReview {
  reviewId: string
  reviewer: { displayName?: string; profilePhotoUrl?: string; isAnonymous?: boolean }
  starRating: 'ONE' | 'TWO' | 'THREE' | 'FOUR' | 'FIVE'
  comment?: string
  createTime: string
  updateTime: string
  reviewReply?: { comment: string; updateTime: string; reviewReplyState?: 'PENDING' | 'REJECTED' | 'APPROVED' }
}

/** An account with places; whoever signs in may have several. */
export interface PlayedAccount {
  /** "accounts/1" */
  name: string
  accountName: string
  owner: string
}

export interface PlayedLocation {
  /** "locations/123" */
  name: string
  /** "accounts/1", which may list it */
  account: string
  isVerified: boolean
  reviews: PlayedReview[]
  /** everything else that Google keeps of the place, in the form of its business information */
  information: { title: string; [field: string]: unknown }
  posts?: Named[]
  media?: Named[]
  links?: Named[]
  attributes?: Named[]
  menus?: unknown[]
}

/** An entry with Google's name for it. */
export interface Named {
  name: string
  [field: string]: unknown
}

export interface World {
  accounts: PlayedAccount[]
  locations: PlayedLocation[]
  /** owners who have taken their consent back */
  withdrawn: Set<string>
  /** how many requests a minute each interface takes, and how many edits each profile */
  quota: { requests: number; edits: number }
}

export const makeWorld = (known: Partial<World> = {}): World => ({
  accounts: [{ name: 'accounts/1', accountName: 'Restauracja', owner: 'owner' }],
  locations: [],
  withdrawn: new Set(),
  quota: { requests: 300, edits: 10 },
  ...known,
})

/** What the stand-in's routes know of who asks. */
export interface Played {
  Variables: { owner: string }
}

export function locationFor({ locations }: World, name: string, account?: string): PlayedLocation {
  const found = locations.find((one) => one.name === name && (!account || one.account === account))
  if (!found) throw new PlayedError(404, 'Requested entity was not found.')
  return found
}

/** Ends a request as Google does. */
export class PlayedError extends Error {
  constructor(
    readonly code: 400 | 401 | 403 | 404 | 429,
    message: string,
  ) {
    super(message)
  }
}

const words = { 400: 'INVALID_ARGUMENT', 401: 'UNAUTHENTICATED', 403: 'PERMISSION_DENIED', 404: 'NOT_FOUND' } as const

export const asError = ({ code, message }: PlayedError): Response =>
  Response.json(
    { error: { code, message, status: code === 429 ? 'RESOURCE_EXHAUSTED' : words[code] } },
    { status: code },
  )
