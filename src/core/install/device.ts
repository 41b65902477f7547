/**
 * Tell iOS and mobile devices apart by the browser's user agent.
 */
export const isIos = () => /iPad|iPhone|iPod/.test(navigator.userAgent)

export const isMobile = () => /Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i.test(navigator.userAgent)
