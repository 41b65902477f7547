import { create } from 'qrcode'

/** A code as the outline of its dark fields, in modules. */
export interface Drawing {
  size: number
  path: string
}

/** With a lot to spare, so that a code on a worn table card still opens; 'M' keeps a long one on a screen readable. */
export function drawCode(text: string, margin = 4, errorCorrectionLevel: 'H' | 'M' = 'H'): Drawing {
  const { modules } = create(text, { errorCorrectionLevel })
  let path = ''
  for (let row = 0; row < modules.size; row++)
    for (let column = 0; column < modules.size; column++)
      if (modules.get(row, column)) path += `M${column + margin} ${row + margin}h1v1h-1z`
  return { size: modules.size + 2 * margin, path }
}

/** The same for a page or a file of its own. */
export const writeSvg = ({ size, path }: Drawing, width: number) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${width}" viewBox="0 0 ${size} ${size}" ` +
  `shape-rendering="crispEdges"><path fill="#fff" d="M0 0h${size}v${size}H0z"/><path d="${path}"/></svg>`
