/** In the guests' sight, on a wall or beside a till. Nobody signs in there, and nobody is told of the staff's session. */
const guestScreens = ['/customer-display', '/pos-customer-display']
export const isGuestScreen = (path: string) => guestScreens.includes(path)

const guestPages = ['/menu/', '/f/', '/loyalty/']

/** Guests open these once, on their own phones, and order on them: nothing is kept there and nothing reloads. */
export const isGuestPage = (path: string) => guestPages.some((start) => path.startsWith(start))
