const guestPages = ['/menu/', '/f/', '/loyalty/']

/** Guests open these once, on their own phones, and order on them: nothing is kept there and nothing reloads. */
export const isGuestPage = (path: string) => guestPages.some((start) => path.startsWith(start))
