export const LOGO_BUCKET = 'branch-logos'

/** What it may fill on the paper, in millimetres. */
export const LOGO_ROOM = { width: 25, height: 20 }

/** A branch's record names the bucket too, older ones only the path in it. */
export const logoPath = (stored: string): string => stored.replace(/^branch-logos\//, '')
