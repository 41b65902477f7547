/**
 * React takes whatever it hides out of the layout. In a place that is invisible itself it may stay there: showing it then
 * measures and places nothing.
 */
export function keepLaidOut(place: HTMLElement): () => void {
  const layOut = () => {
    for (const part of place.children)
      if (part instanceof HTMLElement && part.style.display === 'none') part.style.removeProperty('display')
  }
  layOut()
  const watch = new MutationObserver(layOut)
  watch.observe(place, { attributeFilter: ['style'], childList: true, subtree: true })
  return () => watch.disconnect()
}
