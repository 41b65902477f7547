/** The path of the browser for the roads. */
export function findBrowser(): string
/** The browser that is there already, or that a setting names. */
export function browserHere(): string | undefined
