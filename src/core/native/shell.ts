/** The shell on tills and phones puts its bridge into the page before anything of the application runs. */
export const isNativeShell = (): boolean => 'kelmoraShell' in window
