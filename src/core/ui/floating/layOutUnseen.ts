/**
 * Lays out once what is hidden, between two frames. The first layout of a dialog takes longer than all later ones, since its
 * letters are measured for the first time.
 */
export function layOutUnseen(layer: HTMLElement): void {
  const hidden = [...layer.querySelectorAll<HTMLElement>('[hidden], [style*="display: none"]')]
  const before = hidden.map((part) => [part.hidden, part.getAttribute('style')] as const)
  for (const part of hidden) {
    part.hidden = false
    part.style.removeProperty('display')
  }
  layer.getBoundingClientRect()
  for (const [index, part] of hidden.entries()) {
    const [wasHidden, style] = before[index]!
    part.hidden = wasHidden
    if (style === null) part.removeAttribute('style')
    else part.setAttribute('style', style)
  }
}
