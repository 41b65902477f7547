/** The path of the browser for the roads. */
export function findBrowser(): string
