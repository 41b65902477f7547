const MOBILE = /iPhone|iPad|iPod|Android|webOS|BlackBerry|IEMobile|Opera Mini/i

/** Phones and tablets show no PDF inside a page; some tablets pass for a computer, but have a touch screen. */
export const isMobileDevice = (): boolean =>
  MOBILE.test(navigator.userAgent) || (navigator.maxTouchPoints > 0 && navigator.userAgent.includes('Macintosh'))
