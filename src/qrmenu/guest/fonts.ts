/** Called once nothing is on its way any more that a guest waits for. */
export const fetchFonts = () => void (document.documentElement.dataset.drawn = '')
