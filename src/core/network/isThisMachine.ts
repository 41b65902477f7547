/** The page's address leads here from this machine alone: no phone and no device can follow it. */
export const isThisMachine = () => /^(localhost|127\..*|\[::1\])$/.test(window.location.hostname)
