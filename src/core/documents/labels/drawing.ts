import { drawCode, writeSvg } from '../codeDrawing'

/** Words in lines no wider than allowed; a longer word has a line of its own. */
export function wrap(text: string, width: number, measure: (line: string) => number): string[] {
  const lines = ['']
  for (const [index, word] of text.split(' ').entries()) {
    const longer = `${lines.at(-1)!}${word} `
    if (index > 0 && measure(longer) > width) lines.push(`${word} `)
    else lines[lines.length - 1] = longer
  }
  return lines.map((line) => line.trimEnd())
}

/** The code of an address as a picture; `margin` is the white around it, in its own fields. */
export const loadCode = (address: string, width: number, margin?: number) =>
  new Promise<HTMLImageElement>((resolve, reject) => {
    const image = new Image()
    image.addEventListener('load', () => resolve(image))
    image.addEventListener('error', () => reject(new Error('The code cannot be drawn')))
    image.src = `data:image/svg+xml;base64,${btoa(writeSvg(drawCode(address, margin), width))}`
  })

export const pictureOf = (canvas: HTMLCanvasElement) =>
  new Promise<Blob>((resolve, reject) =>
    canvas.toBlob(
      (picture) => (picture ? resolve(picture) : reject(new Error('The label cannot be drawn'))),
      'image/png',
    ),
  )
